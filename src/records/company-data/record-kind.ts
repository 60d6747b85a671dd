import { dial } from '@/host/dial'
import type { OutsideRecord } from '@/api/company-records'
import { fixed } from '@/common/amounts'
import { day } from '@/common/dates'
import { fieldText, orDashes, type FieldRow } from '@/ui/field-rows'
import { openLink } from '@/ui/files/open-attachment'

/**
 * Captions with the fields whose values they stand for: `{ 法院: 'executeGov', 出质人: 'pledgorInfo.name' }`. A field that
 * needs it says how it is written: `{ 执行标的: ['biaoDi', yuan] }`.
 */
export type Captions = Record<string, string | [field: string, as: (text: string) => string]>
type Named = [field: string, as?: (text: string) => string]

/** A part of a record: facts, a formatted text, a picture, or a table of what the field lists. */
export type RecordSection = { title: string } & (
  { facts: Captions } | { text: string } | { picture: string } | { list: string; columns: Captions }
)

/**
 * What there is to see of a kind of record. The service writes the names of its fields with capitals in its registers and
 * without them where it watches a company: the same kind serves both. What has no caption isn't shown.
 */
export interface RecordKind {
  title: string
  /** The field that names a record among others. */
  name: string
  facts?: Captions
  sections?: RecordSection[]
  /** The captions of the facts that a list shows; all without it. */
  card?: string[]
  /** The field with the address of the document that the record was taken from. */
  source?: string
}

export const kindsOf = <Name extends string>(kinds: Record<Name, RecordKind>) => kinds

/** What a member of a record holds, whatever its capitals; of several records that of each. */
function members(part: unknown, name: string): unknown[] {
  if (typeof part !== 'object' || !part) return []
  const [, value = []] =
    Object.entries(part).find(([key, value]) => value !== undefined && key.toLowerCase() === name) ?? []
  return [value].flat()
}
export const valuesAt = (record: object, field: string): unknown[] =>
  field
    .toLowerCase()
    .split('.')
    .reduce<unknown[]>((parts, name) => parts.flatMap((part) => members(part, name)), [record])

/** The value of a field as a text, or several below each other. Of a time only the day matters. */
export const textAt = (record: object, field: string): string =>
  valuesAt(record, field)
    .filter((value) => typeof value !== 'object')
    .map((value) => String(value).trim())
    .map((text) => (/^\d{4}-\d\d-\d\d[ T][\d:.]+$/.test(text) ? day(text) : text))
    .filter(Boolean)
    .join('\n')

const isPlain = (text: string) => /^-?\d+(\.\d+)?$/.test(text)
/** What is no plain number, such as "1.2亿元" or "企业选择不公示", stays as it is. */
export const amount = (text: string) => (isPlain(text) ? fixed(text) : text)

/** For captions: a plain number is an amount in yuan. Others bring their unit. */
export const yuan = (text: string) => (isPlain(text) ? `${amount(text)} 元` : text)

/** What a tap on a value does, by the end of its caption. */
const taps: Record<string, Partial<FieldRow<OutsideRecord>> & { tap(text: string): void; fits: RegExp }> = {
  // Registers hide digits of some numbers behind stars.
  电话: { tap: dial, fits: /^[^*]*\d[^*]*$/, calls: true },
  网址: { tap: openLink, fits: /^https?:/i },
}

/** The caption names the unit of an amount. */
export const isAmount = (label: string) => /元\)$/.test(label)

/** Rows for `<FieldRows>`, with "--" for what isn't known. Where the caption names the unit, a plain number is an amount. */
export const factRows = (captions: Captions = {}): FieldRow<OutsideRecord>[] =>
  Object.entries(captions).map(([label, caption]) => {
    const [field, as = isAmount(label) ? amount : String] = [caption].flat() as Named
    const value = (record: OutsideRecord) => as(textAt(record, field))
    const { tap, fits, ...more } = taps[label.slice(-2)] ?? {}
    const opens = tap && {
      ...more,
      open: (record: OutsideRecord) => tap(value(record)),
      canOpen: (record: OutsideRecord) => fits!.test(value(record)),
    }
    return { label, value, as: orDashes, ...opens }
  })

/** The same without what isn't known, and without the field that names the record: it stands above them. */
export const knownRows = (captions: Captions = {}, name = ''): FieldRow<OutsideRecord>[] =>
  factRows(Object.fromEntries(Object.entries(captions).filter(([, field]) => field !== name))).map((row) => ({
    ...row,
    when: (record) => fieldText(row, record) !== '--',
  }))

/** What a list shows of a record. */
export function cardRows({ name, facts, sections = [], card }: RecordKind): FieldRow<OutsideRecord>[] {
  const all = { ...facts }
  for (const section of sections) if ('facts' in section) Object.assign(all, section.facts)
  const shown = card ? Object.fromEntries(card.map((caption) => [caption, all[caption]!])) : all
  return knownRows(shown, name)
}
