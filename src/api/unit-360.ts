import { countedOf, http, pageOf } from '@/common/http'
import type { Code, Id, UnitRef } from '@/common/types'
import { at, idOf } from './unit'

/* Lists of all units of a level */

export type UnitOrder = 'itvThisMonthCount' | 'cstmrThisMonthCount' | 'ladingWeight'

/** A division or a company, with its figures of this month. */
export interface UnitRow {
  id: Id
  officeName?: string
  companyShortname?: string
  /** Number of visits, and of new customers. */
  itvThisMonthCount?: number
  cstmrThisMonthCount?: number
}

const withToken = { token: true }
export const findOfficePage = (orderBy: UnitOrder) =>
  pageOf<UnitRow>(http.post('api/crm/company/findOfficePage', { orderBy }, withToken))
export const findCompanyPage = (orderBy: UnitOrder, officeId?: '') =>
  pageOf<UnitRow>(http.post('api/crm/company/page', { orderBy, officeId }, withToken))

/* Overview of a unit */

/** Key figures of a unit. Weights are in tons, credits in ten thousand yuan. */
export interface UnitCounts {
  depNums?: number
  memberNums?: number
  customerNums?: number
  /** This month and the two before it. */
  monthCounts?: { newCstmrs?: number; newLgsts?: number; ladingWeight?: number; interviewTimes?: number }[]
  cstmrCredit?: number
  cstmrCreditMoney?: number
  lgstCredit?: number
  lgstCreditMoney?: number
  yearLadingWeight?: number
  receivableMoneys?: number
  cstmrInvest?: number
  cstmrInterview?: number
  lgstInvest?: number
  lgstInterview?: number
  qualityTimes?: number
  lgstInventory?: number
  dayActualWeight?: number
}

export interface Unit360 {
  officeName?: string
  companyId?: Id
  companyName?: string
  companyShortname?: string
  depName?: string
  companyLeaderName?: string
  insideJobName?: string
  twoLevelPersonName?: string
  /** 1 if the customers of the division share a quota. */
  quotaPool?: Code
  countInfo?: UnitCounts
}

export const getUnit360 = (unit: UnitRef) =>
  countedOf(
    http.post<Unit360 | null>(at(unit, 'getOffice360', 'get360', 'getDep360'), { id: idOf(unit) }, withToken),
  )
