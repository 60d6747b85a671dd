import { loadPicture } from './load-picture'

const HEIGHT = 200

/**
 * A small copy of a picture, as an address. Phones can't hold many whole photos at once, so make one after the other. Fails
 * when the picture is broken, or of a kind that this phone can't show.
 */
export async function smallPicture(file: Blob): Promise<string> {
  const canvas = document.createElement('canvas')
  // Unpacked aside, so that the screen stays live; older web views can't.
  const picture =
    'createImageBitmap' in window
      ? await createImageBitmap(file, { resizeHeight: HEIGHT, resizeQuality: 'medium' })
      : await loadPicture(file)
  canvas.height = HEIGHT
  canvas.width = (HEIGHT * picture.width) / picture.height
  canvas.getContext('2d')!.drawImage(picture, 0, 0, canvas.width, canvas.height)
  return canvas.toDataURL('image/jpeg')
}
