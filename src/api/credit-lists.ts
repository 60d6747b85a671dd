import { http, listing, listOf, pageOf } from '@/common/http'
import type { Code, Id, OfPerson } from '@/common/types'
import type { CreditApplication } from './credit'

/** A customer's credit application in a list. Amounts are in units of ten thousand yuan. */
export interface CreditRow {
  id: Id
  creditCode?: string
  /** "1": a guarantee belongs to it. */
  hasGuarantee?: Code
  /** It has a temporary credit line. */
  hasTemporary?: boolean
  creditList?: { customerId: Id; customerName?: string }[]
  /** All of them as one text. */
  customerName?: string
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
export interface CreditFilter extends OfPerson {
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

/** The credits of a unit. */
export interface UnitCreditFilter extends CreditFilter {
  officeId: Id
  companyId: Id
  /** "11": in force, "12": of the month `queryDate`, "13": on their way. */
  fromStandingBook: Code
  /** "202503" */
  queryDate: string
  /** "0" where a report on amounts leads to the credits of a unit. */
  moneyLevelFlag?: string
  /** "true" leaves those with a temporary line, or with a guarantee. */
  hasTemporary?: string
  hasGuaranteeCond?: string
  /** 1 leaves those that take up quota, or more than theirs. */
  isOccupy?: number
  isExcess?: number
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
  pageOf<CreditRow>(http.post('api/crm/credit/findAuditedCreditPage', { ...query }, listing))

export const getAuditedCreditStatics = (query: CreditFilter) =>
  http.post<CreditSums>('api/crm/credit/getAuditedCreditStatics', { ...query }, listing)

/* Over the organisation */

/** An application in the list of a unit. */
export interface CreditStanding extends CreditApplication {
  customerName?: string
  depName?: string
  createBy?: { id?: Id }
}

export interface CreditStandingFilter {
  officeId: Id
  companyId: Id
  depId: Id
  customerName: string
  /** No status: "1" finds the credits in force, "2" what is still to be decided. */
  creditStatus: string
  /** "true" finds only those with a guarantee. */
  hasGuaranteeCond: string
}

const tenSeconds = { stamp: true, timeout: 10_000 }

export const findCreditStandingBookPage = (
  query: CreditStandingFilter & { pageNo: number; pageSize: number },
) => pageOf<CreditStanding>(http.post('api/crm/credit/findCreditStandingBookPage', { ...query }, tenSeconds))

/** A division, a company or a department; a lower one names those above it. */
export interface OrgUnit {
  officeId?: Id
  officeName?: string
  companyId?: Id
  companyName?: string
  depId?: Id
  depName?: string
}

/** What the credits of a unit come to. */
export interface CreditUnit extends OrgUnit {
  approveMoneySum?: number | string
  /** Of credits that are for goods too. */
  approveWeightSum?: number | string
  customerCount?: number
  creditPendingCount?: number
}

/** Which units, and in which order; one of the three is set: "1" descending, "2" ascending. */
export interface CreditUnitQuery {
  /** 1 divisions, 2 companies; empty for all. */
  searchType: Code
  /** One unit of that type. */
  searchId: Id
  creditMoneySort: string
  creditCustomerSort: string
  creditPendingCountSort: string
}

/** The units, each by its `companyName`. */
export const getCreditList = (query: CreditUnitQuery) =>
  listOf<CreditUnit>(http.post('api/crm/credit/getCreditList', { ...query, hasGuarantee: false }, tenSeconds))

export const getOfficeCreditList = () =>
  listOf<CreditUnit>(http.post('api/crm/credit/getOfficeCreditList', {}, { stamp: true }))

/** All companies, or those of a division, or one. */
export const getCompanyCreditList = (unit: { officeId?: Id; companyId?: Id } = {}) =>
  listOf<CreditUnit>(http.post('api/crm/credit/getCompanyCreditList', { ...unit }, { stamp: true }))

/** All departments, or those of a division or a company. */
export const getDepCreditList = (parent: { officeId: Id; companyId: Id }) =>
  listOf<CreditUnit>(http.post('api/crm/credit/getDepCreditList', { ...parent }, { stamp: true }))

/** The applications of a unit in a month, and how many of them were rejected. */
export interface CreditRejections extends OrgUnit {
  creditAmount?: number
  fallbackAmount?: number
  /** In words, "12.50%". */
  fallbackRatio?: string
}

const rejections = (level: string) => (query: { queryDate: string; officeId?: Id; companyId?: Id }) =>
  listOf<CreditRejections>(
    http.post(`api/crm/credit/get${level}CreditFallbackList`, { ...query }, { stamp: true }),
  )
/** Months are written "202503". */
export const getOfficeCreditFallbackList = rejections('Office')
export const getCompanyCreditFallbackList = rejections('Company')
export const getDepCreditFallbackList = rejections('Dep')

/** The same by divisions (2), or by the companies of one or of all (1); the month is "2025-03", a division goes by its id. */
export const getCreditFallbackList = (query: { opCode: 1 | 2; createDate: string; officeName?: Id }) =>
  listOf<CreditRejections>(http.post('api/crm/credit/getCreditFallbackList', { ...query }, { stamp: true }))

/** A customer's credit in the ledger of a company. */
export interface CustomerCredit {
  id: Id
  customerName?: string
  approveMoney?: number | string
  /** 1 buys, 2 supplies, 3 both. */
  customerType?: Code
  creditType?: Code
}

export interface CustomerCreditFilter {
  companyId: Id
  depId: Id
  customerType: Code
  customerName: string
  /** "true" finds only those with a guarantee. */
  hasGuaranteeCond: string
}

export const getCustomerCreditList = (query: CustomerCreditFilter) =>
  listOf<CustomerCredit>(http.post('api/crm/credit/getCustomerCreditList', { ...query }, { stamp: true }))

/** A department whose credits the customer has used beyond their amount. In ten thousand yuan. */
export interface OverOccupyRow {
  depId: Id
  depName?: string
  /** 1 buys, 2 supplies, 3 both. */
  customerType?: Code
  creditPendingCount?: number
  approveMoneySum?: number | string
  usedMoney?: number | string
}

export const getOverOccupyCount = (customerIdStr: Id) =>
  listOf<OverOccupyRow>(
    http.post('api/crm/credit/getOverOccupyCount', { customerIdStr }, { needs: 'customerIdStr' }),
  )
