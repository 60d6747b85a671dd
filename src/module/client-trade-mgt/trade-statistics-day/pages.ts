import { page } from '@/host/pages'
import type { Id } from '@/common/types'

const at = (name: string) => `client-trade-mgt/trade-statistics-day/${name}`

/** Sales of a day by companies, in two forms; no page opens the second one. */
export const tradeStatisticsDayCollect = page(at('trade-statistics-day-collect'))
export const tradeStatisticsDayCollectNew = page(at('trade-statistics-day-collect-new'))
/** The customers of a company. */
export const tradeStatisticsDayList = page<
  { officeId?: Id; companyId?: Id; startDate?: string },
  { dayPullDownRefresh: object }
>(at('trade-statistics-day-list'), { key: ['officeId', 'companyId', 'startDate'] })
