import type { FinanceCreditApplication } from '@/api/finance-credit'
import { fixed, sum } from '@/common/amounts'
import type { Subject } from '@/ui/decision/step'

/** What was applied for and what was granted, for all customers together. */
export function totalsOf({ creditList = [], applyTotalMoney, approveTotalMoney }: FinanceCreditApplication) {
  return {
    applied: applyTotalMoney ?? sum(creditList.map(({ applyMoney }) => applyMoney)),
    approved: approveTotalMoney ?? sum(creditList.map(({ approvedMoney }) => approvedMoney)),
  }
}

/** Whom a decision about a finance or supply-chain credit is about, and how much. */
export const financeSubject = (credit: FinanceCreditApplication): Subject => ({
  name: (credit.creditList ?? []).map(({ customerName }) => customerName).join('、'),
  amount: fixed(totalsOf(credit).applied),
  unit: '万元',
  facts: [
    { label: '审核事项', value: () => credit.statusDesc, tone: 'state' },
    { label: '申请部门', value: () => `${credit.depName ?? ''} / ${credit.createBy?.userName || '--'}` },
  ],
})
