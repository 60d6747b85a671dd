import { http, listing, pageOf } from '@/common/http'
import type { Code, Id, OfPerson } from '@/common/types'
import type { CreditFilter, CreditRow, CreditSums } from './credit-lists'
import type { CreditInvestigationForm } from './invest'
import type { LogisticsCreditFilter, LogisticsCreditRow } from './logistics-credit'
import { visitPage } from './visit'

/*
 * The records of a unit of the organisation or of one person, which the query names beside its filter:
 * `createBy.id` for a person.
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
  /** "11": from the report on the quality of visits. */
  fromQuality?: string
}

export const getInterviewPage4Company360 = (query: VisitFilter) =>
  visitPage(http.post('api/crm/company/getInterviewPage4Company360', { ...query }, listing))

export interface InvestigationFilter {
  officeId: Id
  createCompanyId: Id
  createDepId: Id
  customerName: string
  investType: Code
  investStartTime: string
  investEndTime: string
  investStatus: Code
  investigatorName: string
}

export const getInvestPage4Company360 = (query: InvestigationFilter) =>
  pageOf<CreditInvestigationForm>(
    http.post('api/crm/company/getInvestPage4Company360', { ...query }, listing),
  )

export const getCreditPage4Company360 = (query: CreditFilter) =>
  pageOf<CreditRow>(http.post('api/crm/company/getCreditPage4Company360', { ...query }, listing))

export const findCreditStatics4Company360 = (query: CreditFilter) =>
  http.post<CreditSums>('api/crm/company/findCreditStatics4Company360', { ...query }, listing)

export const getLogisticsCreditPage4Cmp360 = (query: LogisticsCreditFilter) =>
  pageOf<LogisticsCreditRow>(
    http.post('api/crm/company/getLogisticsCreditPage4Cmp360', { ...query }, listing),
  )

export const findLgCreditStatics4Cmp360 = (query: LogisticsCreditFilter) =>
  http.post<CreditSums>('api/crm/company/findLgCreditStatics4Cmp360', { ...query }, listing)
