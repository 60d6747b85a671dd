import type { MessageItem } from '@/api/message'
import type { Customer } from './customers'
import { daysAgo } from './days'
import type { LogEntry } from './logs'
import type { Person } from './people'
import type { RiskEventRow } from './risk-events'
import { mayDecide, stepOf, type Reviewable, type Workflow } from './workflows'

export interface MessageRow extends MessageItem {
  id: number
  userId: number
  createDate: string
  /** To-do or reminder. */
  kind: 'toDo' | 'alert'
  busiName: string
  done: boolean
}
type Draft = Omit<MessageRow, 'id'>

/** To-do of a person about a record. Returns `[]` if the workflow has no message for the record's status. */
export function toDoOf<Row extends Reviewable>(
  workflow: Workflow<Row>,
  row: Row,
  { operateName, userId, createDate }: Pick<MessageRow, 'operateName' | 'userId' | 'createDate'>,
): Draft[] {
  const { busiType, busiName } = workflow
  const { id: bussId, createBy } = row
  const message = workflow.message(row)
  if (!message) return []
  return [
    {
      userId,
      kind: 'toDo',
      busiType,
      busiName,
      bussId,
      operateName,
      createDate,
      createBy,
      done: false,
      ...message,
    },
  ]
}

/** To-dos for everybody who may take the current step of a record. */
export function toDosOf<Row extends Reviewable>(
  workflow: Workflow<Row>,
  row: Row,
  people: Person[],
): Draft[] {
  const operateName = stepOf(workflow, row)?.name
  return people
    .filter((person) => mayDecide(workflow, row, person))
    .flatMap(({ id: userId }) => toDoOf(workflow, row, { operateName, userId, createDate: row.updateDate }))
}

/** To-do for the author of a rejected record, who has to change it. */
export function sentBackOf<Row extends Reviewable>(workflow: Workflow<Row>, row: Row): Draft[] {
  const status = workflow.statusOf(row)
  if (!workflow.sentBack || status !== workflow.rejected) return []
  const about = {
    operateName: workflow.otherStatuses[status],
    userId: row.createBy.id,
    createDate: row.updateDate,
  }
  return toDoOf(workflow, row, about).map((message) => ({ ...message, content: workflow.sentBack!(row) }))
}

/** Open to-dos about sample records, and finished ones for the steps in `logs`. */
export const messagesAbout = <Row extends Reviewable>(
  workflow: Workflow<Row>,
  rows: Row[],
  people: Person[],
  logs: LogEntry[],
): Draft[] =>
  rows.flatMap((row) => [
    ...toDosOf(workflow, row, people),
    ...logs
      .filter(({ busiId }) => busiId === row.id)
      .flatMap(({ createBy, createDate, operateName }) =>
        toDoOf(workflow, row, { operateName, userId: Number(createBy.id), createDate }),
      )
      .map((message) => ({ ...message, done: true })),
  ])

/** Messages that only inform. The sample accounts have already read them. */
export const readBy = (
  people: Person[],
  about: Pick<MessageRow, 'busiType' | 'busiName' | 'operateName'>,
  records: { id: number; createDate: string; title: string }[],
): Draft[] =>
  people.slice(0, 5).flatMap(({ id: userId }) =>
    records.map(({ id: bussId, createDate, title }) => ({
      ...about,
      userId,
      kind: 'toDo',
      bussId,
      createDate,
      done: true,
      createBy: { id: people[2]!.id },
      content: `${title}，请您查阅。`,
    })),
  )

/** To-dos about records that this server doesn't have. */
const others: [
  busiType: string,
  busiName: string,
  operateName: string,
  content: (customer: string) => string,
][] = [
  ['pro_cstmr_interview_application', '领导走访', '提交领导走访申请', (name) => `请提交走访${name}的申请。`],
]

const alerts: [busiType: string, content: string][] = [
  ['pro_cstmr_basic_info', '客户标签有新的变化。'],
  ['pro_cstmr_interview_special', '专访记录已更新。'],
]

/** Reminder about a risk event. */
export const alertOf = (
  { id: bussId, type, typeName, corpName: operateName, customerId }: RiskEventRow,
  about: Pick<MessageRow, 'userId' | 'createBy' | 'createDate'>,
  content = `新增${typeName}一条。`,
): Draft => ({
  kind: 'alert',
  busiType: 'risk',
  busiName: '风险',
  done: false,
  bussId,
  type,
  operateName,
  customerId,
  content,
  ...about,
})

/** Sample messages, latest first. */
export function createMessages(
  people: Person[],
  customers: Customer[],
  events: RiskEventRow[],
  items: Draft[],
): MessageRow[] {
  const drafts = [...items]
  // The first five people are the sample accounts: they get messages of every kind.
  for (const { id: userId, role } of people.slice(0, 5)) {
    const createBy = { id: people[6]!.id }
    customers.slice(0, 3).forEach(({ id: customerId, customerName }, index) => {
      const [busiType, busiName, operateName, content] = others[index % others.length]!
      drafts.push({
        userId,
        kind: 'toDo',
        busiType,
        busiName,
        operateName,
        createBy,
        customerId,
        bussId: 3001 + index,
        content: content(customerName),
        createDate: daysAgo(index + 1, 9, 12),
        done: index > 1,
      })
    })
    if (role === 'risk') continue
    // Type 11 has a detail page of its own, type 4 has none.
    for (const [index, type] of ['11', '4'].entries())
      drafts.push(
        alertOf(
          events.find((event) => event.type === type)!,
          {
            userId,
            createBy,
            createDate: daysAgo(index * 2 + 1, 9, 12),
          },
        ),
      )
    alerts.forEach(([busiType, content], index) => {
      const { id: customerId, customerName: operateName } = customers[index]!
      drafts.push({
        userId,
        kind: 'alert',
        busiType,
        busiName: '风险',
        operateName,
        createBy,
        customerId,
        bussId: 8001 + index,
        content,
        createDate: daysAgo(index * 2, 9, 12),
        done: false,
      })
    })
  }
  return drafts
    .sort((one, other) => one.userId - other.userId || Number(one.done) - Number(other.done))
    .map((draft, index) => ({ ...draft, id: 7001 + index }))
    .sort((one, other) => other.createDate.localeCompare(one.createDate))
}
