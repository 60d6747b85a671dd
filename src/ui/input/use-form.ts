import { reactive, ref } from 'vue'
import { ask } from '@/host/dialogs'
import { currentWindow, inWindow } from '@/host/windows'
import { isAmount } from '@/common/amounts'
import { day } from '@/common/dates'
import {
  isDependent,
  isPicked,
  optionText,
  severalTexts,
  withChosen,
  type FormField,
  type Option,
} from './fields'
import { useEntry } from './use-entry'
import { useAutosave } from '../data/use-autosave'

type Values = Record<string, unknown>

export type Form<Entry extends object> = ReturnType<typeof useForm<Entry>>

interface FormOptions<Entry> {
  /** Runs after each change by the user, but not when a stored record is filled in. */
  onChange?(field: string, entry: Entry): void
  /** Makes all fields read-only while it returns true. */
  isFormReadonly?(): boolean
  /** Set it to false for decisions: after a restart of the app the record may be at another step. */
  autosave?: boolean
}

/** The values of a form, with checks and autosave. `<FormFields>` draws it. */
export function useForm<Entry extends object>(
  fields: FormField<NoInfer<Entry>>[],
  initial: Entry,
  { onChange, isFormReadonly, autosave = true }: FormOptions<NoInfer<Entry>> = {},
) {
  const window = currentWindow()
  const { entry, set, ...rest } = useEntry(fields, initial)
  const problems = reactive<Partial<Record<string, string>>>({})
  const checks = ref(0)
  /** Fields that the user has changed and not yet saved. */
  const changed = reactive(new Set<string>())
  /** The values as they were last loaded or saved; for a new record the initial ones. */
  let stored = { ...entry } as Values
  const pick = (values: object) =>
    Object.fromEntries([...changed].map((name) => [name, values[name as never] as unknown]))
  /** Days are stored even if the form has only proposed them: restored tomorrow, a report must still have today's date. */
  const days = () =>
    Object.fromEntries(
      fields.flatMap(({ field, control }) => (control === 'day' ? [[field, entry[field]]] : [])),
    )
  const unsaved = () =>
    changed.size ? { entries: pick(entry), stored: pick(stored), days: days() } : undefined
  const hasPassword = fields.some(({ control }) => control === 'password')
  const restored = hasPassword || !autosave ? undefined : useAutosave('form', unsaved)
  Object.assign(entry, restored?.days)
  Object.assign(stored, restored?.days)
  for (const [name, value] of Object.entries(restored?.entries ?? {})) {
    if (!(name in entry)) continue
    Object.assign(entry, { [name]: value })
    stored[name] = restored!.stored[name]
    changed.add(name)
  }

  /** Sets all fields back to their stored values. Returns true if the user has lost input by that. */
  function discardChanges(): boolean {
    const hadChanged = changed.size > 0
    Object.assign(entry, pick(stored))
    changed.clear()
    return hadChanged
  }

  // The server trims texts. Without `trim`, a save whose answer was lost would look like a change by another user.
  const isAlike = (one: unknown, other: unknown) => String(one ?? '').trim() === String(other ?? '').trim()

  /** The record was changed elsewhere in a field that the user has changed, too: asks him which value to keep. */
  async function choose({ field, label, ...more }: FormField<Entry>, record: Values): Promise<void> {
    const text = 'text' in more && more.text ? record[more.text] : record[field]
    const question = {
      title: label,
      text: `这一项在别处改成了“${String(text ?? '')}”，与您填写的不同。要用哪一个？`,
      buttons: ['最新的记录', '我填写的'],
    }
    if ((await inWindow(window, () => ask(question))) !== 0) return
    for (const name of 'text' in more && more.text ? [field, more.text] : [field]) {
      Object.assign(entry, { [name]: stored[name] })
      changed.delete(name)
    }
  }
  async function compare(before: Values, record: Values): Promise<void> {
    // Wait until the page knows whether the record may still be changed.
    await new Promise((resolve) => setTimeout(resolve))
    for (const field of fields) {
      const [now, was] = [stored[field.field], before[field.field]]
      if (changed.has(field.field) && !isAlike(now, was) && !isAlike(now, entry[field.field])) {
        await choose(field, record)
      }
    }
  }

  const isReadonly = ({ readonly }: FormField<Entry>) => !!isFormReadonly?.() || !!readonly?.(entry)

  const problemOf = (field: FormField<Entry>, isDraft: boolean) => {
    const { label, required, draft, problem } = field
    const value = String(entry[field.field] ?? '')
    const text = value.trim()
    const ownProblem = problem?.(entry)
    if (ownProblem) return ownProblem
    if (field.control === 'amount' && text) {
      const { decimals = 2 } = field
      if (!isAmount(text, decimals)) return `${label}须为数字，最多${decimals}位小数`
    }
    if ('max' in field && field.max && text.length > field.max)
      return `${label}最多${field.max}字，现有${text.length}字`
    if (!required || value || (isDraft && draft)) return undefined
    return typeof required === 'string' ? required : (isPicked(field) ? '请选择' : '请输入') + label
  }

  /** The options of a field. If several can be chosen, they include stored ones that are no longer available. */
  const optionsOf = (field: FormField<Entry>): Option[] => {
    const options = rest.options[field.field] ?? []
    if (field.control !== 'several') return options
    return withChosen(options, String(entry[field.field]), String(entry[field.text]))
  }

  function take(name: string, value: unknown): void {
    const offered = fields.filter(({ field }) => field === name).flatMap(optionsOf)
    set(name, value)
    delete problems[name]
    changed.add(name)
    for (const field of fields) {
      if (isDependent(field, name)) take(field.field, '')
      if (field.field !== name) continue
      if (field.control === 'choice' && field.text) {
        take(field.text, optionText(offered, value) ?? '')
      }
      if ((field.control === 'search' || field.control === 'page') && value === '') take(field.text, '')
      if (field.control === 'several') take(field.text, severalTexts(offered, String(value)))
    }
  }
  function change(name: string, value: unknown): void {
    take(name, value)
    if (window && !autosave) window.hasInput = true
    onChange?.(name, entry)
  }

  /** Fills in values, except in fields that the user has changed. */
  function suggest(values: Values): void {
    for (const name of Object.keys(values)) {
      const value = values[name] ?? ''
      const field = fields.find((each) => each.field === name)
      // The server sends days with a time, and amounts as numbers. The fields need "2025-03-05" and texts.
      const converted =
        field?.control === 'day' ? day(value as string) : field && !isPicked(field) ? String(value) : value
      stored[name] = converted
      if (!changed.has(name)) Object.assign(entry, { [name]: converted })
    }
  }

  return {
    ...rest,
    fields,
    entry,
    optionsOf,
    isReadonly,
    /** Error messages by field. Each is shown below its field until the user changes it. */
    problems,
    /** Number of calls of `check`. After each one the page scrolls to the first error message. */
    checks,
    /** Sets a value that the user has entered, and empties the fields that depend on it. */
    set: change,
    /** Fills in a stored record, which must have every entry. Fields that the user has changed keep their values. */
    fill<Stored extends object | null>(
      record: Stored & (keyof Entry extends keyof NonNullable<Stored> ? unknown : never),
    ): Stored {
      if (record) {
        const before = { ...stored }
        suggest(Object.fromEntries(Object.keys(entry).map((name) => [name, record[name as never]])))
        if (changed.size) void compare(before, record as Values)
      }
      return record
    },
    suggest: suggest as (values: Partial<Entry>) => void,
    discardChanges,
    /**
     * Call it after the values were saved, so that they no longer count as unsaved. `sent` are the saved ones, if the user has
     * gone on typing since.
     */
    saved(sent: Entry = entry): void {
      stored = { ...sent } as Values
      for (const name of changed) if (isAlike(entry[name as never], stored[name])) changed.delete(name)
    },
    /** Shows the error messages below the fields and returns the first one. */
    check({ isDraft = false } = {}): string | undefined {
      for (const { field } of fields) delete problems[field]
      for (const field of fields.filter(rest.shows)) {
        // Read-only fields aren't checked: the user couldn't correct them.
        const problem = !isReadonly(field) && problemOf(field, isDraft)
        if (problem) problems[field.field] = problem
      }
      checks.value++
      return Object.values(problems)[0]
    },
  }
}
