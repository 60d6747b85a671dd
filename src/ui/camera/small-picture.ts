import { loadPicture } from './load-picture'

const HEIGHT = 200

/**
 * Returns a thumbnail as a data URL. **Make one after the other**: many full photos at once exceed the phone's memory.
 * Throws if the picture is broken or the phone can't show its format.
 */
export async function smallPicture(file: Blob): Promise<string> {
  const canvas = document.createElement('canvas')
  // `createImageBitmap` decodes in the background, so that the screen doesn't freeze; older web views don't have it.
  const picture =
    'createImageBitmap' in window
      ? await createImageBitmap(file, { resizeHeight: HEIGHT, resizeQuality: 'medium' })
      : await loadPicture(file)
  canvas.height = HEIGHT
  canvas.width = (HEIGHT * picture.width) / picture.height
  canvas.getContext('2d')!.drawImage(picture, 0, 0, canvas.width, canvas.height)
  return canvas.toDataURL('image/jpeg')
}
