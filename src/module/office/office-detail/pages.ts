import { page, stepKey } from '@/host/pages'
import type { MessageRef } from '@/common/process-back-for-message'
import type { Id } from '@/common/types'

export const creditRetrieveDetail = page<{ creditId: Id } & MessageRef, { refreshStatus: object }>(
  'office/office-detail/credit-retrieve-detail',
  { key: ['creditId'] },
)

/** Decision about an order that returns quota to the pool. */
export const auditQuotaPool = page<{ creditDetails: object }>('office/office-detail/audit-quota-pool', {
  key: ({ creditDetails }) => stepKey(creditDetails, 'status'),
})

/**
 * Changes of a customer's quota in the pool of its division, which is `officeId` or `orgId`. `detail` is the customer's
 * row in the list of the pool.
 */
export const quotaPoolDetail = page<
  { officeId?: Id; orgId?: Id; customerId?: Id; customerName?: string; detail?: object },
  { refreshList: object }
>('office/office-detail/quotaPool-detail', {
  key: ['officeId', 'orgId', 'customerId'],
})
