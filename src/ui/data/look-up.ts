import { toast } from '@/host/dialogs'
import { stillWanted, waitForTapped } from '@/host/taps'
import { currentWindow } from '@/host/windows'
import { attempt, type RunOptions } from './requests'

/**
 * Asks the server for what a tap needs before it can open a page or a question. If the user does something else meanwhile,
 * it returns `undefined` and shows no error. A second tap on the same row or button doesn't send the request again.
 */
export async function lookUp<Answer>(
  request: () => Promise<Answer>,
  { wait, fail, window = currentWindow() }: RunOptions = {},
): Promise<Answer | undefined> {
  const isWanted = stillWanted({ notified: window === null })
  const answered = window === null ? undefined : waitForTapped(isWanted)
  const { answer, problem } = await attempt(request, { wait, window })
  answered?.()
  if (!isWanted()) return undefined
  if (problem !== undefined && fail !== false) toast(fail ?? problem)
  return answer
}
