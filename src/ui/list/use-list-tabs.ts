import { ref, watch } from 'vue'
import type { ListKind } from './list-kind'
import { emptyFilter, useList } from './use-list'

/**
 * Working lists beside each other, for a `counted` `<ListPage>`. One filter narrows them all, and what is done in one
 * shows in the others. `start` names the one to begin with; without it that is the first. The filter begins with `begin`.
 */
export function useListTabs<Name extends string>(
  kinds: Record<Name, ListKind>,
  start?: string,
  begin?: object,
) {
  const names = Object.keys(kinds)
  const all = Object.values<ListKind>(kinds)
  const filter = ref<object>(Object.assign({}, ...all.map((kind) => emptyFilter(kind, begin))))
  const lists = all.map((kind) => useList(kind, undefined, { filter }))
  const placeOf = (name = '') => String(Math.max(0, names.indexOf(name)))
  const shown = ref<string | undefined>(placeOf(start))

  // The panel itself loads the list that shows.
  watch(filter, () =>
    lists.forEach((list, place) => String(place) === shown.value || list.reload({ silent: true })),
  )
  return {
    lists,
    shown,
    show: (name: Name) => void (shown.value = placeOf(name)),
    /** Loads all again; the user stays where he is. */
    refresh: () => lists.forEach((list) => void list.reload({ silent: true, keep: true })),
  }
}
