import { computed, ref, shallowRef, watch, type Ref } from 'vue'
import { dashedMonth } from '@/common/dates'
import type { Code, PagedAnswer, PageQuery } from '@/common/types'
import { emptyEntry, optionText, valuesToSend } from '../input/fields'
import type { EnteredFilter } from '../filter-state'
import type { ListKind } from './list-kind'
import { usePagedList, type PagedList } from './use-paged-list'

interface ListQuery {
  filter: object
  scope: object
}

export interface RecordList extends PagedList<object, PagedAnswer<object>, ListQuery> {
  kind: ListKind
  /** Returns the values that every request contains, whatever the filter: `{ officeId: 1 }`. */
  scope(): object
  /** Current values of the filter panel. */
  filter: Readonly<Ref<object>>
  /** Filter that the visible rows were loaded with, for a title that names it. */
  shown: Readonly<Ref<object>>
  /** Filter that the user last set in the panel, at first the initial one. The counts of the list follow it. */
  asked: Readonly<Ref<object>>
  /** What the user has entered in the panel and not yet applied. */
  entered: Readonly<Ref<EnteredFilter | undefined>>
  /** Keeps that input for the next panel; without an argument the panel starts from the filter. */
  enter(entered?: EnteredFilter): void
  /** Replaces the filter: fields that `filter` doesn't name are cleared. **Doesn't load**: call `reload` afterwards. */
  setFilter(filter: object): void
  /** Like `setFilter`, for values that the user has set in the panel: the counts of the list follow these too. */
  ask(filter: object): void
}

interface ListOptions<Query> {
  /** Initial filter values; the user can clear them. */
  begin?: Partial<Query> & Record<string, unknown>
  /** A filter that several lists share, and what the user has entered in its panel. */
  filter?: Ref<object>
  entered?: Ref<EnteredFilter | undefined>
  /** Rows that the same list has already loaded on another page. This list continues after them. */
  preloaded?: PagedAnswer<object>
}

/**
 * Loads a list as its kind declares it; `<RecordList>` draws it. `scope` returns values that every request contains,
 * such as `{ officeId: 1 }`: the user can't clear them in the filter. When they change, the list reloads.
 */
export function useList<Query extends object>(
  kind: ListKind<Query>,
  scope: () => Partial<Query> = () => ({}),
  {
    begin,
    filter = ref(emptyFilter(kind, begin)),
    entered = shallowRef(),
    preloaded,
  }: ListOptions<Query> = {},
): RecordList {
  const sent = ({ filter, scope, ...page }: ListQuery & PageQuery) => ({
    ...valuesToSend(kind.filter?.fields ?? [], filter),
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
      preloaded,
      wait: kind.wait === false ? undefined : (kind.wait ?? ''),
    },
  )
  // A tap may change the filter and the scope together. Then the list is already loading with the new scope.
  watch(scopeNow, (now) => list.state.value !== 'first' && now !== askedScope && list.reload())
  const initialFilter = filter.value
  const asked = ref(initialFilter)
  const setFilter = (by: object) => (filter.value = { ...emptyFilter(kind), ...by })
  return {
    ...list,
    kind,
    scope,
    filter,
    shown: computed(() => list.query.value?.filter ?? initialFilter),
    asked,
    entered,
    enter: (now) => void (entered.value = now),
    setFilter,
    ask: (by) => (asked.value = setFilter(by)),
  }
}

/** Values of a filter panel before the user fills it in, with the `given` ones set. */
export const emptyFilter = ({ filter }: ListKind, given?: object): object =>
  emptyEntry(filter?.fields ?? [], given)

/** Filter values without a field in the panel, set by tapping a count, one a line: "考察时间：2025". */
export const hiddenTexts = ({ filter }: ListKind, entry: object): string =>
  (filter?.fields ?? [])
    .flatMap((field) => {
      if (!('hidden' in field) || !field.label || !entry[field.field as never]) return []
      const value = entry[(field.text || field.field) as never] as Code | undefined
      const text = (Array.isArray(field.options) && optionText(field.options, value)) ?? dashedMonth(value)
      return text ? `${field.label}：${text}` : []
    })
    .join('\n')

/** Reloads a list when the user returns to its tab. A list whose kind has `keepsRows` reloads only if it is empty. */
export function showAgain({ state, kind, rows, reload }: RecordList): void {
  if (state.value !== 'first' && (!kind.keepsRows || !rows.value.length)) void reload()
}
