import { page } from '@/host/pages'
import type { Id } from '@/common/types'

/** The credit lines that a customer had. */
export const customerCreditHistoryList = page<{ custId: Id; custName?: string }>(
  'customer/customer-credit-history-list/customer-credit-history-list',
  { key: ['custId'] },
)
