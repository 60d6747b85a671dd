import { http, lookup, pageOf } from '@/common/http'
import type { Code, Id, OperationResult } from '@/common/types'

/** A side of a customer: 1 trade, 2 logistics. */
export interface ReportSubject {
  crmAttr: Code
  customerId: Id
}

/** A customer's management report of a month. */
export interface CreditReport {
  /** Year and month, "201811". */
  reportTime: Code
  reportDate?: string
  /** How often it has been read. */
  browseTimes?: number
}

export const findCreditReportPage = (query: ReportSubject & { pageNo: number; pageSize: number }) =>
  pageOf<CreditReport>(http.post('api/crm/creditReport/findCreditReportPage', { ...query }, lookup))

/** Answers the address of a report's PDF as `msg`. */
export const getCstmrCreditPdf = (report: ReportSubject & { reportTime: Code }) =>
  http.post<OperationResult>('api/crm/creditReport/getCstmrCreditPdf', { ...report }, { stamp: true })
