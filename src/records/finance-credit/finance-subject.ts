import type { FinanceCreditApplication } from '@/api/finance-credit'
import { fixed, sum } from '@/common/amounts'
import type { Subject } from '@/ui/decision/step'

/** Whom a decision about a finance or supply-chain credit is about, and how much. */
export const financeSubject = ({
  creditList = [],
  statusDesc,
  depName,
  createBy,
}: FinanceCreditApplication): Subject => ({
  name: creditList.map(({ customerName }) => customerName).join('、'),
  amount: fixed(sum(creditList.map(({ applyMoney }) => applyMoney))),
  unit: '万元',
  facts: [
    { label: '审核事项', value: () => statusDesc, tone: 'state' },
    { label: '申请部门', value: () => `${depName ?? ''} / ${createBy?.userName || '--'}` },
  ],
})
