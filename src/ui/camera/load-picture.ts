/** Loads a picture to draw it on a canvas. Throws if it is broken or the phone can't show its format. */
export function loadPicture(file: Blob): Promise<HTMLImageElement> {
  const url = URL.createObjectURL(file)
  const picture = new Image()
  return new Promise<HTMLImageElement>((resolve, reject) => {
    picture.onload = () => resolve(picture)
    picture.onerror = () => reject(new Error('照片已损坏，或不是图片'))
    picture.src = url
  }).finally(() => URL.revokeObjectURL(url))
}
