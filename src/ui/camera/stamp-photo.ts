import { drawStamped } from './draw'
import { loadPicture } from './load-picture'
import { toJpeg } from './to-jpeg'
import type { PhotoFacts } from './watermark'

/** The worker that draws watermarks in the background, so that the screen doesn't freeze. */
let loading: Promise<Worker | undefined> | undefined

/**
 * Loads the worker before the first photo is taken, because the phone may be offline by then. Returns `undefined` in browsers
 * whose workers can't draw.
 */
export function loadStamping(): Promise<Worker | undefined> {
  loading ??= startWorker().catch((error) => {
    // The next photo tries again.
    loading = undefined
    throw error
  })
  return loading
}

async function startWorker(): Promise<Worker | undefined> {
  if (!('OffscreenCanvas' in window)) return undefined
  const worker = new Worker(new URL('./stamp.worker.ts', import.meta.url), { type: 'module' })
  await new Promise((resolve, reject) => {
    worker.onerror = () => reject(new Error('The worker for photos could not be loaded'))
    worker.onmessage = resolve
  })
  return worker
}

/** A photo waits this long (ms) for a worker that is still loading. */
const LOADING_TIMEOUT = 3000

/** Returns the photo with its watermark, as a JPEG of the same size. If there is no worker or it fails, the page draws it. */
export async function stampPhoto(photo: Blob, facts: PhotoFacts): Promise<Blob> {
  const tooLate = new Promise<undefined>((resolve) => setTimeout(resolve, LOADING_TIMEOUT))
  const worker = await Promise.race([loadStamping(), tooLate]).catch(() => undefined)
  const stamped = worker && (await stampInWorker(worker, photo, facts).catch(() => undefined))
  return stamped ?? stampHere(photo, facts)
}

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
