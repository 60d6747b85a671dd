import { formStorage, readStored } from './storage'
import { dropAllFiles, dropOldFiles } from './waiting-files'

/** How long (ms) unsaved input is kept after it was last stored; after a day the record has probably changed. */
const DAY = 24 * 60 * 60 * 1000

/** Unsaved input of one window, stored while the user types: the phone may end the app at any time. */
export interface Autosave {
  /** `showing` of the window: a form that has created its record goes on with that record. */
  showing: Record<string, unknown>
  /** The input of each part of the page. */
  parts: Record<string, object>
  /** A save was sent and not answered, so the server may have the input already. */
  unanswered: boolean
}

interface StoredAutosave extends Autosave {
  keys: string[]
  until: number
}

/** Stores the input under several keys; the first window that opens with one of them gets it. */
export function storeAutosave(keys: string[], autosave: Autosave, until = Date.now() + DAY): void {
  const stored: StoredAutosave = { ...autosave, keys, until }
  for (const key of keys) formStorage.set(key, JSON.stringify(stored))
}

/**
 * Returns the stored input. It stays stored until the page has it: without network the page may not load, and the user goes
 * back.
 */
export function findAutosave(key: string): StoredAutosave | undefined {
  const stored = readStored<StoredAutosave>(formStorage, key, 'record')
  if (stored && stored.until > Date.now()) return stored
  dropAutosave(stored?.keys)
}

export const dropAutosave = (keys: string[] = []) => keys.forEach(formStorage.remove)

export const hasAutosaves = () => formStorage.keys().some(findAutosave)

/** Deletes expired input, and photos that don't belong to any stored input. */
export function dropExpired(): void {
  const kept = formStorage.keys().filter(findAutosave).map(formStorage.get).join()
  void dropOldFiles((key) => kept.includes(String(key)))
}

/** Deletes all stored input and photos, so that the next user of the phone doesn't see them. */
export function dropAllAutosaves(): void {
  formStorage.clear()
  dropAllFiles()
}
