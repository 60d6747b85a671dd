import { computed, inject, onScopeDispose, provide, ref, watchEffect, type InjectionKey, type Ref } from 'vue'
import { emptyEntry, type QueryField } from './fields'

const narrowedPage: InjectionKey<Ref<boolean>> = Symbol('narrowed page')

/** For the frame of a page: its lists then know of its query panel. */
export const provideNarrowed = () => provide(narrowedPage, ref(false))

/** Whether a panel holds more than it does before the user fills it in. Its page's empty lists say so then. */
export function useNarrowed<Entry extends object>(fields: () => QueryField<Entry>[], entry: () => Entry) {
  const narrowed = computed(() => {
    const counting = fields().filter(
      (field) => !('isLocal' in field && field.isLocal) && !('stays' in field && field.stays),
    )
    const start = emptyEntry(counting) as Record<string, unknown>
    const now = entry() as Record<string, unknown>
    return counting
      .flatMap((field) => [field.field, ...('until' in field ? [field.until] : [])])
      .some((name) => String(now[name] ?? '') !== String(start[name] ?? ''))
  })
  const page = inject(narrowedPage, ref(false))
  watchEffect(() => (page.value = narrowed.value))
  onScopeDispose(() => (page.value = false))
  return narrowed
}

/** What an empty list says: its own words, or that nothing fits the filter. */
export function useEmptyText(empty: () => string | undefined) {
  const narrowed = inject(narrowedPage, ref(false))
  return computed(() => (narrowed.value ? '没有符合查询条件的记录' : empty()))
}
