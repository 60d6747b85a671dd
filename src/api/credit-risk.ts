import { chinaTime } from '@/common/dates'
import { http, listOf } from '@/common/http'
import type { Code, Id, OperationResult, ProcessStep } from '@/common/types'

type Amount = number | string

/** An amount that a customer's credit is raised by until a day. Amounts are in units of ten thousand yuan. */
export interface TemporaryCreditLine {
  id: Id
  temporaryCode?: string
  /** 1 goes over the department's own credit, 2 is borrowed from another department's. */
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
  /** The credit that is raised. */
  creditId?: Id
  creditCode?: string
  creditMoney?: Amount
  totalDepMoney?: Amount
  oriDepMoney?: Amount
  currentOccupy?: Amount
  /** What already goes over the credit. */
  tempDepMoney?: Amount
  /** What the customer is to pay, and until when. */
  planBackMoney?: Amount
  planBackDate?: string
  planEndDate?: string
  planSendGoodsMoney?: Amount
  planSendBeginDate?: string
  planSendEndDate?: string
  /** What was due the last time, and what came. */
  planSendMoney?: Amount
  planSendDate?: string
  prePlanEndDate?: string
  actualMoney?: Amount
  actualDate?: string
  temporaryMoney?: Amount
  /** Its share of all that goes over the credit. */
  percentage?: Amount
  expireDate?: string
  overdueMoney?: Amount
  overdueDays?: Amount
  remarks?: string
  /** The credit that it is borrowed from. */
  outborrowDepName?: string
  outCstmrId?: Id
  outCstmrName?: string
  outborrowCreditId?: Id
  outborrowCreditCode?: string
  outborrowCreditMoney?: Amount
  oriOutCreditMoney?: Amount
  outborrowCurrentOccupy?: Amount
  /** Who acts for the department. */
  operateId?: Id
  processList?: ProcessStep[]
  /** Set when the line can't be sent back. */
  rejectNode?: Code
  /** The state of the line that a decision is about. */
  updateDate?: string
}

export const getProCreditTemporaryDetail = (id: Id) =>
  http.post<TemporaryCreditLine | null>(
    'api/crm/creditRisk/getProCreditTemporaryDetail',
    { id },
    { stamp: true },
  )

/** The earlier steps that a line can be sent back to. */
export const getProCreditTemporaryNodelist = ({ id, quotaSource, temporaryStatus }: TemporaryCreditLine) =>
  listOf<{ status: Code; temporaryName?: string }>(
    http.post(
      'api/crm/creditRisk/getProCreditTemporaryNodelist',
      { id, quotaSource, temporaryStatus },
      { stamp: true },
    ),
  )

/** Sends a decision. `newStatus` is the step that the line goes back to. */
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
