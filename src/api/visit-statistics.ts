import { http, listOf, recordOf } from '@/common/http'
import type { Code, Id } from '@/common/types'

/* How much the units of the organisation have visited their customers. */

const stamped = { stamp: true }

/** A unit with its ids and names; a row has those of its own level. */
interface UnitRow {
  officeId?: Id
  officeName?: string
  companyId?: Id
  companyName?: string
  depId?: Id
  depName?: string
}

/** What a report covers. Each unit may be empty. */
interface VisitReport {
  /** The level of its rows: 2 divisions, 1 companies, 0 departments. */
  flag: Code
  /** "202503" */
  queryDate: string
  officeId: Id
}

export interface VisitQuality extends UnitRow {
  realVisitCnts?: number
  realVisitCustomers?: number
  /** In percent, as a number and as the server writes it. */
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
  /** Where the type was counted for one department. */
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

/** How far a unit has come with the visits that it owes its customers. */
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

/** Whose visits are counted, and in which months: "2025-03". All may be empty. */
export interface VisitCountQuery {
  officeId?: Id
  createCompanyId?: Id
  createDepId: Id
  mbQueryDateStart: string
  mbQueryDateEnd: string
  /** "11": from the report on their quality. */
  fromQuality?: string
}

/** The visits of a unit, counted in three ways. */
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
