/*
 * Makes 60 sample visit records and the workflow that they go through. `createOlderVisits` builds
 * each record at status 0 and hands it to `moveTo` together with `olderVisitWorkflow`, which reads
 * and writes the status through `statusOf` and `setStatus`. The people list must be complete
 * beforehand, because the visitor and his leader are both looked up in it.
 */
import type { OlderVisit } from '@/api/older-visit'
import type { Customer } from './customers'
import { codeOf, daysAgo } from './days'
import { leadersOf, writtenBy, type Person } from './people'
import { moveTo, step, type Stored, type Workflow } from './workflows'

export interface OlderRecord extends Stored<OlderVisit> {
  customerId?: number
  interviewStatus: number
}

/**
 * Only the open statuses 0 and 1 have a step. The end states 2 and 3 stand in `otherStatuses`.
 */
const steps = [
  step<OlderRecord>(0, '待提交', 'createBy'),
  step<OlderRecord>(1, '待复核', undefined, 'interview-to-review'),
]

export const olderVisitWorkflow: Workflow<OlderRecord> = {
  busiType: 'pro_cstmr_interview',
  busiName: '历史走访表',
  steps: () => steps,
  otherStatuses: { 2: '复核拒绝', 3: '复核通过' },
  passed: 3,
  rejected: 2,
  statusOf: ({ interviewStatus }) => interviewStatus,
  setStatus: (visit, interviewStatus, interviewStatusDesc) =>
    Object.assign(visit, { interviewStatus, interviewStatusDesc }),
  message: () => undefined,
}

/** Texts of a static, a dynamic and a task record. */
const texts: Partial<OlderVisit>[] = [
  {
    cooperationType: '年度框架协议，按月下单，款到发货。',
    cooperationScale: '月均 900 吨热轧卷板。',
    talkContent: '对方希望增加镀锌板品种，并延长账期至 45 天。',
    cooperationProspect: '二期产线投产后用钢量预计增加四成。',
    businessInfo: '两条产线满负荷运转，成品库存约十天用量。',
    creditAdvise: '建议维持现有额度，待年报出具后再议。',
  },
  { interviewContent: '现场库存约 2300 吨，对方反映近期到货及时，希望将月供货量提高到 2000 吨。' },
  { interviewTarget: '了解下半年的用钢计划，并确认回款安排。', interviewResult: '月底前付清到期货款。' },
]

/** Visits from the time before templates, latest first. */
export function createOlderVisits(people: Person[], customers: Customer[]): OlderRecord[] {
  const visitors = people.filter(({ role, sysDep }) => role === 'manager' && sysDep)
  return Array.from({ length: 60 }, (_, index) => {
    const id = 59_001 + index
    // Even positions go to the first person, so he owns at least half of the records. With eleven
    // visitors, index 13 goes to `visitors[2]`.
    const visitor = index % 2 ? visitors[index % visitors.length]! : people[0]!
    const leader = people.find((each) => each.id === leadersOf(people, visitor).companyLeader)
    const { id: customerId, customerName } = customers[index % customers.length]!
    // Each record is 15 days older than the one before: index 0 is 20 days old, index 59 is 905.
    // This keeps the list latest first while the ids rise.
    const createDate = daysAgo(20 + index * 15, 9, 30)
    const visit: OlderRecord = {
      ...texts[index % 3],
      id,
      interviewCode: codeOf('LZ', id, createDate),
      interviewType: (index % 3) + 1,
      interviewStatus: 0,
      ...writtenBy(visitor),
      updateDate: createDate,
      customerId,
      customerName,
      customerPhone: `0510-8${1_000_000 + customerId * 101}`,
      interviewLeader: leader?.id,
      interviewLeaderName: leader?.userName,
      leaderMobile: leader?.mobile,
      recorder: visitor.id,
      recorderName: visitor.userName,
      recorderMobile: visitor.mobile,
      interviewDate: createDate,
      interviewAddress: '客户公司二楼会议室',
      ourParticipants: `${visitor.userName}、${leader?.userName}`,
      otherParticipants: '总经理、采购经理',
    }
    // The cycles of three types and five statuses share no factor, so each pair turns up within 15
    // records. Index 4, for example, has type 2 and status 3.
    return moveTo(olderVisitWorkflow, visit, [0, 1, 2, 3, 3][index % 5]!)
  })
}
