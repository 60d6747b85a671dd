import type { CreditApplication } from '@/api/credit'
import { getAttachFilesByBusi } from '@/api/file'
import type { Id } from '@/common/types'

/** Returns the summaries of risk-control meetings, or `[]` if there was an online meeting, which is shown instead. */
export const summariesOf = ({ map, riskCtrlList }: CreditApplication) =>
  map?.proRiskMeetingOnline ? [] : (riskCtrlList ?? [])

const filesOf = (busiType: string, id: Id) => getAttachFilesByBusi({ busiType, busiId: String(id) })

export const filesOfRequisition = (id: Id) => filesOf('pro_credit_risk_requisition', id)

export const filesOfSummary = (id: Id) => filesOf('pro_credit_risk_ctrl', id)

/** Loads the files of all summaries, an array for each. */
export const filesOfSummaries = (credit: CreditApplication) =>
  Promise.all(summariesOf(credit).map(({ id }) => filesOfSummary(id)))
