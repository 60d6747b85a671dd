import type { FinanceCreditApplication } from '@/api/finance-credit'
import { differs, fixed, ownDecimals, readAmount, sum, wanYuan } from '@/common/amounts'
import { same, type Code } from '@/common/types'
import type { Subject } from '@/ui/decision/step'

/** What was applied for and what was granted, for all customers together. */
export function totalsOf({ creditList = [], applyTotalMoney, approveTotalMoney }: FinanceCreditApplication) {
  return {
    applied: readAmount(applyTotalMoney) ?? sum(creditList.map(({ applyMoney }) => applyMoney)),
    approved: readAmount(approveTotalMoney) ?? sum(creditList.map(({ approvedMoney }) => approvedMoney)),
  }
}

/** The steps at which the customer department admits customers, and the capital department grants amounts. */
const ADMISSION = 30
const GRANT = 40

/** Whether the customer department hasn't turned a customer down. */
export const isAdmitted = ({ admit }: { admit?: Code }) => !same(admit, 0)

/** The customers that a decision is still about: after their admission those that weren't turned down. */
const customersOf = ({ status, creditList = [] }: FinanceCreditApplication) =>
  Number(status) > ADMISSION ? creditList.filter(isAdmitted) : creditList

/**
 * Whom a decision about a finance or supply-chain credit is about, and how much. A pass puts the granted amount into
 * force, so the heading names that too where it isn't the one applied for.
 */
export function financeSubject(credit: FinanceCreditApplication): Subject {
  const creditList = customersOf(credit)
  const { applied, approved } = totalsOf({ ...credit, creditList })
  const isGranted = Number(credit.status) > GRANT && differs(approved, applied)
  return {
    name: creditList.map(({ customerName }) => customerName).join('、'),
    amount: fixed(applied),
    unit: '万元',
    facts: [
      {
        label: '审批总额',
        value: () => wanYuan(approved, ownDecimals),
        tone: 'highlight',
        when: () => isGranted,
      },
      { label: '审核事项', value: () => credit.statusDesc, tone: 'state' },
      { label: '申请部门', value: () => `${credit.depName ?? ''} / ${credit.createBy?.userName || '--'}` },
    ],
  }
}
