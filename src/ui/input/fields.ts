import { app } from '@/common/app'
import { type Code, type Id, type PagedAnswer, same, type PageQuery } from '@/common/types'

export interface Option {
  value: Code
  text: string
  /** Other values of the chosen record, by field name. Choosing the option copies them into the form's fields. */
  alsoFills?: Record<string, Code>
}

interface AnyField<Entry> {
  label: string
  field: keyof Entry & string
  /** Shows the field only if this returns true. */
  when?(entry: Entry): boolean
  /** One or several other fields: when the user changes one of them, this field is emptied. */
  dependsOn?: (keyof Entry & string) | (keyof Entry & string)[]
}

export const isDependent = ({ dependsOn }: { dependsOn?: string | string[] }, name: string): boolean =>
  [dependsOn].flat().includes(name)

interface ChoiceField<Entry> {
  control: 'choice'
  /** A list, or a function that may load one. The function runs again when a value that it has read changes. */
  options: Option[] | ((entry: Entry) => Option[] | Promise<Option[]>)
  /** The toast if the options can't be loaded, in place of the usual one. */
  fail?: string
}

/** A range of days or months. `field` is its start, `until` its end. */
interface RangeField<Entry> {
  control: 'days' | 'months'
  until: keyof Entry & string
}

/** Searches records on the server by a part of their name. */
export type FindOptions = (query: PageQuery & { text: string }) => Promise<PagedAnswer<Option>>

/** One of many records, which the user searches by name. */
interface SearchField<Entry> {
  control: 'search'
  find(query: Parameters<FindOptions>[0], entry: Entry): ReturnType<FindOptions>
  /** The field that stores the name of the chosen record. */
  text: keyof Entry & string
}

/** A choice that the user makes on another page. That page fires an event with it, and the form fills it in. */
interface PageField<Entry> {
  control: 'page'
  open(entry: Entry): void
  /** The field that stores the text to show. */
  text: keyof Entry & string
}

/** A number that isn't negative. */
interface AmountField {
  control: 'amount'
  /** Maximum number of decimals, by default 2. */
  decimals?: number
  /** Shown at the right end of the field, for instance "万元". */
  unit?: string
}

/** Several options. Their values are stored as one text, in the order in which they were tapped: "4,5". */
type SeveralField<Entry> = Omit<ChoiceField<Entry>, 'control'> & { control: 'several' }

/** A choice in a filter. The option "全部" comes first, unless there is a `start`. */
export type ChoiceQuery<Entry> = AnyField<Entry> &
  ChoiceField<Entry> & {
    /** Preselected option. With it there is no "全部". A function gets the values that the page was opened with. */
    start?: Code | ((given: Partial<Entry>) => Code)
    /** Stores the text of the choice under this name, to show it if the options no longer contain the choice. */
    text?: string
    /** Controls only the panel or the page, and isn't sent to the server. */
    isLocal?: boolean
    /** "重置" doesn't change this field, because it selects which list is shown. */
    keptOnReset?: boolean
    /** Not shown in the panel, see `hiddenField`. */
    hidden?: boolean
  }

/** A field of a filter, see `<QueryPanel>`. */
export type QueryField<Entry> =
  | ChoiceQuery<Entry>
  | (AnyField<Entry> &
      /** `inputmode` selects the keyboard of the phone. */
      (
        | { control: 'text'; placeholder?: string; inputmode?: 'decimal' }
        /**
         * With a `start` the field is never empty. "重置" sets it back to `start`, unless `keptOnReset` is set. It is a function,
         * because the page may stay open until the next day or month.
         */
        | { control: 'day' | 'month'; start?: () => string; keptOnReset?: boolean }
        | RangeField<Entry>
        | SeveralField<Entry>
        /** Stores the name of the chosen record under the name `text`. */
        | (Omit<SearchField<Entry>, 'text'> & { text: string })
      ))

/**
 * A filter value without a field in the panel, set by tapping a count. `label` makes it visible above the list:
 * "考察时间：2025". "重置" clears it.
 */
export const hiddenField = <Name extends string>(
  field: Name,
  label = '',
  text?: string,
): ChoiceQuery<{ [Each in Name]?: unknown }> => ({
  label,
  field,
  text,
  control: 'choice',
  options: [],
  hidden: true,
})

/** The values of a filter before the user changes it. `given` are those that the page was opened with. */
export function emptyEntry<Entry extends object>(fields: QueryField<Entry>[], given: Partial<Entry> = {}) {
  const entries = fields.flatMap((field) => {
    const start = 'start' in field ? field.start : undefined
    return [
      [field.field, typeof start === 'function' ? start(given) : (start ?? '')],
      ...('until' in field ? [[field.until, '']] : []),
      ...('text' in field && field.text ? [[field.text, '']] : []),
    ]
  })
  return { ...Object.fromEntries(entries), ...given } as Entry
}

/** Merges a stored record into the defaults of its form. A default is kept where the record has no value. */
export const mergeIntoDefaults = <Entry extends object, Found extends object>(
  defaults: Entry,
  found?: Found,
) =>
  ({
    ...defaults,
    ...Object.fromEntries(Object.entries(found ?? {}).filter(([, value]) => (value ?? '') !== '')),
  }) as Entry & Found

/** The values of a filter that are sent to the server: ids without the names of the records, and no `isLocal` fields. */
export function valuesToSend<Entry extends object>(
  fields: QueryField<Entry>[],
  entry: Entry,
): Partial<Entry> {
  const notSent = new Set<string>(
    fields.flatMap((field) => [
      ...('text' in field && field.text ? [field.text] : []),
      ...('isLocal' in field && field.isLocal ? [field.field] : []),
    ]),
  )
  return Object.fromEntries(Object.entries(entry).filter(([name]) => !notSent.has(name))) as Partial<Entry>
}

/** A field of a form. */
export type FormField<Entry> = AnyField<Entry> & {
  /** The user must fill it in. A text replaces the usual error message. */
  required?: boolean | string
  /** With `required`: may be empty when saved as a draft, not when submitted. */
  draft?: boolean
  placeholder?: string
  /** Tells the phone what to fill in by itself, for instance "one-time-code". */
  autocomplete?: string
  /** Returns what is wrong with the entry, as a text for the user. Also called while the field is still empty. */
  problem?(entry: Entry): string | false | undefined
  /** The field is read-only if this returns true. */
  readonly?(entry: Entry): boolean
} & (
    | { control: 'number' | 'password' | 'month' }
    /** `from` is the earliest day that the user can pick. */
    | { control: 'day'; from?: string }
    /** `max` is the maximum number of characters. A "long" field grows with its text. */
    | { control: 'text' | 'phone' | 'long'; max?: number }
    | AmountField
    | SearchField<Entry>
    | PageField<Entry>
    | (ChoiceField<Entry> & {
        /**
         * The field that stores the text of the choice, for instance "depName". The text is shown if the options can't be
         * loaded or no longer contain the stored value.
         */
        text?: keyof Entry & string
      })
    /** `text` is the field that stores the texts of the options: "沈慕言,顾知远". */
    | (SeveralField<Entry> & { text: keyof Entry & string })
  )

export const ALL = '全部'
/** The options of a choice in a filter: "全部" comes first, unless there is a `start`. */
export const filterOptions = ({ start }: { start?: unknown }, options: Option[] = []): Option[] =>
  start === undefined ? [{ value: '', text: ALL }, ...options] : options

/** True if the user picks the value from a sheet or a page instead of typing it. */
export const isPicked = ({ control }: { control: string }): boolean =>
  ['choice', 'several', 'search', 'page', 'day', 'month'].includes(control)

export const isChosen = (option: Option, value: unknown): boolean =>
  same(option.value, value) || option.value === value

export const optionText = (options: Option[] | undefined, value: unknown): string | undefined =>
  options?.find((option) => isChosen(option, value))?.text

/** The texts of several values: "4,5" → "沈慕言,顾知远". */
export const severalTexts = (options: Option[] | undefined, values: string): string =>
  (values ? values.split(',') : []).flatMap((value) => optionText(options, value) || []).join()

/** Adds values that were chosen before and are no longer among the options, with their stored texts. */
export function withChosen(options: Option[] = [], values: string, texts: string): Option[] {
  const names = texts.split(',')
  const chosen = values ? values.split(',').map((value, index) => ({ value, text: names[index] ?? '' })) : []
  return [...chosen.filter(({ value, text }) => text && optionText(options, value) === undefined), ...options]
}

/** Leaves out options without a text: the server has units, people and codes without a name. */
const withText = (options: { value?: Code; text?: string }[]): Option[] =>
  options.filter((option): option is Option => !!option.text)

/** Options whose values are their texts. */
export const textOptions = (texts: (string | undefined)[]): Option[] =>
  withText(texts.map((text) => ({ value: text, text })))

/** Options for codes that aren't in the server's dictionary, in the order of the text: "1 草稿 6 已驳回". */
export const codeOptions = (codes: string): Option[] =>
  [...codes.matchAll(/(\S+)\s+(\S+)/g)].map(([, value, text]) => ({ value: value!, text: text! }))

/**
 * Makes options from records: `toOptions(companies, 'companyName')`. Their values are the ids, or another field:
 * `toOptions(steps, 'statusDesc', 'status')`.
 */
export const toOptions = <Text extends string, Value extends string = 'id'>(
  records: NoInfer<{ [Each in Text]?: string } & { [Each in Value]: Code }>[],
  text: Text,
  value = 'id' as Value,
): Option[] => withText(records.map((record) => ({ value: record[value], text: record[text] })))

/** Options from the server's dictionary: all codes of a type, or only those below a parent. */
export const dictOptions = (type: string, parentId?: Id): Option[] =>
  toOptions(app.getCrmDictData(type, parentId), 'label', 'value')

/** Options of a filter, plus its current value if that isn't among them (set by tapping a count). */
export const withCurrent = (options: Option[], type: string, code: Code): Option[] =>
  withChosen(options, String(code), app.getCrmDictDataLabel(type, code))

/** This year and the four before it. With `all`, for instance "近一年", there is a first option without a year. */
export function yearOptions(all?: string) {
  const thisYear = new Date().getFullYear()
  const years = Array.from({ length: 5 }, (_, index) => String(thisYear - index))
  return [
    ...(all ? [{ value: '', text: all }] : []),
    ...years.map((value) => ({ value, text: `${value}年` })),
  ]
}
