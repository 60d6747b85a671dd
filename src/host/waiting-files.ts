/**
 * Photos that aren't uploaded yet are kept in IndexedDB, in case the phone ends the app. Their keys are the time of
 * adding, plus a random fraction. A photo is kept as long as the input of its form, which names its key.
 */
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
    const store = await openStore()
    const request = run(store.transaction('files', 'readwrite').objectStore('files'))
    // Closes the connection as soon as the request has ended. Phones close open ones while the app is in the background.
    store.close()
    return await new Promise((resolve) => {
      request.onsuccess = () => resolve(request.result)
      request.onerror = () => resolve(undefined)
    })
  } catch {
    return undefined
  }
}

/** Stores a file until `dropFile`, or until its form's input is deleted. Returns its key. */
export function keepFile(file: File): number {
  const key = Date.now() + Math.random()
  void inStore((files) => files.put(file, key))
  return key
}

export const keptFile = (key: number) => inStore<File | undefined>((files) => files.get(key))
export const dropFile = (key: number) => void inStore((files) => files.delete(key))

/** How long (ms) a file is kept in any case: the input that names it is stored a little later. */
const MIN_AGE = 60 * 60 * 1000

/** Deletes the files that are no longer in use. */
export async function dropOldFiles(isInUse: (key: number) => boolean): Promise<void> {
  const old = await inStore((files) => files.getAllKeys(IDBKeyRange.upperBound(Date.now() - MIN_AGE)))
  for (const key of (old ?? []) as number[]) if (!isInUse(key)) dropFile(key)
}
export const dropAllFiles = () => void inStore((files) => files.clear())
