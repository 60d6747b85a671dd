import { computed, ref, shallowRef, watch, type Ref } from 'vue'
import { toast } from '@/host/dialogs'
import { currentWindow, isOpen, whenSeen } from '@/host/windows'
import { recordIn } from '@/common/http'
import { attempt, changesSoFar, isNetworkProblem, type RunOptions } from './requests'

export interface LoadedRecord<Item> {
  record: Readonly<Ref<Item | undefined>>
  /** The record, but not while it loads again: the buttons that act on it hang on this. */
  current: Readonly<Ref<Item | undefined>>
  /** "missing": the server has no such record, or no longer. */
  state: Readonly<Ref<'loading' | 'ready' | 'failed' | 'missing'>>
  /** Why the last request failed. */
  problem: Readonly<Ref<string>>
  /**
   * Loads again, as soon as the user sees the page. What is shown stays until the answer, and after a failure. `silent`
   * goes without the waiting dialog; `unasked` also tells nothing of a failure, since the user hasn't asked for it.
   */
  reload(options?: { silent?: boolean; unasked?: boolean }): Promise<void>
  /** For what goes out together with the record: waits for it, and asks again where the last request has failed. */
  arrival(): Promise<Item | undefined>
}

export interface RecordOptions extends Pick<RunOptions, 'wait'> {
  /** What a failure says instead of the usual; false says nothing. A function decides when it happens. */
  fail?: RunOptions['fail'] | (() => RunOptions['fail'])
  /** The first request goes without the waiting dialog. */
  quiet?: boolean
  /** A refusal shows only in place of the record, without a toast. */
  calm?: boolean
  /** What the user narrows the record by. After a failure it is again what the record that shows was asked for with. */
  filter?: object
  /** Loads again without the waiting dialog when this changes, for what hangs on another record. */
  follow?(): unknown
}

const MAY_BE_OLD = '刷新失败，显示的可能不是最新内容'

/** What a page shows of one request, asked for at once. `<LoadedPart>` draws it. */
export function useRecord<Item extends object>(
  load: () => Promise<Item | null>,
  { wait, quiet, calm, fail, filter = {}, follow }: RecordOptions = {},
): LoadedRecord<Item> {
  const window = currentWindow()
  const record = shallowRef<Item>()
  const state = ref<LoadedRecord<Item>['state']['value']>('loading')
  const problem = ref('')
  let latest = new AbortController()
  let filterShown = { ...filter }
  let last: Promise<void>

  function reload({ silent = false, unasked = false } = {}): Promise<void> {
    latest.abort()
    const { signal } = (latest = new AbortController())
    state.value = 'loading'
    return (last = whenSeen(
      window,
      () => !signal.aborted && ask(signal, { wait: silent || unasked ? undefined : wait, unasked }),
    ))
  }
  async function ask(signal: AbortSignal, { wait, unasked }: { wait?: string; unasked: boolean }) {
    const asked = { ...filter }
    const changes = changesSoFar()
    const outcome = await attempt(async () => recordIn(await load()), { wait, window, signal })
    if (signal.aborted) return
    // It may have been read before a change that has ended meanwhile.
    if (outcome.problem === undefined && changes !== changesSoFar()) return reload({ silent: true, unasked })
    if (outcome.problem === undefined) {
      record.value = outcome.answer ?? undefined
      state.value = outcome.answer === null ? 'missing' : 'ready'
      filterShown = asked
      return
    }
    if (unasked && record.value !== undefined) {
      state.value = 'ready'
      return
    }
    problem.value = outcome.problem
    state.value = 'failed'
    const isOld = record.value !== undefined
    if (isOld) Object.assign(filter, filterShown)
    const text = isOld && isNetworkProblem(outcome.problem) ? MAY_BE_OLD : outcome.problem
    if (calm && !isOld && !isNetworkProblem(text)) return
    const said = typeof fail === 'function' ? fail() : fail
    if (said !== false && (!window || isOpen(window))) toast(said ?? text)
  }
  void reload({ silent: quiet })
  if (follow) watch(follow, () => void reload({ silent: true }))

  return {
    record,
    current: computed(() => (state.value === 'loading' ? undefined : record.value)),
    state,
    problem,
    reload,
    async arrival() {
      // A newer request may take over meanwhile.
      let awaited: Promise<void> | undefined
      while (awaited !== last) await (awaited = last)
      if (state.value === 'failed') await reload()
      return state.value === 'ready' ? record.value : undefined
    },
  }
}
