import { page, type NoExtras } from '@/host/pages'
import type { Id } from '@/common/types'

/** A customer whose risks are watched; `idx` 0 shows the risk events, 1 the bad news. */
export const monitorHome = page<{
  data: { customerName?: string; externalId?: Id; customerId?: Id }
  idx?: number
}>('customer-monitor/monitor-home')

/** The customers whose risks the user watches; `curPage` is the list to load again. */
export const customerMonitorList = page<NoExtras, { refreshItem: { curPage: number } }>(
  'customer-monitor/customer-monitor-list',
)

const riskPage = (name: string) =>
  page<{ data: object }>(`customer-monitor/${name}`, { id: `monitor-${name}` })

/** What there is to say of a risk whose type has no page of its own. */
export const riskDetail = riskPage('risk-detail')

/** What the press writes about a company. */
export const newDetail = page<{ data: object }>('customer-monitor/new-detail')

/** The pages of single risks, by the type of the risk. */
export const riskPages = {
  9: riskPage('executee-detail'),
  10: riskPage('shixin-detail'),
  11: riskPage('judgment-detail'),
  12: riskPage('courtAnn-detail'),
  13: riskPage('court-notice-detail'),
  14: riskPage('auction-detail'),
  18: riskPage('equity-pledge-detail'),
  26: riskPage('taxIllegal-detail'),
  27: riskPage('tax-owe-detail'),
  28: riskPage('financing-dynamics-detail'),
  32: riskPage('court-send-detail'),
}
