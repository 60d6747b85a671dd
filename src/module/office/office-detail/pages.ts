import { page } from '@/host/pages'
import type { MessageRef } from '@/common/process-back-for-message'
import type { Id } from '@/common/types'

export const creditRetrieveDetail = page<{ creditId: Id } & MessageRef, { refreshStatus: object }>(
  'office/office-detail/credit-retrieve-detail',
  { key: ['creditId'] },
)

/** The quota pool of a division, with what a customer takes from it. */
export const quotaPoolDetail = page<{ orgId: Id; customerId?: Id; customerName?: string }>(
  'office/office-detail/quotaPool-detail',
  { key: ['orgId', 'customerId'] },
)
