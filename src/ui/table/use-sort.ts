import { computed, shallowReactive, shallowRef, watch, type ComputedRef } from 'vue'
import type { ValueColumn } from './columns'

export type Direction = 'ascending' | 'descending'

/** What a table's head shows of the order of its rows, and what a tap there does. */
export interface TableSort<Row> {
  /** The column that the rows stand in the order of. */
  readonly column: ValueColumn<Row> | undefined
  /** The direction that was last chosen for a column. */
  directionOf(column: ValueColumn<Row>): Direction | undefined
  by(column: ValueColumn<Row>): void
}

const letters = new Intl.Collator('zh')

/** Numbers by their size, where a missing one counts as 0, and texts by their letters. */
function compare(one: unknown, other: unknown): number {
  const difference = Number(one ?? 0) - Number(other ?? 0)
  return Number.isNaN(difference) ? letters.compare(String(one ?? ''), String(other ?? '')) : difference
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
    by(chosen) {
      const first = chosen.sort ?? 'descending'
      const other = first === 'descending' ? 'ascending' : 'descending'
      const direction = directions.get(chosen) === first ? other : first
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

/** Rows as the user sorts them in a table's head; new rows stand as they come. */
export function useSort<Row>(rows: () => readonly Row[]): {
  sorted: ComputedRef<readonly Row[]>
  sort: TableSort<Row>
} {
  const inOrder = shallowRef<readonly Row[]>([])
  const sort = useOrder<Row>(
    (column, direction) => (inOrder.value = inOrderOf(inOrder.value, column.value, direction)),
  )
  watch(
    rows,
    (now) => {
      inOrder.value = now
      sort.forget()
    },
    { immediate: true, flush: 'sync' },
  )
  return { sorted: computed(() => inOrder.value), sort }
}
