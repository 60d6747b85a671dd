import { onScopeDispose } from 'vue'

/** Lets the space and enter keys tap Vant's checkboxes, bottom tabs and options: they are no buttons, so browsers don't. */
export function watchKeys(): void {
  function tap(event: KeyboardEvent) {
    const target = event.target as HTMLElement
    const isControl = /^(button|checkbox|option|radio|tab)$/.test(target.getAttribute('role') ?? '')
    if (![' ', 'Enter'].includes(event.key) || !isControl || target instanceof HTMLButtonElement) return
    // The space key would also scroll the page.
    event.preventDefault()
    if (!event.repeat) target.click()
  }
  addEventListener('keydown', tap)
  onScopeDispose(() => removeEventListener('keydown', tap))
}
