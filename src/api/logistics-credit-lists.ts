import { http, listOf, pageOf } from '@/common/http'
import type { Code, Id, OperationResult, PageQuery } from '@/common/types'
import type { CreditUnit, CreditUnitQuery } from './credit-lists'
import type { LogisticsCreditApplication } from './logistics-credit'

const stamped = { stamp: true }
const tenSeconds = { ...stamped, timeout: 10_000 }
const at = (operation: string) => `api/crm/logistics/credit/${operation}`

/** Filter for the applications of a unit. Empty fields don't filter. */
export interface LogisticsStandingFilter {
  officeId: Id
  companyId: Id
  depId: Id
  customerName: string
  /** "true" finds only credits with a guarantee, a mortgage or a pledge. */
  hasGuaranteeAll: string
  classifySecond: Code
}

/** `statusList`: status codes joined by ",". */
export const getCreditPage = (query: LogisticsStandingFilter & PageQuery & { statusList: string }) =>
  pageOf<LogisticsCreditApplication>(http.post(at('getCreditPage'), { ...query }, tenSeconds))

/** Withdraws an application from its approval. */
export const retractCredit = (id: Id) => http.post<OperationResult>(at('retractCredit'), { id }, tenSeconds)

/** Totals of the logistics credits of each unit. Weights are in tons. */
export const getCreditLogisticsList = (query: CreditUnitQuery) =>
  listOf<CreditUnit>(http.post(at('getCreditLogisticsList'), { ...query, hasGuarantee: false }, tenSeconds))

/** A credit in force. */
export interface LedgerRow {
  id: Id
  customerName?: string
  approveMoney?: number | string
  approveWeight?: number | string
  creditoccupy?: number | string
  occupyWeight?: number | string
  warehouse?: string
  expiryDate?: string
  variety?: string
  creditClassify?: Code
  firmNature?: string
  registeredMoney?: number | string
}

export interface LedgerFilter {
  customerName: string
  warehouse: string
  creditClassify: Code
  companyId: Id
  hasGuaranteeAll: string
  classifySecond: Code
}

/** `orderBy` names the column and the direction: "approve_money desc". */
export const getManualPage = (query: LedgerFilter & PageQuery & { orderBy: string }) =>
  pageOf<LedgerRow>(http.post(at('getManualPage'), { ...query }, stamped))

/** Totals of all credits that the filter finds. */
export const getManualCount = (query: LedgerFilter) =>
  http.post<{ totalAmount?: number; totalWeight?: number } | null>(
    at('getManualCount'),
    { ...query },
    stamped,
  )
