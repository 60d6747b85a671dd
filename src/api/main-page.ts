import { http, recordOf } from '@/common/http'
import type { Amount } from '@/common/amounts'
import type { Code } from '@/common/types'

/** A unit, by its short name or code. */
interface OfUnit {
  sapGcdmCode?: string
}

/** What business comes to, for everybody who may see it. */
export interface MainPageInfo {
  /** Sales of half a year, in tons. */
  weightSum?: Amount
  /** What customers have to pay since before this month, in yuan. */
  overdueSum?: Amount
  /** Credit in force, in ten thousand yuan. */
  moneySum?: Amount
  /** New customers. */
  customerSum?: Amount
  statisticsList?: { statisticDate: string; ladingWeight?: Amount }[]
  overdueList?: (OfUnit & { overdueTotal: Amount })[]
  creditList?: (OfUnit & { approveMoney?: Amount })[]
  /** By classes of suppliers, in ten thousand yuan. */
  logisticsCreditList?: { creditClassify: Code; approveMoneySum: Amount; customerCount: Amount }[]
  customerList?: { yearMonth: string; customerType: Code; customerCount: number }[]
}

export const getMainPageInfo = (timeout: number) =>
  recordOf<MainPageInfo>(http.post('api/crm/firtPage/getMainPageInfo', {}, { timeout }))
