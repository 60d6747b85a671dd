import { showToast } from 'vant'

/** Shows a short message that disappears by itself. An empty text shows nothing. */
export function toast(text: string, { middle = false, ms = 2000 } = {}): void {
  if (text) showToast({ message: text, position: middle ? 'middle' : 'bottom', duration: ms })
}
