import { http, listOf } from '@/common/http'
import type { Id } from '@/common/types'

type Figure = number | string

const reading = { token: true, timeout: 60_000 }

/** What a department's report says of a month. Amounts are in yuan, shares in percent. */
export interface OverdueSummary {
  depId?: Id
  depName?: string
  overdueReportName?: string
  /** "1": the total of the others, which has no details. */
  flage?: Figure
  riskDegreeAssess?: string
  overdueCustomerNum?: Figure
  haveReturnMoney?: Figure
  noReturnMoney?: Figure
}

export interface ReceivablesSummary extends OverdueSummary {
  overdueTotal?: Figure
  overdue060day?: Figure
  overdue6190day?: Figure
  overdue90day?: Figure
  budgetReceivable?: Figure
  monthEndReceivable?: Figure
  receivaProp?: Figure
  o60dayUpProp?: Figure
  o90dayUpProp?: Figure
  planReturnMoney?: Figure
  planYieldCoef?: Figure
  haveYieldCoef?: Figure
  haveProgress?: Figure
}

export interface AdvancePaymentSummary extends OverdueSummary {
  overdueMoney?: Figure
}

/** Whose reports of which month, "202503". The unit goes in the field of its level, also when all of that level are meant. */
export interface OverdueQuery {
  overdueDate: string
  officeId?: Id
  companyId?: Id
  depId?: Id
}

export const getOverdueReceivableSummary = (query: OverdueQuery) =>
  listOf<ReceivablesSummary>(http.post('api/crm/overdue/getOverdueReceivableSummary', { ...query }, reading))

export const getOverduePrepaymentsSummary = (query: OverdueQuery) =>
  listOf<AdvancePaymentSummary>(
    http.post('api/crm/overdue/getOverduePrepaymentsSummary', { ...query }, reading),
  )
