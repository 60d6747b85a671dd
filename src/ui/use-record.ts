import { ref, shallowRef, type Ref } from 'vue'
import { toast } from '@/host/dialogs'
import { currentWindow, isOpen } from '@/host/windows'
import { attempt, type RunOptions } from './run'

export interface LoadedRecord<Item> {
  record: Readonly<Ref<Item | undefined>>
  /** "missing": the server has no such record, or no longer. */
  state: Readonly<Ref<'loading' | 'ready' | 'failed' | 'missing'>>
  /** Why the last request failed. */
  problem: Readonly<Ref<string>>
  /** Loads again; what is shown stays until the answer, and after a failure. */
  reload(): Promise<void>
}

/** What a page shows of one request, asked for at once. `<LoadedPart>` draws it. */
export function useRecord<Item>(
  load: () => Promise<Item | null>,
  { wait, fail }: Pick<RunOptions, 'wait' | 'fail'> = {},
): LoadedRecord<Item> {
  const window = currentWindow()
  const record = shallowRef<Item>()
  const state = ref<LoadedRecord<Item>['state']['value']>('loading')
  const problem = ref('')
  let requests = 0

  async function reload() {
    const request = ++requests
    state.value = 'loading'
    const outcome = await attempt(load, { wait, window })
    if (request !== requests) return
    if (outcome.problem !== undefined) {
      problem.value = outcome.problem
      state.value = 'failed'
      if (fail !== false && (!window || isOpen(window))) toast(fail ?? outcome.problem)
    } else {
      record.value = outcome.answer ?? undefined
      state.value = outcome.answer === null ? 'missing' : 'ready'
    }
  }
  void reload()
  return { record, state, problem, reload }
}
