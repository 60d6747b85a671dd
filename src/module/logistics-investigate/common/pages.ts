import { page } from '@/host/pages'
import type { Id } from '@/common/types'

/** Answers with the summary that the user has chosen. */
export const selectRiskSummaryCode = page<
  { riskId?: Id; customerId?: Id; customerName?: string },
  object,
  { changeRiskCode: { riskId: Id; recordCode?: string } }
>('logistics-investigate/common/select-risk-summary-code', { fresh: true })
