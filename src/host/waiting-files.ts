/** A later day knows more than what was left on an earlier one. */
export const DAY = 24 * 60 * 60 * 1000

/** Files that wait to be sent lie in a store of the phone's, by the time at which they came. The phone may end the app. */
let opened: Promise<IDBDatabase> | undefined

function openStore(): Promise<IDBDatabase> {
  return new Promise((resolve, reject) => {
    const request = indexedDB.open('waiting-files')
    request.onupgradeneeded = () => request.result.createObjectStore('files')
    request.onsuccess = () => resolve(request.result)
    request.onerror = () => reject(request.error)
  })
}

/** A phone without room, or without such a store, goes on without: the files are there as long as the app. */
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

/** Keeps a file until it is dropped, or for a day. Answers its key. */
export function keepFile(file: File): number {
  const key = Date.now() + Math.random()
  void inStore((files) => files.delete(IDBKeyRange.upperBound(Date.now() - DAY)))
  void inStore((files) => files.put(file, key))
  return key
}

export const keptFile = (key: number) => inStore<File | undefined>((files) => files.get(key))
export const dropFile = (key: number) => void inStore((files) => files.delete(key))
export const dropAllFiles = () => void inStore((files) => files.clear())
