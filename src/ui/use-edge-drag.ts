import { nextTick, watch, type Ref } from 'vue'

/** A drag may begin so far from the right edge of the page, in pixels. */
const EDGE = 30

/**
 * Lets a finger drag a panel in from the right edge of the page. Every other swipe is left to the tabs below. `panel` exists
 * from the first time that it is `shown`.
 */
export function useEdgeDrag(
  page: () => HTMLElement | null | undefined,
  panel: Readonly<Ref<HTMLElement | null | undefined>>,
  shown: Ref<boolean>,
): void {
  /** Where and when the finger went down. */
  let touch: { x: number; y: number; time: number } | undefined
  /** How far the finger has dragged the panel, in pixels. */
  let way: number | undefined

  function start({ touches, timeStamp }: TouchEvent) {
    if (way !== undefined) return
    const { clientX: x, clientY: y } = touches[0]!
    const isAtEdge = x > page()!.getBoundingClientRect().right - EDGE
    touch = isAtEdge && touches.length === 1 && !shown.value ? { x, y, time: timeStamp } : undefined
  }

  function follow(event: TouchEvent) {
    if (!touch) return
    const { clientX, clientY } = event.touches[0]!
    const [x, y] = [touch.x - clientX, touch.y - clientY]
    if (way === undefined) {
      if (Math.hypot(x, y) < 10) return
      if (x <= Math.abs(y)) return void (touch = undefined)
      shown.value = true
    }
    way = x
    // The tabs and the list then leave this finger alone.
    if (event.cancelable) event.preventDefault()
    void nextTick(() => {
      if (way === undefined || !panel.value) return
      const hidden = Math.max(0, panel.value.clientWidth - way)
      Object.assign(panel.value.style, { transition: 'none', transform: `translate3d(${hidden}px, -50%, 0)` })
    })
  }

  async function release({ type, timeStamp }: TouchEvent) {
    const isQuick = timeStamp - (touch?.time ?? 0) < 250
    touch = undefined
    if (way === undefined) return
    if (type === 'touchcancel' || way < (isQuick ? 40 : innerWidth / 3)) shown.value = false
    way = undefined
    await nextTick()
    // Slides the rest of the way, in or out again.
    Object.assign(panel.value?.style ?? {}, { transition: '', transform: '' })
  }

  watch(page, (element, _, cleanUp) => {
    const listeners = new AbortController()
    const options = { capture: true, signal: listeners.signal }
    element?.addEventListener('touchstart', start, { ...options, passive: true })
    element?.addEventListener('touchmove', follow, { ...options, passive: false })
    element?.addEventListener('touchend', release, options)
    element?.addEventListener('touchcancel', release, options)
    cleanUp(() => listeners.abort())
  })
}
