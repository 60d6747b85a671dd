export interface Position {
  latitude: number
  longitude: number
}

/** Where the phone is now, or was at most `maximumAge` ms ago. Fails when it is off, refused, or too slow. */
export const currentPosition = (maximumAge = 60_000): Promise<Position> =>
  new Promise((resolve, reject) => {
    navigator.geolocation.getCurrentPosition(({ coords }) => resolve(coords), reject, {
      enableHighAccuracy: true,
      timeout: 5000,
      maximumAge,
    })
    // That time doesn't run while the user is asked whether he allows it, and he may never answer.
    setTimeout(() => reject(new Error('No position')), 15_000)
  })
