import { computed, ref, shallowRef, watch, type Ref } from 'vue'
import { toast } from '@/host/dialogs'
import { currentWindow, isOpen, whenSeen } from '@/host/windows'
import { recordIn } from '@/common/http'
import { attempt, changesSoFar, isNetworkProblem, type RunOptions } from './requests'
import { useRetries } from './use-retries'

export interface LoadedRecord<Item> {
  record: Readonly<Ref<Item | undefined>>
  /** Like `record`, but `undefined` while reloading. Use it for buttons, so that the user can't act on old data. */
  current: Readonly<Ref<Item | undefined>>
  /** "missing": the server has no such record, or it was deleted. */
  state: Readonly<Ref<'loading' | 'ready' | 'failed' | 'missing'>>
  /** Why the last request failed, as a text for the user. */
  problem: Readonly<Ref<string>>
  /**
   * Loads the record again; if the page is hidden, as soon as the user sees it. The old record stays on screen until the
   * answer, and after a failure. `silent`: without the waiting dialog. `background`: without dialog and error message, for a
   * reload that the user hasn't asked for.
   */
  reload(options?: { silent?: boolean; background?: boolean }): Promise<void>
  /**
   * Waits until the record has loaded, and returns it: for a save that needs it. Loads it again if that has failed. Returns
   * `undefined` if there is no record.
   */
  whenLoaded(): Promise<Item | undefined>
}

export interface RecordOptions extends Pick<RunOptions, 'wait'> {
  /** The toast after a failure, in place of the usual one. `false` shows none. A function is called after the failure. */
  fail?: RunOptions['fail'] | (() => RunOptions['fail'])
  /** Loads for the first time without the waiting dialog. */
  silentAtFirst?: boolean
  /** Shows a refusal only in place of the record, not in a toast. */
  noRefusalToast?: boolean
  /** Reloads without the waiting dialog when this value changes, for data that depends on another record. */
  follow?(): unknown
}

const MAY_BE_OLD = '刷新失败，显示的可能不是最新内容'

/** Loads a record, for the first time at once. `<LoadedPart>` draws it. */
export function useRecord<Item extends object>(
  load: () => Promise<Item | null>,
  { wait, silentAtFirst, noRefusalToast, fail, follow }: RecordOptions = {},
): LoadedRecord<Item> {
  const window = currentWindow()
  const record = shallowRef<Item>()
  const state = ref<LoadedRecord<Item>['state']['value']>('loading')
  const problem = ref('')
  let latest = new AbortController()
  let last: Promise<void>
  /** Number of saves that wait for the record: it then loads although the user has left the page. */
  let awaiting = 0
  const ended = useRetries(window, () => void reload({ silent: true }))

  function reload({ silent = false, background = false } = {}): Promise<void> {
    latest.abort()
    const { signal } = (latest = new AbortController())
    state.value = 'loading'
    return (last = whenSeen(
      awaiting ? undefined : window,
      () => !signal.aborted && ask(signal, { wait: silent || background ? undefined : wait, background }),
    ))
  }
  async function ask(signal: AbortSignal, { wait, background }: { wait?: string; background: boolean }) {
    const changes = changesSoFar()
    const outcome = await attempt(async () => recordIn(await load()), { wait, window, signal })
    if (signal.aborted) return
    // A write has ended meanwhile, and the server may have read the record before it.
    if (outcome.problem === undefined && changes !== changesSoFar())
      return reload({ silent: true, background })
    if (outcome.problem === undefined) {
      record.value = outcome.answer ?? undefined
      state.value = outcome.answer === null ? 'missing' : 'ready'
      return ended(true)
    }
    if (background && record.value !== undefined) {
      state.value = 'ready'
      return
    }
    problem.value = outcome.problem
    state.value = 'failed'
    ended(false)
    const isOld = record.value !== undefined
    const text = isOld && isNetworkProblem(outcome.problem) ? MAY_BE_OLD : outcome.problem
    if (noRefusalToast && !isOld && !isNetworkProblem(text)) return
    const said = typeof fail === 'function' ? fail() : fail
    if (said !== false && (!window || isOpen(window))) toast(said ?? text, { afterOthers: true })
  }
  void reload({ silent: silentAtFirst })
  if (follow) watch(follow, () => void reload({ silent: true }))

  return {
    record,
    current: computed(() => (state.value === 'loading' ? undefined : record.value)),
    state,
    problem,
    reload,
    async whenLoaded() {
      awaiting++
      // A newer request may replace this one meanwhile.
      let awaited: Promise<void> | undefined
      while (awaited !== last) await (awaited = last)
      if (state.value === 'failed') await reload()
      awaiting--
      return state.value === 'ready' ? record.value : undefined
    },
  }
}
