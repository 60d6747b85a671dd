import { watch, type Ref } from 'vue'
import type { PagedList } from '@/ui/list/use-paged-list'

/**
 * Keeps a list and the number on its tab together. An answer of the list renews the number. If the number changes
 * elsewhere, for instance on the home page, the list loads again. `countIn` returns `undefined` if an answer doesn't tell
 * the number, because the user has filtered the list. Returns a function for changes that the rows already show.
 */
export function useCountedRows<Answer>(
  count: Ref<number>,
  list: Pick<PagedList<unknown, Answer>, 'answer' | 'state' | 'reload'>,
  countIn: (answer: Answer) => number | undefined,
) {
  /** The number that fits the rows; `undefined` until they have loaded. */
  let ofRows: number | undefined
  const take = (now: number) => (count.value = ofRows = now)
  watch(list.answer, (answer) => answer && take(countIn(answer) ?? count.value))
  watch(count, (now) => {
    if (ofRows === undefined || now === ofRows || list.state.value === 'loading') return
    void list.reload({ silent: true, keep: true })
  })
  return take
}
