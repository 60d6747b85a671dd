import { computed, inject, onScopeDispose, provide, ref, watchEffect, type InjectionKey } from 'vue'
import { emptyEntry, type QueryField } from './input/fields'

const newPage = () => ({
  isFiltered: ref(false),
  /**
   * First value of each filter field, by field name. Stored per page: panels are created again together with their lists.
   */
  first: {} as Record<string, string>,
})
const pageKey: InjectionKey<ReturnType<typeof newPage>> = Symbol('page with a query panel')

const textOf = (values: object, name: string) => String((values as Record<string, unknown>)[name] ?? '')

/** Called by `<PageFrame>`, so that lists know whether the filter of their page is set. */
export const provideFilterState = () => provide(pageKey, newPage())

/**
 * True if the user has set a filter: the button "查询" is then highlighted, and empty lists say "没有符合查询条件的记录".
 * Values that the page was opened with (such as a department) don't count, nor do days that can't be empty and fields that
 * only control the panel.
 */
export function useIsFiltered<Entry extends object>(fields: QueryField<Entry>[], entry: () => Entry) {
  const page = inject(pageKey, newPage, true)
  const counting = fields.filter((field) => {
    if (field.control === 'day' || field.control === 'month') return field.start === undefined
    return !('isLocal' in field && field.isLocal) && !('keptOnReset' in field && field.keptOnReset)
  })
  const names = counting.flatMap((field) => [field.field, ...('until' in field ? [field.until] : [])])
  for (const name of names) page.first[name] ??= textOf(entry(), name)

  const start = emptyEntry(counting)
  const isFiltered = computed(() =>
    names.some((name) => ![page.first[name], textOf(start, name)].includes(textOf(entry(), name))),
  )
  watchEffect(() => (page.isFiltered.value = isFiltered.value))
  onScopeDispose(() => (page.isFiltered.value = false))
  return isFiltered
}

/** Values that the user has entered in a filter panel and not yet applied. */
export interface EnteredFilter {
  entry: object
  /** The filter of the list when the panel was last opened. */
  filter: object
}

/**
 * Returns the values for a panel that opens again: those that the user has entered, except where the filter was changed
 * outside the panel since, for instance by a choice above the list.
 */
export function mergeEntered<Filter extends object>(
  fields: QueryField<Filter>[],
  filter: Filter,
  entered: EnteredFilter = { entry: filter, filter },
): Filter {
  const names = Object.keys({ ...entered.filter, ...filter })
  const changed = new Set(names.filter((name) => textOf(filter, name) !== textOf(entered.filter, name)))
  // Values that belong together change together: a department of one company never stays beside another company.
  // Repeated, since the change of a department also replaces its company, and thereby the division.
  const groups = fields.map((field) =>
    [
      field.field,
      'until' in field ? field.until : [],
      ('text' in field && field.text) || [],
      field.dependsOn ?? [],
    ].flat(),
  )
  for (const _ of groups) {
    for (const group of groups) {
      if (group.some((name) => changed.has(name))) group.forEach((name) => changed.add(name))
    }
  }
  return {
    ...filter,
    ...Object.fromEntries(Object.entries(entered.entry).filter(([name]) => !changed.has(name))),
  }
}

/** The text of a list in which the user has searched for something and found nothing. */
export const NO_MATCH = '没有符合查询条件的记录'

/** The text of an empty list: its own, or that no record matches the filter. */
export function useEmptyText(empty: () => string | undefined) {
  const { isFiltered } = inject(pageKey, newPage, true)
  return computed(() => (isFiltered.value ? NO_MATCH : empty()))
}
