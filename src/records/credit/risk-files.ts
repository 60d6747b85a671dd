import type { CreditApplication } from '@/api/credit'
import { getAttachFilesByBusi } from '@/api/file'
import type { Id } from '@/common/types'

/** The summaries of risk control. An online meeting takes their place. */
export const summariesOf = ({ map, riskCtrlList }: CreditApplication) =>
  map?.proRiskMeetingOnline ? [] : (riskCtrlList ?? [])

const filesOf = (busiType: string, id: Id) => getAttachFilesByBusi({ busiType, busiId: String(id) })

export const filesOfRequisition = (id: Id) => filesOf('pro_credit_risk_requisition', id)

export const filesOfSummary = (id: Id) => filesOf('pro_credit_risk_ctrl', id)

/** A list for each summary. */
export const filesOfSummaries = (credit: CreditApplication) =>
  Promise.all(summariesOf(credit).map(({ id }) => filesOfSummary(id)))
