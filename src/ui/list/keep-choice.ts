import { watch, type Ref } from 'vue'
import type { PagedList } from './use-paged-list'

/**
 * What the user has chosen around a list stands for the rows that show: after a failure it is again what they were asked
 * for with.
 */
export function keepChoice<Value>(choice: Ref<Value>, { state, rows }: PagedList<unknown>): void {
  let shown = choice.value
  watch(state, (now) => {
    if (now === 'ready' || now === 'end') shown = choice.value
    else if (now === 'failed' && rows.value.length) choice.value = shown
  })
}
