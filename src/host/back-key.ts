import { pressBack } from './close-windows'
import { hasQuit } from './life'
import { openWindows } from './window-list'

/**
 * Makes the browser's back the phone's back key. As long as the app is open there is always an entry to go
 * back to; entries are laid at taps, since browsers skip those that a page lays by itself.
 */
export function listenForBackKey(): void {
  // After a reload the entries are still there.
  let depth: number = history.state?.depth ?? 0
  const keepDepth = () => {
    while (depth <= openWindows().length) history.pushState({ depth: ++depth }, '')
  }
  // The browser takes its time for an entry: first the tapped page shows.
  addEventListener('click', () => requestAnimationFrame(() => setTimeout(keepDepth)))
  addEventListener('popstate', ({ state }: PopStateEvent) => {
    const before = depth
    depth = (state as { depth?: number } | null)?.depth ?? 0
    if (depth >= before || hasQuit.value) return
    pressBack()
    if (!depth && !hasQuit.value) keepDepth()
  })
  keepDepth()
}
