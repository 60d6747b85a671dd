/** Colours by meaning; `style.css` defines them. */
export type Tone = 'good' | 'waiting' | 'bad' | 'highlight' | 'faint'

/** A tag beside a record's name: plain ("担保") or coloured. With the tone `state` its text gives the colour. */
export type Tag = string | { text: string; tone: Exclude<Tone, 'highlight'> | 'state' }

/** Words in the names of states, with their colours. The first match counts; without a match the colour is "waiting". */
const states: [RegExp, Exclude<Tone, 'highlight'>][] = [
  [/草稿|待提交|失效|过期|撤/, 'faint'],
  [/驳回|拒绝|否决|作废|终止|[不未](通过|同意|准入)/, 'bad'],
  [/^待|已提交/, 'waiting'],
  [/^已|通过|完成|生效|同意/, 'good'],
]

/** The colour of a record's state by its text, such as "待复核": the same on every page. `undefined` for "--". */
export const stateTone = (text: string): Exclude<Tone, 'highlight'> | undefined =>
  /^-*$/.test(text) ? undefined : (states.find(([words]) => words.test(text))?.[1] ?? 'waiting')

/** A row of a record: its label and its value. */
export interface FieldRow<Item> {
  label: string
  value: (keyof Item & string) | ((record: Item) => string | number | null | undefined)
  /** Formats the value, for instance `day` or `wan`. */
  as?(value: unknown): string
  /** Shows the row only if this returns true. */
  when?(record: Item): boolean
  /** The current value, if the record has a new one that waits for review. The row then shows both. */
  inForce?(record: Item): string | number | null | undefined
  /** With `state` the text gives the colour, see `stateTone`. */
  tone?: Tone | 'state' | ((record: Item) => Tone | undefined)
  /** Makes the value a link. */
  open?(record: Item): void
  /** With `open`: the value is a link only if this returns true. */
  canOpen?(record: Item): boolean
  /** With `open`: a tap makes a phone call, so the link has a telephone icon. */
  calls?: boolean
}

/** For `as`: shows "--" for a missing value, and for 0. */
export const orDashes = (value: unknown) => String(value || '--')

/** For `as`: shows the texts of codes, as in `inWords({ 1: '客户', 2: '供应商' })`. All other codes show `otherwise`. */
export const inWords =
  (texts: Record<string, string>, otherwise = '--') =>
  (code: unknown) =>
    texts[String(code ?? '')] ?? otherwise

/** For `as`: like `inWords`, but shows "--" for a question that hasn't been answered yet. */
export const answered =
  (...words: Parameters<typeof inWords>) =>
  (code: unknown) =>
    String(code ?? '') === '' ? '--' : inWords(...words)(code)

/** The formatted value. A link without a value shows "--". */
export function fieldText<Item>(row: FieldRow<Item>, record: Item): string {
  return formattedValue(row, record) || (mayOpen(row, record) ? '--' : '')
}

function formattedValue<Item>({ value, as }: FieldRow<Item>, record: Item): string {
  const found = typeof value === 'function' ? value(record) : record[value]
  return as ? as(found) : String(found ?? '')
}

const mayOpen = <Item>({ open, canOpen }: FieldRow<Item>, record: Item): boolean =>
  !!open && (!canOpen || canOpen(record))

/** The current value, if a different one waits for review; otherwise `undefined`. */
export function fieldInForce<Item>(row: FieldRow<Item>, record: Item): string | undefined {
  const old = row.inForce?.(record)
  if (old === undefined || old === null) return undefined
  const text = row.as ? row.as(old) : String(old)
  return text === fieldText(row, record) ? undefined : text
}

/** True if a tap on the value opens something. A missing value is no link. */
export const fieldOpens = <Item>(row: FieldRow<Item>, record: Item): boolean =>
  mayOpen(row, record) && !/^-*$/.test(formattedValue(row, record))

export function fieldTone<Item>(row: FieldRow<Item>, record: Item): Tone | undefined {
  if (row.tone === 'state') return stateTone(fieldText(row, record))
  return typeof row.tone === 'function' ? row.tone(record) : row.tone
}
