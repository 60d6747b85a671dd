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
 * Rows as the user sorts them in a table's head; new rows stand as they come. Each column remembers its direction and
 * turns it round with the next tap. Equal rows keep the order that they had.
 */
export function useSort<Row>(rows: () => readonly Row[]): {
  sorted: ComputedRef<readonly Row[]>
  sort: TableSort<Row>
} {
  const directions = shallowReactive(new Map<ValueColumn<Row>, Direction>())
  const column = shallowRef<ValueColumn<Row>>()
  const inOrder = shallowRef<readonly Row[]>([])
  watch(
    rows,
    (now) => {
      inOrder.value = now
      column.value = undefined
    },
    { immediate: true, flush: 'sync' },
  )

  function by(chosen: ValueColumn<Row>) {
    const { value, sort: first = 'descending' } = chosen
    const other = first === 'descending' ? 'ascending' : 'descending'
    const direction = directions.get(chosen) === first ? other : first
    directions.set(chosen, direction)
    column.value = chosen

    const valueOf = (row: Row) => (typeof value === 'function' ? value(row) : row[value])
    const sign = direction === 'descending' ? -1 : 1
    inOrder.value = [...inOrder.value].sort((one, next) => sign * compare(valueOf(one), valueOf(next)))
  }
  return {
    sorted: computed(() => inOrder.value),
    sort: {
      get column() {
        return column.value
      },
      directionOf: (one) => directions.get(one),
      by,
    },
  }
}
