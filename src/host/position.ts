export interface Position {
  latitude: number
  longitude: number
}

let isRefused = false
/** Whether the phone tells where it is, as far as it has been asked. */
export const isGPSOpened = () => 'geolocation' in navigator && !isRefused

/** Where the phone is now, or was at most `maximumAge` ms ago. Fails when it is off, refused, or too slow. */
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
    // That time doesn't run while the user is asked whether he allows it, and he may never answer.
    setTimeout(() => reject(new Error('No position')), 15_000)
  })
