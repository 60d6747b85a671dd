import { http, listing, listOf, pageOf } from '@/common/http'
import type { Code, Id, OfPerson } from '@/common/types'
import type { CreditApplication } from './credit'

/** A customer's credit application in a list. Amounts are in units of ten thousand yuan. */
export interface CreditRow {
  id: Id
  creditCode?: string
  /** "1" if the credit has a guarantee. */
  hasGuarantee?: Code
  /** True if it has a temporary credit line. */
  hasTemporary?: boolean
  creditList?: { customerId: Id; customerName?: string }[]
  /** All customers as one text. */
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

/** Filter of a list of credits. Empty fields don't filter. */
export interface CreditFilter extends OfPerson {
  depId: Id
  creditType: Code
  /** A status, or several written without a separator: "2317". */
  creditStatus: Code
  beginDate: string
  endDate: string
  customerName: string
  useStatus: Code
  riskCtrlLevel: Code
  /** 1 finds only credits that the statistics of the organisation count. */
  staConditionFlag: Code
}

/** Filter for the credits of a unit. */
export interface UnitCreditFilter extends CreditFilter {
  officeId: Id
  companyId: Id
  /** "11" in force, "12" of the month `queryDate`, "13" under way. */
  fromStandingBook: Code
  /** "202503" */
  queryDate: string
  /** "0" if a report on amounts has opened the list. */
  moneyLevelFlag?: string
  /** "true" for credits with a temporary line, or with a guarantee. */
  hasTemporary?: string
  hasGuaranteeCond?: string
  /** 1 for credits that use quota, or more than they have. */
  isOccupy?: number
  isExcess?: number
}

/** Totals of all credits that a query finds. */
export interface CreditSums {
  totalCount?: number
  totalMoney?: number | string
  totalEffectiveCount?: number
  totalEffectiveMoney?: number | string
  totalAuditsCount?: number
  totalAuditsMoney?: number | string
}

/** Applications that a user has decided about. */
export const findAuditedCreditPage = (query: CreditFilter) =>
  pageOf<CreditRow>(http.post('api/crm/credit/findAuditedCreditPage', { ...query }, listing))

export const getAuditedCreditStatics = (query: CreditFilter) =>
  http.post<CreditSums>('api/crm/credit/getAuditedCreditStatics', { ...query }, listing)

/* Credits by unit */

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
  /** Not a status code: "1" finds credits in force, "2" applications still to be decided. */
  creditStatus: string
  /** "true" finds only credits with a guarantee. */
  hasGuaranteeCond: string
}

const tenSeconds = { stamp: true, timeout: 10_000 }

export const findCreditStandingBookPage = (
  query: CreditStandingFilter & { pageNo: number; pageSize: number },
) => pageOf<CreditStanding>(http.post('api/crm/credit/findCreditStandingBookPage', { ...query }, tenSeconds))

/** A division, a company or a department, with the ids and names of the units above it. */
export interface OrgUnit {
  officeId?: Id
  officeName?: string
  companyId?: Id
  companyName?: string
  depId?: Id
  depName?: string
}

/** Totals of a unit's credits. */
export interface CreditUnit extends OrgUnit {
  approveMoneySum?: number | string
  /** Tons, for credits that are also for goods. */
  approveWeightSum?: number | string
  customerCount?: number
  creditPendingCount?: number
}

/** Filter and order of a list of units. Set one of the three sort fields: "1" descending, "2" ascending. */
export interface CreditUnitQuery {
  /** 1 divisions, 2 companies; empty for both. */
  searchType: Code
  /** Id of one unit of this type. */
  searchId: Id
  creditMoneySort: string
  creditCustomerSort: string
  creditPendingCountSort: string
}

/** The name of each unit is in `companyName`, also that of a division. */
export const getCreditList = (query: CreditUnitQuery) =>
  listOf<CreditUnit>(http.post('api/crm/credit/getCreditList', { ...query, hasGuarantee: false }, tenSeconds))

export const getOfficeCreditList = () =>
  listOf<CreditUnit>(http.post('api/crm/credit/getOfficeCreditList', {}, { stamp: true }))

/** All companies, those of a division, or one company. */
export const getCompanyCreditList = (unit: { officeId?: Id; companyId?: Id } = {}) =>
  listOf<CreditUnit>(http.post('api/crm/credit/getCompanyCreditList', { ...unit }, { stamp: true }))

/** All departments, or those of a division or a company. */
export const getDepCreditList = (parent: { officeId: Id; companyId: Id }) =>
  listOf<CreditUnit>(http.post('api/crm/credit/getDepCreditList', { ...parent }, { stamp: true }))

/** Number of a unit's applications in a month, and of those that were rejected. */
export interface CreditRejections extends OrgUnit {
  creditAmount?: number
  fallbackAmount?: number
  /** Percentage as a text: "12.50%". */
  fallbackRatio?: string
}

const rejections = (level: string) => (query: { queryDate: string; officeId?: Id; companyId?: Id }) =>
  listOf<CreditRejections>(
    http.post(`api/crm/credit/get${level}CreditFallbackList`, { ...query }, { stamp: true }),
  )
/** `queryDate` is a month, "202503". */
export const getOfficeCreditFallbackList = rejections('Office')
export const getCompanyCreditFallbackList = rejections('Company')
export const getDepCreditFallbackList = rejections('Dep')

/**
 * Rejections by division (`opCode` 2) or by company (1). `createDate` is a month, "2025-03"; `officeName` is
 * the id of a division and limits the companies to it.
 */
export const getCreditFallbackList = (query: { opCode: 1 | 2; createDate: string; officeName?: Id }) =>
  listOf<CreditRejections>(http.post('api/crm/credit/getCreditFallbackList', { ...query }, { stamp: true }))

/** A customer's credit in the ledger of a company. */
export interface CustomerCredit {
  id: Id
  customerName?: string
  approveMoney?: number | string
  /** 1 customer, 2 supplier, 3 both. */
  customerType?: Code
  creditType?: Code
}

export interface CustomerCreditFilter {
  companyId: Id
  depId: Id
  customerType: Code
  customerName: string
  /** "true" finds only credits with a guarantee. */
  hasGuaranteeCond: string
}

export const getCustomerCreditList = (query: CustomerCreditFilter) =>
  listOf<CustomerCredit>(http.post('api/crm/credit/getCustomerCreditList', { ...query }, { stamp: true }))

/** A department where the customer has used more credit than granted. Amounts are in ten thousand yuan. */
export interface OverOccupyRow {
  depId: Id
  depName?: string
  /** 1 customer, 2 supplier, 3 both. */
  customerType?: Code
  creditPendingCount?: number
  approveMoneySum?: number | string
  usedMoney?: number | string
}

export const getOverOccupyCount = (customerIdStr: Id) =>
  listOf<OverOccupyRow>(
    http.post('api/crm/credit/getOverOccupyCount', { customerIdStr }, { needs: 'customerIdStr' }),
  )
