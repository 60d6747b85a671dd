import { currentWindow, type AppWindow } from './window-list'

/** Shows images over the window, to swipe and zoom. A tap or the back key closes them. */
export function previewImages(images: string[], start = 0): void {
  const window = currentWindow()
  if (window) window.preview = { images, start }
}

export function closePreview(window: AppWindow): void {
  window.preview = undefined
}
