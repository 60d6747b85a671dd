/** Loads a picture to be drawn. Fails when it is broken, or of a kind that this phone can't show. */
export function loadPicture(file: Blob): Promise<HTMLImageElement> {
  const url = URL.createObjectURL(file)
  const picture = new Image()
  return new Promise<HTMLImageElement>((resolve, reject) => {
    picture.onload = () => resolve(picture)
    picture.onerror = () => reject(new Error('照片已损坏，或不是图片'))
    picture.src = url
  }).finally(() => URL.revokeObjectURL(url))
}
