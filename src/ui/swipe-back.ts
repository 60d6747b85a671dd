import { belongsToScroller } from './inner-scroll'

/** Listeners for an element: a quick swipe to the right goes back. */
export function swipeBack(back: () => void) {
  let start: { x: number; y: number; time: number } | undefined
  return {
    touchstart(event: TouchEvent) {
      const { clientX: x, clientY: y } = event.touches[0]!
      const mayGoBack = event.touches.length === 1 && !belongsToScroller(event, 'sideways')
      start = mayGoBack ? { x, y, time: event.timeStamp } : undefined
    },
    touchend({ changedTouches, timeStamp }: TouchEvent) {
      if (!start) return
      const x = changedTouches[0]!.clientX - start.x
      const y = changedTouches[0]!.clientY - start.y
      // Slower ones may move the cursor in a text field.
      if (timeStamp - start.time < 500 && x > 80 && x > 2 * Math.abs(y)) back()
      start = undefined
    },
    touchcancel: () => void (start = undefined),
  }
}
