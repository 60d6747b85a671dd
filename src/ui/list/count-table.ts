import { sum } from '@/common/amounts'
import type { ValueColumn } from '../table/columns'

/** A column of figures, of which some count records. */
export interface CountColumn<Row> extends Omit<ValueColumn<Row>, 'open' | 'canOpen'> {
  /** What narrows a list to the records that a figure counts; a tap on it opens them. */
  by?(row: Row): object
}

/** Records counted in one way. */
export interface CountTable<Row = object> {
  title: string
  columns: CountColumn<Row>[]
  /** Most first, until the user sorts them. */
  rows: readonly Row[]
  /** What stands above the rows. */
  total?: Row
}

export const countTable = <Row>(table: CountTable<Row>) => table as unknown as CountTable

interface Count {
  name?: string
  num?: number
  by: object
  /** Lower the further down it stands: another order turns the rows round as they came. */
  rank?: number
}

/** Records counted by one thing that they have in common. `summed` ones have their total and can be turned round. */
export const countsBy = (label: string, num: string, rows: Count[], { summed = false } = {}): CountTable =>
  countTable<Count>({
    title: `${label}统计`,
    columns: [
      { label, value: 'name', text: true, total: '合计' },
      { label: num, value: 'num', sort: summed ? 'ascending' : undefined, rank: 'rank', by: ({ by }) => by },
    ],
    rows: rows.map((row, place) => ({ ...row, rank: -place })),
    total: summed ? { name: '', num: sum(rows.map((row) => row.num)), by: {} } : undefined,
  })
