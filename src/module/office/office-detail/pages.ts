import { page, versionOf } from '@/host/pages'
import type { MessageRef } from '@/common/process-back-for-message'
import type { Id } from '@/common/types'

export const creditRetrieveDetail = page<{ creditId: Id } & MessageRef, { refreshStatus: object }>(
  'office/office-detail/credit-retrieve-detail',
  { key: ['creditId'] },
)

/** Decides about an order that gives quota back. */
export const auditQuotaPool = page<{ creditDetails: object }>('office/office-detail/audit-quota-pool', {
  key: ({ creditDetails }) => versionOf(creditDetails),
})

/**
 * What has moved a customer's quota in the pool of its division, which is `officeId` or `orgId`. `detail` is the customer
 * as the pool lists it.
 */
export const quotaPoolDetail = page<
  { officeId?: Id; orgId?: Id; customerId?: Id; customerName?: string; detail?: object },
  { refreshList: object }
>('office/office-detail/quotaPool-detail', {
  key: ['officeId', 'orgId', 'customerId'],
})
