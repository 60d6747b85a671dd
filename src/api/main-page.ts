import { http, recordOf } from '@/common/http'
import type { Amount } from '@/common/amounts'
import type { Code } from '@/common/types'

/** A unit, by its short name or its code. */
interface OfUnit {
  sapGcdmCode?: string
}

/** Key figures of the group for the home page. */
export interface MainPageInfo {
  /** Sales of the last half-year, in tons. */
  weightSum?: Amount
  /** Amount that customers have owed since before this month, in yuan. */
  overdueSum?: Amount
  /** Credits in force, in ten thousand yuan. */
  moneySum?: Amount
  /** Number of new customers. */
  customerSum?: Amount
  statisticsList?: { statisticDate: string; ladingWeight?: Amount }[]
  overdueList?: (OfUnit & { overdueTotal: Amount })[]
  creditList?: (OfUnit & { approveMoney?: Amount })[]
  /** By type of supplier, in ten thousand yuan. */
  logisticsCreditList?: { creditClassify: Code; approveMoneySum: Amount; customerCount: Amount }[]
  customerList?: { yearMonth: string; customerType: Code; customerCount: number }[]
}

export const getMainPageInfo = (timeout: number) =>
  recordOf<MainPageInfo>(http.post('api/crm/firtPage/getMainPageInfo', {}, { timeout }))
