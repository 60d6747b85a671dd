/*
 * Requests the visits, investigations and credits that belong to a unit, for trade and for
 * logistics. Each function copies its query into a new object and posts it to a path of its own.
 * Lists come back as pages, totals as a single object, and the counts of investigations are
 * unwrapped first. No state is kept between calls, so a list and its totals agree only if the
 * caller gives both the same query.
 */
import { http, listing, pageOf, recordOf } from '@/common/http'
import type { Code, Id, OfPerson } from '@/common/types'
import type { CreditFilter, CreditRow, CreditSums } from './credit-lists'
import type { CreditInvestigationForm } from './invest'
import { pageWithForms, type LogisticsInterview } from './logistics-interview'
import type { CreditInvestigationTable } from './logistics-invest'
import type { LogisticsCreditFilter, LogisticsCreditRow } from './logistics-credit'
import { visitPage } from './visit'

/*
 * Records of a unit of the organisation, or of one person. The query names the unit or the person (`createBy.id`)
 * beside its filter.
 */

export interface VisitFilter extends OfPerson {
  officeId?: Id
  createCompanyId?: Id
  createDepId: Id
  customerName: string
  interviewType: Code
  interviewStartTime: string
  interviewEndTime: string
  interviewStatus: Code
  'proCstmrInterviewDetail.interviewUserIds': Id
  /** "11" if opened from the report on the quality of visits. */
  fromQuality?: string
}

/**
 * Hands the pending request to `visitPage`, which takes the place that `pageOf` has in the other
 * lists.
 */
export const getInterviewPage4Company360 = (query: VisitFilter) =>
  visitPage(http.post('api/crm/company/getInterviewPage4Company360', { ...query }, listing))

export interface InvestigationFilter {
  officeId?: Id
  createCompanyId?: Id
  createDepId: Id
  customerName: string
  investType: Code
  investStartTime: string
  investEndTime: string
  investStatus: Code
  investigatorName: string
  /** "2025" */
  investYearForMB: string
}

/**
 * The spread sends whatever the object holds, also fields that the filter doesn't declare, such as
 * a page number.
 */
export const getInvestPage4Company360 = (query: InvestigationFilter) =>
  pageOf<CreditInvestigationForm>(
    http.post('api/crm/company/getInvestPage4Company360', { ...query }, listing),
  )

/** Number of a department's investigations by type, by investigator and by year. */
export interface InvestigationCounts {
  /**
   * Descriptions and counts may be missing in each of the three lists, so a sum has to take a
   * missing `investTimes` as 0.
   */
  typeList?: { investType: Code; investTypeDesc?: string; investTimes?: number }[]
  userList?: { investigatorName?: string; investTimes?: number }[]
  /** `investYearForMB` is a text that begins with the year. */
  timeList?: { investYearForMB?: string; investTimes?: number }[]
}

export const getCstmrInvestForOcd360 = async (createDepId: Id): Promise<InvestigationCounts> => {
  // The counts are one level down, in the record's own `data`.
  const { data } = await recordOf<{ data?: InvestigationCounts }>(
    http.post('api/crm/company/getCstmrInvestForOcd360', { createDepId }, { stamp: true, token: true }),
  )
  // A department without counts gives `{}`, not null. The three lists are then `undefined`, so
  // test each before use.
  return data ?? {}
}

/** Filter for the logistics visits of a unit. */
export interface UnitLogisticsVisitFilter {
  officeId?: Id
  createCompanyId?: Id
  createDepId: Id
  customerName: string
  interviewType: Code
  interviewStartTime: string
  interviewEndTime: string
  interviewStatus: Code
}

/**
 * `pageWithForms` runs once the page has arrived, and callers get its result. If the request
 * fails, it is skipped and the error passes through.
 */
export const getdLgInterviewPage4Company360 = (query: UnitLogisticsVisitFilter) =>
  pageOf<LogisticsInterview>(
    http.post('api/crm/company/getdLgInterviewPage4Company360', { ...query }, listing),
  ).then(pageWithForms)

/** Filter for a unit's investigations of storage and transport companies. */
export interface UnitLogisticsInvestFilter {
  officeId?: Id
  createCompanyId?: Id
  createDepId: Id
  customerName: string
  ourMeetingStaff: string
  investStartTime: string
  investEndTime: string
  investStatus: Code
}

/**
 * Unlike the logistics visits, these rows get no further step after `pageOf`.
 */
export const getLgInvestPage4Company360 = (query: UnitLogisticsInvestFilter) =>
  pageOf<CreditInvestigationTable>(
    http.post('api/crm/company/getLgInvestPage4Company360', { ...query }, listing),
  )

export const getCreditPage4Company360 = (query: CreditFilter) =>
  pageOf<CreditRow>(http.post('api/crm/company/getCreditPage4Company360', { ...query }, listing))

/**
 * Takes the filter type of `getCreditPage4Company360` but skips `pageOf`, as the answer is one
 * object of totals.
 */
export const findCreditStatics4Company360 = (query: CreditFilter) =>
  http.post<CreditSums>('api/crm/company/findCreditStatics4Company360', { ...query }, listing)

export const getLogisticsCreditPage4Cmp360 = (query: LogisticsCreditFilter) =>
  pageOf<LogisticsCreditRow>(
    http.post('api/crm/company/getLogisticsCreditPage4Cmp360', { ...query }, listing),
  )

/**
 * Shares `CreditSums` with the customer credits, so the same display can show both totals, though
 * the filters differ.
 */
export const findLgCreditStatics4Cmp360 = (query: LogisticsCreditFilter) =>
  http.post<CreditSums>('api/crm/company/findLgCreditStatics4Cmp360', { ...query }, listing)
