import type { TemporaryCreditLine } from '@/api/credit-risk'
import type { Credit } from './credits'
import type { Customer } from './customers'
import { daysAgo } from './days'
import type { Person } from './people'
import { privilegesOf } from './privileges'

export interface TemporaryLine extends TemporaryCreditLine {
  id: number
  creditId: number
  temporaryStatus: number
  temporaryMoney: number
  updateDate: string
  /** The step that sent it back and takes it straight again. */
  returnTo?: number
}

/** The steps of a line; at the first one its own department acts. */
export const temporarySteps = [
  { status: 10, name: '业务经办确认', privilege: 'credit-temp-edit' },
  { status: 60, name: '客户管理部审核', privilege: 'credit-temp-audit' },
  { status: 61, name: '风控小组长审核', privilege: 'credit-temp-audit' },
  { status: 62, name: '管理部审核', privilege: 'logistics-finance-manage-auditing' },
]
const ends: Record<number, string> = { 70: '已拒绝', 90: '已生效' }

export const temporaryStatusName = (status: number) =>
  temporarySteps.find((step) => step.status === status)?.name ?? ends[status]!

/** Whether it is this person's turn. */
export function mayAuditLine({ temporaryStatus, operateId }: TemporaryLine, person: Person): boolean {
  const step = temporarySteps.find(({ status }) => status === temporaryStatus)
  return (
    !!step &&
    (step !== temporarySteps[0] || operateId === person.id) &&
    privilegesOf(person).some(({ permission }) => permission === step.privilege)
  )
}

/** A line over the limit and a borrowed one for each credit that has any, at different steps. */
export function createTemporaryLines(
  credits: Credit[],
  customers: Customer[],
  people: Person[],
): TemporaryLine[] {
  const statuses = [60, 10, 10, 61, 62, 90, 90, 62]
  const [lender] = credits.filter(({ creditStatus, hasTemporary }) => creditStatus === 10 && !hasTemporary)
  return credits
    .filter(({ hasTemporary }) => hasTemporary)
    .flatMap((credit) => [1, 2].map((quotaSource) => ({ credit, quotaSource })))
    .map(({ credit, quotaSource }, index) => {
      const { customerId, customerName } = credit.creditList[0]!
      const { grade, customerType } = customers.find(({ id }) => id === customerId)!
      const temporaryStatus = statuses[index % statuses.length]!
      const createDate = daysAgo(index + 1)
      return {
        id: 18_001 + index,
        temporaryCode: `LE${createDate.slice(0, 10).replace(/-/g, '')}${18_001 + index}`,
        quotaSource,
        temporaryStatus,
        temporaryStatusDesc: temporaryStatusName(temporaryStatus),
        customerId,
        customerName: grade ? `${customerName}-${grade}` : customerName,
        customerType,
        depName: credit.depName,
        createBy: { userName: people[0]!.userName },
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
        operateId: temporaryStatus === 10 ? people[0]!.id : undefined,
        processList: temporarySteps.map(({ status, name }) => ({ status, statusDesc: name })),
        updateDate: createDate,
      }
    })
}
