import { auditedBy, logisticsCreditsOf, sumsOf } from './company'
import { paged, type Operations } from './operation'

export const logisticsCredit: Operations = {
  findAuditedLogisticsCreditPage: (ask) => paged(logisticsCreditsOf(ask, auditedBy), ask.fields),
  getAuditedLogisticsCreditStatics: (ask) => sumsOf(logisticsCreditsOf(ask, auditedBy)),
}
