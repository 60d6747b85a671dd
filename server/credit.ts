import { auditedBy, creditsOf, sumsOf } from './company'
import { paged, type Operations } from './operation'

export const credit: Operations = {
  findAuditedCreditPage: (ask) => paged(creditsOf(ask, auditedBy), ask.fields),
  getAuditedCreditStatics: (ask) => sumsOf(creditsOf(ask, auditedBy)),
}
