import { onScopeDispose } from 'vue'

/** Each touched element with its parents, innermost first. */
const paths = new WeakMap<EventTarget, EventTarget[]>()

function passOn({ type, target, touches, targetTouches, changedTouches }: TouchEvent): void {
  if ((target as Element).isConnected) return
  const parent = paths.get(target!)?.find((element) => (element as Node).isConnected)
  // Not every phone allows `new TouchEvent()`.
  const event = new Event(type, { bubbles: true, cancelable: true })
  parent?.dispatchEvent(Object.assign(event, { touches, targetTouches, changedTouches }))
}

/**
 * Passes lost touch events on. Browsers send them only to the element touched first, even after a reload has removed
 * it. The list around it would miss `touchend` and stay pulled down, so the nearest remaining parent gets them.
 */
export function watchTouches(): void {
  const storePath = (event: TouchEvent) => {
    const target = event.target as HTMLElement
    paths.set(target, event.composedPath())
    for (const type of ['touchmove', 'touchend', 'touchcancel'] as const) {
      target.addEventListener(type, passOn, { passive: true })
    }
  }
  addEventListener('touchstart', storePath, { capture: true, passive: true })
  onScopeDispose(() => removeEventListener('touchstart', storePath, { capture: true }))
}
