import { computed, reactive, toValue, type MaybeRefOrGetter, type Ref } from 'vue'
import { showWaiting, toast } from '@/host/dialogs'
import { networkType } from '@/host/network'
import { currentWindow, inWindow, isOpen, PAGE_FAILED, reportLater, type AppWindow } from '@/host/windows'
import { app } from '@/common/app'
import { RequestFailure } from '@/common/http'
import type { OperationResult } from '@/common/types'

export const NETWORK_FAILED = '网络异常，请重新试试'
/** True for what the app itself says about a request without an answer, false for what the server has said. */
export const isNetworkProblem = (problem: string) => problem.includes(NETWORK_FAILED)
const MAY_BE_STORED = '没有收到答复，操作可能已生效，请核对后再试'

export interface RunOptions {
  /** The text of the waiting dialog, which may be empty. Without it none shows. */
  wait?: string
  /** What a failure says instead of the usual; false says nothing. */
  fail?: string | false
  /** The window that asks; null for what belongs to no page, such as a tapped notification. */
  window?: AppWindow | null
}

/** What a request has brought: the data, or in words for the user why there are none. */
export type Outcome<Answer> =
  { answer: Answer; problem?: undefined } | { answer?: undefined; problem: string }

/**
 * Asks for data under a waiting dialog, and leaves it to the caller to tell of a problem. An answer that the page can't
 * make sense of is one too, or the page would wait for good. `signal` says that nobody waits for it any more.
 */
export async function attempt<Answer>(
  request: () => Promise<Answer>,
  {
    wait,
    window = currentWindow(),
    signal,
  }: Pick<RunOptions, 'wait' | 'window'> & { signal?: AbortSignal } = {},
): Promise<Outcome<Answer>> {
  const done = wait === undefined ? undefined : showWaiting(wait, { window: window ?? undefined })
  if (done) signal?.addEventListener('abort', done)
  try {
    return { answer: await request() }
  } catch (error) {
    if (error instanceof RequestFailure) return { problem: error.msg || NETWORK_FAILED + error.number }
    reportLater(error)
    return { problem: PAGE_FAILED }
  } finally {
    done?.()
  }
}

/**
 * Asks the server for a page: waiting dialog, answer, dialog away. After a failure the user is told, and undefined
 * comes back. So it does when the page was left meanwhile: nothing may go on in its name.
 */
export async function run<Answer>(
  request: () => Promise<Answer>,
  { wait, fail, window = currentWindow() }: RunOptions = {},
): Promise<Answer | undefined> {
  const { answer, problem } = await attempt(request, { wait, window })
  if (window && !isOpen(window)) return undefined
  if (problem !== undefined && fail !== false) toast(fail ?? problem)
  return answer
}

export interface WriteOptions<Answer> {
  /** The text of the waiting dialog; it keeps the form as it was sent. */
  wait?: string
  /** Tells those who show the record: after success, and where no answer came, since it may be stored. */
  changed?(): void
  /**
   * Runs after success. A page that it opens shows only if the user is still here. What it leaves open takes the next tap
   * only when it has ended.
   */
  then(answer: Answer): unknown
  /** Says why the server refused; as a rule its own words in a toast. */
  refused?(answer: Pick<OperationResult, 'msg'>): unknown
}

/** To a change a refusal is an answer too. */
function refusalIn<Answer extends OperationResult>(error: unknown): Answer {
  if (!(error instanceof RequestFailure && error.kind === 'refused')) throw error
  return { success: false, msg: error.msg } as Answer
}

/** What is being changed, by all windows. */
const underWay = reactive(new Set<string | symbol>())
let changes = 0
/** How many changes have ended, by all windows, whatever became of them. */
export const changesSoFar = () => changes

/**
 * Changes something on the server, one at a time: a tap while a write is under way does nothing. `record` names a stored
 * record, as in "credit 12": then that holds for all windows together. A refusal or a failure is told, also to a user who
 * has left the page by then, and leaves the page as it is.
 */
export function useWrite(record?: MaybeRefOrGetter<string | undefined>): {
  busy: Readonly<Ref<boolean>>
  /** A request that answers `undefined` has sent nothing, and has told why. */
  write<Answer extends OperationResult>(
    request: () => Promise<Answer | undefined>,
    options: WriteOptions<Answer>,
  ): Promise<void>
} {
  const window = currentWindow()
  // What an expired session has left without an end must not keep the next one waiting.
  const session = app.getToken()
  const own = Symbol()
  const keyNow = () => (toValue(record) ? `${session} ${toValue(record)}` : own)
  const busy = computed(() => underWay.has(keyNow()))

  async function write<Answer extends OperationResult>(
    request: () => Promise<Answer | undefined>,
    { wait = '', changed, then, refused = ({ msg }) => toast(msg ?? NETWORK_FAILED) }: WriteOptions<Answer>,
  ) {
    if (busy.value) return
    const key = keyNow()
    underWay.add(key)
    const done = showWaiting(wait, { window, blocks: true })
    const goesOut = networkType() !== 'none'
    try {
      const answer = await request()
        .catch(refusalIn<Answer>)
        .finally(() => changes++)
      done()
      if (answer === undefined) return
      if (answer?.success) {
        changed?.()
        await inWindow(window, () => then(answer), { late: true })
      } else {
        // An empty text would tell the user nothing.
        await refused({ msg: answer?.msg || undefined })
      }
    } catch (error) {
      if (!(error instanceof RequestFailure)) throw error
      if (error.kind === 'expired') return toast(error.msg ?? '')
      toast(goesOut && changed ? MAY_BE_STORED : NETWORK_FAILED + error.number)
      if (goesOut) changed?.()
    } finally {
      done()
      underWay.delete(key)
    }
  }
  return { busy, write }
}
