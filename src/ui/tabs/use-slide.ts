import { nextTick, ref, watch, type Ref } from 'vue'
import { belongsToScroller } from '../inner-scroll'

const isReduced = matchMedia('(prefers-reduced-motion: reduce)')
/** Aside by so much of a panel's width, and by pixels. */
const aside = (width: number, pixels = 0) => `translateX(calc(${width * 100}% + ${pixels}px))`

/**
 * Panels beside each other: another one slides in as the last one goes, and both follow a finger. `beside` is the panel
 * that shows then too.
 */
export function useSlide(
  box: Readonly<Ref<HTMLElement | null>>,
  panels: {
    names(): string[]
    shown: Readonly<Ref<string | undefined>>
    choose(name: string): void
    /** They change without a slide, and no finger moves them. */
    still(): boolean | undefined
  },
) {
  const { names, shown, still } = panels
  const beside = ref<string>()
  const placeOf = (name?: string) => names().indexOf(name ?? '')
  const panelAt = (place: number) => box.value?.children[place] as HTMLElement | undefined
  const slide = (place: number, from: string, to: string) =>
    panelAt(place)?.animate([{ transform: from }, { transform: to }], {
      duration: isReduced.matches ? 0 : 220,
      easing: 'ease-out',
    })
  const hide = (name?: string) => () => {
    if (beside.value === name) beside.value = undefined
  }

  /** The touch that may move them. */
  let touch: { x: number; y: number; time: number } | undefined
  let isMoved = false
  /** How far they have followed the finger, in pixels. */
  let way = 0

  watch(shown, async (now, last) => {
    const [from, to, start] = [placeOf(last), placeOf(now), way]
    way = 0
    if (still() || from < 0 || to < 0) return
    beside.value = last
    await nextTick()
    const side = Math.sign(to - from)
    slide(from, aside(0, start), aside(-side))
    slide(to, aside(side, start), aside(0))?.addEventListener('finish', hide(last))
  })

  function start(event: TouchEvent) {
    const [first, second] = event.touches
    const isFree = !still() && !second && !belongsToScroller(event, 'sideways')
    touch = isFree ? { x: first!.clientX, y: first!.clientY, time: event.timeStamp } : undefined
  }

  function follow(event: TouchEvent) {
    // Something in the panel may take the finger, such as a message that shows what can be done with it.
    if (event.defaultPrevented && !isMoved) touch = undefined
    if (!touch) return
    const { clientX, clientY } = event.touches[0]!
    const [x, y] = [clientX - touch.x, clientY - touch.y]
    if (!isMoved && Math.hypot(x, y) < 10) return
    if (!isMoved && Math.abs(x) <= Math.abs(y)) return void (touch = undefined)
    isMoved = true
    if (event.cancelable) event.preventDefault()
    const place = placeOf(shown.value)
    const side = x < 0 ? 1 : -1
    beside.value = names()[place + side]
    way = beside.value === undefined ? x / 4 : x
    panelAt(place)!.style.transform = aside(0, way)
    if (panelAt(place + side)) panelAt(place + side)!.style.transform = aside(side, way)
  }

  async function release({ type, timeStamp }: TouchEvent) {
    if (!touch || !isMoved) return
    isMoved = false
    for (const panel of box.value!.children) (panel as HTMLElement).style.transform = ''
    const isFlung = Math.abs(way) > 40 && timeStamp - touch.time < 250
    const next = beside.value
    if (type === 'touchend' && next !== undefined && (isFlung || Math.abs(way) > innerWidth / 3)) {
      panels.choose(next)
      await nextTick()
    }
    if (!way) return
    const place = placeOf(shown.value)
    const side = way < 0 ? 1 : -1
    slide(place + side, aside(side, way), aside(side))
    slide(place, aside(0, way), aside(0))?.addEventListener('finish', hide(next))
    way = 0
  }

  return { beside, start, follow, release }
}
