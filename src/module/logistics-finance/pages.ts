import { page } from '@/host/pages'
import type { Id } from '@/common/types'

export const logisticsFinanceDetail = page<{ bussId: Id }>('logistics-finance/logistics-finance-detail', {
  key: ['bussId'],
})
/** What is financed, by units. */
export const financeCollectList = page('logistics-finance/finance-collect-list')
