/**
 * True if the touch scrolls something inside the current element: a wide table sideways, or a long one that isn't at its
 * top. The element itself must then ignore the touch.
 */
export function belongsToScroller(event: TouchEvent, direction: 'sideways' | 'down'): boolean {
  const container = event.currentTarget as Element
  let element = event.target as Element | null
  for (; element && element !== container; element = element.parentElement) {
    if (direction === 'down' ? element.scrollTop > 0 : scrollsSideways(element)) return true
  }
  return false
}

const scrollsSideways = (element: Element) =>
  element.scrollWidth > element.clientWidth + 1 && /auto|scroll/.test(getComputedStyle(element).overflowX)
