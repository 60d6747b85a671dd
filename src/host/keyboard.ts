/** On iPhones the keyboard lies over the page. Then the app ends above it, so that nothing is hidden while somebody types. */
export function keepAboveKeyboard(): void {
  const seen = window.visualViewport
  seen?.addEventListener('resize', () => {
    const isCovered = Math.abs(seen.scale - 1) < 0.01 && innerHeight - seen.height > 100
    document.documentElement.style.height = isCovered ? `${seen.height}px` : ''
    if (isCovered) scrollTo(0, 0)
  })
}
