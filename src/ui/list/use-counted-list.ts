import { computed, ref, shallowRef, watch, type Ref } from 'vue'
import { useRecord, type LoadedRecord, type RecordOptions } from '../data/use-record'
import type { RecordList } from './use-list'

/** A list beside what is counted of it: `useCounts` loads the counts, `<CountedList>` draws both on tabs. */
export interface CountedRecords extends RecordList {
  /** The tab in front: "list", "counts" or a further one of the page. */
  tab: Ref<string | undefined>
  countsFirst: boolean
  /** The filter that the figures in front belong to, be it rows or counts. The title of the page names its unit. */
  inFront: Readonly<Ref<object>>
  /** Shows the records that were counted. `by` is what a single count adds to the conditions of them all. */
  open(by: object): void
  /** Loads the list and its counts again, after a change of its records. */
  refresh(): void
  /** For `useCounts`: the conditions of the counts that show, and what loads them again. */
  counts: { by: Ref<object | undefined>; reload: Set<() => void> }
}

/** Puts counts beside a list. With `countsFirst` the page begins with them, unless `tab` names another tab. */
export function useCountedList(
  list: RecordList,
  { countsFirst = false, tab: first }: { countsFirst?: boolean; tab?: string } = {},
): CountedRecords {
  const tab = ref<string | undefined>(first ?? (countsFirst ? 'counts' : 'list'))
  const counts: CountedRecords['counts'] = { by: shallowRef(), reload: new Set() }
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
      for (const reload of counts.reload) reload()
    },
    counts,
  }
}

interface CountsOptions<By> extends Omit<RecordOptions, 'fail'> {
  /**
   * All that the server counts by, named as in the filter of the list: `{ depId: 7, depName: '废钢部' }`. A tapped count hands
   * it on to the list, and the title of the page takes the name from it. Read what the user has asked for from `list.asked`,
   * not from `list.filter`, which a tapped count changes.
   */
  by?(): By
}

/** Loads what is counted of a list, and again when the user asks for something else in the panel. */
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
  watch(list.asked, () => last !== JSON.stringify(by()) && counts.reload({ silent: true }))
  // Counts that failed out of sight load again when the user comes to them.
  watch(isInFront, (now) => now && counts.state.value === 'failed' && counts.reload())
  list.counts.reload.add(() => void counts.reload({ silent: true }))

  const item = computed(() => counts.record.value?.item)
  return {
    ...counts,
    record: item,
    current: computed(() => counts.current.value?.item),
    arrival: async () => (await counts.arrival())?.item,
  }
}
