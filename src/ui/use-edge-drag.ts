import { nextTick, watch, type Ref } from 'vue'

/** A drag must begin within this distance from the right edge of the page, in pixels. */
const EDGE = 30

/**
 * Lets the user drag a panel in from the right edge of the page. All other swipes are left to the tabs below. `panel`
 * doesn't exist until `shown` is true for the first time.
 */
export function useEdgeDrag(
  page: () => HTMLElement | null | undefined,
  panel: Readonly<Ref<HTMLElement | null | undefined>>,
  shown: Ref<boolean>,
): void {
  /** Where and when the touch began. */
  let touch: { x: number; y: number; time: number } | undefined
  /** How far the finger has dragged the panel, in pixels. */
  let distance: number | undefined

  function start({ touches, timeStamp }: TouchEvent) {
    if (distance !== undefined) return
    const { clientX: x, clientY: y } = touches[0]!
    const isAtEdge = x > page()!.getBoundingClientRect().right - EDGE
    touch = isAtEdge && touches.length === 1 && !shown.value ? { x, y, time: timeStamp } : undefined
  }

  function follow(event: TouchEvent) {
    if (!touch) return
    const { clientX, clientY } = event.touches[0]!
    const [x, y] = [touch.x - clientX, touch.y - clientY]
    if (distance === undefined) {
      if (Math.hypot(x, y) < 10) return
      if (x <= Math.abs(y)) return void (touch = undefined)
      shown.value = true
    }
    distance = x
    // Tells the tabs and the list to ignore this touch.
    if (event.cancelable) event.preventDefault()
    void nextTick(() => {
      if (distance === undefined || !panel.value) return
      const hidden = Math.max(0, panel.value.clientWidth - distance)
      Object.assign(panel.value.style, { transition: 'none', transform: `translate3d(${hidden}px, -50%, 0)` })
    })
  }

  async function release({ type, timeStamp }: TouchEvent) {
    const isQuick = timeStamp - (touch?.time ?? 0) < 250
    touch = undefined
    if (distance === undefined) return
    if (type === 'touchcancel' || distance < (isQuick ? 40 : innerWidth / 3)) shown.value = false
    distance = undefined
    await nextTick()
    // Vant's own transition finishes the movement, in or out.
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
