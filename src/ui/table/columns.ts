import type { FieldRow } from '../field-rows'
import type { Direction } from './use-sort'

/** A column of a wide table, declared like a row of `<FieldRows>`. */
export interface ValueColumn<Row> extends Omit<FieldRow<Row>, 'when'> {
  /** With `open`: whether this row's value is a link. Without it all are. */
  canOpen?(row: Row): boolean
  /** In pixels. */
  width?: number
  /** Texts stand at the left, figures at the right. */
  text?: boolean
  /** A tap on the title sorts by this column, in this direction first. */
  sort?: Direction
  /** What the total rows say instead of a value. */
  total?: string
}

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

/** Where a column stands, in pixels. */
export interface Track {
  start: number
  width: number
}

/**
 * Lays the columns out in the width that is seen. Where they don't fit, the last one grows until a table that is
 * scrolled to its end shows whole columns beside the first `stays` of them.
 */
export function layOut<Row>(columns: ValueColumn<Row>[], stays: number, seen: number): Track[] {
  let end = 0
  const tracks = columns.map(({ width, text }) => {
    const track = { start: end, width: width ?? (text ? 120 : 104) }
    end += track.width
    return track
  })
  const stayWidth = tracks[stays]?.start ?? end
  const next = tracks.slice(stays).find(({ start }) => start - stayWidth >= end - seen)
  if (end > seen && next) tracks[tracks.length - 1]!.width += next.start - stayWidth - (end - seen)
  return tracks
}
