import { drawStamped } from './draw'
import type { PhotoFacts } from './watermark'

/** Stamps photos aside, so that the screen stays live. */
addEventListener('message', async ({ data }: MessageEvent<{ photo: Blob; facts: PhotoFacts }>) => {
  try {
    const photo = await createImageBitmap(data.photo)
    const canvas = new OffscreenCanvas(photo.width, photo.height)
    drawStamped(canvas.getContext('2d')!, photo, data.facts)
    postMessage(await canvas.convertToBlob({ type: 'image/jpeg', quality: 0.75 }))
  } catch (error) {
    postMessage(String(error))
  }
})
