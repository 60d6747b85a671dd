/** Loads a picture to be drawn. Fails when it is broken, or of a kind that this phone can't show. */
export function loadPicture(file: Blob): Promise<HTMLImageElement> {
  const url = URL.createObjectURL(file)
  const picture = new Image()
  return new Promise<HTMLImageElement>((resolve, reject) => {
    picture.onload = () => resolve(picture)
    picture.onerror = () => reject(new Error('The picture could not be read'))
    picture.src = url
  }).finally(() => URL.revokeObjectURL(url))
}
