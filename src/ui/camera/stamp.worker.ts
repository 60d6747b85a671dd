import { drawStamped } from './draw'
import type { PhotoFacts } from './watermark'

addEventListener('message', async ({ data, ports }: MessageEvent<{ photo: Blob; facts: PhotoFacts }>) => {
  const [port] = ports
  try {
    const photo = await createImageBitmap(data.photo)
    const canvas = new OffscreenCanvas(photo.width, photo.height)
    drawStamped(canvas.getContext('2d')!, photo, data.facts)
    // Frees the memory of the photo (50 MB for a large one) now and not when the next one comes.
    photo.close()
    port!.postMessage(await canvas.convertToBlob({ type: 'image/jpeg', quality: 0.75 }))
  } catch (error) {
    port!.postMessage(String(error))
  }
})

postMessage('loaded')
