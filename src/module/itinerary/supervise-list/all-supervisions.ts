import { computed, ref } from 'vue'
import { same, type Code, type PagedAnswer } from '@/common/types'
import { allSupervisions } from '@/records/supervision/supervisions'
import { useList } from '@/ui/list/use-list'
import { leaves } from '@/ui/table/columns'
import { useServerOrder, type Direction } from '@/ui/table/use-sort'

/** Sort codes of the server, with the column and direction that they stand for. */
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

/** Filter, order and rows that the landscape table takes over. */
interface Given {
  filter?: object
  order?: Code
  allDbPage?: object
}

/** Table of all matters, sorted by the server. */
export function useAllSupervisions({ filter, order = LAST_CHANGED, allDbPage }: Given = {}) {
  const sortType = ref(order)
  const list = useList(allSupervisions, () => ({ sortType: sortType.value }), {
    begin: { ...filter },
    preloaded: allDbPage as PagedAnswer<object> | undefined,
  })
  /** Sort code of the rows on the screen. */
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
      // A new sort code reloads the list by itself. Choosing the same order again, after a failure, doesn't.
      if (code === sortType.value) void list.reload()
      sortType.value = code
    },
  )
  return { list, sorted, sort }
}
