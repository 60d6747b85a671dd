import { page } from '@/host/pages'
import type { Id } from '@/common/types'

/** Credit history of a customer. */
export const customerCreditHistoryList = page<{ custId: Id; custName?: string }>(
  'customer/customer-credit-history-list/customer-credit-history-list',
  { key: ['custId'] },
)
