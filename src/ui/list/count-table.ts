import { sum } from '@/common/amounts'
import type { ValueColumn } from '../table/columns'

/** A column of a table of counts. */
export interface CountColumn<Row> extends Omit<ValueColumn<Row>, 'open' | 'canOpen'> {
  /** Returns the filter for the records that a figure counts. With it the user can tap the figure to list them. */
  by?(row: Row): object
}

/** A table that counts records, for instance by department. */
export interface CountTable<Row = object> {
  title: string
  columns: CountColumn<Row>[]
  /** Largest count first, until the user sorts them. */
  rows: readonly Row[]
  /** Totals, shown above the rows. */
  total?: Row
}

export const countTable = <Row>(table: CountTable<Row>) => table as unknown as CountTable

interface Count {
  name?: string
  num?: number
  by: object
  /**
   * Sort value: minus the position. Sorting the other way then reverses the server's order exactly, also among equal
   * counts.
   */
  rank?: number
}

/**
 * A table with one count per row, titled `num`. With `summed` it shows the total, and the user can reverse the order.
 */
export const countsBy = (label: string, num: string, rows: Count[], { summed = false } = {}): CountTable =>
  countTable<Count>({
    title: `${label}统计`,
    columns: [
      { label, value: 'name', text: true, total: '合计' },
      { label: num, value: 'num', sort: summed ? 'ascending' : undefined, rank: 'rank', by: ({ by }) => by },
    ],
    rows: rows.map((row, index) => ({ ...row, rank: -index })),
    total: summed ? { name: '', num: sum(rows.map((row) => row.num)), by: {} } : undefined,
  })
