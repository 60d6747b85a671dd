/*
 * Creates sample temporary credit lines and defines the workflow that approves them. Each credit
 * marked `hasTemporary` is expanded into two lines, whose `quotaSource` decides which group of
 * extra fields they get. The lines copy limits and usage from their credit, or from a lending
 * credit, at creation. `moveTo` comes last, as the workflow's `setStatus` reads the creator from
 * the finished line.
 */
import type { TemporaryCreditLine } from '@/api/credit-risk'
import type { Credit } from './credits'
import type { Customer } from './customers'
import { daysAgo } from './days'
import type { Person } from './people'
import { moveTo, step, type Stored, type Workflow } from './workflows'

/**
 * `creditId` leads back to the credit that the line extends. The status has its own field name
 * here, so the workflow reads and writes `temporaryStatus`.
 */
export interface TemporaryLine extends Stored<TemporaryCreditLine> {
  creditId: number
  temporaryStatus: number
  temporaryMoney: number
  createDate: string
}

const steps = [
  step<TemporaryLine>(10, '部门经办确认', 'createBy', 'credit-temp-edit'),
  step<TemporaryLine>(60, '客户管理部审核', undefined, 'credit-temp-audit'),
  step<TemporaryLine>(61, '风控小组长审核', undefined, 'credit-temp-audit'),
  step<TemporaryLine>(62, '管理部审核', undefined, 'logistics-finance-manage-auditing'),
]

export const temporaryWorkflow: Workflow<TemporaryLine> = {
  busiType: 'pro_credit_temporary',
  busiName: '临时额度',
  steps: () => steps,
  otherStatuses: { 70: '已拒绝', 90: '已生效' },
  passed: 90,
  refused: 70,
  statusOf: ({ temporaryStatus }) => temporaryStatus,
  // `operateId` is written at every change, so that leaving step 10 clears it. A rejection without
  // a chosen target goes back to 10, the first step, and sets it again.
  setStatus: (line, temporaryStatus, temporaryStatusDesc) =>
    Object.assign(line, {
      temporaryStatus,
      temporaryStatusDesc,
      // At the step of the department (10) the record names the person who has to act.
      operateId: temporaryStatus === 10 ? line.createBy.id : undefined,
    }),
  message: ({ customerId, customerName, temporaryMoney }) => ({
    customerId,
    content: `${customerName}申请临时额度 ${temporaryMoney} 万元，请您处理。`,
  }),
}

/**
 * Two temporary lines for each credit that has any, at different steps: one over the limit, one borrowed from another
 * credit.
 */
export function createTemporaryLines(
  credits: Credit[],
  customers: Customer[],
  people: Person[],
): TemporaryLine[] {
  // Consecutive entries belong to one credit: the first gets 60 and 10, the second 10 and 61, the
  // third 62 and 90, the fourth 90 and 62. Keep the two of a pair different when changing the
  // list.
  const statuses = [60, 10, 10, 61, 62, 90, 90, 62]
  // Only the first match lends, to all borrowed lines. If any credit has temporary lines, a lender
  // must exist, or reading `lender!.depName` throws.
  const [lender] = credits.filter(({ creditStatus, hasTemporary }) => creditStatus === 10 && !hasTemporary)
  return credits
    .filter(({ hasTemporary }) => hasTemporary)
    .flatMap((credit) => [1, 2].map((quotaSource) => ({ credit, quotaSource })))
    .map(({ credit, quotaSource }, index) => {
      const { customerId, customerName } = credit.creditList[0]!
      // The customer of each credit must be in `customers`, since destructuring a missing one
      // throws.
      const { grade, customerType } = customers.find(({ id }) => id === customerId)!
      const temporaryStatus = statuses[index % statuses.length]!
      const createDate = daysAgo(index + 1)
      // The code joins the date without hyphens and the id: 2030-01-02 with id 18001 gives
      // LE2030010218001. The amount cycles through 300, 500 and 700. `Number` makes the sum for
      // `totalDepMoney` an addition even if the approved amount is a text.
      const line: TemporaryLine = {
        id: 18_001 + index,
        temporaryCode: `LE${createDate.slice(0, 10).replace(/-/g, '')}${18_001 + index}`,
        quotaSource,
        temporaryStatus,
        customerId,
        customerName: grade ? `${customerName}-${grade}` : customerName,
        customerType,
        depName: credit.depName,
        createBy: { id: people[0]!.id, userName: people[0]!.userName },
        createDate,
        creditId: credit.id,
        creditCode: credit.creditCode,
        creditMoney: credit.approveMoney,
        oriDepMoney: credit.approveMoney,
        currentOccupy: credit.usedMoney,
        planBackMoney: 620,
        planBackDate: daysAgo(-5),
        planEndDate: daysAgo(-20),
        planSendMoney: 480.5,
        planSendDate: daysAgo(40),
        prePlanEndDate: daysAgo(25),
        actualMoney: 480.5,
        actualDate: daysAgo(27),
        temporaryMoney: 300 + 200 * (index % 3),
        expireDate: daysAgo(-30),
        overdueMoney: index % 3 ? undefined : 86.4,
        overdueDays: index % 3 ? undefined : 12,
        remarks: '本月项目集中供货，回款后即恢复原额度。',
        ...(quotaSource === 1
          ? { totalDepMoney: Number(credit.approveMoney) + 500, tempDepMoney: 200, percentage: 35 }
          : {
              outborrowDepName: lender!.depName,
              outCstmrId: lender!.creditList[0]!.customerId,
              outCstmrName: lender!.creditList[0]!.customerName,
              outborrowCreditId: lender!.id,
              outborrowCreditCode: lender!.creditCode,
              outborrowCreditMoney: lender!.approveMoney,
              oriOutCreditMoney: lender!.approveMoney,
              outborrowCurrentOccupy: lender!.usedMoney,
            }),
        processList: steps.map(({ status, name }) => ({ status, statusDesc: name })),
        updateDate: createDate,
      }
      return moveTo(temporaryWorkflow, line, temporaryStatus)
    })
}
