import { shallowRef } from 'vue'
import { toast } from '@/host/dialogs'
import { same, type Id, type OperationResult } from '@/common/types'
import { attempt } from '../data/requests'
import type { Refreshed } from './step'

/**
 * The record to decide about. `refresh` loads it again. If it has moved to another step, the old version stays: otherwise the
 * decision would be sent for a step that the user hasn't seen.
 */
export function useDecided<Item extends { id: Id; updateDate?: string }>(
  given: Item,
  status: keyof Item,
  load: (id: Id) => Promise<Item | null>,
) {
  const record = shallowRef(given)
  const isAtStep = (found: Item) => same(found[status], record.value[status])

  async function refresh(): Promise<Refreshed> {
    const { answer } = await attempt(() => load(given.id), { wait: '' })
    if (!answer) return undefined
    if (!isAtStep(answer)) return 'moved'
    if (answer.updateDate === record.value.updateDate) return undefined
    record.value = answer
    return 'changed'
  }

  /**
   * Sends a decision only if the record is still as the user has read it. **Needed for requests without `updateDate`**: the
   * server would apply them to the current record, which may have another amount or be at the next step.
   */
  async function ifUnchanged(post: () => Promise<OperationResult>): Promise<OperationResult | undefined> {
    const { answer, problem } = await attempt(() => load(given.id))
    if (problem !== undefined) return void toast(problem)
    const isSame = answer && isAtStep(answer) && answer.updateDate === record.value.updateDate
    return isSame ? post() : { success: false, msg: '该申请已被修改' }
  }
  return { record, refresh, ifUnchanged }
}
