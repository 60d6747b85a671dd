import { fillDecimals, missingDecimals, sum } from '@/common/amounts'
import { fieldOpens, fieldText, fieldTone, type FieldRow } from '../field-rows'
import type { Direction } from './use-sort'

/** Background colours of a cell that warns. */
export type Mark = 'yellow' | 'orange' | 'red'

/** A column of a wide table, declared like a row of `<FieldRows>`. */
export interface ValueColumn<Row> extends Omit<FieldRow<Row>, 'when'> {
  /**
   * True for texts, which are at the left and wrap. Figures are at the right, always on one line. A function decides
   * for each row.
   */
  text?: boolean | ((row: Row) => boolean)
  /** Width at which a text may wrap, in pixels; 120 by default. Figures take the width that they need. */
  width?: number
  /** Lets the user sort by this column: the first tap on the title sorts in this direction. */
  sort?: Direction
  /** Field to sort by, if the visible value is a text made from it. */
  rank?: keyof Row & string
  /** Shows the sum of the column below the titles. */
  sum?: boolean
  /** Keeps the decimals of each figure, because the column mixes kinds of figures, such as counts and amounts. */
  ownDecimals?: boolean
  /** Colours the background of a cell. This warns more strongly than `tone`, which colours its text. */
  mark?(row: Row): Mark | undefined
  /** Can be tapped but isn't blue, because a link beside it opens the same page. */
  plainLink?: boolean | ((row: Row) => boolean)
  /** Text in the first line of totals, in place of a sum: "合计". */
  total?: string | ((rows: readonly Row[]) => string)
}

const applies = <Row>(rule: boolean | ((row: Row) => boolean) | undefined, row: Row) =>
  typeof rule === 'function' ? rule(row) : !!rule
export const isText = <Row>({ text }: ValueColumn<Row>, row: Row) => applies(text, row)
export const hasPlainLink = <Row>({ plainLink }: ValueColumn<Row>, row: Row) => applies(plainLink, row)

/** Columns below a common title. They may have no titles of their own. */
export interface ColumnGroup<Row> {
  label: string
  columns: TableColumn<Row>[]
}

export type TableColumn<Row> = ValueColumn<Row> | ColumnGroup<Row>

interface HeadCell<Row> {
  column: TableColumn<Row>
  colspan: number
  rowspan: number
  /** Index of its first column. */
  index: number
}

/** Returns the columns without their groups, from left to right. */
export const leaves = <Row>(columns: TableColumn<Row>[]): ValueColumn<Row>[] =>
  columns.flatMap((column) => ('columns' in column ? leaves(column.columns) : [column]))

/** Unit at the end of a title: "万元" in "额度(万元)". */
export const UNIT = /[(（]([^)）]*[元吨万])[)）]$/

const FIGURE = /^-?[\d,]+(\.\d+)?$/

/**
 * Returns the unit of the amounts if all titles name the same one, so that it can be shown once above the table.
 * Returns `undefined` if other columns have figures without a unit ("车次"), which would then seem to be amounts.
 */
export function commonUnit<Row>(columns: ValueColumn<Row>[], rows: readonly Row[]): string | undefined {
  const units = columns.flatMap(({ label }) => UNIT.exec(label)?.[1] ?? [])
  if (units.length < 2 || new Set(units).size > 1) return undefined
  const isFigure = (column: ValueColumn<Row>, row: Row) =>
    !isText(column, row) && FIGURE.test(fieldText(column, row))
  const others = columns.filter(({ label }) => !UNIT.test(label))
  return others.some((column) => rows.some((row) => isFigure(column, row))) ? undefined : units[0]
}

/** Returns the columns of a group, if they have titles of their own. */
const titledBelow = <Row>(column: TableColumn<Row>): TableColumn<Row>[] =>
  'columns' in column && column.columns.some(({ label }) => label) ? column.columns : []

const depth = <Row>(columns: TableColumn<Row>[]): number =>
  Math.max(0, ...columns.map((column) => 1 + depth(titledBelow(column))))

/** Returns the titles row by row: those of groups above those of their columns. */
export function headRows<Row>(columns: TableColumn<Row>[]): HeadCell<Row>[][] {
  const rows: HeadCell<Row>[][] = Array.from({ length: depth(columns) }, () => [])
  let index = 0
  const add = (column: TableColumn<Row>, row: number) => {
    const colspan = leaves([column]).length
    const below = titledBelow(column)
    rows[row]!.push({ column, colspan, rowspan: below.length ? 1 : rows.length - row, index })
    for (const each of below) add(each, row + 1)
    if (!below.length) index += colspan
  }
  for (const column of columns) add(column, 0)
  return rows
}

/**
 * Returns the lines of totals below the titles, with a text for each column: first the sums, if a column has `sum`,
 * then the `given` lines.
 */
export function totalLines<Row>(
  columns: ValueColumn<Row>[],
  rows: readonly Row[],
  given: readonly Row[] = [],
): string[][] {
  const sumOf = ({ value, as = String }: ValueColumn<Row>) =>
    as(sum(rows.map((row) => (typeof value === 'function' ? value(row) : row[value]) as number)))
  const lines = [
    ...(columns.some((column) => column.sum)
      ? [columns.map((column) => (column.sum ? sumOf(column) : ''))]
      : []),
    ...given.map((row) => columns.map((column) => fieldText({ ...column, open: undefined }, row))),
  ]
  return lines.map((line, number) =>
    number
      ? line
      : line.map((text, index) => {
          const { total = text } = columns[index]!
          return typeof total === 'function' ? total(rows) : total
        }),
  )
}

/** Swaps rows and columns: a column for each record, a row for each figure. With `total` a column of sums comes first. */
export function transpose<Row>(
  figures: ValueColumn<Row>[],
  records: readonly Row[],
  { corner, name, total }: { corner: string; name(record: Row): string; total?: string },
): ValueColumn<ValueColumn<Row>>[] {
  const [sums = []] = total === undefined ? [] : totalLines(figures, records)
  const sumOf = (figure: ValueColumn<Row>) => sums[figures.indexOf(figure)] ?? ''
  /** Number of decimals by format (`as`): rows with the same format get the same number. */
  const decimals = new Map<unknown, number>()
  for (const { as } of figures) {
    if (decimals.has(as)) continue
    const same = figures.filter((figure) => figure.as === as && figure.text !== true)
    const texts = same.flatMap((figure) => [
      sumOf(figure),
      ...records.map((record) => fieldText(figure, record)),
    ])
    decimals.set(as, missingDecimals(texts))
  }
  const filled = (figure: ValueColumn<Row>, text: string) => fillDecimals(text, decimals.get(figure.as))
  return [
    { label: corner, value: 'label', text: true },
    ...(total === undefined
      ? []
      : [
          {
            label: total,
            value: (figure: ValueColumn<Row>) => filled(figure, sumOf(figure)),
            ownDecimals: true,
          },
        ]),
    ...records.map((record): ValueColumn<ValueColumn<Row>> => ({
      label: name(record),
      value: (figure) => filled(figure, fieldText(figure, record)),
      ownDecimals: true,
      text: (figure) => isText(figure, record),
      tone: (figure) => fieldTone(figure, record),
      mark: (figure) => figure.mark?.(record),
      plainLink: (figure) => !!figure.plainLink,
      canOpen: (figure) => fieldOpens(figure, record),
      open: (figure) => figure.open!(record),
    })),
  ]
}
