import { page } from '@/host/pages'
import type { Id } from '@/common/types'

/** Lets the user choose a risk summary, and answers with it. */
export const selectRiskSummaryCode = page<
  { riskId?: Id; customerId?: Id; customerName?: string },
  object,
  { changeRiskCode: { riskId: Id; recordCode?: string } }
>('logistics-investigate/common/select-risk-summary-code', { fresh: true })
