import { http, listOf, pageOf } from '@/common/http'
import type { Code, Id, OperationResult, PageQuery } from '@/common/types'

const stamped = { stamp: true }

/** Puts customers under risk monitoring, several with a bar between their ids. */
export const addConcernompany = (keyWord: Id) =>
  http.post<OperationResult>('api/crm/monitor/addConcernompany', { keyWord })

export const deleteMonitorCustomer = (id: Id) =>
  http.post<OperationResult>('api/crm/monitor/deleteMonitorCustomer', { id })

/** Whose events and news are meant: a company goes by its key at the outside company-data service. */
interface OfCompany {
  corpKeyNo?: string
  isDel?: Code
}

/** What has changed at a company or is brought against it. */
export interface RiskEvent {
  id: Id
  /** Says which page shows the event. */
  type: Code
  typeName: string
  /** "已读" once the user has opened it. */
  read?: string
  beforeValue?: string
  afterValue?: string
  changeDate?: string
  detailId?: Id
  corpKeyNo?: string
}

export const findlistAll = (query: OfCompany & PageQuery) =>
  pageOf<RiskEvent>(
    http.post('api/crm/monitor/findlistAll', { ...query }, { ...stamped, needs: 'corpKeyNo' }),
  )

/** Notes that the user has read a risk event. */
export const browseRiskEvent = (id: Id) => http.post<unknown>('api/crm/monitor/browse', { id }, stamped)

export interface MonitorNewsItem {
  newsId?: Id
  extrainfo1?: string
  corpName: string
  title: string
  newsTagsDesc?: string
  source?: string
  publishTime?: string
}

export interface NewsFilter extends OfCompany {
  customerId?: Id
  /** "none", "negative" or "positive"; all without one. */
  impact?: string
}

export const findMonitorNewsPage = (query: NewsFilter & PageQuery) =>
  pageOf<MonitorNewsItem>(http.post('api/crm/monitor/findMonitorNewsPage', { ...query }, stamped))

/** Somebody who watches the risks of a customer. */
export interface CustomerMonitor {
  follower: string
  createDate?: string
  depName?: string
  companyName?: string
  officeName?: string
}

export const getMonitorCustomersList = (customerId: Id) =>
  listOf<CustomerMonitor>(
    http.post('api/crm/monitor/getMonitorCustomersList', { customerId }, { ...stamped, needs: 'customerId' }),
  )

/** A company whose risks are watched. */
export interface MonitoredCompany {
  customerName: string
  sapType?: string
  createDate?: string
  /** How many risk events there are, and how much bad news. */
  countString?: Code
  countNews?: Code
  /** How many users watch it. */
  customerCount?: Code
  /** Its key at the outside company-data service. */
  externalId?: Id
  customerId?: Id
  customerType?: Code
}

/** Those that the user watches, or with `isDel` 0 all. */
export const getMonitorInfoPage = (query: { isDel: Code } & PageQuery) =>
  pageOf<MonitoredCompany>(
    http.post('api/crm/monitor/getMonitorInfoPage', { ...query }, { ...stamped, timeout: 600_000 }),
  )
