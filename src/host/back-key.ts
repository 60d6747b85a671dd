import { pressBack } from './close-windows'
import { hasQuit } from './life'
import { openWindows } from './window-list'

/**
 * Turns the browser's back button or gesture into the phone's back key. It works only while the history has an entry to
 * go back to. Entries are added on taps, because browsers skip those that a page adds by itself.
 */
export function listenForBackKey(): void {
  // History entries survive a reload.
  let depth: number = history.state?.depth ?? 0
  const keepDepth = () => {
    while (depth <= openWindows().length) history.pushState({ depth: ++depth }, '')
  }
  // `pushState` is slow: let the tapped page draw first.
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
