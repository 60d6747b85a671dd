import { sixDigits } from '@/common/dates'
import { http, listOf, pageOf, type Fields } from '@/common/http'
import { same, type Code, type Id, type PageQuery } from '@/common/types'

/** Sales to a unit or a customer in a month, in tons. */
export interface TradeMonth {
  /** Name of the month, as shown in the column's title. */
  statisticDate: string
  ladingWeight?: number | string
}

/** The unit or the customer of a row in a sales report. */
export interface TradeUnit {
  officeId?: Id
  officeName?: string
  companyId?: Id
  companyName?: string
  depId?: Id
  depName?: string
  customerId?: Id
  customerName?: string
  /** Number of customers who bought something. */
  customerSum?: number
}

/** Sales in a month or on a day, in tons and yuan. */
export interface TradeStatRow extends TradeUnit {
  ladingWeight?: number
  ladingMoney?: number
}

/** Sales by month. All rows have the same months in the same order. */
export interface TradeYearRow extends TradeUnit {
  /** Total of all months. */
  ladingWeightDepSum?: number
  depList?: TradeMonth[]
}

/** Kind of the rows: "1" units of a division, "0" units of a company, "2" customers. */
type Below = '1' | '0' | '2'

/** Sales of a year for the units or customers of one unit. */
export const getStatisticsListForMb = (
  query: { flag: Below; year: Code } & ({ officeId: Id } | { companyId: Id } | { depId: Id }),
) =>
  listOf<TradeYearRow>(
    http.post('api/crm/trade/getStatisticsListForMb', { ...query }, { token: true, timeout: 60_000 }),
  )

/** Kind of the rows: 3 divisions, 1 companies, 0 departments, 2 customers. */
export type TradeGroupFlag = 3 | 1 | 0 | 2

interface OfUnit {
  flag: TradeGroupFlag
  officeId?: Id
  companyId?: Id
  depId?: Id
  customerName?: string
}
const tradeList = <Row>(name: string, { officeId = '', companyId = '', ...query }: OfUnit & Fields) =>
  listOf<Row>(http.post(`api/crm/trade/${name}`, { ...query, officeId, companyId }, { timeout: 60_000 }))

/** `statisticDate` is a month: "2025-03". */
export const getTradeMonthList = ({ statisticDate, ...query }: OfUnit & { statisticDate: string }) =>
  tradeList<TradeStatRow>('getTradeMonthList', { ...query, statisticDate: sixDigits(statisticDate) })

/** `statisticDate` is a day: "2025-03-05". */
export const getTradeDayList = ({ statisticDate, ...query }: OfUnit & { statisticDate: string }) =>
  tradeList<TradeStatRow>('getTradeDayList', { ...query, statisticDate: new Date(statisticDate) })

/** Without a `year`: the latest one. */
export const getTradeYearList = (query: OfUnit & { year: Code }) =>
  tradeList<TradeYearRow>('getTradeYearList', { ...query })

/* Sales of a day, and of its month up to this day */

/** Sales of a company; with `flage` 1 the total of a division. Money is in yuan. */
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

/** Sales to the customers of a unit, with a row for the total. */
export async function findStatistDayDetailPage({
  day,
  ...query
}: {
  day: string
  officeId: Id
  companyId: Id
  depId: Id
  customerId: Id
  /** Column and direction: "ladingMoney desc". */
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

/* Turnover and return of the business with each customer, by quarter */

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
