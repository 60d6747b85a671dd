import { page, stepKey } from '@/host/pages'
import type { MessageRef } from '@/common/process-back-for-message'
import type { Code, Id } from '@/common/types'

/** Extras of a record's page. `index` is that of its kind, see `LogisticsKind`. */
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
/** Landscape table of the goods counted in one category. The user can switch to the other categories of the report. */
export const inventoryCategoryTable = page<{ data: Record<string, object[]>; index: number; name: string }>(
  'logistics-investigate/logistics-investigate-details/cchz-hp',
  { fresh: true, landscape: true },
)

/** `communicateRole` is the level of the reviewer who asks: 1 operator, 2 manager. `about` is the name of the report. */
type InventoryTalk = { inventoryId: Id; communicateRole: Code; about?: string }
/** After a question or an answer the page of the report closes, too: that is the answer `back`. */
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
/** Decision about an application. */
export const investApplyAudit = page<{ detail: { apply: object } }>(
  'logistics-investigate/logistics-investigate-details/invest-apply-audit',
  { key: ({ detail: { apply } }) => stepKey(apply, 'applyStatus') },
)
