import { page } from '@/host/pages'
import type { MessageRef } from '@/common/process-back-for-message'
import type { Code, Id } from '@/common/types'

/** A record of a logistics investigation; `index` is the tab of the list that it belongs to. */
type InvestigationRecord = { investId: Id; index?: number } & MessageRef

export const creditInvestigateDetails = page<
  InvestigationRecord,
  { creditInvestigateDetailsRefresh: object }
>('logistics-investigate/logistics-investigate-details/credit-investigate-details', { key: ['investId'] })
export const investigateReportDetails = page<
  InvestigationRecord,
  { investigateReportDetailsRefresh: object }
>('logistics-investigate/logistics-investigate-details/investigate-report-details', { key: ['investId'] })
export const logisticsInventoryDetails = page<InvestigationRecord, { inventoryDetailsRefresh: object }>(
  'logistics-investigate/logistics-investigate-details/logistics-inventory-details',
  { key: ['investId'] },
)
/** The lines counted of one category, on its side; the others of the report can be chosen there. */
export const inventoryCategoryTable = page<{ data: Record<string, object[]>; index: number; name: string }>(
  'logistics-investigate/logistics-investigate-details/cchz-hp',
  { fresh: true, landscape: true },
)

/** `communicateRole` is the level of the review that asks: 1 the operator's, 2 the manager's. */
type InventoryTalk = { inventoryId: Id; communicateRole: Code }
/** Who has asked or answered is done with the report too: `back` leaves it. */
const talk = (name: string) =>
  page<InventoryTalk, object, { back: object }>(
    `logistics-investigate/logistics-investigate-details/${name}`,
    { key: ['inventoryId'] },
  )
export const reviewLogisticsInventory = talk('review-logistics-inventory')
export const replyLogisticsInventory = talk('reply-logistics-inventory')

export const warehouseInfoCollectDetails = page<InvestigationRecord, { warehouseDetailsRefresh: object }>(
  'logistics-investigate/logistics-investigate-details/warehouse-info-collect-details',
  { key: ['investId'] },
)
export const logisticsInterviewDetails = page<InvestigationRecord, { logisticsInterviewRefresh: object }>(
  'logistics-investigate/logistics-investigate-details/logistics-interview-details',
  { key: ['investId'] },
)
export const logisticsDailyTrackDetails = page<InvestigationRecord, { trackDetailsRefresh: object }>(
  'logistics-investigate/logistics-investigate-details/logistics-daily-track-details',
  { key: ['investId'] },
)
export const investApplyDetail = page<{ busId: Id } & MessageRef, { refreshInvestStatus: object }>(
  'logistics-investigate/logistics-investigate-details/invest-apply-detail',
  { key: ['busId'] },
)
/** Decides about an application as it stands; once that has changed, the page opens anew. */
export const investApplyAudit = page<{ detail: { apply: { id: Id }; updateDate?: string } }>(
  'logistics-investigate/logistics-investigate-details/invest-apply-audit',
  { key: ({ detail: { apply, updateDate } }) => `${apply.id} ${updateDate ?? ''}` },
)
