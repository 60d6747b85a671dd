import { dial } from '@/host/dial'
import type { OutsideRecord } from '@/api/company-records'
import { fixed } from '@/common/amounts'
import { day } from '@/common/dates'
import { fieldText, orDashes, type FieldRow } from '@/ui/field-rows'
import { openLink } from '@/ui/files/open-attachment'

/**
 * Labels with the fields whose values they show: `{ 法院: 'executeGov', 出质人: 'pledgorInfo.name' }`. A field can have a
 * function that formats its value: `{ 执行标的: ['biaoDi', yuan] }`.
 */
export type Captions = Record<string, string | [field: string, as: (text: string) => string]>
type Named = [field: string, as?: (text: string) => string]

/** A section of a record: some fields, a formatted text, a picture, or a table of the array in a field. */
export type RecordSection = { title: string } & (
  { facts: Captions } | { text: string } | { picture: string } | { list: string; columns: Captions }
)

/**
 * How records of a kind are shown. Only fields with a label are. Upper and lower case of field names don't matter,
 * because the outside register itself varies them: `CaseNo` in its lists, `caseNo` in its reports on watched companies.
 */
export interface RecordKind {
  title: string
  /** Field with the name of the record. */
  name: string
  facts?: Captions
  sections?: RecordSection[]
  /** Labels of the fields that lists show, by default all. */
  card?: string[]
  /** Field with the web address of the original document. */
  source?: string
}

export const kindsOf = <Name extends string>(kinds: Record<Name, RecordKind>) => kinds

/** Returns the values of a field, whatever its upper and lower case. If the field is an array, these are its items. */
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

/** Returns the value of a field as a text, several values on separate lines. Times are shown as days: "2026-03-05". */
export const textAt = (record: object, field: string): string =>
  valuesAt(record, field)
    .filter((value) => typeof value !== 'object')
    .map((value) => String(value).trim())
    .map((text) => (/^\d{4}-\d\d-\d\d[ T][\d:.]+$/.test(text) ? day(text) : text))
    .filter(Boolean)
    .join('\n')

const isPlain = (text: string) => /^-?\d+(\.\d+)?$/.test(text)
/** Formats plain numbers as amounts. Other texts, such as "1.2亿元" or "企业选择不公示", stay as they are. */
export const amount = (text: string) => (isPlain(text) ? fixed(text) : text)

/** Adds 元 to plain numbers, for use in `Captions`. Other texts contain their unit already. */
export const yuan = (text: string) => (isPlain(text) ? `${amount(text)} 元` : text)

/** Actions for taps on values, by the last two characters of the label: 联系电话 dials the number. */
const taps: Record<string, Partial<FieldRow<OutsideRecord>> & { tap(text: string): void; fits: RegExp }> = {
  // Some registers replace digits of a number by stars: it can't be dialled.
  电话: { tap: dial, fits: /^[^*]*\d[^*]*$/, calls: true },
  网址: { tap: openLink, fits: /^https?:/i },
}

/** True for labels that end with a unit of money: "抵押金额(万元)". */
export const isAmount = (label: string) => /元\)$/.test(label)

/**
 * Makes rows for `<FieldRows>`; empty fields show "--". Plain numbers are formatted as amounts if the label ends with a
 * unit of money.
 */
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

/** Like `factRows`, but without empty fields and without the record's name, which is shown above the rows. */
export const knownRows = (captions: Captions = {}, name = ''): FieldRow<OutsideRecord>[] =>
  factRows(Object.fromEntries(Object.entries(captions).filter(([, field]) => field !== name))).map((row) => ({
    ...row,
    when: (record) => fieldText(row, record) !== '--',
  }))

/** Makes the rows that a list shows of a record. */
export function cardRows({ name, facts, sections = [], card }: RecordKind): FieldRow<OutsideRecord>[] {
  const all = { ...facts }
  for (const section of sections) if ('facts' in section) Object.assign(all, section.facts)
  const shown = card ? Object.fromEntries(card.map((caption) => [caption, all[caption]!])) : all
  return knownRows(shown, name)
}
