import type { TableState } from '@/common/types'
import type { ChartOption } from '../charts/echarts'
import type { QueryField } from '../input/fields'
import type { TableColumn } from '../table/columns'
import type { Direction } from '../table/use-sort'

/** The visible rows of a report and the query that they were loaded with. Both change together. */
export interface Shown<Row, Query> {
  readonly query: Query
  /** In their current order. */
  readonly rows: readonly Row[]
  /** Sum of a field over all rows. */
  sumOf(value: keyof Row & string): number
}

/** Answer of `load`, if it has more than rows. */
export interface ReportAnswer<Row, Query> {
  rows: Row[]
  /** Totals from the server, shown below those that the app adds up. */
  totals?: Row[]
  /** Query values that the server has chosen itself, such as the day of its latest figures. */
  query?: Partial<Query>
}

/** Field and direction in which the server sorts the rows. */
export interface ReportOrder<Row> {
  value: keyof Row & string
  direction: Direction
}

/**
 * A report as data: its request, filter, columns and chart. `useReport` loads it, `<ReportPage>` draws it as a page and
 * `<ReportPart>` as part of one.
 */
export interface Report<Row, Query extends object = object> {
  title: string | ((query: Query) => string)
  /** Initial query. Fields that it doesn't name begin with their own default. */
  start?: Partial<NoInfer<Query>>
  /** Fields above the table. Each choice reloads the report at once. */
  choices?: QueryField<NoInfer<Query>>[]
  /** The filter panel that the 查询 button opens. */
  filter?: { title?: string; fields: QueryField<NoInfer<Query>>[] }
  /**
   * `query` contains only what the server needs; `entry` also has texts that are only shown, such as the names of
   * departments.
   */
  load(
    query: Query,
    more: { entry: Query; order?: ReportOrder<Row> },
  ): Promise<Row[] | ReportAnswer<Row, Query>>
  /** Called once. Read `shown` only inside `value`, `open` …, not while building the columns. */
  columns(shown: Shown<Row, Query>): TableColumn<Row>[]
  /** Columns that depend on the rows, such as one for each month. They follow the others. */
  extraColumns?(rows: readonly Row[]): TableColumn<Row>[]
  /** Unit of all amounts, such as "万元", if the column titles don't name it. */
  unit?: string
  /** True for a row that is the sum of others: it is highlighted. */
  isSum?(row: Row): boolean
  /** Number of columns at the left that don't scroll. */
  frozenColumns?: number
  /**
   * Swaps rows and columns: draws a column for each row, titled by `name`, and a line for each figure. `corner` is the title
   * of the first column; `total` adds a column of sums with this title.
   */
  transposed?: { corner: string; name(row: Row): string; total?: string }
  /** Field to sort by, highest first, until the user sorts. By default the rows keep the server's order. */
  sortedBy?: keyof Row & string
  /** Initial order, if the server sorts the rows. */
  order?: ReportOrder<Row>
  /** Text above the table; may have several lines. */
  head?(shown: Shown<Row, Query>): string
  /**
   * Makes the chart from the rows as they were before the user sorted them; not called without rows. `undefined` draws
   * no chart.
   */
  chart?(rows: readonly Row[], query: Query): ChartOption | undefined
  /** Height of the chart in pixels, by default 220. */
  chartHeight?: number
  /** Without rows: hide the chart area instead of showing 暂无数据 there. */
  hidesEmptyChart?: boolean
  /** Toast shown when the request fails, if the usual one doesn't fit. */
  fail?: string
  /** Text shown instead of a table without rows. By default the table shows its titles and sums. */
  empty?: string
  /** Opens the landscape page of the report. */
  openLandscape?(query: Query, table: TableState): void
}

/** The first ten rows and their names, for a chart. */
export function firstTen<Row>(rows: readonly Row[], name: keyof Row) {
  const first = rows.slice(0, 10)
  return { first, names: first.map((row) => String(row[name] ?? '')) }
}
