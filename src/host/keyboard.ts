/** A loss of height above this (px) is the keyboard; browser bars take less. */
const KEYBOARD = 150
const typing = 'textarea, input:not([type=checkbox], [type=radio])'

/**
 * Keeps the focused field visible while the keyboard is open. iPhones draw the keyboard over the page, so the app is
 * made shorter there. On every phone the class `keyboard-up` hides the page's header and footer.
 */
export function keepAboveKeyboard(): void {
  const seen = window.visualViewport
  if (!seen) return
  let { width, height } = seen

  function update() {
    const { scale } = seen!
    const isCovered = Math.abs(scale - 1) < 0.01 && innerHeight - seen!.height > 100
    document.documentElement.style.height = isCovered ? `${seen!.height}px` : ''
    if (isCovered) scrollTo(0, 0)
    // When the phone is turned, the height changes too: measure again.
    height = Math.max(width === seen!.width ? height : 0, seen!.height)
    width = seen!.width
    const field = document.activeElement
    const isUp = height - seen!.height > KEYBOARD && !!field?.matches(typing)
    const { classList } = document.documentElement
    if (classList.contains('keyboard-up') === isUp) return
    classList.toggle('keyboard-up', isUp)
    if (isUp) field!.scrollIntoView({ block: 'nearest' })
  }
  seen.addEventListener('resize', update)
  // A tap on a button moves the focus before its click. If the header came back in between, the button would move away
  // from the finger, and the browser would send the click elsewhere.
  const updateAfterTap = () => setTimeout(update)
  addEventListener('focusin', updateAfterTap)
  addEventListener('focusout', updateAfterTap)
}
