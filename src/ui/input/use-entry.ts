import { effectScope, getCurrentScope, reactive, ref, shallowReactive, watch, watchEffect } from 'vue'
import { currentWindow, isAlive } from '@/host/windows'
import { isDependent, type FormField, type Option, type QueryField } from './fields'
import { askServer } from '../data/requests'

/** The values that the user enters in a form or a filter, and the options of its choices. */
export function useEntry<Entry extends object>(
  fields: (QueryField<Entry> | FormField<Entry>)[],
  initial: Entry,
  /** Loads options only after `loadMissingOptions`, for instance when a panel opens. */
  { lazy = false } = {},
) {
  const entry = reactive({ ...initial }) as Entry
  // Shallow: there may be thousands of options, and they never change one by one.
  const options = shallowReactive({}) as Record<string, Option[]>
  const tries = ref(lazy ? 0 : 1)
  const window = currentWindow()

  function loadOptions(field: (typeof fields)[number]) {
    if (!('options' in field)) return
    if (Array.isArray(field.options)) return void (options[field.field] = field.options)
    let requests = 0
    let lastTry = 0
    watchEffect(async () => {
      if (!tries.value) return
      const request = ++requests
      // A value that the options depend on has changed, so the old options are no longer valid.
      if (lastTry === tries.value) delete options[field.field]
      lastTry = tries.value
      const found = typeof field.options === 'function' ? field.options(entry) : field.options
      // If loading fails, the field has no options until `loadMissingOptions` is called.
      const answer = await askServer(async () => found, { window: window ?? null, fail: field.fail })
      if (answer && request === requests) options[field.field] = answer
    })
  }
  if (getCurrentScope()) fields.forEach(loadOptions)
  else {
    // Called after a tap and not in the setup of a component: stop when the window closes.
    const scope = effectScope(true)
    scope.run(() => {
      fields.forEach(loadOptions)
      watch(
        () => !!window && isAlive(window),
        () => scope.stop(),
      )
    })
  }

  /** Sets a value that the user has entered, and empties the fields that depend on it. */
  function set(name: string, value: unknown): void {
    Object.assign(entry, { [name]: value })
    for (const field of fields) {
      if (!isDependent(field, name)) continue
      set(field.field, '')
      if ('text' in field && field.text) set(field.text, '')
    }
  }

  /** Loads the options again if some are missing. */
  function loadMissingOptions(): void {
    if (fields.some((field) => 'options' in field && !options[field.field])) tries.value++
  }

  const valueOf = (name: string) => (entry as Record<string, unknown>)[name] as string

  return {
    entry,
    options,
    set,
    loadMissingOptions,
    valueOf,
    /** Returns "请先选择一级部门" if that field must be chosen before this one has options. */
    hintFor(field: (typeof fields)[number]): string | undefined {
      if (options[field.field]?.length !== 0) return undefined
      const above = fields.find((each) => isDependent(field, each.field) && valueOf(each.field) === '')
      return above && `请先选择${above.label}`
    },
    shows: ({ when }: Pick<FormField<Entry>, 'when'>) => !when || when(entry),
  }
}
