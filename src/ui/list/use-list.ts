import { computed, ref, watch, type Ref } from 'vue'
import type { PagedAnswer, PageQuery } from '@/common/types'
import { emptyEntry, sentOf } from '../input/fields'
import type { ListKind } from './list-kind'
import { usePagedList, type PagedList } from './use-paged-list'

interface ListQuery {
  filter: object
  scope: object
}

export interface RecordList extends PagedList<object, PagedAnswer<object>, ListQuery> {
  kind: ListKind
  /** What the list is about. */
  scope(): object
  /** What the filter panel holds. */
  filter: Readonly<Ref<object>>
  /** The filter that the rows belong to, for a title that names it. */
  shown: Readonly<Ref<object>>
  /** What the user last asked for in the panel, at first what the page began with. Counts beside the list follow it. */
  asked: Readonly<Ref<object>>
  /** Takes another filter, for the next time that the list loads. What it doesn't name is emptied. */
  setFilter(filter: object): void
  /** Takes what the user asks for in the panel: like `setFilter`, but for the counts beside the list too. */
  ask(filter: object): void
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
  const sent = ({ filter, scope, ...page }: ListQuery & PageQuery) => ({
    ...sentOf(kind.filter?.fields ?? [], filter),
    ...scope,
    ...page,
  })
  const { sums } = kind
  const scopeNow = () => JSON.stringify(scope())
  let askedScope = ''
  const list = usePagedList(
    async (query: ListQuery & PageQuery) => {
      const answer = await kind.load(sent(query))
      return Array.isArray(answer) ? { count: answer.length, list: answer } : answer
    },
    {
      query() {
        askedScope = scopeNow()
        return { filter: filter.value, scope: scope() }
      },
      sums: sums && ((query) => sums(sent(query))),
      size: kind.size,
      given,
      wait: kind.wait === false ? undefined : (kind.wait ?? ''),
    },
  )
  // A query may change the scope too, say its order. Then the list loads for it already.
  watch(scopeNow, (now) => list.state.value !== 'first' && now !== askedScope && list.reload())
  const begun = filter.value
  const asked = ref(begun)
  const setFilter = (by: object) => (filter.value = { ...emptyFilter(kind), ...by })
  return {
    ...list,
    kind,
    scope,
    filter,
    shown: computed(() => list.query.value?.filter ?? begun),
    asked,
    setFilter,
    ask: (by) => (asked.value = setFilter(by)),
  }
}

/** What a filter panel holds before the user fills it in, besides what is `given`. */
export const emptyFilter = ({ filter }: ListKind, given?: object): object =>
  emptyEntry(filter?.fields ?? [], given)

/** A list comes into sight again: it loads what is new, or where its kind keeps its rows only while it has none. */
export function showAgain({ state, kind, rows, reload }: RecordList): void {
  if (state.value !== 'first' && (!kind.keeps || !rows.value.length)) void reload()
}
