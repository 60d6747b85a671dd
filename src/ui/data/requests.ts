import { computed, shallowReactive, toValue, type MaybeRefOrGetter, type Ref } from 'vue'
import { confirmed, showWaiting, toast } from '@/host/dialogs'
import { PAGE_FAILED, reportLater } from '@/host/errors'
import { networkType } from '@/host/network'
import {
  currentWindow,
  forgetInput,
  inWindow,
  isAlive,
  isOpen,
  settleParked,
  waitWhileParked,
  type AppWindow,
} from '@/host/windows'
import { app } from '@/common/app'
import { RequestFailure } from '@/common/http'
import type { OperationResult } from '@/common/types'
import { autosaveNow } from './use-autosave'

export const NETWORK_FAILED = '网络异常，请重新试试'
/** True if the request got no answer, false if the text is a message of the server. */
export const isNetworkProblem = (problem: string) => problem.includes(NETWORK_FAILED)
/** Message after a write that the server may have stored. `msg` is the server's own message, if it sent one. */
const noAnswer = (msg = '没有收到答复') => `${msg.replace(/[，。！,.!]$/, '')}，操作可能已生效，请核对后再试`

export interface RunOptions {
  /** Text of the waiting dialog; it may be empty. By default there is no dialog. */
  wait?: string
  /** The toast after a failure, in place of the usual one. `false` shows none. */
  fail?: string | false
  /** The window that the request belongs to; `null` if there is none, as for a tapped notification. */
  window?: AppWindow | null
}

/** The result of a request: its answer or, as a text for the user, why there is none. */
export type Outcome<Answer> =
  { answer: Answer; problem?: undefined } | { answer?: undefined; problem: string }

/**
 * Runs a request and leaves it to the caller to show a problem. An error in the code that reads the answer counts as a
 * problem, too: otherwise the page would wait forever. When `signal` is aborted, the waiting dialog closes.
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
 * shows a toast, unless `fail` is false, and returns `undefined`; also if the window was closed meanwhile. That is right for
 * what a page shows. **For what the user has asked to be done, such as deleting a photo, pass `window: null`**: then it goes
 * on after he has left the page.
 */
export async function askServer<Answer>(
  request: () => Promise<Answer>,
  { wait, fail, window = currentWindow() }: RunOptions = {},
): Promise<Answer | undefined> {
  const { answer, problem } = await attempt(request, { wait, window })
  if (window) await waitWhileParked(window)
  if (window && !isAlive(window)) return undefined
  if (problem !== undefined && fail !== false && (!window || isOpen(window))) toast(fail ?? problem)
  return answer
}

export interface WriteOptions<Answer> {
  /** Text of the waiting dialog, which blocks the form until the answer arrives. */
  wait?: string
  /**
   * Set it if the server would store the data twice when it is sent twice, for instance a memo. If an answer was lost, the
   * next tap then asks the user before it sends again.
   */
  confirmRetry?: boolean
  /**
   * Fire the record's `…Changed()` event here. Also runs when no answer came, because the server may have saved the change.
   */
  changed?(): void
  /**
   * Runs after success. If the user has left the page, `openPage` in here does nothing. Buttons stay busy until a returned
   * promise ends.
   */
  then(answer: Answer): unknown
  /** Runs after a refusal. By default it shows the server's reason in a toast. */
  refused?(answer: Pick<OperationResult, 'msg'>): unknown
}

/** Turns a thrown refusal back into the answer `{ success: false }`, which a write handles like any other answer. */
function refusalIn<Answer extends OperationResult>(error: unknown): Answer {
  if (!(error instanceof RequestFailure && error.kind === 'refused')) throw error
  return { success: false, msg: error.msg } as Answer
}

/**
 * Stores whether the window waits for the answer to a write. If the phone ends the app meanwhile, the restarted app tells
 * the user that his input may have been saved.
 */
function noteUnanswered(window: AppWindow, unanswered: boolean): void {
  window.unanswered = unanswered
  autosaveNow(window)
}

/** Asks the user whether to send again, after a request without an answer that the server may have stored. */
export async function mayRepeat(window?: AppWindow): Promise<boolean> {
  const question = {
    text: '上次提交没有收到答复，内容可能已经保存。再次提交可能会重复，建议先核对。',
    buttons: ['取消', '再次提交'],
  }
  return inWindow(window, () => confirmed(question))
}

/** The writes that are running, by record, each with its window. */
const underWay = shallowReactive(new Map<string | symbol, AppWindow | undefined>())
let changes = 0
/** Number of writes that have ended in all windows. If it changes while a record loads, the record may be outdated. */
export const changesSoFar = () => changes
const lastChanges = new Map<string, number>()
/** The value of `changesSoFar` at the user's last change of a record, "visit 12"; without a name, of any record. */
export const lastChangeOf = (record?: string) => (record ? (lastChanges.get(record) ?? 0) : changes)
/**
 * Notes that the user has changed a record himself, so that its page doesn't say "内容已更新". `useWrite` calls this for its own
 * record. Call it for other records that change at the same time: saving a visit also changes the task that it answers.
 */
export const noteChange = (record = '') => void lastChanges.set(record, ++changes)

/**
 * Sends changes to the server, one at a time: while one is running, further taps send nothing. `record` names a stored
 * record, as in "credit 12": then this applies to all windows together. After a refusal or a failure the user gets a
 * message, even if he has left the page, and the page stays as it is.
 */
export function useWrite(record?: MaybeRefOrGetter<string | undefined>): {
  busy: Readonly<Ref<boolean>>
  /** If `request` returns `undefined`, it has sent nothing and has told the user why. */
  write<Answer extends OperationResult>(
    request: () => Promise<Answer | undefined>,
    options: WriteOptions<Answer>,
  ): Promise<void>
} {
  const window = currentWindow()
  // Requests of an expired session may never end (see `awaitUser` in http.ts). With the token in the key they don't block
  // the next session.
  const session = app.getToken()
  const own = Symbol()
  const keyNow = () => {
    const name = toValue(record)
    return name ? `${session} ${name}` : own
  }
  const busy = computed(() => underWay.has(keyNow()))
  /** This write got no answer. `window.unanswered` may be about another part of the page. */
  let isUnanswered = window?.unanswered
  function note(unanswered: boolean) {
    isUnanswered = unanswered
    if (window) noteUnanswered(window, unanswered)
  }

  async function write<Answer extends OperationResult>(
    request: () => Promise<Answer | undefined>,
    {
      wait = '',
      confirmRetry,
      changed,
      then,
      refused = ({ msg }) => toast(msg ?? NETWORK_FAILED),
    }: WriteOptions<Answer>,
  ) {
    const key = keyNow()
    if (confirmRetry && isUnanswered && !underWay.has(key) && !(await mayRepeat(window))) return
    // After the question: another tap may have started the write meanwhile.
    if (underWay.has(key)) {
      if (underWay.get(key) !== window) toast('上一步操作还没有完成，请稍候')
      return
    }
    underWay.set(key, window)
    const done = showWaiting(wait, { window, blocks: true })
    const isOnline = networkType() !== 'none'
    if (isOnline) note(true)
    try {
      const answer = await request()
        .catch(refusalIn<Answer>)
        .finally(() => changes++)
      done()
      note(false)
      if (answer === undefined) return
      if (answer?.success) {
        noteChange(toValue(record))
        if (window) forgetInput(window)
        changed?.()
        const next = inWindow(window, () => then(answer), { late: true })
        // Before `await next`, which may wait until the user has answered a question.
        if (window) settleParked(window)
        await next
      } else {
        // `undefined` in place of an empty text, so that the default message is shown.
        await refused({ msg: answer?.msg || undefined })
      }
    } catch (error) {
      if (!(error instanceof RequestFailure)) throw error
      if (error.kind === 'expired') {
        note(false)
        return toast(error.msg ?? '')
      }
      toast(isOnline && changed ? noAnswer(error.msg) : error.msg || NETWORK_FAILED + error.number)
      if (isOnline) changed?.()
    } finally {
      done()
      underWay.delete(key)
      if (window) settleParked(window)
    }
  }
  return { busy, write }
}
