import { computed, shallowReactive, shallowRef, watch, type ComputedRef, type Ref } from 'vue'
import { readAmount, type Amount } from '@/common/amounts'
import type { ValueColumn } from './columns'

export type Direction = 'ascending' | 'descending'

/** The order that the head of a table shows, and what a tap on a title does. */
export interface TableSort<Row> {
  /** Column by which the rows are sorted. */
  readonly column: ValueColumn<Row> | undefined
  /** Direction in which a column was last sorted. */
  directionOf(column: ValueColumn<Row>): Direction | undefined
  /** Sorts by a column. Without `direction` each call reverses the column's last one. */
  by(column: ValueColumn<Row>, direction?: Direction): void
}

const letters = new Intl.Collator('zh')

const sizeOf = (value: unknown) => ((value ?? '') === '' ? 0 : (readAmount(value as Amount) ?? NaN))

/** Compares amounts by size, where a missing one counts as 0, and other texts alphabetically (by pinyin). */
function compare(one: unknown, other: unknown): number {
  const difference = sizeOf(one) - sizeOf(other)
  return Number.isNaN(difference) ? letters.compare(String(one ?? ''), String(other ?? '')) : difference
}

/** Direction after a tap on a title: at first that of the column (`sort`), then each tap reverses it. */
function nextDirection<Row>({ sort: first = 'descending' }: ValueColumn<Row>, now?: Direction): Direction {
  if (now !== first) return first
  return first === 'descending' ? 'ascending' : 'descending'
}

/**
 * For rows that the server sorts: a tap on a title calls `ask`, which requests another order. `shown` returns the order
 * of the visible rows, so the head never shows an order that the server has refused.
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
 * Remembers the order that the user chooses by tapping a title; `arrange` sorts the rows. Each column remembers its own
 * direction, and the next tap reverses it.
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

/** Returns the rows sorted by a value. Equal rows keep their order. */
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
 * Sorts rows when the user taps a title. New rows come in the server's order, or sorted by `sortedBy`, highest first.
 */
export function useSort<Row>(
  rows: () => readonly Row[],
  sortedBy?: ValueColumn<Row>,
): {
  sorted: ComputedRef<readonly Row[]>
  /** Rows as they were before the user sorted them. */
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
      if (sortedBy) sort.by(sortedBy, 'descending')
      unsorted.value = inOrder.value
    },
    { immediate: true, flush: 'sync' },
  )
  return { sorted: computed(() => inOrder.value), unsorted, sort }
}
