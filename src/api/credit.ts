import { http, listing } from '@/common/http'
import type { Code, Id, PagedAnswer } from '@/common/types'

/** A customer's credit application in a list. Amounts are in units of ten thousand yuan. */
export interface CreditRow {
  id: Id
  creditCode: string
  /** "1": a guarantee belongs to it. */
  hasGuarantee?: Code
  /** It has a temporary credit line. */
  hasTemporary?: boolean
  creditList?: { customerId: Id; customerName: string }[]
  approveMoney?: number | string
  applyMoney?: number | string
  usedMoney?: number | string
  expiryDate?: string
  /** 0 open account, 1 prepayment, 2 both. */
  quotaType?: Code
  depName?: string
  riskCtrlLevel?: Code
  creditStatusName?: string
}

/** What a list of credits is narrowed by; an empty text sets no condition. */
export interface CreditFilter {
  depId: Id
  creditType: Code
  /** A status, or a group of them written without a separator, "2317". */
  creditStatus: Code
  beginDate: string
  endDate: string
  customerName: string
  useStatus: Code
  riskCtrlLevel: Code
  /** 1 adds the conditions of the organisation's statistics. */
  staConditionFlag: Code
}

/** What all credits of a query come to. */
export interface CreditSums {
  totalCount?: number
  totalMoney?: number | string
  totalEffectiveCount?: number
  totalEffectiveMoney?: number | string
  totalAuditsCount?: number
  totalAuditsMoney?: number | string
}

/** The applications that a user has decided about. */
export const findAuditedCreditPage = (query: CreditFilter) =>
  http.post<PagedAnswer<CreditRow>>('api/crm/credit/findAuditedCreditPage', { ...query }, listing)

export const getAuditedCreditStatics = (query: CreditFilter) =>
  http.post<CreditSums>('api/crm/credit/getAuditedCreditStatics', { ...query }, listing)
