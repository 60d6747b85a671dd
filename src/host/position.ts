export interface Position {
  latitude: number
  longitude: number
}

/** Where the phone is now; a fix of the last minute will do. Fails when it is off, refused, or too slow. */
export const currentPosition = (): Promise<Position> =>
  new Promise((resolve, reject) =>
    navigator.geolocation.getCurrentPosition(({ coords }) => resolve(coords), reject, {
      enableHighAccuracy: true,
      timeout: 5000,
      maximumAge: 60_000,
    }),
  )
