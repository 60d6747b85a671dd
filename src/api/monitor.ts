import { http, listOf, pageOf } from '@/common/http'
import type { Code, Id, OperationResult, PageQuery } from '@/common/types'
import { found } from './company-data'

const stamped = { stamp: true }

/** Puts customers under risk monitoring. Several ids are joined by "|". */
export const addConcernompany = (keyWord: Id) =>
  http.post<OperationResult>('api/crm/monitor/addConcernompany', { keyWord })

export const deleteMonitorCustomer = (id: Id) =>
  http.post<OperationResult>('api/crm/monitor/deleteMonitorCustomer', { id })

/** A company, by its key in the outside register. */
interface OfCompany {
  corpKeyNo?: string
  isDel?: Code
}

/** A change at a company, or a case against it. */
export interface RiskEvent {
  id: Id
  /** Decides which page shows the event. */
  type: Code
  typeName?: string
  corpName?: string
  /** "已读" after the user has opened it. */
  read?: string
  /** 0 if the event wasn't reported to a superior yet. */
  status?: Code
  beforeValue?: string
  afterValue?: string
  changeDate?: string
  /** Id of the event's record in the outside register, and the list there that contains it. */
  detailId?: Id
  msource?: string
  corpKeyNo?: string
  customerId?: Id
  /** The company as our customer. */
  customer?: { id: Id; customerName?: string; customerType?: Code }
}

/** `mainType` is the group of an event, `type` its type within the group. */
export interface EventFilter {
  mainType?: Code
  type?: Code
}

/** Events of one company. */
export const findlistAll = (
  query: OfCompany & EventFilter & { beginDate?: string; endDate?: string } & PageQuery,
) =>
  pageOf<RiskEvent>(
    http.post('api/crm/monitor/findlistAll', { ...query }, { ...stamped, needs: 'corpKeyNo' }),
  )

/** Events of all companies that the user monitors; with `isDel` 0 of those that any user monitors. */
export const findPageByexternalId = (
  query: { isDel: Code } & Required<EventFilter> & { status: Code } & PageQuery,
) => pageOf<RiskEvent>(http.post('api/crm/monitor/findPageByexternalId', { ...query }, stamped))

/** Saves that the user has read a risk event. */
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
  /** "none", "negative" or "positive". Without it: all. */
  impact?: string
}

export const findMonitorNewsPage = (query: NewsFilter & PageQuery) =>
  pageOf<MonitorNewsItem>(http.post('api/crm/monitor/findMonitorNewsPage', { ...query }, stamped))

export const getnewsDetail = ({ newsId, extrainfo1 }: MonitorNewsItem) =>
  found<{ htmlContent?: string }>(
    http.post('api/crm/monitor/getnewsDetail', { newsId, extrainfo1 }, { ...stamped, needs: 'newsId' }),
  ).then(({ result }) => result?.htmlContent ?? '')

/** A user who monitors the risks of a customer. */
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

/** A company under risk monitoring. */
export interface MonitoredCompany {
  customerName?: string
  sapType?: string
  createDate?: string
  /** Number of risk events, and of negative news. */
  countString?: Code
  countNews?: Code
  /** Number of users who monitor it. */
  customerCount?: Code
  /** The company's key in the outside register. */
  externalId?: Id
  customerId?: Id
  customerType?: Code
}

/** Companies that the user monitors; with `isDel` 0 those that any user monitors. */
export const getMonitorInfoPage = (query: { isDel: Code } & PageQuery) =>
  pageOf<MonitoredCompany>(
    http.post('api/crm/monitor/getMonitorInfoPage', { ...query }, { ...stamped, timeout: 600_000 }),
  )
