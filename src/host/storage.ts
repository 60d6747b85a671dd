import { toast } from './toast'

/** Texts that are still there after a restart. */
export interface Store {
  get(key: string): string | undefined
  set(key: string, value: string): void
  remove(key: string): void
  keys(): string[]
  clear(): void
}

/**
 * All three stores below share the browser's `localStorage`, told apart by a prefix, so that clearing page data never
 * signs the user out. If storage is full, the value is kept in memory and the user gets a message.
 */
function createStore(prefix: string): Store {
  const unsaved = new Map<string, string>()
  const keys = () => {
    const stored = Object.keys(localStorage).filter((key) => key.startsWith(prefix))
    return [...unsaved.keys(), ...stored.map((key) => key.slice(prefix.length))]
  }
  return {
    keys,
    get: (key) => unsaved.get(key) ?? localStorage.getItem(prefix + key) ?? undefined,
    set(key, value) {
      try {
        localStorage.setItem(prefix + key, value)
        unsaved.delete(key)
      } catch {
        unsaved.set(key, value)
        toast('手机存储空间不足，部分数据没有保存，请清理后重试')
      }
    },
    remove(key) {
      unsaved.delete(key)
      localStorage.removeItem(prefix + key)
    },
    clear() {
      for (const key of keys()) localStorage.removeItem(prefix + key)
      unsaved.clear()
    },
  }
}

/** Session, user and dictionary. */
export const nativeStorage = createStore('native:')

/** Data that pages share for a while, such as the last position. Cleared when a user signs in or out. */
export const pageStorage = createStore('page:')

/** Unsaved input, see `autosave.ts`. Deleted when the user signs out. */
export const formStorage = createStore('form:')

/** Reads a stored object or list. Returns `undefined` if it is missing or damaged, say written by an older version. */
export function readStored<Value extends object>(
  store: Store,
  key: string,
  kind: 'record' | 'list',
): Value | undefined {
  try {
    const value: unknown = JSON.parse(store.get(key) ?? '')
    return typeof value === 'object' && value && Array.isArray(value) === (kind === 'list')
      ? (value as Value)
      : undefined
  } catch {
    return undefined
  }
}
