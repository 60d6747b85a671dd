import { currentWindow } from '@/host/windows'
import {
  findCommAsksByIvnId,
  findCommuReplyedList,
  type InventoryCommAsk,
  type InventoryCommReply,
} from '@/api/logistics-inventory'
import { same, type Id } from '@/common/types'
import { askServer } from '@/ui/data/requests'
import { useRecord } from '@/ui/data/use-record'

/** A question with its answers. `answers` is `undefined` if they couldn't be loaded. */
export type Question = InventoryCommAsk & { answers?: InventoryCommReply[] }

/** Loads the questions about a report with their answers. */
export function useThread(inventoryId: Id) {
  const window = currentWindow()
  async function withAnswers(question: InventoryCommAsk): Promise<Question> {
    const answers = await askServer(() => findCommuReplyedList(inventoryId, question.id), { window })
    return { ...question, answers: answers?.filter(({ communicateId }) => same(communicateId, question.id)) }
  }
  return useRecord(async () => Promise.all((await findCommAsksByIvnId(inventoryId)).map(withAnswers)))
}
