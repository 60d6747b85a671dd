import { page } from '@/host/pages'
import type { MessageRef } from '@/common/process-back-for-message'
import type { Id } from '@/common/types'

export const riskControlMeetingDetails = page<{ creditRiskId: Id } & MessageRef>(
  'risk-control-management/risk-control-meeting-details',
  { key: ['creditRiskId'] },
)

/** A summary with its confirmation. */
export const meetingSummaryDetails = page<{ creditRiskId: Id }>(
  'risk-control-management/meeting-summary-details',
  { key: ['creditRiskId'] },
)
