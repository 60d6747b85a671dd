import type { Page } from './pages'
import type { AppWindow } from './window-list'

/** True if the window shows what these extras ask for: truck 12, say. The page's `key` names the extras to compare. */
export function showsSame({ page: { key }, showing }: AppWindow, extras: Record<string, unknown>): boolean {
  if (typeof key === 'function') return isSame(key(showing as never), key(extras as never))
  const names = key ?? [...Object.keys(showing), ...Object.keys(extras)]
  return names.every((name) => isSame(showing[name], extras[name]))
}

/** True if a form was opened for a new record and has stored it since: "new visit" has become visit 12. */
export const isStoredByNow = (window: AppWindow) => !showsSame(window, { ...window.openedWith })

/** The keys under which unsaved input is stored: for what the window was opened with, and for what it shows now. */
export const autosaveKeys = ({ page, openedWith, showing }: AppWindow) => [
  autosaveKey(page, { ...openedWith }),
  autosaveKey(page, showing),
]

/** The page's address and the values of its key: `"truck/truck-form 12"`. */
export function autosaveKey({ address, key, landscape }: Page, showing: Record<string, unknown>): string {
  // Landscape pages have no input to restore, and their extras hold whole tables: the address is enough.
  if (landscape) return address
  try {
    const values =
      typeof key === 'function'
        ? [key(showing as never)]
        : (key ?? Object.keys(showing).sort()).map((name) => showing[name])
    return [address, ...values.map(keyText)].join(' ')
  } catch {
    // A `key` function throws if an extra is missing; the page reports that when it opens.
    return address
  }
}

/** `shown` may be a list, as the ids of a merged record: then one of its values has to match. */
const isSame = (shown: unknown, wanted: unknown): boolean =>
  keyText(shown) === keyText(wanted) || (Array.isArray(shown) && shown.some((one) => isSame(one, wanted)))

/** The server sends the same id as 12 or "12", and a missing one as "", `null` or not at all. */
function keyText(value: unknown): string {
  return value === undefined || value === null
    ? ''
    : typeof value === 'object'
      ? JSON.stringify(value)
      : String(value)
}
