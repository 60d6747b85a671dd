import { toast } from './toast'

/** Texts that outlive the app. */
export interface Store {
  get(key: string): string | undefined
  set(key: string, value: string): void
  remove(key: string): void
  clear(): void
}

/**
 * Both stores of the phone lie in the browser's one, apart by their prefix: emptying the page storage must
 * never sign the user out. A value that finds no room holds until the app is left, and the user is told.
 */
function createStore(prefix: string): Store {
  const unsaved = new Map<string, string>()
  return {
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
      unsaved.clear()
      for (const key of Object.keys(localStorage)) {
        if (key.startsWith(prefix)) localStorage.removeItem(key)
      }
    },
  }
}

/** The phone's own store: session, user, dictionary, update package. */
export const nativeStorage = createStore('native:')

/** What pages keep for each other for a while; emptied when the user's record arrives. */
export const pageStorage = createStore('page:')

/** What was written in forms when the phone left the app; gone when the user signs out. */
export const formStorage = createStore('form:')

/** Reads a stored record. What is no JSON object of the expected kind, say from an older version, counts as absent. */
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
