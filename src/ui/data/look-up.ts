import { toast } from '@/host/dialogs'
import { stillWanted, waitForTapped } from '@/host/taps'
import { currentWindow } from '@/host/windows'
import { attempt, type RunOptions } from './requests'

/**
 * Runs a request between a tap and the page or question that it opens. If the user does something else before the answer,
 * returns `undefined` and shows no error. Further taps on the same row or button are ignored until the answer.
 */
export async function lookUp<Answer>(
  request: () => Promise<Answer>,
  { wait, fail, window = currentWindow() }: RunOptions = {},
): Promise<Answer | undefined> {
  // Without a window, the user has tapped a push notification.
  const isNotification = window === null
  const isWanted = stillWanted({ notified: isNotification })
  const allowTaps = isNotification ? undefined : waitForTapped(isWanted)
  const { answer, problem } = await attempt(request, { wait, window })
  allowTaps?.()
  if (!isWanted()) return undefined
  if (problem !== undefined && fail !== false) toast(fail ?? problem)
  return answer
}
