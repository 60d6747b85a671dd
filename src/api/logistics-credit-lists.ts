import { http, listOf, pageOf } from '@/common/http'
import type { Code, Id, OperationResult, PageQuery } from '@/common/types'
import type { CreditUnit, CreditUnitQuery } from './credit-lists'
import type { LogisticsCreditApplication } from './logistics-credit'

const stamped = { stamp: true }
const tenSeconds = { ...stamped, timeout: 10_000 }
const at = (operation: string) => `api/crm/logistics/credit/${operation}`

/** What narrows the applications of a unit; an empty text sets no condition. */
export interface LogisticsStandingFilter {
  officeId: Id
  companyId: Id
  depId: Id
  customerName: string
  /** "true": only those with a guarantee, a mortgage or a pledge. */
  hasGuaranteeAll: string
  classifySecond: Code
}

/** Applications in some states, with commas between them. */
export const getCreditPage = (query: LogisticsStandingFilter & PageQuery & { statusList: string }) =>
  pageOf<LogisticsCreditApplication>(http.post(at('getCreditPage'), { ...query }, tenSeconds))

/** Takes an application back from its approval. */
export const retractCredit = (id: Id) => http.post<OperationResult>(at('retractCredit'), { id }, tenSeconds)

/** The units with what their logistics credits come to; weights in tons. */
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

/** Sorted by an amount, as in "approve_money desc". */
export const getManualPage = (query: LedgerFilter & PageQuery & { orderBy: string }) =>
  pageOf<LedgerRow>(http.post(at('getManualPage'), { ...query }, stamped))

/** What all credits of a filter come to. */
export const getManualCount = (query: LedgerFilter) =>
  http.post<{ totalAmount?: number; totalWeight?: number } | null>(
    at('getManualCount'),
    { ...query },
    stamped,
  )
