import { computed, ref, shallowRef, watch, type Ref } from 'vue'
import { useRecord, type LoadedRecord, type RecordOptions } from '../data/use-record'
import type { RecordList } from './use-list'

/** A list with tables that count its records: `useCounts` loads the counts, `<CountedList>` draws both in tabs. */
export interface CountedRecords extends RecordList {
  /** Name of the open tab: "list", "counts" or a further one of the page. */
  tab: Ref<string | undefined>
  countsFirst: boolean
  /** Filter of what the open tab shows, rows or counts. Page titles take the name of the department from it. */
  inFront: Readonly<Ref<object>>
  /** Lists the records behind a count. `by` is the filter of this count; the one common to all counts is added. */
  open(by: object): void
  /** Reloads the list and its counts, after a record has changed. */
  refresh(): void
  /** Set by `useCounts`: the filter that the visible counts were loaded with, and the functions that reload them. */
  counts: { by: Ref<object | undefined>; reload: Set<() => Promise<void>> }
}

/**
 * Adds counts to a list. With `countsFirst` their tab is the first one, and it is open at first unless `tab` names
 * another.
 */
export function useCountedList(
  list: RecordList,
  { countsFirst = false, tab: first }: { countsFirst?: boolean; tab?: string } = {},
): CountedRecords {
  const tab = ref<string | undefined>(first ?? (countsFirst ? 'counts' : 'list'))
  const counts: CountedRecords['counts'] = { by: shallowRef(), reload: new Set() }
  // The list may have failed while the user looked at the counts, for instance after he pulled them down.
  watch(tab, (now) => now === 'list' && list.state.value === 'failed' && void list.more())
  return {
    ...list,
    tab,
    countsFirst,
    inFront: computed(() =>
      tab.value === 'counts' ? (counts.by.value ?? list.asked.value) : list.shown.value,
    ),
    open(by) {
      list.setFilter({ ...counts.by.value, ...by })
      tab.value = 'list'
      void list.reload()
    },
    refresh() {
      void list.reload({ silent: true, keep: true })
      for (const reload of counts.reload) void reload()
    },
    counts,
  }
}

interface CountsOptions<By> extends Omit<RecordOptions, 'fail'> {
  /**
   * Returns all values that the server counts by, named as in the list's filter: `{ depId: 7, depName: '废钢部' }`. When
   * the user taps a count, they are added to the list's filter; the page title takes the name from them. **Read the
   * user's filter from `list.asked`**, not from `list.filter`, which changes when he taps a count.
   */
  by?(): By
}

/** Loads the counts of a list, and loads them again when the user changes the filter in the panel. */
export function useCounts<Item extends object, By extends object = object>(
  list: CountedRecords,
  load: (by: By) => Promise<Item | null>,
  { by = () => ({}) as By, ...options }: CountsOptions<By> = {},
): LoadedRecord<Item> {
  const isInFront = () => list.tab.value === 'counts'
  let last = ''
  const counts = useRecord(
    async () => {
      const conditions = by()
      last = JSON.stringify(conditions)
      const item = await load(conditions)
      return item && { by: conditions, item }
    },
    { ...options, fail: () => (isInFront() ? undefined : false) },
  )
  watch(counts.record, (found) => (list.counts.by.value = found?.by), { flush: 'sync' })
  // A request that failed is repeated by the next search, or when the user opens the tab with the counts.
  const hasFailed = () => counts.state.value === 'failed'
  watch(list.asked, () => {
    if (hasFailed() || last !== JSON.stringify(by())) void counts.reload({ silent: true })
  })
  watch(isInFront, (now) => now && hasFailed() && counts.reload())
  list.counts.reload.add(() => counts.reload({ silent: true }))

  const item = computed(() => counts.record.value?.item)
  return {
    ...counts,
    record: item,
    current: computed(() => counts.current.value?.item),
    whenLoaded: async () => (await counts.whenLoaded())?.item,
  }
}
