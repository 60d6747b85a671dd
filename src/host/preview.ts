import { currentWindow, type AppWindow } from './window-list'

/** Shows pictures over the window, to be browsed and enlarged; a tap or the back key ends it. */
export function previewImages(images: string[], start = 0): void {
  const window = currentWindow()
  if (window) window.preview = { images, start }
}

export function closePreview(window: AppWindow): void {
  window.preview = undefined
}
