import { effectScope, getCurrentScope, reactive, ref, shallowReactive, watch, watchEffect } from 'vue'
import { currentWindow, isAlive } from '@/host/windows'
import { isBelow, type FormField, type Option, type QueryField } from './fields'
import { askServer } from '../data/requests'

/** What the user enters into fields, and the options that their choices offer. */
export function useEntry<Entry extends object>(
  fields: (QueryField<Entry> | FormField<Entry>)[],
  initial: Entry,
  /** Asks the server for options only when they are wanted, by `askAgain`. */
  { lazy = false } = {},
) {
  const entry = reactive({ ...initial }) as Entry
  // There may be thousands, which never change by themselves.
  const options = shallowReactive({}) as Record<string, Option[]>
  const tries = ref(lazy ? 0 : 1)
  const window = currentWindow()

  function offer(field: (typeof fields)[number]) {
    if (!('options' in field)) return
    if (Array.isArray(field.options)) return void (options[field.field] = field.options)
    let asked = 0
    let round = 0
    watchEffect(async () => {
      if (!tries.value) return
      const mine = ++asked
      // What was offered for another entry may not be chosen any more.
      if (round === tries.value) delete options[field.field]
      round = tries.value
      const found = typeof field.options === 'function' ? field.options(entry) : field.options
      // Without its options a field offers none until they are asked for again.
      const answer = await askServer(async () => found, { window: window ?? null, fail: field.fail })
      if (answer && mine === asked) options[field.field] = answer
    })
  }
  if (getCurrentScope()) fields.forEach(offer)
  else {
    // Made by a tap, it lasts as long as its window.
    const scope = effectScope(true)
    scope.run(() => {
      fields.forEach(offer)
      watch(
        () => !!window && isAlive(window),
        () => scope.stop(),
      )
    })
  }

  /** Takes an entry of the user's, and empties what depends on it. */
  function set(name: string, value: unknown): void {
    Object.assign(entry, { [name]: value })
    for (const field of fields) {
      if (!isBelow(field, name)) continue
      set(field.field, '')
      if ('text' in field && field.text) set(field.text, '')
    }
  }

  /** Asks once more for the options when some didn't come. */
  function askAgain(): void {
    if (fields.some((field) => 'options' in field && !options[field.field])) tries.value++
  }

  const valueOf = (name: string) => (entry as Record<string, unknown>)[name] as string

  return {
    entry,
    options,
    set,
    askAgain,
    valueOf,
    /** Says what has to be chosen before a field has anything to offer. */
    wants(field: (typeof fields)[number]): string | undefined {
      if (options[field.field]?.length !== 0) return undefined
      const above = fields.find((each) => isBelow(field, each.field) && valueOf(each.field) === '')
      return above && `请先选择${above.label}`
    },
    shows: ({ when }: Pick<FormField<Entry>, 'when'>) => !when || when(entry),
  }
}
