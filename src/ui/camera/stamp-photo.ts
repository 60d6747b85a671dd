import { drawStamped } from './draw'
import { loadPicture } from './load-picture'
import { toJpeg } from './to-jpeg'
import type { PhotoFacts } from './watermark'

/** Puts the watermark on a photo, as a JPEG of the photo's own size. */
export async function stampPhoto(photo: Blob, facts: PhotoFacts): Promise<Blob> {
  return 'OffscreenCanvas' in window ? stampAside(photo, facts) : stampHere(photo, facts)
}

function stampAside(photo: Blob, facts: PhotoFacts): Promise<Blob> {
  const worker = new Worker(new URL('./stamp.worker.ts', import.meta.url), { type: 'module' })
  return new Promise<Blob>((resolve, reject) => {
    worker.onmessage = ({ data }: MessageEvent<Blob | string>) =>
      data instanceof Blob ? resolve(data) : reject(new Error(data))
    worker.onerror = () => reject(new Error('The photo could not be stamped'))
    worker.postMessage({ photo, facts })
  }).finally(() => worker.terminate())
}

/** For web views that can't draw aside. */
async function stampHere(photo: Blob, facts: PhotoFacts): Promise<Blob> {
  const picture = await loadPicture(photo)
  const canvas = document.createElement('canvas')
  canvas.width = picture.naturalWidth
  canvas.height = picture.naturalHeight
  drawStamped(canvas.getContext('2d')!, picture, facts)
  return toJpeg(canvas)
}
