import { nextTick, ref, watch, type Ref } from 'vue'
import { slideTime } from '@/host/slide'
import { belongsToScroller } from '../inner-scroll'

/** Moves a panel sideways, by a share of its width and by pixels. */
const translate = (width: number, pixels: number) => `translateX(calc(${width * 100}% + ${pixels}px))`

/**
 * Slides between the panels of tabs: the new one slides in while the old one slides out, and both follow the user's
 * finger. `neighbour` is the name of the other panel that is visible meanwhile.
 */
export function useSlide(
  box: Readonly<Ref<HTMLElement | null>>,
  panels: {
    names(): string[]
    shown: Readonly<Ref<string | undefined>>
    choose(name: string): void
    /** True if the panels change without sliding and ignore swipes. */
    still(): boolean | undefined
  },
) {
  const { names, shown, still } = panels
  const neighbour = ref<string>()
  const indexOf = (name?: string) => names().findIndex((each) => each === name)
  /** The open panel and the other visible one, which is at this `side`: 1 right, -1 left. */
  const inSight = (side: number) =>
    [shown.value, neighbour.value].map((name, index) => ({
      panel: box.value?.children[indexOf(name)] as HTMLElement | undefined,
      offset: index * side,
    }))

  /** Start of the touch that may become a swipe. */
  let touch: { x: number; y: number; time: number } | undefined
  /** How far the panels have followed the finger, in pixels; `undefined` while they don't. */
  let distance: number | undefined
  let slides: (Animation | undefined)[] = []

  function stop() {
    for (const each of slides) each?.cancel()
    slides = []
    for (const panel of box.value?.children ?? []) (panel as HTMLElement).style.transform = ''
  }

  /**
   * Slides the open panel into its place, and the other one, at this `side`, along with it. The open one starts `from` panel
   * widths and some `pixels` away from its place.
   */
  function slide(from: number, pixels: number, side: number) {
    stop()
    slides = inSight(side).map(({ panel, offset }) =>
      panel?.animate([{ transform: translate(offset + from, pixels) }, { transform: translate(offset, 0) }], {
        duration: slideTime(),
        easing: 'ease-out',
      }),
    )
    slides[0]?.addEventListener('finish', () => (neighbour.value = undefined))
  }

  watch(shown, async (now, last) => {
    const [from, to, start = 0] = [indexOf(last), indexOf(now), distance]
    touch = distance = undefined
    neighbour.value = still() || from < 0 || to < 0 ? undefined : last
    await nextTick()
    if (neighbour.value === undefined) return stop()
    const side = Math.sign(to - from)
    slide(side, start, -side)
  })

  function start(event: TouchEvent) {
    // A second finger ends the swipe.
    void release(event)
    const { touches, timeStamp } = event
    if (still() || touches.length > 1 || belongsToScroller(event, 'sideways')) return
    // Tabs around these must not move too.
    event.stopPropagation()
    touch = { x: touches[0]!.clientX, y: touches[0]!.clientY, time: timeStamp }
  }

  function follow(event: TouchEvent) {
    // Something inside the panel may use the swipe itself, such as a message that reveals its buttons.
    if (event.defaultPrevented && distance === undefined) touch = undefined
    if (!touch) return
    const { clientX, clientY } = event.touches[0]!
    const [x, y] = [clientX - touch.x, clientY - touch.y]
    if (distance === undefined) {
      if (Math.hypot(x, y) < 10) return
      if (Math.abs(x) <= Math.abs(y)) return void (touch = undefined)
      stop()
    }
    if (event.cancelable) event.preventDefault()
    const side = x < 0 ? 1 : -1
    neighbour.value = names()[indexOf(shown.value) + side]
    distance = neighbour.value === undefined ? x / 4 : x
    for (const { panel, offset } of inSight(side))
      if (panel) panel.style.transform = translate(offset, distance)
  }

  async function release({ type, timeStamp }: TouchEvent) {
    const time = timeStamp - (touch?.time ?? 0)
    touch = undefined
    if (distance === undefined) return
    const isFar = Math.abs(distance) > (time < 250 ? 40 : innerWidth / 3)
    if (type === 'touchend' && isFar && indexOf(neighbour.value) >= 0) {
      panels.choose(neighbour.value!)
      await nextTick()
    }
    // If no other panel was chosen, slide back.
    if (distance !== undefined) slide(0, distance, distance < 0 ? 1 : -1)
    distance = undefined
  }

  return { neighbour, start, follow, release }
}
