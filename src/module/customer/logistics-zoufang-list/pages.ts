import { page } from '@/host/pages'
import type { Id } from '@/common/types'

/** The logistics visits to a customer in a year. */
export const logisticsZoufangList = page<{ parentId: Id; custName?: string; year: string }>(
  'customer/logistics-zoufang-list/logistics-zoufang-list',
  { key: ['parentId', 'year'] },
)
