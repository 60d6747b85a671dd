import { page, type NoExtras } from '@/host/pages'
import type { MessageRef } from '@/common/process-back-for-message'
import type { Id } from '@/common/types'

interface OfRecord {
  creditRiskId: Id
}

/** A risk-control meeting that was not held in the online room. */
export const riskControlMeetingDetails = page<OfRecord & MessageRef, { memoRefresh: OfRecord }>(
  'risk-control-management/risk-control-meeting-details',
  { key: ['creditRiskId'] },
)
/** The form for a memo on such a meeting. `about` is the subject of the meeting. */
export const memo = page<OfRecord & { about?: string }>('risk-control-management/memo', {
  key: ['creditRiskId'],
})

/** A summary with its confirmation. */
export const meetingSummaryDetails = page<OfRecord & MessageRef>(
  'risk-control-management/meeting-summary-details',
  { key: ['creditRiskId'] },
)
/** Confirms or rejects a summary with an opinion. Nothing opens it any more. */
export const confirm = page<OfRecord & { updateDate?: string; isRefusedShow?: boolean }>(
  'risk-control-management/confirm',
  { key: ['creditRiskId'] },
)

/** Summaries and meetings for the staff of risk control. Nothing opens it any more. */
export const riskControlManagementList = page<NoExtras, { refreshSummary: object }>(
  'risk-control-management/risk-control-management-list',
)
