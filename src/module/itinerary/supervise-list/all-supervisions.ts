import { ref } from 'vue'
import type { Code, PagedAnswer } from '@/common/types'
import { allSupervisions } from '@/records/supervision/supervisions'
import { useList } from '@/ui/list/use-list'
import { useOrder } from '@/ui/table/use-sort'

const LAST_CHANGED = 3
/** How the server names the orders, by the titles of their columns. */
const orders: Record<string, { ascending: Code; descending: Code }> = {
  创建时间: { ascending: 2, descending: 1 },
  最后更新: { ascending: 4, descending: LAST_CHANGED },
  跟进数: { ascending: 5, descending: 6 },
}

/** What a table on its side goes on from. */
interface Given {
  filter?: object
  order?: Code
  allDbPage?: object
}

/** The table of all matters, sorted by the server. */
export function useAllSupervisions({ filter, order = LAST_CHANGED, allDbPage }: Given = {}) {
  const sortType = ref(order)
  return {
    list: useList(allSupervisions, () => ({ sortType: sortType.value }), {
      begin: { ...filter },
      given: allDbPage as PagedAnswer<object> | undefined,
    }),
    sortType,
    sort: useOrder<object>(({ label }, direction) => (sortType.value = orders[label]![direction])),
  }
}
