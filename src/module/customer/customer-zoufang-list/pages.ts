import { page } from '@/host/pages'
import type { Id } from '@/common/types'

/** Visits to a customer in one year. */
export const customerZoufangList = page<{ parentId: Id; custName?: string; year: string }>(
  'customer/customer-zoufang-list/customer-zoufang-list',
  { key: ['parentId', 'year'] },
)
