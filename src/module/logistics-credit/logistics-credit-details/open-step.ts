import { openPage } from '@/host/windows'
import type { LogisticsCreditApplication } from '@/api/logistics-credit'
import { app } from '@/common/app'
import { QUOTA_CHANGE, stepFor } from '@/records/logistics-credit/steps'
import { logisticsStepPages, yuncangApprove } from './pages'

/** Opens the page at which the user may decide about a credit now. */
export function openStep(credit: LogisticsCreditApplication) {
  const step = stepFor(credit, app.getUser())
  const page = step && { ...logisticsStepPages, [QUOTA_CHANGE]: yuncangApprove }[step]
  if (page) openPage(page, { creditDetails: credit })
}
