import { http, listOf, pageOf } from '@/common/http'
import type { Code, Id, OperationResult, PageQuery } from '@/common/types'
import { found } from './company-data'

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
  typeName?: string
  corpName?: string
  /** "已读" once the user has opened it. */
  read?: string
  /** 0 while nobody has reported it. */
  status?: Code
  beforeValue?: string
  afterValue?: string
  changeDate?: string
  /** Its record at the outside service, and the list there that it was found in. */
  detailId?: Id
  msource?: string
  corpKeyNo?: string
  customerId?: Id
  /** The customer that the company is to us. */
  customer?: { id: Id; customerName?: string; customerType?: Code }
}

/** Events by their group and their type within it. */
export interface EventFilter {
  mainType?: Code
  type?: Code
}

/** Those of one company. */
export const findlistAll = (
  query: OfCompany & EventFilter & { beginDate?: string; endDate?: string } & PageQuery,
) =>
  pageOf<RiskEvent>(
    http.post('api/crm/monitor/findlistAll', { ...query }, { ...stamped, needs: 'corpKeyNo' }),
  )

/** Those of the companies that the user watches, or with `isDel` 0 that anybody does. */
export const findPageByexternalId = (
  query: { isDel: Code } & Required<EventFilter> & { status: Code } & PageQuery,
) => pageOf<RiskEvent>(http.post('api/crm/monitor/findPageByexternalId', { ...query }, stamped))

/** Notes that the user has read a risk event. */
export const browseRiskEvent = (id: Id) => http.post<unknown>('api/crm/monitor/browse', { id }, stamped)

export interface MonitorNewsItem {
  newsId?: Id
  extrainfo1?: string
  corpName?: string
  title?: string
  newsTagsDesc?: string
  impact?: string
  impactDesc?: string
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

export const getnewsDetail = ({ newsId, extrainfo1 }: MonitorNewsItem) =>
  found<{ htmlContent?: string }>(
    http.post('api/crm/monitor/getnewsDetail', { newsId, extrainfo1 }, { ...stamped, needs: 'newsId' }),
  ).then(({ result }) => result?.htmlContent ?? '')

/** Somebody who watches the risks of a customer. */
export interface CustomerMonitor {
  follower?: string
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
  customerName?: string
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
