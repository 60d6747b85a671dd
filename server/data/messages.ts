import type { MessageItem } from '@/api/message'
import { daysAgo } from './days'
import { mayDecide, stepOf } from './credit-ways'
import type { Credit } from './credits'
import type { Customer } from './customers'
import type { Person } from './people'
import { mayAuditLine, type TemporaryLine } from './temporary-lines'

export interface MessageRow extends MessageItem {
  id: number
  userId: number
  /** An item to do, one to read, or a reminder. */
  kind: 'toDo' | 'read' | 'alert'
  busiName: string
  done: boolean
}

/** What comes in, in turn: business type, its name, the step, and the text about a customer. */
const toDo: [
  busiType: string,
  busiName: string,
  operateName: string,
  content: (customer: string) => string,
][] = [
  [
    'pro_credit_basic_info',
    '客户授信',
    '一级责任人确认',
    (name) => `${name}提交授信申请，金额 3000 万元，请您确认。`,
  ],
  ['pro_cstmr_interview_application', '领导走访', '领导审核走访申请', (name) => `周以宁申请走访${name}。`],
  ['pro_credit_risk_ctrl', '风控会', '确认风控会议纪要', (name) => `${name}二级风控会纪要。`],
  ['pro_credit_logistics_info', '物流授信', '物流授信审核', (name) => `${name}，库存额度 1.2 万吨。`],
  ['pro_credit_temporary', '临时额度', '临时额度审核', (name) => `${name}申请临时额度，请您处理。`],
  ['pro_cstmr_interview_task', '走访任务', '回复走访任务', (name) => `请于本周内走访${name}并回复。`],
  ['pro_cstmr_requisition', '客商申请', '贸易客商审核', (name) => `${name}申请变更基本信息。`],
]

const alerts: [busiType: string, type: string, content: string][] = [
  ['pro_cstmr_basic_info', '', '客户标签有新的变化。'],
  ['risk', '11', '新增裁判文书一份。'],
  ['pro_cstmr_interview_special', '', '专访记录已更新。'],
  ['risk', '99', '新增行政许可一项。'],
]

/** Messages for those who sign in to look around; everybody else has none. */
export function createMessages(
  people: Person[],
  customers: Customer[],
  credits: Credit[],
  temporaryLines: TemporaryLine[],
): MessageRow[] {
  const rows: MessageRow[] = []
  const add = (
    row: Omit<MessageRow, 'id' | 'done' | 'createDate' | 'createBy'>,
    days: number,
    done = false,
  ) => {
    const createBy = { id: people[(rows.length % 3) + 6]!.id }
    rows.push({
      id: 7001 + rows.length,
      createDate: daysAgo(days, 9 + (rows.length % 8), 12),
      createBy,
      done,
      ...row,
    })
  }
  for (const person of people.slice(0, 5)) {
    const { id: userId, role } = person
    const waiting = credits.filter((credit) => mayDecide(credit, person))
    const waitingLines = temporaryLines.filter((line) => mayAuditLine(line, person))
    const count = role === 'boss' ? 26 : 12
    for (let i = 0; i < count + 14; i++) {
      const [busiType, busiName, operateName, content] = toDo[i % toDo.length]!
      const customer = customers[i % customers.length]!
      const item = { userId, kind: 'toDo' as const, busiType, busiName }
      const credit = busiType === 'pro_credit_basic_info' && i < count ? waiting.shift() : undefined
      if (credit) {
        const name = credit.creditList.map(({ customerName }) => customerName).join('、')
        const text = `${name}提交授信申请，金额 ${credit.applyMoney} 万元，请您处理。`
        add({ ...item, bussId: credit.id, operateName: stepOf(credit)!.name, content: text }, i)
      } else if (busiType === 'pro_credit_temporary') {
        const line = (i < count && waitingLines.shift()) || temporaryLines[i % temporaryLines.length]!
        const text = content(line.customerName!)
        add({ ...item, bussId: line.id, operateName, content: text }, i, i >= count)
      } else {
        add(
          {
            ...item,
            bussId: 3001 + i,
            operateName,
            content: content(customer.customerName),
            customerId: customer.id,
          },
          i,
          i >= count,
        )
      }
    }
    if (role === 'risk') continue
    alerts.forEach(([busiType, type, content], i) => {
      const { id: customerId, customerName } = customers[i]!
      const row = { userId, busiType, type, content, customerId, operateName: customerName, bussId: 8001 + i }
      add({ ...row, kind: 'alert', busiName: '风险' }, i)
    })
  }
  // One of the own, which may be urged
  rows.filter(({ done }) => done).forEach((row, i) => i % 2 || (row.createBy = { id: row.userId }))
  return rows
}
