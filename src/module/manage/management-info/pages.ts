import { page } from '@/host/pages'
import type { Id } from '@/common/types'

/** How a company does business, from the outside company-data service; `index` is the tab to begin with. */
export const managementInfo = page<{
  proCstmrBasicInfo?: object
  customerName?: string
  custId?: Id
  index?: number
}>('manage/management-info/management-info', { key: ['proCstmrBasicInfo', 'customerName'] })
