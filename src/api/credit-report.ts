import { http, withTokenAndTime, pageOf } from '@/common/http'
import type { Code, Id, OperationResult, PageQuery } from '@/common/types'

/** One side of a customer. `crmAttr`: 1 trade, 2 logistics. */
export interface ReportSubject {
  crmAttr: Code
  customerId: Id
}

/** A customer's management report for a month. */
export interface CreditReport {
  /** Year and month: "201811". */
  reportTime: Code
  reportDate?: string
  /** Number of views. */
  browseTimes?: number
}

export const findCreditReportPage = (query: ReportSubject & { pageNo: number; pageSize: number }) =>
  pageOf<CreditReport>(http.post('api/crm/creditReport/findCreditReportPage', { ...query }, withTokenAndTime))

/** Returns the address of the report's PDF as `msg`. */
export const getCstmrCreditPdf = (report: ReportSubject & { reportTime: Code }) =>
  http.post<OperationResult>('api/crm/creditReport/getCstmrCreditPdf', { ...report }, { stamp: true })

interface GuaranteedCredit {
  depName?: string
  approveMoney?: number | string
  applyMoney?: number | string
}

/** A guarantee that has expired or will expire soon. */
export interface GuaranteeWarning {
  creditId: Id
  /** The guarantor, and the customer that he guarantees for. */
  customerName?: string
  byCustomerName?: string
  /** The credit with this guarantee: either a customer's credit or a logistics credit. */
  proCreditBasicInfo?: GuaranteedCredit
  creditLogisticsInfo?: GuaranteedCredit
  guaranteeMoney?: number | string
  guaranteeExpiryDate?: string
  /** 1 expired, 2 expires soon. */
  expiryStatus?: Code
  /** Days until it expires or, if it has expired, since then. */
  dateDiff?: number
}

/** `expiryStatus`: "快到期", "已到期" or empty. */
export type GuaranteeQuery = PageQuery & { expiryStatus: string }

const warningsAt = (operation: string) => (query: GuaranteeQuery) =>
  pageOf<GuaranteeWarning>(http.post(`api/crm/creditReport/${operation}`, { ...query }, { stamp: true }))

export const findWarningList4Cstmr = warningsAt('findWarningList4Cstmr')
export const findWarningList4Lgst = warningsAt('findWarningList4Lgst')
