import { reactive } from 'vue'
import { same, type Id, type PagedAnswer } from '@/common/types'
import { attempt } from '@/ui/data/requests'

/** First rows of a list on the card. If a request fails the old rows stay, and an outdated answer is ignored. */
export function useCardRows<Row extends { id: Id }>(request: () => Promise<PagedAnswer<Row>>) {
  let requests = 0
  const list = reactive({
    /** `undefined` until the first answer. */
    rows: undefined as Row[] | undefined,
    count: 0,
    /** Why the last request failed. */
    problem: undefined as string | undefined,

    async load() {
      const number = ++requests
      // A retry looks like a first load: the failure of the last one says nothing about it.
      if (!list.rows) list.problem = undefined
      const { answer, problem } = await attempt(request)
      if (number !== requests) return
      list.problem = problem
      if (!answer) return
      list.rows = answer.list as typeof list.rows
      list.count = answer.count ?? 0
    },

    /** Removes a row that the server has deleted. Returns false if it was already gone. */
    remove({ id }: { id: Id }) {
      const left = list.rows?.filter((row) => !same(row.id, id))
      const found = left?.length !== list.rows?.length
      list.rows = left
      return found
    },
  })
  return list
}
