import { page } from '@/host/pages'
import type { Id } from '@/common/types'

/** The visits to a customer in a year. */
export const customerZoufangList = page<{ parentId: Id; custName?: string; year: string }>(
  'customer/customer-zoufang-list/customer-zoufang-list',
  { key: ['parentId', 'year'] },
)
