import { onScopeDispose } from 'vue'

/** What lies around each touched element, from the inside out. */
const paths = new WeakMap<EventTarget, EventTarget[]>()

function passOn({ type, target, touches, targetTouches, changedTouches }: TouchEvent): void {
  if ((target as Element).isConnected) return
  const around = paths.get(target!)?.find((place) => (place as Node).isConnected)
  // Not every phone lets a page make a TouchEvent.
  const event = new Event(type, { bubbles: true, cancelable: true })
  around?.dispatchEvent(Object.assign(event, { touches, targetTouches, changedTouches }))
}

/**
 * A finger tells its way only to the element that it has touched, even when that leaves the page meanwhile, say because a
 * list has loaded. What lies around it would then stay half-way, such as a list that is pulled down. It hears of the
 * finger from here.
 */
export function watchTouches(): void {
  const noted = (event: TouchEvent) => {
    const target = event.target as HTMLElement
    paths.set(target, event.composedPath())
    for (const type of ['touchmove', 'touchend', 'touchcancel'] as const) {
      target.addEventListener(type, passOn, { passive: true })
    }
  }
  addEventListener('touchstart', noted, { capture: true, passive: true })
  onScopeDispose(() => removeEventListener('touchstart', noted, { capture: true }))
}
