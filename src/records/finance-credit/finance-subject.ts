import type { FinanceCreditApplication } from '@/api/finance-credit'
import { differs, fixed, ownDecimals, readAmount, sum, wanYuan, type Amount } from '@/common/amounts'
import { same, type Code } from '@/common/types'
import type { Subject } from '@/ui/decision/step'

/** Total amounts applied for and granted, for all customers together. */
export function totalsOf({ creditList = [], applyTotalMoney, approveTotalMoney }: FinanceCreditApplication) {
  return {
    applied: readAmount(applyTotalMoney) ?? sum(creditList.map(({ applyMoney }) => applyMoney)),
    approved: readAmount(approveTotalMoney) ?? sum(creditList.map(({ approvedMoney }) => approvedMoney)),
  }
}

/** Status codes of two steps: the customer department admits customers, then the capital department grants amounts. */
const ADMISSION = 30
const GRANT = 40

/** False if the customer department has refused to admit the customer. */
export const isAdmitted = ({ admit }: { admit?: Code }) => !same(admit, 0)

/**
 * Leaves out customers whose approved amount is 0, unless all would be left out. A missing amount stays: nobody has decided
 * about it yet.
 */
export function withAmount<Customer extends { approvedMoney?: Amount }>(customers: Customer[]): Customer[] {
  const granted = customers.filter(({ approvedMoney }) => readAmount(approvedMoney) !== 0)
  return granted.length ? granted : customers
}

/** Returns the customers that a decision is about, without those that an earlier step has refused. */
function customersOf({ status, creditList = [] }: FinanceCreditApplication) {
  const admitted = Number(status) > ADMISSION ? creditList.filter(isAdmitted) : creditList
  return Number(status) > GRANT ? withAmount(admitted) : admitted
}

/**
 * Heading of a decision about a finance or supply-chain credit: its customers and amounts. Passing puts the granted
 * amount into force, so it is shown too if it differs from the amount applied for.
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
