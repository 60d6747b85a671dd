import type { TableState } from '@/common/types'
import type { ChartOption } from '../charts/echarts'
import type { QueryField } from '../input/fields'
import type { TableColumn } from '../table/columns'
import type { Direction } from '../table/use-sort'

/** What a report shows now: the rows of an answer, and what they were asked for with. They change together. */
export interface Shown<Row, Query> {
  readonly query: Query
  /** In the order in which they stand now. */
  readonly rows: readonly Row[]
  /** What a value comes to over all rows. */
  sumOf(value: keyof Row & string): number
}

/** What a report has loaded: its rows, or more than these. */
export interface ReportAnswer<Row, Query> {
  rows: Row[]
  /** Lines that the server has summed up; they stand below our own. */
  totals?: Row[]
  /** What the server has set in the query by itself, say the day of its last figures. */
  query?: Partial<Query>
}

/** By which value the server is to sort. */
export interface ReportOrder<Row> {
  value: keyof Row & string
  direction: Direction
}

/**
 * A report as data: what it asks for, and how its rows are shown. `useReport` loads it, `<ReportPage>` draws it as a page
 * and `<ReportPart>` as a part of one.
 */
export interface Report<Row, Query extends object = object> {
  title: string | ((query: Query) => string)
  /** What is asked for at first; what isn't named begins as its field does. */
  start?: Partial<NoInfer<Query>>
  /** Choices above the table, each of which counts at once. */
  choices?: QueryField<NoInfer<Query>>[]
  /** The panel behind 查询. */
  filter?: { title?: string; fields: QueryField<NoInfer<Query>>[] }
  /** The query comes without what only shows, such as the names of units; `entry` has that too. */
  load(
    query: Query,
    more: { entry: Query; order?: ReportOrder<Row> },
  ): Promise<Row[] | ReportAnswer<Row, Query>>
  /** Asked for once; what they look up in `shown` follows the rows. */
  columns(shown: Shown<Row, Query>): TableColumn<Row>[]
  /** Columns that only the rows tell of, say one for each month. They stand behind the others. */
  further?(rows: readonly Row[]): TableColumn<Row>[]
  /** What all amounts are counted in, say "万元", where the titles don't tell. */
  unit?: string
  /** Rows that sum up others stand out. */
  isSum?(row: Row): boolean
  /** How many of the first columns stay. */
  frozenColumns?: number
  /** Records stand beside each other below their names, their figures below each other. `total` heads the sums. */
  across?: { corner: string; name(row: Row): string; total?: string }
  /** The value whose highest rows stand first until the user sorts; without it rows stand as they come. */
  leading?: keyof Row & string
  /** The server sorts, at first by this. */
  order?: ReportOrder<Row>
  /** Stands above the table; it may have several lines. */
  head?(shown: Shown<Row, Query>): string
  /** Drawn of the rows before the user sorts them, and not without any. It may find nothing in them to draw. */
  chart?(rows: readonly Row[], query: Query): ChartOption | undefined
  /** The chart's height in pixels; 220 without it. */
  chartHeight?: number
  /** Without rows the chart leaves no gap; as a rule a word there says that there are no data. */
  chartGoes?: boolean
  /** The toast where no answer comes; without it the usual one. */
  fail?: string
  /** What stands in place of a table without rows. Without it the titles stand there, and the sums. */
  empty?: string
  /** Opens the same report on its side. */
  openLandscape?(query: Query, table: TableState): void
}

/** The first ten rows and their names, for a chart. */
export function firstTen<Row>(rows: readonly Row[], name: keyof Row) {
  const first = rows.slice(0, 10)
  return { first, names: first.map((row) => String(row[name] ?? '')) }
}
