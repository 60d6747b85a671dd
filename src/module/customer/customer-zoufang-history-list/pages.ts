import { page } from '@/host/pages'
import type { Id } from '@/common/types'

/** The visits to a customer that were written before there were templates for them. */
export const customerZoufangHistoryList = page<{ custId: Id; custName?: string }>(
  'customer/customer-zoufang-history-list/customer-zoufang-history-list',
  { key: ['custId'] },
)
