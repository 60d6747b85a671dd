import { drawStamped } from './draw'
import { loadPicture } from './load-picture'
import { toJpeg } from './to-jpeg'
import type { PhotoFacts } from './watermark'

/** Draws the watermark in the background, so that the screen doesn't freeze. */
let worker: Worker | undefined

/** Loads the worker before the first photo is taken, because the phone may be offline by then. */
export function loadStamping(): Promise<void> {
  if (!('OffscreenCanvas' in window)) return Promise.resolve()
  const loading = new Worker(new URL('./stamp.worker.ts', import.meta.url), { type: 'module' })
  return new Promise((resolve, reject) => {
    loading.onerror = () => reject(new Error('The worker for photos could not be loaded'))
    loading.onmessage = () => {
      worker = loading
      resolve()
    }
  })
}

/** Returns the photo with its watermark, as a JPEG of the same size. If the worker fails, the page draws it. */
export const stampPhoto = (photo: Blob, facts: PhotoFacts): Promise<Blob> =>
  worker ? stampInWorker(worker, photo, facts).catch(() => stampHere(photo, facts)) : stampHere(photo, facts)

/** The phone may end a worker that needs much memory, without an error. A save that waits for the photo must not hang. */
const MAX_WAIT = 20_000

function stampInWorker(worker: Worker, photo: Blob, facts: PhotoFacts): Promise<Blob> {
  const { port1, port2 } = new MessageChannel()
  return new Promise((resolve, reject) => {
    port1.onmessage = ({ data }: MessageEvent<Blob | string>) =>
      data instanceof Blob ? resolve(data) : reject(new Error(data))
    worker.postMessage({ photo, facts }, [port2])
    setTimeout(reject, MAX_WAIT, new Error('The worker doesn’t answer'))
  })
}

async function stampHere(photo: Blob, facts: PhotoFacts): Promise<Blob> {
  const picture = await loadPicture(photo)
  const canvas = document.createElement('canvas')
  canvas.width = picture.naturalWidth
  canvas.height = picture.naturalHeight
  drawStamped(canvas.getContext('2d')!, picture, facts)
  return toJpeg(canvas)
}
