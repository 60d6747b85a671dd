import { auditedLogisticsCredits } from './company'
import type { Operations } from './operation'

export const logisticsCredit: Operations = {
  findAuditedLogisticsCreditPage: auditedLogisticsCredits.page,
  getAuditedLogisticsCreditStatics: auditedLogisticsCredits.sums,
}
