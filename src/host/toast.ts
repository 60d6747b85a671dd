import { showToast } from 'vant'

/** Tells something in passing. An empty text shows nothing. */
export function toast(text: string, { middle = false, ms = 2000 } = {}): void {
  if (text) showToast({ message: text, position: middle ? 'middle' : 'bottom', duration: ms })
}
