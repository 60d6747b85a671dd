import type { AppWindow } from '@/host/windows'
import type { Id } from '@/common/types'

interface Written {
  entry: object
  /** The entries that are not stored. */
  changed: Set<string>
}

/** What second steps hold, by the window of the first one, for as long as that is open. */
const steps = new WeakMap<AppWindow, Map<string, Written>>()

/** Who goes back from the second step of a form to its first, and on again, finds there what he had written. */
export function resumeStep({ opener, page }: AppWindow, record: Id, now: Written): void {
  if (!opener) return
  const step = `${page.address} ${record}`
  const written = steps.get(opener) ?? new Map<string, Written>()
  const before = written.get(step)
  for (const name of before?.changed ?? []) {
    Object.assign(now.entry, { [name]: before!.entry[name as never] })
    now.changed.add(name)
  }
  steps.set(opener, written.set(step, now))
}
