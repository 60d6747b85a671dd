import { onScopeDispose } from 'vue'
import { frontWindow } from './window-list'

/**
 * Elements that react to taps. A touch elsewhere, say to stop a scrolling list, doesn't count. Regions have `tabindex`
 * only so that keys can scroll them.
 */
const controls = 'a, button, input, label, textarea, [tabindex="0"]:not([role="region"])'

/** Counts taps and typing; `stillWanted` compares it before and after a request. */
let actions = 0

/** The control that was tapped last. */
let tapped: Element | null = null
/** The control whose request is still running, see `waitForTapped`. */
let waiting: { control: Element | null; isWanted(): boolean } | undefined

/** The `pointerdown` of the next click. Clicks by keyboard, label or script have none. */
let press: PointerEvent | undefined
/** The last tap, also an ignored one, so that only the first one of several quick taps counts. */
let lastTap: MouseEvent | undefined

/** True for the second tap of a double tap. Only for a mouse does the browser count clicks in `detail`. */
const isSecond = (tap: MouseEvent, first: MouseEvent, { pointerType }: PointerEvent) =>
  pointerType === 'mouse'
    ? tap.detail > 1
    : tap.timeStamp - first.timeStamp < 300 &&
      Math.hypot(tap.clientX - first.clientX, tap.clientY - first.clientY) < 30

/**
 * Ignores accidental taps in all windows. Of several quick taps in one place only the first counts: the second would
 * undo it, or hit the page that it has opened. Inside an element with `data-quick` all of them count. Taps on a control
 * whose request is still running are ignored, too.
 */
export function watchTaps(): void {
  const listeners = new AbortController()
  const options = { capture: true, signal: listeners.signal }
  addEventListener('pointerdown', (event) => (press = event), options)
  addEventListener('input', () => actions++, options)
  addEventListener(
    'click',
    (tap) => {
      const target = tap.target as Element
      const pressed = press
      press = undefined
      const control = target.closest(controls)
      const isImpatient = !!control && control === waiting?.control && waiting.isWanted()
      if (isImpatient || (pressed && lastTap && isSecond(tap, lastTap, pressed))) {
        lastTap = tap
        tap.stopPropagation()
        tap.preventDefault()
        return
      }
      if (pressed) lastTap = target.closest('[data-quick]') ? undefined : tap
      if (!control) return
      actions++
      tapped = control
    },
    options,
  )
  onScopeDispose(() => listeners.abort())
}

/**
 * Call it at a tap, and call the result after the request: true if the user has done nothing else meanwhile. `notified`
 * (push message tapped) ignores other taps: at the start he may have had to close a notice first.
 */
export function stillWanted({ notified = false } = {}): () => boolean {
  const window = frontWindow()
  const actionsBefore = actions
  return () => frontWindow() === window && (notified || actions === actionsBefore)
}

/**
 * Ignores further taps on the control that was tapped last, while `isWanted` returns true, until the returned function
 * is called.
 */
export function waitForTapped(isWanted: () => boolean): () => void {
  const own = (waiting = { control: tapped, isWanted })
  return () => {
    if (waiting === own) waiting = undefined
  }
}
