/** Colours by their meaning. */
export type Tone = 'good' | 'waiting' | 'bad' | 'highlight' | 'faint'

/** A word at a record's name: a plain trait like "担保", or with a tone how the record stands. */
export type Tag = string | { text: string; tone: Exclude<Tone, 'highlight'> | 'state' }

/** What states are called. The first that fits counts; whatever else there is waits for somebody. */
const states: [RegExp, Exclude<Tone, 'highlight'>][] = [
  [/草稿|待提交|失效|过期|撤/, 'faint'],
  [/驳回|拒绝|否决|作废|终止|[不未](通过|同意|准入)/, 'bad'],
  [/^待|已提交/, 'waiting'],
  [/^已|通过|完成|生效|同意/, 'good'],
]

/** The colour of a record's state, by the text that the server or a code gives it: the same on every page. */
export const stateTone = (text: string): Exclude<Tone, 'highlight'> | undefined =>
  /^-*$/.test(text) ? undefined : (states.find(([words]) => words.test(text))?.[1] ?? 'waiting')

/** One line of a record: its label, and where its value comes from. */
export interface FieldRow<Item> {
  label: string
  value: (keyof Item & string) | ((record: Item) => string | number | null | undefined)
  /** How the value is written, for instance `day` or `wan`. */
  as?(value: unknown): string
  /** Without it the row always shows. */
  when?(record: Item): boolean
  /** The value in force, where the record's own is a change that awaits its review. */
  inForce?(record: Item): string | number | null | undefined
  /** `state` for how the record stands: its text gives the colour. */
  tone?: Tone | 'state' | ((record: Item) => Tone | undefined)
  /** Makes the value a link. */
  open?(record: Item): void
  /** With `open`: whether this record's value is a link. Without it all are. */
  canOpen?(record: Item): boolean
  /** With `open`: a tap calls somebody, which a telephone tells. */
  calls?: boolean
}

/** For `as`: what isn't known shows as "--". */
export const orDashes = (value: unknown) => String(value || '--')

/** For `as`: what codes say; `otherwise` stands for all others. */
export const inWords =
  (texts: Record<string, string>, otherwise = '--') =>
  (code: unknown) =>
    texts[String(code ?? '')] ?? otherwise

/** For `as`: what a question was answered with. Who hasn't answered has said neither yes nor no. */
export const answered =
  (...words: Parameters<typeof inWords>) =>
  (code: unknown) =>
    String(code ?? '') === '' ? '--' : inWords(...words)(code)

/** The value as it is written. Where a link would have no text, "--" takes its place. */
export function fieldText<Item>(row: FieldRow<Item>, record: Item): string {
  return writtenValue(row, record) || (mayOpen(row, record) ? '--' : '')
}

function writtenValue<Item>({ value, as }: FieldRow<Item>, record: Item): string {
  const found = typeof value === 'function' ? value(record) : record[value]
  return as ? as(found) : String(found ?? '')
}

const mayOpen = <Item>({ open, canOpen }: FieldRow<Item>, record: Item): boolean =>
  !!open && (!canOpen || canOpen(record))

/** The value in force while another one has been applied for. */
export function fieldInForce<Item>(row: FieldRow<Item>, record: Item): string | undefined {
  const old = row.inForce?.(record)
  if (old === undefined || old === null) return undefined
  const text = row.as ? row.as(old) : String(old)
  return text === fieldText(row, record) ? undefined : text
}

/** Whether a tap on the value opens something. A missing value leads nowhere. */
export const fieldOpens = <Item>(row: FieldRow<Item>, record: Item): boolean =>
  mayOpen(row, record) && !/^-*$/.test(writtenValue(row, record))

export function fieldTone<Item>(row: FieldRow<Item>, record: Item): Tone | undefined {
  if (row.tone === 'state') return stateTone(fieldText(row, record))
  return typeof row.tone === 'function' ? row.tone(record) : row.tone
}
