import { ref, shallowRef, watch, type Ref } from 'vue'
import { currentWindow } from '@/host/windows'
import type { PagedAnswer } from '@/common/types'
import { emptyEntry, sentOf } from '../input/fields'
import { run } from '../run'
import type { ListKind } from './list-kind'
import { usePagedList, type PagedList } from './use-paged-list'

export interface RecordList extends PagedList<object> {
  kind: ListKind
  /** What the list is about. */
  scope(): object
  /** What the filter panel holds. */
  filter: Readonly<Ref<object>>
  /** The filter that the rows belong to, for a title that names it. */
  shown: Readonly<Ref<object>>
  /** Takes another filter, for the next time that the list loads. What it doesn't name is emptied. */
  narrow(filter: object): void
  sums: Readonly<Ref<object | undefined>>
}

interface ListOptions<Query> {
  /** What the filter holds at first; the user may empty it. */
  begin?: Partial<Query> & Record<string, unknown>
  /** A filter that several lists share. */
  filter?: Ref<object>
  /** An answer with all rows that the same list has on another page: this one goes on from there. */
  given?: PagedAnswer<object>
}

/**
 * A list of one kind; `<RecordList>` draws it. `scope` is what the list is about: whose records, and whatever else is
 * chosen around it. It goes along with every query, whatever becomes of the filter, and the list loads again when it changes.
 */
export function useList<Query extends object>(
  kind: ListKind<Query>,
  scope: () => Partial<Query> = () => ({}),
  { begin, filter = ref(emptyFilter(kind, begin)), given }: ListOptions<Query> = {},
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
  let asked = filter.value
  const shown = shallowRef(asked)
  const list = usePagedList(
    async (query) => {
      const by = asked
      if (kind.sums && query.pageNo === 1) void sumUp(query)
      const answer = await kind.load(query)
      if (by === asked) shown.value = by
      return Array.isArray(answer) ? { count: answer.length, list: answer } : answer
    },
    {
      query: () => ({ ...sentOf(kind.filter?.fields ?? [], (asked = filter.value)), ...scope() }),
      size: kind.size,
      given,
      wait: kind.wait === false ? undefined : (kind.wait ?? ''),
    },
  )
  watch(
    () => JSON.stringify(scope()),
    () => list.state.value !== 'first' && list.reload(),
  )
  return {
    ...list,
    kind,
    scope,
    filter,
    shown,
    narrow: (by) => (filter.value = { ...emptyFilter(kind), ...by }),
    sums,
  }
}

/** What a filter panel holds before the user fills it in, besides what is `given`. */
export const emptyFilter = ({ filter }: ListKind, given?: object): object =>
  emptyEntry(filter?.fields ?? [], given)

/** A list comes into sight again: it loads what is new, or where its kind keeps its rows only while it has none. */
export function showAgain({ state, kind, rows, reload }: RecordList): void {
  if (state.value !== 'first' && (!kind.keeps || !rows.value.length)) void reload()
}
