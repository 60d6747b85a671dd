/** The bars of a browser don't take as much. */
const KEYBOARD = 150
const typing = 'textarea, input:not([type=checkbox], [type=radio])'

/**
 * On iPhones the keyboard lies over the page. Then the app ends above it, so that nothing is hidden while somebody types.
 * `keyboard-up` says on every phone that it is there: what nobody types in gives way.
 */
export function keepAboveKeyboard(): void {
  const seen = window.visualViewport
  if (!seen) return
  let { width, height } = seen

  function look() {
    const { scale } = seen!
    const isCovered = Math.abs(scale - 1) < 0.01 && innerHeight - seen!.height > 100
    document.documentElement.style.height = isCovered ? `${seen!.height}px` : ''
    if (isCovered) scrollTo(0, 0)
    // A phone on its side is another size.
    height = Math.max(width === seen!.width ? height : 0, seen!.height)
    width = seen!.width
    const field = document.activeElement
    const isUp = height - seen!.height > KEYBOARD && !!field?.matches(typing)
    const { classList } = document.documentElement
    if (classList.contains('keyboard-up') === isUp) return
    classList.toggle('keyboard-up', isUp)
    if (isUp) field!.scrollIntoView({ block: 'nearest' })
  }
  seen.addEventListener('resize', look)
  addEventListener('focusin', look)
  addEventListener('focusout', () => setTimeout(look))
}
