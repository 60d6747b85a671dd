import { http, listOf } from '@/common/http'
import type { Code, Id } from '@/common/types'

/** What a unit or a customer has taken in a month, in tons. */
export interface TradeMonth {
  /** The month's name, as it heads its column. */
  statisticDate: string
  ladingWeight?: number | string
}

/** What a unit or a customer has taken month by month. All rows have the same months in the same order. */
export interface TradeYearRow {
  officeId?: Id
  officeName?: string
  companyId?: Id
  companyName?: string
  depId?: Id
  depName?: string
  customerId?: Id
  customerName?: string
  customerSum?: number
  /** All months together. */
  ladingWeightDepSum?: number
  depList?: TradeMonth[]
}

/** What a row stands for below the unit that is asked about: "1" a unit of a division, "0" one of a company, "2" a customer. */
type Below = '1' | '0' | '2'

/** A year's sales below one unit. */
export const getStatisticsListForMb = (
  query: { flag: Below; year: Code } & ({ officeId: Id } | { companyId: Id } | { depId: Id }),
) =>
  listOf<TradeYearRow>(
    http.post('api/crm/trade/getStatisticsListForMb', { ...query }, { token: true, timeout: 60_000 }),
  )
