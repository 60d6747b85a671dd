/*
 * Decides from a line's source and status and from the user's privileges whether he may audit it.
 * `mayAudit` first demands a `quotaSource` of 1 or 2 and then looks for one rule whose privilege
 * he has and whose condition holds.
 */
import type { TemporaryCreditLine } from '@/api/credit-risk'
import type { User } from '@/common/app'
import type { Privilege } from '@/common/privileges'
import { same } from '@/common/types'

/** Says who may audit a temporary credit line. One fulfilled rule is enough. */
interface AuditRule {
  privilege: Privilege
  holds(line: TemporaryCreditLine, user: User): boolean
}

const isAt =
  (...statuses: number[]): AuditRule['holds'] =>
  ({ temporaryStatus }) =>
    statuses.some((status) => same(status, temporaryStatus))

const DRAFT = 1
const REJECTED = 6
const isClosed = isAt(DRAFT, REJECTED)

const rules: AuditRule[] = [
  {
    privilege: 'credit-temp-edit',
    // The line's own operator passes at any status but 1 and 6, so also at 60 to 62.
    holds: (line, user) => same(line.operateId, user.crmUserId) && !isClosed(line, user),
  },
  { privilege: 'credit-temp-audit', holds: isAt(60, 61) },
  { privilege: 'logistics-finance-manage-auditing', holds: isAt(62) },
]

export const mayAudit = (line: TemporaryCreditLine, user: User): boolean =>
  (same(line.quotaSource, 1) || same(line.quotaSource, 2)) &&
  rules.some(({ privilege, holds }) => user.isPrivilege(privilege) && holds(line, user))
