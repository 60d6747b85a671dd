import { computed, shallowReactive, toValue, type MaybeRefOrGetter, type Ref } from 'vue'
import { ask, showWaiting, toast } from '@/host/dialogs'
import { PAGE_FAILED, reportLater } from '@/host/errors'
import { networkType } from '@/host/network'
import {
  currentWindow,
  inWindow,
  isAlive,
  isOpen,
  settleParked,
  untilBack,
  type AppWindow,
} from '@/host/windows'
import { app } from '@/common/app'
import { RequestFailure } from '@/common/http'
import type { OperationResult } from '@/common/types'
import { autosaveNow } from './use-autosave'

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
 * Runs a request for the current window and returns its answer. With `wait` it shows the waiting dialog. On failure it
 * shows a toast, unless `fail` is false, and returns `undefined`; also if the window was closed meanwhile.
 */
export async function askServer<Answer>(
  request: () => Promise<Answer>,
  { wait, fail, window = currentWindow() }: RunOptions = {},
): Promise<Answer | undefined> {
  const { answer, problem } = await attempt(request, { wait, window })
  if (window) await untilBack(window)
  if (window && !isAlive(window)) return undefined
  if (problem !== undefined && fail !== false && (!window || isOpen(window))) toast(fail ?? problem)
  return answer
}

export interface WriteOptions<Answer> {
  /** The text of the waiting dialog; it keeps the form as it was sent. */
  wait?: string
  /** Sent twice, it would be there twice, say a memo: where an answer was lost, the next tap asks before it sends again. */
  adds?: boolean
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

/** A restarted app tells the user if the server may have his input already. */
function noteUnanswered(window: AppWindow, unanswered: boolean): void {
  window.unanswered = unanswered
  autosaveNow(window)
}

/** Asks where nobody can tell whether the server has what was sent last. */
export async function mayRepeat(window?: AppWindow): Promise<boolean> {
  const question = {
    text: '上次提交没有收到答复，内容可能已经保存。再次提交可能会重复，建议先核对。',
    buttons: ['取消', '再次提交'],
  }
  return (await inWindow(window, () => ask(question))) === 1
}

/** The changes that are on their way, each with the window that makes it. */
const underWay = shallowReactive(new Map<string | symbol, AppWindow | undefined>())
let changes = 0
/** How many changes have ended, by all windows, whatever became of them. */
export const changesSoFar = () => changes

/**
 * Changes something on the server, one at a time: a tap while a write is under way sends nothing. `record` names a stored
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
  const keyNow = () => {
    const name = toValue(record)
    return name ? `${session} ${name}` : own
  }
  const busy = computed(() => underWay.has(keyNow()))

  async function write<Answer extends OperationResult>(
    request: () => Promise<Answer | undefined>,
    {
      wait = '',
      adds,
      changed,
      then,
      refused = ({ msg }) => toast(msg ?? NETWORK_FAILED),
    }: WriteOptions<Answer>,
  ) {
    const key = keyNow()
    if (underWay.has(key)) {
      if (underWay.get(key) !== window) toast('上一步操作还没有完成，请稍候')
      return
    }
    if (adds && window?.unanswered && !(await mayRepeat(window))) return
    underWay.set(key, window)
    const done = showWaiting(wait, { window, blocks: true })
    const goesOut = networkType() !== 'none'
    if (window && goesOut) noteUnanswered(window, true)
    try {
      const answer = await request()
        .catch(refusalIn<Answer>)
        .finally(() => changes++)
      done()
      if (window) noteUnanswered(window, false)
      if (answer === undefined) return
      if (answer?.success) {
        changed?.()
        const next = inWindow(window, () => then(answer), { late: true })
        // Not after `next`: it may be waiting for the user's answer to a question.
        if (window) settleParked(window)
        await next
      } else {
        // An empty text would tell the user nothing.
        await refused({ msg: answer?.msg || undefined })
      }
    } catch (error) {
      if (!(error instanceof RequestFailure)) throw error
      if (error.kind === 'expired') {
        if (window) noteUnanswered(window, false)
        return toast(error.msg ?? '')
      }
      toast(goesOut && changed ? MAY_BE_STORED : NETWORK_FAILED + error.number)
      if (goesOut) changed?.()
    } finally {
      done()
      underWay.delete(key)
      if (window) settleParked(window)
    }
  }
  return { busy, write }
}
