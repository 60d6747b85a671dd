import { http, withTokenAndTime, pageOf } from '@/common/http'
import type { Code, Id, OperationResult, PageQuery } from '@/common/types'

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
  pageOf<CreditReport>(http.post('api/crm/creditReport/findCreditReportPage', { ...query }, withTokenAndTime))

/** Answers the address of a report's PDF as `msg`. */
export const getCstmrCreditPdf = (report: ReportSubject & { reportTime: Code }) =>
  http.post<OperationResult>('api/crm/creditReport/getCstmrCreditPdf', { ...report }, { stamp: true })

interface GuaranteedCredit {
  depName?: string
  approveMoney?: number | string
  applyMoney?: number | string
}

/** A guarantee that expires soon, or has expired. */
export interface GuaranteeWarning {
  creditId: Id
  /** Who gives it, and for whom. */
  customerName?: string
  byCustomerName?: string
  /** The credit that it backs, of one family or the other. */
  proCreditBasicInfo?: GuaranteedCredit
  creditLogisticsInfo?: GuaranteedCredit
  guaranteeMoney?: number | string
  guaranteeExpiryDate?: string
  /** 1 expired, 2 about to. */
  expiryStatus?: Code
  /** Days until then, or since. */
  dateDiff?: number
}

/** `expiryStatus`: "快到期", "已到期" or empty. */
export type GuaranteeQuery = PageQuery & { expiryStatus: string }

const warningsAt = (operation: string) => (query: GuaranteeQuery) =>
  pageOf<GuaranteeWarning>(http.post(`api/crm/creditReport/${operation}`, { ...query }, { stamp: true }))

export const findWarningList4Cstmr = warningsAt('findWarningList4Cstmr')
export const findWarningList4Lgst = warningsAt('findWarningList4Lgst')
