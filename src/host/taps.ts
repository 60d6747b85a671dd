import { onScopeDispose } from 'vue'
import { frontWindow } from './window-list'

/**
 * What takes a tap. A touch anywhere else, say on a list that is still scrolling, asks for nothing; a region has the focus
 * only so that keys can scroll it.
 */
const controls = 'a, button, input, label, textarea, [tabindex="0"]:not([role="region"])'

/** How often the user has tapped or typed something. */
let deeds = 0

/** The control that was tapped last. */
let tapped: Element | null = null
/** The control whose tap waits for an answer of the server. */
let waiting: { control: Element | null; isWanted(): boolean } | undefined

/** The finger or mouse went down and its click hasn't come. Keys, labels and programs click without it. */
let press: PointerEvent | undefined
/** The last tap, also one that did nothing: a series of quick taps is one. */
let before: MouseEvent | undefined

/** Phones don't count the taps in a click's `detail`, as browsers do for a mouse. */
const isSecond = (tap: MouseEvent, first: MouseEvent, { pointerType }: PointerEvent) =>
  pointerType === 'mouse'
    ? tap.detail > 1
    : tap.timeStamp - first.timeStamp < 300 &&
      Math.hypot(tap.clientX - first.clientX, tap.clientY - first.clientY) < 30

/**
 * Watches what the user does, for all windows. Of quick taps in one place only the first counts: the next would undo it, or
 * hit what it has just opened. Below `data-quick` taps may follow each other as fast as they like. Impatient taps on a
 * control that waits for the server do nothing.
 */
export function watchTaps(): void {
  const listeners = new AbortController()
  const options = { capture: true, signal: listeners.signal }
  addEventListener('pointerdown', (event) => (press = event), options)
  addEventListener('input', () => deeds++, options)
  addEventListener(
    'click',
    (tap) => {
      const target = tap.target as Element
      const pressed = press
      press = undefined
      const control = target.closest(controls)
      const isImpatient = !!control && control === waiting?.control && waiting.isWanted()
      if (isImpatient || (pressed && before && isSecond(tap, before, pressed))) {
        before = tap
        tap.stopPropagation()
        tap.preventDefault()
        return
      }
      if (pressed) before = target.closest('[data-quick]') ? undefined : tap
      if (!control) return
      deeds++
      tapped = control
    },
    options,
  )
  onScopeDispose(() => listeners.abort())
}

/**
 * Taken at a tap that opens something only after a while, and asked then: the window is still in front, and the user has
 * tapped and typed nothing since. A tapped notification outlasts his taps, which may have closed what the start brought.
 */
export function stillWanted({ notified = false } = {}): () => boolean {
  const window = frontWindow()
  const then = deeds
  return () => frontWindow() === window && (notified || deeds === then)
}

/** Ignores further taps on the control that was tapped last, for as long as its answer is wanted. Returns what ends this. */
export function waitForTapped(isWanted: () => boolean): () => void {
  const own = (waiting = { control: tapped, isWanted })
  return () => {
    if (waiting === own) waiting = undefined
  }
}
