import { reactive, ref } from 'vue'
import { ask } from '@/host/dialogs'
import { currentWindow, inWindow } from '@/host/windows'
import { isAmount } from '@/common/amounts'
import { day } from '@/common/dates'
import { resume } from '../resume'
import {
  isBelow,
  isPicked,
  optionText,
  severalTexts,
  withChosen,
  type FormField,
  type Option,
} from './fields'
import { useEntry } from './use-entry'

type Values = Record<string, unknown>

export type Form<Entry extends object> = ReturnType<typeof useForm<Entry>>

interface FormOptions<Entry> {
  /** Runs after each change of the user's, and never when a stored record is taken over. */
  onChange?(field: string, entry: Entry): void
  /** A second step: who goes back to the first one, and on again, finds here what he had written. */
  isStep?: boolean
  /** Nothing can be changed now. */
  isClosed?(): boolean
  /**
   * Decisions begin anew when the phone has ended the app: their record goes on without them. Other forms keep what was
   * written.
   */
  fleeting?: boolean
}

/** The entries of a form; `<FormFields>` shows them. */
export function useForm<Entry extends object>(
  fields: FormField<NoInfer<Entry>>[],
  initial: Entry,
  { onChange, isStep, isClosed, fleeting }: FormOptions<NoInfer<Entry>> = {},
) {
  const window = currentWindow()
  const { entry, set, ...rest } = useEntry(fields, initial)
  const problems = reactive<Partial<Record<string, string>>>({})
  const checks = ref(0)
  /** What the user has changed and not yet stored. */
  const changed = new Set<string>()
  /** The record as the server has it, or as a new one began. */
  let stored = { ...entry } as Values
  const pick = (values: object) =>
    Object.fromEntries([...changed].map((name) => [name, values[name as never] as unknown]))
  const isKept = !fleeting && fields.every(({ control }) => control !== 'password')
  const kept = isKept
    ? resume(
        window,
        'form',
        () => (changed.size ? { entries: pick(entry), stored: pick(stored) } : undefined),
        { isStep },
      )
    : undefined
  /** The record as it was when the user wrote what has come back. */
  let before = kept?.stored
  for (const [name, value] of Object.entries(kept?.entries ?? {})) {
    if (!(name in entry)) continue
    Object.assign(entry, { [name]: value })
    changed.add(name)
  }
  if (window) window.typed ||= changed.size > 0

  /** Shows the record as it is stored. Tells whether that has cost something. */
  function giveUp(): boolean {
    const hadChanged = changed.size > 0
    Object.assign(entry, pick(stored))
    changed.clear()
    if (window) window.typed = false
    return hadChanged
  }

  /** What has come back may be older than what stands in the record by now. */
  async function compare(then: Values): Promise<void> {
    // By then the page knows whether the record may still be changed.
    await new Promise((resolve) => setTimeout(resolve))
    const isNew = ({ field }: FormField<Entry>) =>
      changed.has(field) &&
      ![then[field], entry[field]].some((value) => String(value ?? '') === String(stored[field] ?? ''))
    if (!window || !fields.some(isNew)) return
    const question = {
      text: '这条记录后来有了改动，与恢复的内容不同。要用哪一个？',
      buttons: ['最新的记录', '恢复的内容'],
    }
    if ((await inWindow(window, () => ask(question))) === 0) giveUp()
  }

  const isFixed = ({ fixed }: FormField<Entry>) => !!isClosed?.() || !!fixed?.(entry)

  const problemOf = (field: FormField<Entry>, isDraft: boolean) => {
    const { label, required, draft, problem } = field
    const value = String(entry[field.field] ?? '')
    const text = value.trim()
    const own = problem?.(entry)
    if (own) return own
    if (field.control === 'amount' && text) {
      const { decimals = 2 } = field
      if (!isAmount(text, decimals)) return `${label}须为数字，最多${decimals}位小数`
    }
    if ('max' in field && field.max && text.length > field.max)
      return `${label}最多${field.max}字，现有${text.length}字`
    if (!required || value || (isDraft && draft)) return undefined
    return typeof required === 'string' ? required : (isPicked(field) ? '请选择' : '请输入') + label
  }

  /** What a field offers; several choices also hold those that were stored and are no longer on offer. */
  const chooseFrom = (field: FormField<Entry>): Option[] => {
    const options = rest.options[field.field] ?? []
    if (field.control !== 'several') return options
    return withChosen(options, String(entry[field.field]), String(entry[field.text]))
  }

  function take(name: string, value: unknown): void {
    const offered = fields.filter(({ field }) => field === name).flatMap(chooseFrom)
    set(name, value)
    delete problems[name]
    changed.add(name)
    if (window) window.typed = true
    for (const field of fields) {
      if (isBelow(field, name)) take(field.field, '')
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
    onChange?.(name, entry)
  }

  /** Fills in what is known by now. What the user has changed stays. */
  function suggest(values: Values): void {
    for (const name of Object.keys(values)) {
      const value = values[name] ?? ''
      const field = fields.find((each) => each.field === name)
      // Days come with a time, amounts as numbers, and the user goes on typing in them.
      const taken =
        field?.control === 'day' ? day(value as string) : field && !isPicked(field) ? String(value) : value
      stored[name] = taken
      if (!changed.has(name)) Object.assign(entry, { [name]: taken })
    }
  }

  return {
    ...rest,
    fields,
    entry,
    chooseFrom,
    isFixed,
    /** What is wrong, by fields; it stands under the field until the user changes it. */
    problems,
    /** How often it was looked through. */
    checks,
    /** Takes an entry of the user's, and empties what depends on it. */
    set: change,
    /** Takes over a stored record, which has to bring every entry. What the user has changed stays. */
    fill<Stored extends object | null>(
      record: Stored & (keyof Entry extends keyof NonNullable<Stored> ? unknown : never),
    ): Stored {
      if (record) {
        suggest(Object.fromEntries(Object.keys(entry).map((name) => [name, record[name as never]])))
        if (before) void compare(before)
        before = undefined
      }
      return record
    },
    suggest: suggest as (values: Partial<Entry>) => void,
    giveUp,
    /** To be called when the entries have been stored and the form stays open. */
    saved(): void {
      stored = { ...entry } as Values
      changed.clear()
      if (window) window.typed = false
    },
    /** Shows what is wrong under each field, and answers the first of it. */
    check({ isDraft = false } = {}): string | undefined {
      for (const { field } of fields) delete problems[field]
      for (const field of fields.filter(rest.shows)) {
        // What the user can't enter isn't asked of him, say a warehouse that is gone.
        const problem = !isFixed(field) && problemOf(field, isDraft)
        if (problem) problems[field.field] = problem
      }
      checks.value++
      return Object.values(problems)[0]
    },
  }
}
