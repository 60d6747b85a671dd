import { computed, shallowReactive, shallowRef, watch, type ComputedRef, type Ref } from 'vue'
import { readAmount, type Amount } from '@/common/amounts'
import type { ValueColumn } from './columns'

export type Direction = 'ascending' | 'descending'

/** What a table's head shows of the order of its rows, and what a tap there does. */
export interface TableSort<Row> {
  /** The column that the rows stand in the order of. */
  readonly column: ValueColumn<Row> | undefined
  /** The direction that was last chosen for a column. */
  directionOf(column: ValueColumn<Row>): Direction | undefined
  /** Without a direction the column turns its own round. */
  by(column: ValueColumn<Row>, direction?: Direction): void
}

const letters = new Intl.Collator('zh')

const sizeOf = (value: unknown) => ((value ?? '') === '' ? 0 : (readAmount(value as Amount) ?? NaN))

/** Sorts amounts by size, where a missing one counts as 0, and other texts by their letters. */
function compare(one: unknown, other: unknown): number {
  const difference = sizeOf(one) - sizeOf(other)
  return Number.isNaN(difference) ? letters.compare(String(one ?? ''), String(other ?? '')) : difference
}

/** The direction that a tap on a title asks for: that of the column at first, then the other one in turn. */
function nextDirection<Row>({ sort: first = 'descending' }: ValueColumn<Row>, now?: Direction): Direction {
  if (now !== first) return first
  return first === 'descending' ? 'ascending' : 'descending'
}

/**
 * The order of rows that the server sorts. A tap on a title makes `ask` request another one; the head shows the order of the
 * rows that are there, `shown`, so a refused order never shows.
 */
export function useServerOrder<Row>(
  shown: () => { column?: ValueColumn<Row>; direction: Direction } | undefined,
  ask: (column: ValueColumn<Row>, direction: Direction) => void,
): TableSort<Row> {
  const directions = shallowReactive(new Map<ValueColumn<Row>, Direction>())
  watch(
    shown,
    (now) => {
      if (now?.column) directions.set(now.column, now.direction)
    },
    { immediate: true, flush: 'sync' },
  )
  return {
    get column() {
      return shown()?.column
    },
    directionOf: (one) => directions.get(one),
    by: (chosen, given) => ask(chosen, given ?? nextDirection(chosen, directions.get(chosen))),
  }
}

/**
 * The order that the user chooses in a table's head, for `arrange` to carry out. Each column remembers its direction and
 * turns it round with the next tap.
 */
export function useOrder<Row>(
  arrange: (column: ValueColumn<Row>, direction: Direction) => void,
): TableSort<Row> & { forget(): void } {
  const directions = shallowReactive(new Map<ValueColumn<Row>, Direction>())
  const column = shallowRef<ValueColumn<Row>>()
  return {
    get column() {
      return column.value
    },
    directionOf: (one) => directions.get(one),
    by(chosen, given) {
      const direction = given ?? nextDirection(chosen, directions.get(chosen))
      directions.set(chosen, direction)
      column.value = chosen
      arrange(chosen, direction)
    },
    forget: () => (column.value = undefined),
  }
}

/** Another order of rows; equal ones keep the order that they had. */
export function inOrderOf<Row>(
  rows: readonly Row[],
  value: ValueColumn<Row>['value'],
  direction: Direction,
): Row[] {
  const valueOf = (row: Row) => (typeof value === 'function' ? value(row) : row[value])
  const sign = direction === 'descending' ? -1 : 1
  return [...rows].sort((one, next) => sign * compare(valueOf(one), valueOf(next)))
}

/**
 * Rows as the user sorts them in a table's head. New rows stand as they come, or those highest in the column `leading`
 * first.
 */
export function useSort<Row>(
  rows: () => readonly Row[],
  leading?: ValueColumn<Row>,
): {
  sorted: ComputedRef<readonly Row[]>
  /** The rows as they stood before the user sorted them. */
  unsorted: Readonly<Ref<readonly Row[]>>
  sort: TableSort<Row>
} {
  const inOrder = shallowRef<readonly Row[]>([])
  const unsorted = shallowRef<readonly Row[]>([])
  const sort = useOrder<Row>(
    ({ rank, value }, direction) => (inOrder.value = inOrderOf(inOrder.value, rank ?? value, direction)),
  )
  watch(
    rows,
    (now) => {
      inOrder.value = now
      sort.forget()
      if (leading) sort.by(leading, 'descending')
      unsorted.value = inOrder.value
    },
    { immediate: true, flush: 'sync' },
  )
  return { sorted: computed(() => inOrder.value), unsorted, sort }
}
