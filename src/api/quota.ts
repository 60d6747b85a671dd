import { http, listOf, pageOf } from '@/common/http'
import type { Id } from '@/common/types'

/** A company on the white list, with its quota in ten thousand yuan. */
export interface WhitelistQuotaRow {
  /** Empty if the company isn't a customer. */
  customerId?: Id
  customerName?: string
  customerType?: string
  adviceMoney?: number | string
  usedMoney?: number | string
  remainMoney?: number | string
  occupyMoney?: number | string
  creditOccupyMoney?: number | string
  updateDate?: string
  /** Name of the unit that is responsible for the company. */
  depName?: string
}

export interface WhitelistFilter {
  depName: string
  customerName: string
}

export const getWhitelistQuotas = (query: WhitelistFilter) =>
  pageOf<WhitelistQuotaRow>(http.post('api/crm/proCstmrCommentWhitelist/list', { ...query }, { stamp: true }))

/** Yearly quota for trade with a related company, and how much of it is used. */
export interface RelatedTradeQuotaRow {
  relatedCompany?: string
  fiscalYear?: string
  plannedQuota?: number | string
  actualQuota?: number | string
  remainedQuaota?: number | string
  /** In percent. */
  occupancyRatio?: number | string
  occupancyRatioB?: number | string
  updateDate?: string
}

export const getRelatedTradeQuotas = () =>
  listOf<RelatedTradeQuotaRow>(http.post('api/crm/proCstmrGlfgsOccupy/list', {}, { stamp: true }))
