import { ref, type Ref } from 'vue'
import { showWaiting, toast } from '@/host/dialogs'
import { currentWindow, openWindows, type AppWindow } from '@/host/windows'
import { read, RequestFailure } from '@/common/http'
import type { OperationResult } from '@/common/types'

export const NETWORK_FAILED = '网络异常，请重新试试'

export interface RunOptions {
  /** The text of the waiting dialog, which may be empty. Without it none shows. */
  wait?: string
  /** What a failure says; false says nothing. */
  fail?: string | false
  window?: AppWindow
}

/**
 * Asks the server for a page: waiting dialog, answer, dialog away. After a failure the user is told, and
 * undefined comes back. A page that was left meanwhile says nothing any more.
 */
export async function run<Answer>(
  request: () => Promise<Answer>,
  { wait, fail = NETWORK_FAILED, window = currentWindow() }: RunOptions = {},
): Promise<Answer | undefined> {
  const done = wait === undefined ? undefined : showWaiting(wait, { window })
  try {
    return await read(request)
  } catch (error) {
    if (!(error instanceof RequestFailure)) throw error
    if (fail && window && openWindows().includes(window)) toast(error.msg || fail)
    return undefined
  } finally {
    done?.()
  }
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
