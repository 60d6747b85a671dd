import { ref, type Ref } from 'vue'
import { showWaiting, toast } from '@/host/dialogs'
import { currentWindow, isOpen, type AppWindow } from '@/host/windows'
import { read, RequestFailure } from '@/common/http'
import type { OperationResult } from '@/common/types'

export const NETWORK_FAILED = '网络异常，请重新试试'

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

/** Asks for data under a waiting dialog, and leaves it to the caller to tell of a problem. */
export async function attempt<Answer>(
  request: () => Promise<Answer>,
  { wait, window = currentWindow() }: Pick<RunOptions, 'wait' | 'window'> = {},
): Promise<Outcome<Answer>> {
  const done = wait === undefined ? undefined : showWaiting(wait, { window: window ?? undefined })
  try {
    return { answer: await read(request) }
  } catch (error) {
    if (!(error instanceof RequestFailure)) throw error
    return { problem: error.msg || NETWORK_FAILED }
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
  /** Runs after success. What it leaves open takes the next tap only when it has ended. */
  then(answer: Answer): unknown
  /** Says why the server refused; as a rule its own words in a toast. */
  refused?(answer: Answer): unknown
}

/**
 * Changes something on the server, one at a time: a tap while a write is under way does nothing. A refusal or a
 * failure is told, also to a user who has left the page by then, and leaves the page as it is.
 */
export function useWrite(): {
  busy: Ref<boolean>
  write<Answer extends OperationResult>(
    request: () => Promise<Answer>,
    options: WriteOptions<Answer>,
  ): Promise<void>
} {
  const window = currentWindow()
  const busy = ref(false)

  async function write<Answer extends OperationResult>(
    request: () => Promise<Answer>,
    { wait = '', then, refused = ({ msg }) => toast(msg ?? NETWORK_FAILED) }: WriteOptions<Answer>,
  ) {
    if (busy.value) return
    busy.value = true
    const done = showWaiting(wait, { window, blocks: true })
    try {
      const answer = await request()
      done()
      await (answer?.success ? then(answer) : refused(answer ?? ({} as Answer)))
    } catch (error) {
      if (!(error instanceof RequestFailure)) throw error
      toast(NETWORK_FAILED)
    } finally {
      done()
      busy.value = false
    }
  }
  return { busy, write }
}
