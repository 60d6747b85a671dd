import { page } from '@/host/pages'
import type { Id } from '@/common/types'

/** Older visits to a customer, written without templates. */
export const customerZoufangHistoryList = page<{ custId: Id; custName?: string }>(
  'customer/customer-zoufang-history-list/customer-zoufang-history-list',
  { key: ['custId'] },
)
