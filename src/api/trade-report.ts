import { sixDigits } from '@/common/dates'
import { http, listOf, pageOf, type Fields } from '@/common/http'
import { same, type Code, type Id, type PageQuery } from '@/common/types'

/** What a unit or a customer has taken in a month, in tons. */
export interface TradeMonth {
  /** The month's name, as it heads its column. */
  statisticDate: string
  ladingWeight?: number | string
}

/** Whom a row of a report on sales is about. */
export interface TradeUnit {
  officeId?: Id
  officeName?: string
  companyId?: Id
  companyName?: string
  depId?: Id
  depName?: string
  customerId?: Id
  customerName?: string
  /** How many customers have taken something. */
  customerSum?: number
}

/** What it has taken in a month or on a day, in tons and yuan. */
export interface TradeStatRow extends TradeUnit {
  ladingWeight?: number
  ladingMoney?: number
}

/** The same month by month. All rows have the same months in the same order. */
export interface TradeYearRow extends TradeUnit {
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

/** What a row stands for: 3 a division, 1 a company, 0 a department, 2 a customer. */
export type TradeGroupFlag = 3 | 1 | 0 | 2

interface OfUnit {
  flag: TradeGroupFlag
  officeId?: Id
  companyId?: Id
  depId?: Id
  customerName?: string
}
const asked = <Row>(name: string, { officeId = '', companyId = '', ...query }: OfUnit & Fields) =>
  listOf<Row>(http.post(`api/crm/trade/${name}`, { ...query, officeId, companyId }, { timeout: 60_000 }))

/** `statisticDate`: "2025-03" */
export const getTradeMonthList = ({ statisticDate, ...query }: OfUnit & { statisticDate: string }) =>
  asked<TradeStatRow>('getTradeMonthList', { ...query, statisticDate: sixDigits(statisticDate) })

/** `statisticDate`: "2025-03-05" */
export const getTradeDayList = ({ statisticDate, ...query }: OfUnit & { statisticDate: string }) =>
  asked<TradeStatRow>('getTradeDayList', { ...query, statisticDate: new Date(statisticDate) })

/** Without a year it is the recent one. */
export const getTradeYearList = (query: OfUnit & { year: Code }) =>
  asked<TradeYearRow>('getTradeYearList', { ...query })

/* Sales of a day and of its month up to then */

/** A company, or with `flage` 1 the sum of a division. Money is in yuan. */
export interface DailySalesRow extends TradeUnit {
  flage?: Code
  ladingMoney?: number
  monthLadingMoney?: number
  ladingWeight?: number
}

const onDay = (day: string) => ({
  statisticDate: new Date(day),
  statisticYearM: sixDigits(day.slice(0, 7)),
})

export const getStatistDayList = ({ day, ...units }: { day: string; officeId?: Id; companyId?: Id }) =>
  listOf<DailySalesRow>(
    http.post(
      'api/crm/trade/getStatistDayList',
      { officeId: '', companyId: '', ...units, ...onDay(day) },
      { token: true, timeout: 60_000 },
    ),
  )

/** The customers of a unit, with a line for their total. */
export async function findStatistDayDetailPage({
  day,
  ...query
}: {
  day: string
  officeId: Id
  companyId: Id
  depId: Id
  customerId: Id
  /** "ladingMoney desc" */
  orderBy: string
}) {
  const { list } = await pageOf<DailySalesRow>(
    http.post('api/crm/trade/findStatistDayDetailPage', {
      ...query,
      ...onDay(day),
      pageNo: 1,
      pageSize: 9999,
    }),
  )
  return {
    rows: list.filter(({ flage }) => same(flage, 0)),
    totals: list.filter(({ flage }) => same(flage, 1)),
  }
}

/* How well money turns over with a customer, by quarters */

export interface OperationQualityRow {
  customerName?: string
  /** In ten thousand yuan. */
  creditMoney?: number | string
  realTurnoverDay?: number | string
  /** In percent. */
  realReturnRate?: number | string
  businessType?: string
}
export interface OperationQualityFilter {
  officeId: Id
  companyId: Id
  customerId: Id
  /** "2025 - 4季度" */
  quarter: string
  realTurnoverDaySmall: string
  realTurnoverDayBig: string
  realReturnRateSmall: string
  realReturnRateBig: string
}
export const findOperationQualityPage = ({ quarter, ...query }: OperationQualityFilter & PageQuery) =>
  pageOf<OperationQualityRow>(
    http.post('api/crm/trade/findOperationQualityPage', {
      ...query,
      reportType: 1,
      reportYear: quarter.slice(0, 4),
      reportQuarterMonth: quarter.slice(7, 8),
    }),
  )
