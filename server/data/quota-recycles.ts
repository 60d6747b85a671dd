/*
 * Derives sample orders that return quota to a division, one for each credit that passes the
 * filter in `createQuotaRecycles`. An order is built at status 10 and then taken by `moveTo` to
 * its place in a fixed cycle of statuses. The credits must exist first, since customer, division
 * and author are copied from them.
 */
import type { QuotaRecycleRecord } from '@/api/quota-pool'
import type { Credit } from './credits'
import { codeOf, daysAgo } from './days'
import type { Person } from './people'
import { moveTo, step, type Stored, type Workflow } from './workflows'

export interface QuotaRecycle extends Stored<QuotaRecycleRecord> {
  recycleCode: string
  recycleQuota: number
  status: number
  statusName: string
  /** Division whose pool gets the quota back. */
  officeId: number
  customerId: number
  customerName: string
}

/**
 * The privileges decide who acts: status 10 belongs to the role `boss`, status 20 to `manager`.
 */
const steps = [
  step<QuotaRecycle>(10, '事业部审核', undefined, 'business-unit-leader-auditing'),
  step<QuotaRecycle>(20, '客户管理部审核', undefined, 'customer-management-auditing'),
]

/**
 * Serves both as the key of the status name and as `passed`, so the two can't drift apart.
 */
export const RECYCLED = 30
export const quotaRecycleWorkflow: Workflow<QuotaRecycle> = {
  busiType: 'pro_quota_recycle',
  busiName: '额度回收',
  steps: () => steps,
  otherStatuses: { [RECYCLED]: '生效', 40: '已拒绝' },
  passed: RECYCLED,
  refused: 40,
  statusOf: ({ status }) => status,
  setStatus: (order, status, statusName) => Object.assign(order, { status, statusName }),
  message: ({ customerId, customerName, recycleQuota }) => ({
    customerId,
    content: `${customerName}回收额度 ${recycleQuota} 万元，请您审核。`,
  }),
}

/** Customers who need less than their quota return a part of it. */
export function createQuotaRecycles(credits: Credit[], people: Person[]): QuotaRecycle[] {
  // Repeats after six orders, so the seventh is at 10 again. 20 and `RECYCLED` come up twice in
  // each round.
  const statuses = [10, 20, RECYCLED, 20, RECYCLED, 40]
  return credits
    .filter(({ creditStatus, creditType }) => creditStatus === 10 && creditType !== '3')
    .map(({ officeId, customerId, customerName, createBy }, index) => {
      // The index counts the credits left after the filter, so the ids have no gaps.
      const id = 55_001 + index
      const createDate = daysAgo(index + 1, 14)
      const order: QuotaRecycle = {
        id,
        recycleCode: codeOf('HS', id, createDate),
        recycleQuota: 100 + 50 * (index % 4),
        status: 10,
        statusName: '',
        officeId,
        customerId,
        customerName,
        remarks: index % 3 ? '' : '客户本季度采购减少，多余额度退回事业部额度池。',
        createBy: { id: createBy.id, userName: people.find(({ id }) => id === createBy.id)?.userName },
        updateDate: createDate,
      }
      return moveTo(quotaRecycleWorkflow, order, statuses[index % statuses.length]!)
    })
}
