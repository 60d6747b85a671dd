import { page } from '@/host/pages'
import type { Id } from '@/common/types'

/** Logistics visits to a customer in one year. */
export const logisticsZoufangList = page<{ parentId: Id; custName?: string; year: string }>(
  'customer/logistics-zoufang-list/logistics-zoufang-list',
  { key: ['parentId', 'year'] },
)
