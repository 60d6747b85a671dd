import type { FieldRow } from './field-rows'

/** Labels and values of one record, with an optional heading. `<RowParts>` draws several of them. */
export interface RowPart {
  title?: string
  /** Number of the record if there are several, from 1. */
  number?: number
  record: object
  rows: FieldRow<object>[]
}
export interface RowSection {
  title: string
  parts: RowPart[]
}

/** Makes a part from a record and its rows. Parts of different records have the same type, so that they fit in one list. */
export const part = <Item extends object>(
  record: Item | undefined,
  rows: FieldRow<Item>[],
  more: Pick<RowPart, 'title' | 'number'> = {},
) => ({ ...more, record: record ?? {}, rows }) as unknown as RowPart

/** Makes rows from labels and field names: `rowsOf({ 联系人: 'contactName' })`. */
export const rowsOf = <Item>(
  fields: Record<string, keyof Item & string>,
  as?: FieldRow<Item>['as'],
): FieldRow<Item>[] => Object.entries(fields).map(([label, value]) => ({ label, value, as }))

/** A row for each of several records: "经营地址1", "经营地址2". */
export const numbered = <Item>(
  label: string,
  records: Item[] = [],
  text: (record: Item) => string,
  open?: (record: Item, number: number) => void,
): FieldRow<object>[] =>
  records.map((record, index) => ({
    label: `${label}${index + 1}`,
    value: () => text(record),
    open: open && (() => open(record, index + 1)),
  }))
