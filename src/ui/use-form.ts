import { reactive } from 'vue'
import { currentWindow } from '@/host/windows'
import type { FormField } from './fields'
import { useEntry } from './use-entry'

export type Form<Entry extends object> = ReturnType<typeof useForm<Entry>>

/** The entries of a form; `<FormFields>` shows them. */
export function useForm<Entry extends object>(fields: FormField<NoInfer<Entry>>[], initial: Entry) {
  const window = currentWindow()
  const { entry, set, ...rest } = useEntry(fields, initial)
  const problems = reactive<Partial<Record<string, string>>>({})
  /** What the user has changed and not yet stored. */
  const changed = new Set<string>()

  const problemOf = ({ field, label, control, required, problem }: FormField<Entry>) => {
    const isEmpty = !String(entry[field] ?? '').trim()
    const verb = ['choice', 'day', 'month'].includes(control) ? '请选择' : '请输入'
    return problem?.(entry) || (required && isEmpty && verb + label)
  }

  return {
    ...rest,
    fields,
    entry,
    /** What is wrong, by fields; it stands under the field until the user changes it. */
    problems,
    set(name: string, value: unknown) {
      delete problems[name]
      changed.add(name)
      for (const { field, below } of fields) if (below === name) changed.add(field)
      if (window) window.typed = true
      set(name, value)
    },
    /** Takes over a stored record, which has to bring every entry. What the user has changed stays. */
    fill<Stored extends { [Name in keyof Entry]: unknown } | null>(record: Stored): Stored {
      for (const name of record ? Object.keys(entry) : []) {
        if (!changed.has(name)) Object.assign(entry, { [name]: record![name as keyof Entry] ?? '' })
      }
      return record
    },
    /** To be called when the entries have been stored and the form stays open. */
    saved(): void {
      changed.clear()
      if (window) window.typed = false
    },
    /** Looks through the fields in their order. Answers the first problem, and shows it under its field. */
    check(): string | undefined {
      for (const { field } of fields) delete problems[field]
      for (const field of fields.filter(rest.shows)) {
        const problem = problemOf(field)
        if (problem) return (problems[field.field] = problem)
      }
      return undefined
    },
  }
}
