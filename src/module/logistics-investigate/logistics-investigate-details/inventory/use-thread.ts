import {
  findCommAsksByIvnId,
  findCommuReplyedList,
  type InventoryCommAsk,
  type InventoryCommReply,
} from '@/api/logistics-inventory'
import { same, type Id } from '@/common/types'
import { useRecord } from '@/ui/use-record'

export type Question = InventoryCommAsk & { answers: InventoryCommReply[] }

/** What was asked about a report, with its answers. */
export const useThread = (inventoryId: Id) =>
  useRecord(async (): Promise<Question[]> => {
    const questions = await findCommAsksByIvnId(inventoryId)
    const lists = await Promise.all(questions.map(({ id }) => findCommuReplyedList(inventoryId, id)))
    const answers = lists.flat()
    return questions.map((question) => ({
      ...question,
      answers: answers.filter(({ communicateId }) => same(communicateId, question.id)),
    }))
  })
