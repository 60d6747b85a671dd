import { page } from '@/host/pages'
import type { Id } from '@/common/types'

/** Records that staff have written about a logistics company, one tab for each kind. */
export const logisticsKaochaList = page<{ custId: Id; custName?: string }>(
  'customer/logistics-kaocha-list/logistics-kaocha-list',
  {
    key: ['custId'],
  },
)
