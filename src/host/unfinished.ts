import { formStorage, readStored } from './storage'
import { DAY, dropAllFiles } from './waiting-files'

/** What a page held when the user left it, or the phone the app, which may end there. */
export interface Unfinished {
  /** What the window showed by then: a form that has stored its record stands for that record. */
  showing: Record<string, unknown>
  /** What wasn't stored, by the parts of the page. */
  parts: Record<string, object>
}

/** `names` are those of the windows that go on with it; the first one that opens in time has it. */
export function keepUnfinished(names: string[], unfinished: Unfinished, ms = DAY): void {
  const kept = JSON.stringify({ ...unfinished, names, until: Date.now() + ms })
  for (const name of names) formStorage.set(name, kept)
}

export function takeUnfinished(name: string): Unfinished | undefined {
  const kept = readStored<Unfinished & { names: string[]; until: number }>(formStorage, name, 'record')
  for (const each of kept?.names ?? []) formStorage.remove(each)
  return kept && kept.until > Date.now() ? kept : undefined
}

/** For another user to go on with the phone. */
export function forgetUnfinished(): void {
  formStorage.clear()
  dropAllFiles()
}
