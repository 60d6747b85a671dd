import { openPage } from '@/host/windows'
import type { FinanceCreditApplication } from '@/api/finance-credit'
import type { User } from '@/common/app'
import { same, type Code } from '@/common/types'
import { auditAction } from '@/records/finance-credit/audit-action'
import type { RecordAction } from '@/ui/actions/record-action'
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
])
export const auditPageOf = (status?: Code) => auditPages.get(Number(status)) ?? financeCommonAudit

/** Buttons that change a finance credit, each with the status and the privilege that it needs. */
export const financeActions = (
  user: Pick<User, 'crmUserId' | 'isPrivilege'>,
): RecordAction<FinanceCreditApplication>[] => [
  {
    title: '客户部发表意见',
    when: ({ status }) => same(status, 30) && user.isPrivilege('logistics-finance-customer-auditing'),
    primary: true,
    open: (detail) => openPage(customerDepartmentOpinion, { detail }),
  },
  {
    title: '资金部/物流金融发表意见',
    when: ({ status }) => same(status, 40) && user.isPrivilege('logistics-finance-capital-auditing'),
    primary: true,
    open: (detail) => openPage(capitalDepartmentOpinion, { detail }),
  },
  auditAction(user, privileges, (detail) => openPage(auditPageOf(detail.status), { detail })),
]
