import type { FieldRow } from './field-rows'

/** Rows about one record, below a heading where they have one. `<RowParts>` draws several. */
export interface RowPart {
  title?: string
  /** Of several records its place, from 1. */
  number?: number
  record: object
  rows: FieldRow<object>[]
}
export interface RowSection {
  title: string
  parts: RowPart[]
}

/** Who draws a part need not know its record. */
export const part = <Item extends object>(
  record: Item | undefined,
  rows: FieldRow<Item>[],
  more: Pick<RowPart, 'title' | 'number'> = {},
) => ({ ...more, record: record ?? {}, rows }) as unknown as RowPart

/** Rows by their labels, with the fields that they show. */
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
