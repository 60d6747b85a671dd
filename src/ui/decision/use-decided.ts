import { shallowRef } from 'vue'
import { toast } from '@/host/dialogs'
import { same, type Id, type OperationResult } from '@/common/types'
import { attempt } from '../data/requests'

/**
 * The record that a page decides about, as it was handed over. `refresh` brings it up to date, and is true when it had
 * changed. A record that has left its step stays as it was, or the decision would count for another step.
 */
export function useDecided<Item extends { id: Id; updateDate?: string }>(
  given: Item,
  status: keyof Item,
  load: (id: Id) => Promise<Item | null>,
) {
  const record = shallowRef(given)
  const isAtStep = (found: Item) => same(found[status], record.value[status])

  async function refresh(): Promise<boolean> {
    const { answer } = await attempt(() => load(given.id), { wait: '' })
    if (!answer || !isAtStep(answer) || answer.updateDate === record.value.updateDate) return false
    record.value = answer
    return true
  }

  /**
   * Sends a decision only about the record that the user has read. Needed for requests without `updateDate`: the server
   * would take them for whatever the record says by now, another amount or the next step.
   */
  async function ifUnchanged(post: () => Promise<OperationResult>): Promise<OperationResult | undefined> {
    const { answer, problem } = await attempt(() => load(given.id))
    if (problem !== undefined) return void toast(problem)
    const isSame = answer && isAtStep(answer) && answer.updateDate === record.value.updateDate
    return isSame ? post() : { success: false, msg: '该申请已被修改' }
  }
  return { record, refresh, ifUnchanged }
}
