import { fillDecimals, missingDecimals, sum } from '@/common/amounts'
import { fieldOpens, fieldText, fieldTone, type FieldRow } from '../field-rows'
import type { Direction } from './use-sort'

/** Colours of a cell that warns. */
export type Mark = 'yellow' | 'orange' | 'red'

/** A column of a wide table, declared like a row of `<FieldRows>`. */
export interface ValueColumn<Row> extends Omit<FieldRow<Row>, 'when'> {
  /** Texts stand at the left and wrap. Figures stand at the right, on one line always. In some columns the row decides. */
  text?: boolean | ((row: Row) => boolean)
  /** How wide a text may get, in pixels; figures take the room that they need. */
  width?: number
  /** A tap on the title sorts by this column, in this direction first. */
  sort?: Direction
  /** The value that it sorts by, where the one that shows is a text made of it. */
  rank?: keyof Row & string
  /** Its total is the sum of its values. */
  sum?: boolean
  /** Each row is another kind of figure, such as a count below an amount: their decimals stay as they are. */
  ownDecimals?: boolean
  /** Warns by its ground, more than a colour of its text does. */
  mark?(row: Row): Mark | undefined
  /** Opens the same as a link beside it, and looks like any other value. */
  quiet?: boolean | ((row: Row) => boolean)
  /** What the first line of totals says instead. */
  total?: string | ((rows: readonly Row[]) => string)
}

const holds = <Row>(rule: boolean | ((row: Row) => boolean) | undefined, row: Row) =>
  typeof rule === 'function' ? rule(row) : !!rule
export const isText = <Row>({ text }: ValueColumn<Row>, row: Row) => holds(text, row)
export const isQuiet = <Row>({ quiet }: ValueColumn<Row>, row: Row) => holds(quiet, row)

/** Columns below a common title, which is their only one when they have none. */
export interface ColumnGroup<Row> {
  label: string
  columns: TableColumn<Row>[]
}

export type TableColumn<Row> = ValueColumn<Row> | ColumnGroup<Row>

interface HeadCell<Row> {
  column: TableColumn<Row>
  colspan: number
  rowspan: number
  /** The place of its first column among all. */
  place: number
}

/** The columns that hold values, from left to right. */
export const leaves = <Row>(columns: TableColumn<Row>[]): ValueColumn<Row>[] =>
  columns.flatMap((column) => ('columns' in column ? leaves(column.columns) : [column]))

/** The unit of an amount at the end of its title. */
export const UNIT = /[(（]([^)）]*[元吨万])[)）]$/

const FIGURE = /^-?[\d,]+(\.\d+)?$/

/** What several titles name as their unit, where all name the same, and no figure without one could be read in it. */
export function commonUnit<Row>(columns: ValueColumn<Row>[], rows: readonly Row[]): string | undefined {
  const units = columns.flatMap(({ label }) => UNIT.exec(label)?.[1] ?? [])
  if (units.length < 2 || new Set(units).size > 1) return undefined
  const isFigure = (column: ValueColumn<Row>, row: Row) =>
    !isText(column, row) && FIGURE.test(fieldText(column, row))
  const others = columns.filter(({ label }) => !UNIT.test(label))
  return others.some((column) => rows.some((row) => isFigure(column, row))) ? undefined : units[0]
}

/** The columns whose titles stand below that of a column. */
const titledBelow = <Row>(column: TableColumn<Row>): TableColumn<Row>[] =>
  'columns' in column && column.columns.some(({ label }) => label) ? column.columns : []

const depth = <Row>(columns: TableColumn<Row>[]): number =>
  Math.max(0, ...columns.map((column) => 1 + depth(titledBelow(column))))

/** The titles row by row, those of groups above those of their columns. */
export function headRows<Row>(columns: TableColumn<Row>[]): HeadCell<Row>[][] {
  const rows: HeadCell<Row>[][] = Array.from({ length: depth(columns) }, () => [])
  let place = 0
  const add = (column: TableColumn<Row>, row: number) => {
    const colspan = leaves([column]).length
    const below = titledBelow(column)
    rows[row]!.push({ column, colspan, rowspan: below.length ? 1 : rows.length - row, place })
    for (const each of below) add(each, row + 1)
    if (!below.length) place += colspan
  }
  for (const column of columns) add(column, 0)
  return rows
}

/** What stands below the titles, a text for each column: the sums of the rows where there are any, then the given lines. */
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
      : line.map((text, place) => {
          const { total = text } = columns[place]!
          return typeof total === 'function' ? total(rows) : total
        }),
  )
}

/**
 * Records beside each other below their names, their figures below each other: the same table turned over. With `total`
 * the sums stand before them.
 */
export function across<Row>(
  figures: ValueColumn<Row>[],
  records: readonly Row[],
  { corner, name, total }: { corner: string; name(record: Row): string; total?: string },
): ValueColumn<ValueColumn<Row>>[] {
  const [sums = []] = total === undefined ? [] : totalLines(figures, records)
  const sumOf = (figure: ValueColumn<Row>) => sums[figures.indexOf(figure)] ?? ''
  /** Figures of one kind, which are written in the same way, have as many decimals in all rows. */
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
      quiet: (figure) => !!figure.quiet,
      canOpen: (figure) => fieldOpens(figure, record),
      open: (figure) => figure.open!(record),
    })),
  ]
}
