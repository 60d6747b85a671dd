/**
 * True if the touch scrolls something inside the current element: a wide table sideways, or a long one that isn't at its
 * top. The element itself must then ignore the touch.
 */
export function belongsToScroller(event: TouchEvent, direction: 'sideways' | 'down'): boolean {
  const around = event.currentTarget as Element
  for (let at = event.target as Element | null; at && at !== around; at = at.parentElement) {
    if (direction === 'down' ? at.scrollTop > 0 : scrollsSideways(at)) return true
  }
  return false
}

const scrollsSideways = (element: Element) =>
  element.scrollWidth > element.clientWidth + 1 && /auto|scroll/.test(getComputedStyle(element).overflowX)
