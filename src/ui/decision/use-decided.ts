import { shallowRef } from 'vue'
import { same, type Id } from '@/common/types'
import { attempt } from '../run'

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

  async function refresh(): Promise<boolean> {
    const { answer } = await attempt(() => load(given.id), { wait: '' })
    const { [status]: step, updateDate } = record.value
    if (!answer || !same(answer[status], step) || answer.updateDate === updateDate) return false
    record.value = answer
    return true
  }
  return { record, refresh }
}
