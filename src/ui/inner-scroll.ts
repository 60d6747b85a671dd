/**
 * Whether a touch belongs to something inside that scrolls by itself: a wide table sideways, or a long one that is not
 * at its top. The list around it must not take the touch then.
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
