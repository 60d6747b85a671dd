import { showToast } from 'vant'
import { frontWindow } from './window-list'

let shown = ''
let waiting = ''

interface ToastOptions {
  middle?: boolean
  ms?: number
  /**
   * Waits until the message on screen has been read. For a failed reload: after a failed save, "网络异常" would otherwise
   * disappear at once, and the user wouldn't learn that nothing was saved.
   */
  afterOthers?: boolean
}

/** Shows a short message that disappears by itself. An empty text shows nothing. */
export function toast(
  text: string,
  { middle = false, ms = 2000, afterOthers = false }: ToastOptions = {},
): void {
  if (!text) return
  if (afterOthers && shown) {
    if (text !== shown) waiting = text
    return
  }
  shown = text
  const onClose = () => {
    const next = waiting
    shown = waiting = ''
    toast(next)
  }
  showToast({
    message: text,
    position: middle ? 'middle' : 'bottom',
    className: frontWindow()?.landscape ? 'toast-landscape' : '',
    duration: ms,
    onClose,
  })
}
