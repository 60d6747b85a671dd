import { ref, shallowRef, type Ref } from 'vue'
import { currentWindow } from '@/host/windows'
import { run } from './run'

export interface LoadedRecord<Item> {
  record: Ref<Item | undefined>
  failed: Ref<boolean>
  /** Loads again; what is shown stays until the answer, and after a failure. */
  reload(): Promise<void>
}

/** What a page shows of one request, asked for at once. `<LoadedPart>` draws it. */
export function useRecord<Item>(
  load: () => Promise<Item | null>,
  { wait }: { wait?: string } = {},
): LoadedRecord<Item> {
  const window = currentWindow()
  const record: Ref<Item | undefined> = shallowRef()
  const failed = ref(false)
  let queries = 0

  async function reload() {
    const query = ++queries
    failed.value = false
    const answer = await run(load, { wait, window })
    if (query !== queries) return
    if (answer) record.value = answer
    else failed.value = true
  }
  void reload()
  return { record, failed, reload }
}
