import { page } from '@/host/pages'
import type { Id } from '@/common/types'

const at = (name: string) => `client-trade-mgt/trade-statistics-day/${name}`

/** Sales of a day by company, in two forms. No page opens the second one. */
export const tradeStatisticsDayCollect = page(at('trade-statistics-day-collect'))
export const tradeStatisticsDayCollectNew = page(at('trade-statistics-day-collect-new'))
/** Sales of a day to the customers of one company. */
export const tradeStatisticsDayList = page<
  { officeId?: Id; companyId?: Id; startDate?: string },
  { dayPullDownRefresh: object }
>(at('trade-statistics-day-list'), { key: ['officeId', 'companyId', 'startDate'] })
