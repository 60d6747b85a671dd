/** How long (ms) unsaved input and photos are kept; after a day the record has probably changed. */
export const DAY = 24 * 60 * 60 * 1000

/**
 * Photos that aren't uploaded yet are kept in IndexedDB, in case the phone ends the app. Their keys are the time of
 * adding, plus a random fraction.
 */
let opened: Promise<IDBDatabase> | undefined

function openStore(): Promise<IDBDatabase> {
  return new Promise((resolve, reject) => {
    const request = indexedDB.open('waiting-files')
    request.onupgradeneeded = () => request.result.createObjectStore('files')
    request.onsuccess = () => resolve(request.result)
    request.onerror = () => reject(request.error)
  })
}

/** Returns `undefined` if IndexedDB is full or missing: the form then keeps its photos only in memory. */
async function inStore<Answer>(
  run: (files: IDBObjectStore) => IDBRequest<Answer>,
): Promise<Answer | undefined> {
  try {
    const store = await (opened ??= openStore())
    const request = run(store.transaction('files', 'readwrite').objectStore('files'))
    return await new Promise((resolve) => {
      request.onsuccess = () => resolve(request.result)
      request.onerror = () => resolve(undefined)
    })
  } catch {
    return undefined
  }
}

/** Stores a file until `dropFile`, or for a day. Returns its key. */
export function keepFile(file: File): number {
  const key = Date.now() + Math.random()
  void inStore((files) => files.delete(IDBKeyRange.upperBound(Date.now() - DAY)))
  void inStore((files) => files.put(file, key))
  return key
}

export const keptFile = (key: number) => inStore<File | undefined>((files) => files.get(key))
export const dropFile = (key: number) => void inStore((files) => files.delete(key))
export const dropAllFiles = () => void inStore((files) => files.clear())
