import { computed, ref } from 'vue'
import { same, type Code, type PagedAnswer } from '@/common/types'
import { allSupervisions } from '@/records/supervision/supervisions'
import { useList } from '@/ui/list/use-list'
import { leaves } from '@/ui/table/columns'
import { useServerOrder, type Direction } from '@/ui/table/use-sort'

/** How the server names the orders, with the titles of their columns. */
const orders: { code: Code; label: string; direction: Direction }[] = [
  { code: 1, label: '创建时间', direction: 'descending' },
  { code: 2, label: '创建时间', direction: 'ascending' },
  { code: 3, label: '最后更新', direction: 'descending' },
  { code: 4, label: '最后更新', direction: 'ascending' },
  { code: 5, label: '跟进数', direction: 'ascending' },
  { code: 6, label: '跟进数', direction: 'descending' },
]
const LAST_CHANGED = 3
const columns = 'columns' in allSupervisions ? leaves(allSupervisions.columns) : []

/** What a table on its side goes on from. */
interface Given {
  filter?: object
  order?: Code
  allDbPage?: object
}

/** The table of all matters, sorted by the server. */
export function useAllSupervisions({ filter, order = LAST_CHANGED, allDbPage }: Given = {}) {
  const sortType = ref(order)
  const list = useList(allSupervisions, () => ({ sortType: sortType.value }), {
    begin: { ...filter },
    given: allDbPage as PagedAnswer<object> | undefined,
  })
  /** The order of the rows that show. */
  const sorted = computed(
    () => (list.query.value?.scope as { sortType: Code } | undefined)?.sortType ?? order,
  )
  const sort = useServerOrder<object>(
    () => {
      const shown = orders.find(({ code }) => same(code, sorted.value))
      return shown && { ...shown, column: columns.find(({ label }) => label === shown.label) }
    },
    ({ label }, direction) => {
      const { code } = orders.find((each) => each.label === label && each.direction === direction)!
      // The list loads by itself when the order changes, but not when the same one is asked for after a failure.
      if (code === sortType.value) void list.reload()
      sortType.value = code
    },
  )
  return { list, sorted, sort }
}
