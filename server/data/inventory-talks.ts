/*
 * Creates the talk for each report with an open question and completes those reports in place, so
 * it has to run on the same objects that are served later.
 */
import type { InventoryCommAsk, InventoryCommReply } from '@/api/logistics-inventory'
import { QUESTION_OPEN, type Inventory } from './inventories'
import type { Person } from './people'

type Question = InventoryCommAsk & { id: number; inventoryId: number }
type Answer = InventoryCommReply & { id: number }

/** Questions of reviewers about monthly reports. One is answered, one is open. */
export function createInventoryTalks(inventories: Inventory[], people: Person[]) {
  const inventoryQuestions: Question[] = []
  const inventoryAnswers: Answer[] = []
  const [asking, answering] = ['韩立群', '庄慧敏'].map((name) =>
    people.find(({ userName }) => userName === name),
  )
  // Ids follow the length of the list, from 61,001 on. The first 11 characters of the report's
  // date keep the day and the separator, so the question falls on the day of the report.
  const ask = (inventory: Inventory, time: string, content: string) =>
    inventoryQuestions.push({
      id: 61_001 + inventoryQuestions.length,
      inventoryId: inventory.id,
      communicatorName: asking?.userName,
      createDate: `${inventory.createDate.slice(0, 11)}${time}:00`,
      replyerNames: answering?.userName,
      content,
    })

  for (const inventory of inventories.filter(({ inventoryStatus }) => inventoryStatus === QUESTION_OPEN)) {
    // communicatorIds is the field that the open-question step names for the people who have to
    // act.
    Object.assign(inventory, { communicatorIds: String(answering?.id), communicateRole: 1, returnTo: 2 })
    ask(inventory, '17:10', '两垛卷板的标识补齐了吗？请附照片。')
    // Has to come between the two questions, because it answers whichever question is last in the
    // list.
    inventoryAnswers.push({
      id: 62_001 + inventoryAnswers.length,
      communicateId: inventoryQuestions[inventoryQuestions.length - 1]!.id,
      communicatorName: answering?.userName,
      createDate: `${inventory.createDate.slice(0, 11)}17:48:00`,
      replyContent: '已补齐，照片和出库单的说明见附件。',
    })
    ask(inventory, '18:05', '差异的 2.5 吨是哪一天出库的？')
  }
  return { inventoryQuestions, inventoryAnswers }
}
