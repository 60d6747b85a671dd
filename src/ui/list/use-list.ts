import { ref, shallowRef, watch, type Ref } from 'vue'
import { currentWindow } from '@/host/windows'
import { emptyEntry } from '../input/fields'
import { run } from '../run'
import type { ListKind } from './list-kind'
import { usePagedList, type PagedList } from './use-paged-list'

export interface RecordList extends PagedList<object> {
  kind: ListKind
  /** What the filter panel holds. */
  filter: Readonly<Ref<object>>
  /** Takes another filter, for the next time that the list loads. */
  narrow(filter: object): void
  sums: Readonly<Ref<object | undefined>>
}

/**
 * A list of one kind; `<RecordList>` draws it. `scope` says whose records, and whatever else the user has chosen around
 * the list: it goes along with every query, and the list loads again when it changes. Lists may share a `filter`.
 */
export function useList<Query extends object>(
  kind: ListKind<Query>,
  scope: () => Partial<Query> = () => ({}),
  { filter = ref(emptyFilter(kind)) }: { filter?: Ref<object> } = {},
): RecordList {
  const window = currentWindow()
  const sums = shallowRef<object>()
  let latest: object

  async function sumUp(query: object) {
    latest = query
    const answer = await run(() => kind.sums!(query), { window })
    // Without an answer none show: the last ones may belong to other rows.
    if (latest === query) sums.value = answer
  }
  const list = usePagedList(
    async (query) => {
      if (kind.sums && query.pageNo === 1) void sumUp(query)
      const answer = await kind.load(query)
      return Array.isArray(answer) ? { count: answer.length, list: answer } : answer
    },
    {
      query: () => ({ ...filter.value, ...scope() }),
      size: kind.size,
      wait: kind.wait === false ? undefined : (kind.wait ?? ''),
    },
  )
  watch(
    () => JSON.stringify(scope()),
    () => list.state.value !== 'first' && list.reload(),
  )
  return { ...list, kind, filter, narrow: (by) => (filter.value = by), sums }
}

/** What a filter panel holds before the user fills it in. */
export const emptyFilter = ({ filter }: ListKind): object => emptyEntry(filter?.fields ?? [], filter?.start)
