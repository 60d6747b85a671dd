/*
 * Creates the sample records around risk-control meetings: summaries that one person has to
 * confirm, meetings held outside the online room, and memos on those meetings. Summaries and held
 * meetings are both derived from trade and logistics credits, while memos are derived from the
 * held meetings, so those must exist first. The workflow object tells the shared workflow code how
 * to read and write the status of a summary. Creating summaries also changes the logistics credits
 * passed in, so that each credit and its summary point to each other.
 */
import type { RiskControlRecord, RiskMeetingRecord, RiskMemo } from '@/api/risk-control'
import type { Credit } from './credits'
import { daysAgo } from './days'
import type { LogisticsCredit } from './logistics-credits'
import type { Person } from './people'
import { step, type Stored, type Workflow } from './workflows'

type Application = Credit | LogisticsCredit
/**
 * Tells the two kinds apart by the presence of the key alone, even if its value is `undefined`. A
 * logistics credit must therefore never carry a `creditList` key.
 */
const isTrade = (credit: Application): credit is Credit => 'creditList' in credit

/* Summaries of risk-control meetings */

const WAITING = 3

export interface RiskSummary extends Stored<RiskControlRecord> {
  recordCode: string
  recordStatus: number
  /** Id of the person who has to confirm the summary. */
  confirmerId?: number
  /**
   * Required here, because the workflow message takes the customer from it without a check.
   */
  proCreditBasicInfo: NonNullable<RiskControlRecord['proCreditBasicInfo']> & {
    customerId?: number | string
    depId: number
  }
}

export const summaryWorkflow: Workflow<RiskSummary> = {
  busiType: 'pro_credit_risk_ctrl',
  busiName: '风控会',
  // The step refers to its person by field name, so renaming `confirmerId` means changing this
  // string as well.
  steps: () => [step(WAITING, '确认风控会议纪要', 'confirmerId')],
  otherStatuses: { 1: '草稿', 5: '已确认', 11: '已驳回' },
  passed: 5,
  refused: 11,
  statusOf: ({ recordStatus }) => recordStatus,
  setStatus: (summary, status) => (summary.recordStatus = status),
  message: ({ proCreditBasicInfo: { customerId, customerName } }) => ({
    customerId,
    content: `${customerName}风控会纪要，请您确认。`,
  }),
}

/** Text of all sample summaries. */
const text = {
  meetingDate: daysAgo(20).slice(0, 10),
  userNames: '岳启铭、贺知行',
  otherUserNames: '陆静宜',
  summaryTitle: '授信风控会纪要',
  items: '<p>审议授信额度与<b>担保方式</b>。</p>',
  summaryContent: '<p>同意在担保落实后生效。</p><ul><li>按月核对货权</li><li>逾期即停货</li></ul>',
}

/** Summaries of the meetings about credits. Each sample account has one to confirm. */
export function createRiskSummaries(
  people: Person[],
  credits: Credit[],
  logisticsCredits: LogisticsCredit[],
): RiskSummary[] {
  // `index` decides the status, the confirmer and the date. Positions 0 to 3 wait for the person
  // at the same position, 5 is refused, and the others are confirmed.
  const create = (credit: Application, index: number): RiskSummary => {
    // Only the first linked record is used. Its fields override the sample text and the generated
    // code, and its id is kept; without one, credit 1200 would get summary id 11200.
    const [known] = credit.riskCtrlList ?? []
    const { id, creditCode, riskCtrlLevel, approveMoney, customerId, customerName, depId, depName } = credit
    const confirmerId = people[index]?.id
    return {
      ...text,
      recordCode: `JY${id}`,
      ...known,
      id: Number(known?.id ?? id + 10_000),
      recordStatus: index < 4 ? WAITING : index === 5 ? 11 : 5,
      confirmerId: index < 4 ? confirmerId : undefined,
      creditVariety: isTrade(credit) ? 0 : 1,
      creditId: id,
      proCreditBasicInfo: {
        id,
        creditCode,
        riskCtrlLevel,
        approveMoney,
        customerName,
        customerId,
        depId: Number(depId),
        depName: depName as string | undefined,
      },
      proCreditLogisticsInfo: isTrade(credit) ? undefined : { id },
      createBy: { id: credit.createBy.id },
      updateDate: daysAgo(index + 1),
    }
  }
  // Keeps credits that already have a record, plus those at even positions of the full list. The
  // positions are counted anew after this filter.
  const ofLogistics = logisticsCredits.filter(
    ({ riskCtrlList }, index) => riskCtrlList?.length || index % 2 === 0,
  )
  // Both `map` calls count from 0, so the trade group and the logistics group each have their own
  // waiting summaries for the first four people.
  return [
    ...credits.filter(({ riskCtrlList }) => riskCtrlList?.length).map(create),
    ...ofLogistics.map((credit, index) => {
      const summary = create(credit, index)
      // Links the credit back to its summary. This replaces the whole list on the object that the
      // caller passed in.
      credit.riskCtrlList = [{ id: summary.id, recordCode: summary.recordCode }]
      return summary
    }),
  ]
}

/* Meetings held outside the online room */

export interface HeldMeeting extends RiskMeetingRecord {
  id: number
  createDate: string
  theme: string
}

/**
 * At most 12 trade and 5 logistics credits are used, with one index running through both. The ids
 * thus go from 73001 to 73017 at most, and each record is created the day after its meeting.
 */
export const createHeldMeetings = (credits: Credit[], logisticsCredits: LogisticsCredit[]): HeldMeeting[] =>
  [...credits.slice(0, 12), ...logisticsCredits.slice(0, 5)].map((credit, index) => ({
    id: 73_001 + index,
    theme: `${credit.customerName}${isTrade(credit) ? '客户' : '物流'}授信风控会`,
    riskLevel: `${(index % 2) + 1}`,
    creditVariety: isTrade(credit) ? 0 : 1,
    creditId: credit.id,
    creditCode: credit.creditCode,
    customerName: credit.customerName,
    depName: credit.depName as string | undefined,
    meetingDate: daysAgo(index * 3 + 2, 14, 0),
    createDate: daysAgo(index * 3 + 1),
    userNames: '岳启铭、贺知行、蓝亦辰、陆静宜',
    content:
      '<p>会议听取了授信申请的情况，讨论了<b>货权</b>与担保。</p><ol><li>补充担保方近三年报表</li><li>按周核对在途货物</li></ol>',
  }))

export interface Memo extends RiskMemo {
  id: number
  /**
   * Id of the held meeting that the memo belongs to.
   */
  tableId: number
}

/**
 * Every third meeting gets a memo, and the second `index` counts only the meetings kept. Meeting
 * 73004 at position 3 gets memo 75002, written by the person at position 3 if there are more than
 * three people.
 */
export const createMemos = (meetings: HeldMeeting[], people: Person[]): Memo[] =>
  meetings
    .filter((_, index) => index % 3 === 0)
    .map(({ id, createDate }, index) => ({
      id: 75_001 + index,
      tableId: id,
      memo: '请业务部门本周内补充担保方的审计报告。',
      createDate,
      createBy: { userName: people[(index + 2) % people.length]!.userName },
    }))
