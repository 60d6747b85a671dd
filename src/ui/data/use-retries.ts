import { onScopeDispose } from 'vue'
import type { AppWindow } from '@/host/windows'

/** Parts of each page that have failed to load, as functions that load them again. */
const failedParts = new WeakMap<AppWindow, Set<() => void>>()

/**
 * For a part of a page that loads by itself. Call the returned function when the part has loaded, or with `false` when that has
 * failed. Once a failed part has loaded, the others that failed on the page load again, too: the user taps 重新加载 only once.
 */
export function useRetries(window: AppWindow | undefined, load: () => void): (isLoaded: boolean) => void {
  const failed = (window && failedParts.get(window)) ?? new Set()
  if (window) failedParts.set(window, failed)
  onScopeDispose(() => failed.delete(load), true)

  return (isLoaded) => {
    if (!isLoaded) failed.add(load)
    else if (failed.delete(load)) {
      const others = [...failed]
      failed.clear()
      for (const loadOther of others) loadOther()
    }
  }
}
