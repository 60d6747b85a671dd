import { ref, shallowRef, type Ref } from 'vue'
import { currentWindow } from '@/host/windows'
import { run, type RunOptions } from './run'

export interface LoadedRecord<Item> {
  record: Ref<Item | undefined>
  /** "missing": the server has no such record. */
  state: Ref<'loading' | 'ready' | 'failed' | 'missing'>
  /** Loads again; what is shown stays until the answer, and after a failure. */
  reload(): Promise<void>
}

/** What a page shows of one request, asked for at once. `<LoadedPart>` draws it. */
export function useRecord<Item>(
  load: () => Promise<Item | null>,
  { wait, fail }: Pick<RunOptions, 'wait' | 'fail'> = {},
): LoadedRecord<Item> {
  const window = currentWindow()
  const record: Ref<Item | undefined> = shallowRef()
  const state = ref<LoadedRecord<Item>['state']['value']>('loading')
  let queries = 0

  async function reload() {
    const query = ++queries
    state.value = 'loading'
    const answer = await run(load, { wait, fail, window })
    if (query !== queries) return
    if (answer) record.value = answer
    state.value = answer ? 'ready' : answer === undefined ? 'failed' : 'missing'
  }
  void reload()
  return { record, state, reload }
}
