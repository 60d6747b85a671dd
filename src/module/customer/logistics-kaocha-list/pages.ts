import { page } from '@/host/pages'
import type { Id } from '@/common/types'

/** What staff have written about a company that stores or transports, by kinds. */
export const logisticsKaochaList = page<{ custId: Id; custName?: string }>(
  'customer/logistics-kaocha-list/logistics-kaocha-list',
  {
    key: ['custId'],
  },
)
