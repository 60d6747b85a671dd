import { computed, inject, onScopeDispose, provide, ref, watchEffect, type InjectionKey } from 'vue'
import { emptyEntry, type QueryField } from './input/fields'

const newPage = () => ({
  narrowed: ref(false),
  /** What its panels held at first, by the names of the fields. Panels come and go with their lists. */
  begun: {} as Record<string, string>,
})
const pageKey: InjectionKey<ReturnType<typeof newPage>> = Symbol('page with a query panel')

/** For the frame of a page: its lists then know of its query panel. */
export const provideNarrowed = () => provide(pageKey, newPage())

/**
 * Whether the user has narrowed what a panel stands for. What the page came with, say a department, narrows nothing, nor does
 * a day that always holds, or what the panel steers besides. Empty lists of the page say so too.
 */
export function useNarrowed<Entry extends object>(fields: QueryField<Entry>[], entry: () => Entry) {
  const page = inject(pageKey, newPage, true)
  const counting = fields.filter((field) => {
    if (field.control === 'day' || field.control === 'month') return field.start === undefined
    return !('isLocal' in field && field.isLocal) && !('stays' in field && field.stays)
  })
  const names = counting.flatMap((field) => [field.field, ...('until' in field ? [field.until] : [])])
  const textOf = (of: Entry, name: string) => String((of as Record<string, unknown>)[name] ?? '')
  for (const name of names) page.begun[name] ??= textOf(entry(), name)

  const start = emptyEntry(counting)
  const narrowed = computed(() =>
    names.some((name) => ![page.begun[name], textOf(start, name)].includes(textOf(entry(), name))),
  )
  watchEffect(() => (page.narrowed.value = narrowed.value))
  onScopeDispose(() => (page.narrowed.value = false))
  return narrowed
}

/** What an empty list says: its own words, or that nothing fits the filter. */
export function useEmptyText(empty: () => string | undefined) {
  const { narrowed } = inject(pageKey, newPage, true)
  return computed(() => (narrowed.value ? '没有符合查询条件的记录' : empty()))
}
