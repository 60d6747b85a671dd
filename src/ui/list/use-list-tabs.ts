import { ref, shallowRef, watch } from 'vue'
import type { ListKind } from './list-kind'
import { emptyFilter, useList } from './use-list'

/**
 * Several lists in tabs with a common filter, for a `<ListPage counted>`. After an action in one of them `refresh`
 * reloads all. `start` names the tab that is open at first, by default the first one; `begin` holds initial filter
 * values.
 */
export function useListTabs<Name extends string>(
  kinds: Record<Name, ListKind>,
  start?: string,
  begin?: object,
) {
  const names = Object.keys(kinds)
  const all = Object.values<ListKind>(kinds)
  const filter = ref<object>(Object.assign({}, ...all.map((kind) => emptyFilter(kind, begin))))
  const entered = shallowRef()
  const lists = all.map((kind) => useList(kind, undefined, { filter, entered }))
  const placeOf = (name = '') => String(Math.max(0, names.indexOf(name)))
  const shown = ref<string | undefined>(placeOf(start))

  // The filter panel reloads the visible list itself. Reload the others.
  watch(filter, () =>
    lists.forEach((list, index) => String(index) === shown.value || list.reload({ silent: true })),
  )
  return {
    lists,
    shown,
    show: (name: Name) => void (shown.value = placeOf(name)),
    /** Reloads all lists and keeps their scroll positions. */
    refresh: () => lists.forEach((list) => void list.reload({ silent: true, keep: true })),
  }
}
