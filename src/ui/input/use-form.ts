import { reactive } from 'vue'
import { toast } from '@/host/dialogs'
import { currentWindow } from '@/host/windows'
import { isAmount } from '@/common/amounts'
import { day } from '@/common/dates'
import type { Id } from '@/common/types'
import {
  isBelow,
  isPicked,
  optionText,
  severalTexts,
  withChosen,
  type FormField,
  type Option,
} from './fields'
import { resumeForm, resumeStep } from './resume-form'
import { useEntry } from './use-entry'

export type Form<Entry extends object> = ReturnType<typeof useForm<Entry>>

interface FormOptions {
  /** Runs after each change of the user's, and never when a stored record is taken over. */
  onChange?(field: string): void
  /** The record of which this is the second step: who goes back to the first one, and on again, finds here what he had written. */
  stepOf?: Id
  /** Decisions begin anew when the phone has ended the app: their record goes on without them. Other forms keep what was written. */
  fleeting?: boolean
}

/** The entries of a form; `<FormFields>` shows them. */
export function useForm<Entry extends object>(
  fields: FormField<NoInfer<Entry>>[],
  initial: Entry,
  { onChange, stepOf, fleeting }: FormOptions = {},
) {
  const window = currentWindow()
  const { entry, set, ...rest } = useEntry(fields, initial)
  const problems = reactive<Partial<Record<string, string>>>({})
  /** What the user has changed and not yet stored. */
  const changed = new Set<string>()
  if (window && !fleeting && fields.every(({ control }) => control !== 'password')) {
    const written = { entry, changed }
    if (stepOf !== undefined) resumeStep(window, stepOf, written)
    if (resumeForm(window, written)) toast('已恢复上次未保存的内容')
    window.typed ||= changed.size > 0
  }

  const problemOf = (field: FormField<Entry>) => {
    const { label, required, problem } = field
    const text = String(entry[field.field] ?? '').trim()
    const own = problem?.(entry)
    if (own) return own
    if (field.control === 'amount' && text) {
      const { decimals = 2 } = field
      if (!isAmount(text, decimals)) return `${label}须为数字，最多${decimals}位小数`
    }
    if ('max' in field && field.max && text.length > field.max)
      return `${label}最多${field.max}字，现有${text.length}字`
    return required && !problem && !text && (isPicked(field) ? '请选择' : '请输入') + label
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
    onChange?.(name)
  }

  return {
    ...rest,
    fields,
    entry,
    chooseFrom,
    /** What is wrong, by fields; it stands under the field until the user changes it. */
    problems,
    /** Takes an entry of the user's, and empties what depends on it. */
    set: change,
    /** Takes over a stored record, which has to bring every entry. What the user has changed stays. */
    fill<Stored extends object | null>(
      record: Stored & (keyof Entry extends keyof NonNullable<Stored> ? unknown : never),
    ): Stored {
      const stored = record as Record<string, unknown> | null
      for (const name of stored ? Object.keys(entry) : []) {
        if (changed.has(name)) continue
        const value = stored![name] ?? ''
        const field = fields.find((each) => each.field === name)
        // Days come with a time, amounts as numbers, and the user goes on typing in them.
        const taken =
          field?.control === 'day' ? day(value as string) : field && !isPicked(field) ? String(value) : value
        Object.assign(entry, { [name]: taken })
      }
      return record
    },
    /** To be called when the entries, or only some of them, have been stored and the form stays open. */
    saved(names: string[] = [...changed]): void {
      for (const name of names) changed.delete(name)
      if (window) window.typed = changed.size > 0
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
