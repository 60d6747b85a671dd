import { http, listOf, recordOf } from '@/common/http'
import type { Code, Id } from '@/common/types'

/* Statistics of visits to customers, by unit */

const stamped = { stamp: true }

/** A unit. Only the fields of its own level are set. */
interface UnitRow {
  officeId?: Id
  officeName?: string
  companyId?: Id
  companyName?: string
  depId?: Id
  depName?: string
}

/** Filter of a report. Empty units mean all. */
interface VisitReport {
  /** Level of the rows: 2 divisions, 1 companies, 0 departments. */
  flag: Code
  /** "202503" */
  queryDate: string
  officeId: Id
}

export interface VisitQuality extends UnitRow {
  realVisitCnts?: number
  realVisitCustomers?: number
  /** In percent, as a number and as a text. */
  completionRate?: number
  completionRateDesc?: string
  avgScores?: number | string
}

export const findPublicList = (query: VisitReport & { companyId: Id }) =>
  listOf<VisitQuality>(http.post('api/crm/interviewParent/findPublicList', { ...query }, stamped))

export interface VisitTypeCount {
  interviewType?: Code
  interviewTypeDesc?: string
  interviewNum?: number
  /** Only in counts by department. */
  depId?: Id
  depName?: string
}

export const getInterviewTypeList = (query: VisitReport & { createCompanyId: Id }) =>
  listOf<VisitTypeCount>(http.post('api/crm/interviewParent/getInterviewTypeList', { ...query }, stamped))

export interface VisitorCount {
  interviewer?: string
  interviewerDepName?: string
  interviewNum?: number
}

export const getInterviewersList = (query: VisitReport & { createCompanyId: Id }) =>
  listOf<VisitorCount>(http.post('api/crm/interviewParent/getInterviewersList', { ...query }, stamped))

/** Number of visits that a unit has planned and made. */
export interface VisitProgress extends UnitRow {
  /** In percent. */
  completionRate?: number
  stockCustomers?: number
  potentialCustomers?: number
  toVisitCustomers?: number
  realVisitCustomers?: number
  toVisitCnts?: number
  realVisitCnts?: number
}

export const getOfficePublicList = (queryDate: string) =>
  listOf<VisitProgress>(http.post('api/crm/interviewParent/getOfficePublicList', { queryDate }, stamped))

export const getCompanyPublicList = (query: { officeId: Id; queryDate: string }) =>
  listOf<VisitProgress>(http.post('api/crm/interviewParent/getCompanyPublicList', { ...query }, stamped))

/** Filter by unit and by months, "2025-03". Empty fields mean all. */
export interface VisitCountQuery {
  officeId?: Id
  createCompanyId?: Id
  createDepId: Id
  mbQueryDateStart: string
  mbQueryDateEnd: string
  /** "11" if opened from the report on the quality of visits. */
  fromQuality?: string
}

/** Number of a unit's visits by type, by department and by visitor. */
export interface UnitVisitCounts {
  itviewTypeList?: { interviewType: Code; interviewTypeDesc?: string; interviewNum?: number }[]
  itviewDepList?: { createDepId: Id; createDepName?: string; interviewNum?: number }[]
  itviewList?: { interviewerId: Id; interviewer?: string; interviewNum?: number }[]
}

export const getCustomerInterview4Company360 = (query: VisitCountQuery) =>
  recordOf(
    http.post<UnitVisitCounts>(
      'api/crm/company/getCustomerInterview4Company360',
      { ...query },
      { ...stamped, token: true },
    ),
  )
