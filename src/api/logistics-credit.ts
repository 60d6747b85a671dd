import { http, listing, pageOf } from '@/common/http'
import type { Code, Id, OfPerson, PageQuery } from '@/common/types'
import type { CreditSums } from './credit-lists'

/** A logistics credit application in a list. Amounts are in ten thousand yuan, weights in ten thousand tons. */
export interface LogisticsCreditRow {
  id: Id
  creditCode: string
  hasGuarantee?: Code
  customerName?: string
  approveMoney?: number | string
  applyMoney?: number | string
  temporaryMoney?: number | string
  approveWeight?: number | string
  applyWeight?: number | string
  temporaryWeight?: number | string
  /** 0: it carries a temporary line. */
  temporaryStatus?: Code
  expiryDate?: string
  variety?: string
  warehouse?: string
  depName?: string
  riskCtrlLevel?: Code
  creditStatus?: Code
  creditStatusName?: string
}

/** What a list of logistics credits is narrowed by; an empty text sets no condition. */
export interface LogisticsCreditFilter extends OfPerson {
  depId: Id
  creditType: Code
  creditStatus: Code
  customerName: string
  useStatus: Code
  applyStartTime: string
  applyEndTime: string
  riskCtrlLevel: Code
}

/** The applications that a user has decided about. */
export const findAuditedLogisticsCreditPage = (query: LogisticsCreditFilter) =>
  pageOf<LogisticsCreditRow>(
    http.post('api/crm/logistics/credit/findAuditedLogisticsCreditPage', { ...query }, listing),
  )

export const getAuditedLogisticsCreditStatics = (query: LogisticsCreditFilter) =>
  http.post<CreditSums>('api/crm/logistics/credit/getAuditedLogisticsCreditStatics', { ...query }, listing)

/** The logistics credits of a customer, of all years without one. */
export const getCustomerLogisticsManualPage = (
  query: { customerId: Id; queryYearForMB: string } & PageQuery,
) =>
  pageOf<LogisticsCreditRow>(
    http.get('api/crm/logistics/credit/getCustomerLogisticsManualPage', { ...query }, { stamp: true }),
  )
