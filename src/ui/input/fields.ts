import { app } from '@/common/app'
import { type Code, type Id, type PagedAnswer, same, type PageQuery } from '@/common/types'

export interface Option {
  value: Code
  text: string
  /** What else is known of a chosen record; a form takes what it has entries for. */
  brings?: Record<string, Code>
}

interface AnyField<Entry> {
  label: string
  field: keyof Entry & string
  /** Without it the field always shows. */
  when?(entry: Entry): boolean
  /** The field that this one depends on, or several: when the user changes it, this one is emptied. */
  below?: (keyof Entry & string) | (keyof Entry & string)[]
}

export const isBelow = ({ below }: { below?: string | string[] }, name: string): boolean =>
  [below].flat().includes(name)

interface ChoiceField<Entry> {
  control: 'choice'
  /** May come from the server and depend on other fields; they are asked for again when one of these changes. */
  options: Option[] | ((entry: Entry) => Option[] | Promise<Option[]>)
  /** The toast where they don't come; without it the usual one. */
  fail?: string
}

/** A range of days or months; `until` is the field of its end. */
interface RangeField<Entry> {
  control: 'days' | 'months'
  until: keyof Entry & string
}

/** Seeks records at the server by a part of their names. */
export type FindOptions = (query: PageQuery & { text: string }) => Promise<PagedAnswer<Option>>

/** One of many records. */
interface SearchField<Entry> {
  control: 'search'
  find(query: Parameters<FindOptions>[0], entry: Entry): ReturnType<FindOptions>
  /** The entry that holds the name of the chosen record. */
  text: keyof Entry & string
}

/** Chosen on a page of its own, whose answer the form takes. */
interface PageField<Entry> {
  control: 'page'
  open(entry: Entry): void
  /** The entry that holds what shows. */
  text: keyof Entry & string
}

/** A plain number, not below 0. */
interface AmountField {
  control: 'amount'
  /** How many it may have; 2 without it. */
  decimals?: number
  /** Stands at its end, for instance "万元". */
  unit?: string
}

/** Several of the options, kept as a text: their values as they were chosen, joined by ",". */
type SeveralField<Entry> = Omit<ChoiceField<Entry>, 'control'> & { control: 'several' }

/** A choice in a query panel. "全部" stands before its options. */
export type ChoiceQuery<Entry> = AnyField<Entry> &
  ChoiceField<Entry> & {
    /** One of the options always holds, and this one at first; it may depend on what the page came with. */
    start?: Code | ((given: Partial<Entry>) => Code)
    /** Keeps the text of the choice under this name. Above a table it shows where the options no longer hold the choice. */
    text?: string
    /** Steers the panel or the page. The server doesn't hear of it. */
    isLocal?: boolean
    /** Says which list is meant: "重置" leaves it as it is. */
    stays?: boolean
    /** Has no place in the panel, see `hiddenField`. */
    hidden?: boolean
  }

/** A field of a query panel. */
export type QueryField<Entry> =
  | ChoiceQuery<Entry>
  | (AnyField<Entry> &
      /** `inputmode` names the keyboard that comes up. */
      (
        | { control: 'text'; placeholder?: string; inputmode?: 'decimal' }
        /**
         * With a `start` one always holds, and this one at first; "重置" brings it back unless the chosen one `stays`. Fields
         * that outlive a page have a function for it, since the app may stay open into another day or month.
         */
        | { control: 'day' | 'month'; start?: string | (() => string); stays?: boolean }
        | RangeField<Entry>
        | SeveralField<Entry>
        /** Keeps the name of the chosen record as `text`. */
        | (Omit<SearchField<Entry>, 'text'> & { text: string })
      ))

/**
 * Narrows a list without a place in its panel, as a count does that leads to the list. With a label it is said above the
 * list. "重置" empties it all the same.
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

/** What a query panel holds before the user fills it in, besides what is `given`. */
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

/** A stored record over the defaults of its form. Members that the server has left empty keep the default. */
export const overDefaults = <Entry extends object, Found extends object>(defaults: Entry, found?: Found) =>
  ({
    ...defaults,
    ...Object.fromEntries(Object.entries(found ?? {}).filter(([, value]) => (value ?? '') !== '')),
  }) as Entry & Found

/** What the server hears of an entry: ids without the names that show for them, and nothing that only steers the panel. */
export function sentOf<Entry extends object>(fields: QueryField<Entry>[], entry: Entry): Partial<Entry> {
  const kept = new Set<string>(
    fields.flatMap((field) => [
      ...('text' in field && field.text ? [field.text] : []),
      ...('isLocal' in field && field.isLocal ? [field.field] : []),
    ]),
  )
  return Object.fromEntries(Object.entries(entry).filter(([name]) => !kept.has(name))) as Partial<Entry>
}

/** A field of a form. */
export type FormField<Entry> = AnyField<Entry> & {
  /** Must be filled in; a text says so in words of its own. */
  required?: boolean | string
  /** What must be filled in may be missing until the record is handed in. */
  draft?: boolean
  placeholder?: string
  /** What the phone may fill in by itself, for instance "one-time-code". */
  autocomplete?: string
  /** What is wrong with the entry, in words for the user. */
  problem?(entry: Entry): string | false | undefined
  /** Shows the entry, which can't be changed, or no longer. */
  fixed?(entry: Entry): boolean
} & (
    | { control: 'number' | 'password' | 'month' }
    /** `from` is the first day on offer. */
    | { control: 'day'; from?: string }
    /** `max`: how many characters it may have. A "long" text grows with what is typed. */
    | { control: 'text' | 'phone' | 'long'; max?: number }
    | AmountField
    | SearchField<Entry>
    | PageField<Entry>
    | (ChoiceField<Entry> & {
        /**
         * The entry that holds the text of the choice, for instance "depName". It shows where the options don't come
         * or no longer hold what is stored, and changes with the choice.
         */
        text?: keyof Entry & string
      })
    /** Their texts are joined by "," too, in the entry that `text` names. */
    | (SeveralField<Entry> & { text: keyof Entry & string })
  )

export const ALL = '全部'
/** What a choice in a filter offers: "全部" first, unless one of the options always holds. */
export const offered = ({ start }: { start?: unknown }, options: Option[] = []): Option[] =>
  start === undefined ? [{ value: '', text: ALL }, ...options] : options

/** Whether a field is filled from a sheet and not by typing. */
export const isPicked = ({ control }: { control: string }): boolean =>
  ['choice', 'several', 'search', 'page', 'day', 'month'].includes(control)

export const isChosen = (option: Option, value: unknown): boolean =>
  same(option.value, value) || option.value === value

export const optionText = (options: Option[] | undefined, value: unknown): string | undefined =>
  options?.find((option) => isChosen(option, value))?.text

/** The texts of several options, whose values are joined by ",". */
export const severalTexts = (options: Option[] | undefined, values: string): string =>
  (values ? values.split(',') : []).flatMap((value) => optionText(options, value) || []).join()

/** The options with those chosen before that are no longer among them, by their stored texts. */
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

/** Codes that the dictionary doesn't hold, in the order in which filters offer them: "1 草稿 6 已驳回". */
export const codeOptions = (codes: string): Option[] =>
  [...codes.matchAll(/(\S+)\s+(\S+)/g)].map(([, value, text]) => ({ value: value!, text: text! }))

/**
 * Makes options of records, for instance `toOptions(companies, 'companyName')`. Their values are the ids, if not another
 * member: `toOptions(steps, 'statusDesc', 'status')`.
 */
export const toOptions = <Text extends string, Value extends string = 'id'>(
  records: NoInfer<{ [Each in Text]?: string } & { [Each in Value]: Code }>[],
  text: Text,
  value = 'id' as Value,
): Option[] => withText(records.map((record) => ({ value: record[value], text: record[text] })))

/** The codes of a type as options, or only those below a parent. */
export const dictOptions = (type: string, parentId?: Id): Option[] =>
  toOptions(app.getCrmDictData(type, parentId), 'label', 'value')

/** What a filter offers, and the code that it holds although it isn't on offer: a count may have led to the list. */
export const withHeld = (offered: Option[], type: string, code: Code): Option[] =>
  withChosen(offered, String(code), app.getCrmDictDataLabel(type, code))

/** This year and the four before it, after `all` (say "近一年") where a page offers it. */
export function yearOptions(all?: string) {
  const thisYear = new Date().getFullYear()
  const years = Array.from({ length: 5 }, (_, index) => String(thisYear - index))
  return [
    ...(all ? [{ value: '', text: all }] : []),
    ...years.map((value) => ({ value, text: `${value}年` })),
  ]
}
