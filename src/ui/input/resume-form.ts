import { onLife } from '@/host/life'
import { formStorage, readStored } from '@/host/storage'
import { isOpen, nameOf, type AppWindow } from '@/host/windows'
import { app } from '@/common/app'
import type { Id } from '@/common/types'

interface Written {
  entry: object
  /** The entries that are not stored. */
  changed: Set<string>
}

function takeOver({ entry, changed }: Written, kept: object, names = Object.keys(kept)): void {
  for (const name of names.filter((each) => each in entry)) {
    Object.assign(entry, { [name]: kept[name as never] })
    changed.add(name)
  }
}

/** What second steps hold, by the window of the first one, for as long as that is open. */
const steps = new WeakMap<AppWindow, Map<string, Written>>()

/** Who goes back from the second step of a form to its first, and on again, finds there what he had written. */
export function resumeStep({ opener, page }: AppWindow, record: Id, now: Written): void {
  if (!opener) return
  const step = `${page.address} ${record}`
  const written = steps.get(opener) ?? new Map<string, Written>()
  const before = written.get(step)
  if (before) takeOver(now, before.entry, [...before.changed])
  steps.set(opener, written.set(step, now))
}

/** A later day knows more than what was left on an earlier one. */
const DAY = 24 * 60 * 60 * 1000
const forms = new Map<AppWindow, Written>()

// A phone may end an app that isn't in front. One that comes back still has its forms.
onLife((event) => {
  for (const [window, { entry, changed }] of forms) {
    const name = nameOf(window)
    if (event === 'pause' && isOpen(window) && changed.size) {
      const entries = Object.fromEntries([...changed].map((each) => [each, entry[each as never]]))
      formStorage.set(name, JSON.stringify({ at: Date.now(), entries }))
    } else formStorage.remove(name)
    if (!isOpen(window)) forms.delete(window)
  }
})

/** Takes over what was written on the same page when the phone ended the app. Tells whether there was something. */
export function resumeForm(window: AppWindow, now: Written): boolean {
  if (!app.getToken()) return false
  forms.set(window, now)
  const name = nameOf(window)
  const kept = readStored<{ at: number; entries: object }>(formStorage, name, 'record')
  formStorage.remove(name)
  if (!kept || kept.at < Date.now() - DAY) return false
  takeOver(now, kept.entries)
  return true
}
