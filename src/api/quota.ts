import { http, listOf, pageOf } from '@/common/http'
import type { Id } from '@/common/types'

/** A company on the white list with its quota, in ten thousand yuan. */
export interface WhitelistQuotaRow {
  /** Empty when the company is no customer. */
  customerId?: Id
  customerName?: string
  customerType?: string
  adviceMoney?: number | string
  usedMoney?: number | string
  remainMoney?: number | string
  occupyMoney?: number | string
  creditOccupyMoney?: number | string
  updateDate?: string
  /** The name of the unit that looks after it. */
  depName?: string
}

export interface WhitelistFilter {
  depName: string
  customerName: string
}

export const getWhitelistQuotas = (query: WhitelistFilter) =>
  pageOf<WhitelistQuotaRow>(http.post('api/crm/proCstmrCommentWhitelist/list', { ...query }, { stamp: true }))

/** What may be bought from and sold to a related company in a year, and how much of it is used. */
export interface RelatedTradeQuotaRow {
  relatedCompany?: string
  fiscalYear?: string
  plannedQuota?: number | string
  actualQuota?: number | string
  remainedQuaota?: number | string
  /** In per cent. */
  occupancyRatio?: number | string
  occupancyRatioB?: number | string
  updateDate?: string
}

export const getRelatedTradeQuotas = () =>
  listOf<RelatedTradeQuotaRow>(http.post('api/crm/proCstmrGlfgsOccupy/list', {}, { stamp: true }))
