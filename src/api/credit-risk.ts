import { chinaTime } from '@/common/dates'
import { http, listOf } from '@/common/http'
import type { Code, Id, OperationResult, ProcessStep } from '@/common/types'

type Amount = number | string

/** A temporary credit line: raises a customer's credit until a date. Amounts are in ten thousand yuan. */
export interface TemporaryCreditLine {
  id: Id
  temporaryCode?: string
  /** 1 exceeds the department's own credit, 2 is borrowed from another department. */
  quotaSource?: Code
  temporaryStatus?: Code
  temporaryStatusDesc?: string
  customerId?: Id
  customerName?: string
  /** 1 customer, 2 supplier, 3 both. */
  customerType?: Code
  depName?: string
  createBy?: { userName?: string }
  createDate?: string
  /** The credit that it raises. */
  creditId?: Id
  creditCode?: string
  creditMoney?: Amount
  totalDepMoney?: Amount
  oriDepMoney?: Amount
  currentOccupy?: Amount
  /** Amount that already exceeds the credit. */
  tempDepMoney?: Amount
  /** Planned payment of the customer: amount, and from when to when. */
  planBackMoney?: Amount
  planBackDate?: string
  planEndDate?: string
  planSendGoodsMoney?: Amount
  planSendBeginDate?: string
  planSendEndDate?: string
  /** The last planned payment or delivery, and what was actually paid or delivered. */
  planSendMoney?: Amount
  planSendDate?: string
  prePlanEndDate?: string
  actualMoney?: Amount
  actualDate?: string
  temporaryMoney?: Amount
  /** Its percentage of everything that exceeds the credit. */
  percentage?: Amount
  expireDate?: string
  overdueMoney?: Amount
  overdueDays?: Amount
  remarks?: string
  /** The department, customer and credit that it is borrowed from. */
  outborrowDepName?: string
  outCstmrId?: Id
  outCstmrName?: string
  outborrowCreditId?: Id
  outborrowCreditCode?: string
  outborrowCreditMoney?: Amount
  oriOutCreditMoney?: Amount
  outborrowCurrentOccupy?: Amount
  /** Id of the user who acts for the department. */
  operateId?: Id
  processList?: ProcessStep[]
  /** If set, the line can't be sent back. */
  rejectNode?: Code
  /** Sent along with a decision, which the server refuses if the line has changed since. */
  updateDate?: string
}

export const getProCreditTemporaryDetail = (id: Id) =>
  http.post<TemporaryCreditLine | null>(
    'api/crm/creditRisk/getProCreditTemporaryDetail',
    { id },
    { stamp: true },
  )

/** Earlier steps that a line can be sent back to. */
export const getProCreditTemporaryNodelist = ({ id, quotaSource, temporaryStatus }: TemporaryCreditLine) =>
  listOf<{ status: Code; temporaryName?: string }>(
    http.post(
      'api/crm/creditRisk/getProCreditTemporaryNodelist',
      { id, quotaSource, temporaryStatus },
      { stamp: true },
    ),
  )

/** Sends a decision. `newStatus` is the step to send the line back to. */
export async function auditTemp(
  { id, updateDate }: TemporaryCreditLine,
  decision: { oType: Code; opinion: string; newStatus?: Code },
): Promise<OperationResult> {
  const answer = await http.post<{ msg?: string } | null>(
    'api/crm/creditRisk/auditTemp',
    { id, ...decision, updateDate: chinaTime(updateDate), endStatus: '' },
    { stamp: true },
  )
  return { success: answer?.msg === 'ok', msg: answer?.msg }
}
