import { openPage } from '@/host/windows'
import type { FinanceCreditApplication } from '@/api/finance-credit'
import type { User } from '@/common/app'
import { same, type Code } from '@/common/types'
import { auditAction } from '@/records/finance-credit/audit-action'
import { mayDo, type RecordAction } from '@/ui/actions/record-action'
import {
  capitalDepartmentOpinion,
  customerDepartmentOpinion,
  financeCommonAudit,
  liableAudit,
  liableAuditNew,
} from './pages'

/** Privilege that allows a user to audit, by status of the application. */
const privileges = {
  44: 'logistics-finance-manage-auditing',
  50: 'logistics-finance-auditing',
  60: 'logistics-finance-law-auditing',
  62: 'logistics-department-manager-auditing',
} as const

const auditPages = new Map([
  ...[10, 20].map((status) => [status, liableAudit] as const),
  ...[3, 4, 21, 22, 23, 61, 62].map((status) => [status, liableAuditNew] as const),
  // Only these two pages send admissions and amounts. A pass on any other page would put the credit into force without.
  [30, customerDepartmentOpinion],
  [40, capitalDepartmentOpinion],
])
export const auditPageOf = (status?: Code) => auditPages.get(Number(status)) ?? financeCommonAudit

/** Buttons of the departments that decide about each customer or bank. */
const departments = [
  { title: '客户部发表意见', at: 30, privilege: 'logistics-finance-customer-auditing' },
  { title: '资金部/物流金融发表意见', at: 40, privilege: 'logistics-finance-capital-auditing' },
] as const

/** Buttons that change a finance credit, each with the status and the privilege that it needs. */
export function financeActions(
  user: Pick<User, 'crmUserId' | 'isPrivilege'>,
): RecordAction<FinanceCreditApplication>[] {
  const open = (detail: FinanceCreditApplication) => openPage(auditPageOf(detail.status), { detail })
  const record = ({ id }: FinanceCreditApplication) => `finance credit ${id}`
  const opinions = departments.map(({ title, at, privilege }) => ({
    title,
    when: ({ status }: FinanceCreditApplication) => same(status, at) && user.isPrivilege(privilege),
    primary: true,
    record,
    open,
  }))
  const audit = auditAction(user, privileges, open)
  // Both would open the same page, so the button of his department is enough.
  return [
    ...opinions,
    { ...audit, record, when: (credit) => !mayDo(opinions, credit).length && audit.when!(credit) },
  ]
}
