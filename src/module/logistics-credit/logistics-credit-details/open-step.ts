import { openPage } from '@/host/windows'
import type { LogisticsCreditApplication } from '@/api/logistics-credit'
import { app } from '@/common/app'
import { QUOTA_CHANGE, stepFor } from '@/records/logistics-credit/steps'
import { logisticsStepPages, yuncangApprove } from './pages'

/** Opens the page where the user can decide about the credit now, if it is his turn. */
export function openStep(credit: LogisticsCreditApplication) {
  const step = stepFor(credit, app.getUser())
  const page = step && { ...logisticsStepPages, [QUOTA_CHANGE]: yuncangApprove }[step]
  if (page) openPage(page, { creditDetails: credit })
}
