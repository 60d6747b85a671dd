export interface Position {
  latitude: number
  longitude: number
}

let isRefused = false
/** False if the phone has no GPS, or if the user refused the last request for the position. */
export const isGPSOpened = () => 'geolocation' in navigator && !isRefused

/** Returns the phone's position, at most `maximumAge` ms old. Throws if positioning is off, refused or too slow. */
export const currentPosition = (maximumAge = 60_000): Promise<Position> =>
  new Promise((resolve, reject) => {
    navigator.geolocation.getCurrentPosition(
      ({ coords }) => {
        isRefused = false
        resolve(coords)
      },
      (error) => {
        isRefused = error.code === error.PERMISSION_DENIED
        reject(error)
      },
      { enableHighAccuracy: true, timeout: 5000, maximumAge },
    )
    // `timeout` doesn't run while the browser asks the user for permission, and he may never answer.
    setTimeout(() => reject(new Error('No position')), 15_000)
  })
