/*
 * Builds reports on sales per unit for a day, a month or a year, each with its choices, request,
 * columns and chart. Day and month share `trade` and differ in the period field, the request and
 * the page opened from a customer count. The year has a report of its own, because its month
 * columns depend on the rows that were loaded. The `TradeLevel` passed in decides the flag sent,
 * the name column and the ids handed to the opened page.
 */
import { openPage } from '@/host/windows'
import {
  getTradeDayList,
  getTradeMonthList,
  getTradeYearList,
  type TradeStatRow,
  type TradeYearRow,
} from '@/api/trade-report'
import { fixed, rounded, sum, toNumber } from '@/common/amounts'
import { getMonth, yesterday } from '@/common/dates'
import type { Code, Id } from '@/common/types'
import {
  clientTradeDay,
  clientTradeMonth,
  clientTradeYear,
  tradeYearLandscape,
} from '@/module/client-trade-mgt/pages'
import { lineBarChart, lineChart } from '@/ui/charts/options'
import { yearOptions } from '@/ui/input/fields'
import type { QueryField } from '@/ui/input/fields'
import { firstTen, type Report } from '@/ui/reports/report'
import type { ValueColumn } from '@/ui/table/columns'
import { levelFirst, shortCompanies } from '../unit/unit-fields'
import { monthColumns, monthsOf, soldIn, yearColumn } from './month-columns'
import type { TradeLevel } from './trade-levels'

/** Titles of the figures in a report, and the format of its weights. */
export interface TradeWords {
  count: string
  weight: string
  money: string
  total: string
  /**
   * Applies to the weight column only; money is written with `fixed` whatever the words are.
   */
  as: ValueColumn<TradeStatRow>['as']
}
export const salesWords: TradeWords = {
  count: '客户数',
  weight: '重量(吨)',
  money: '金额(元)',
  total: '合计',
  as: fixed,
}

/**
 * `queryType` decides whether the division or the company field is shown. It serves the form and
 * is removed before a request.
 */
interface Period {
  statisticDate: string
  queryType?: Code
  officeId?: Id
  companyId?: Id
}

/** Choices of the division or company; only the report on departments has them. */
const parents = ({ flag }: TradeLevel) =>
  (flag
    ? []
    : levelFirst({ 事业部: 'officeId', 一级部门: 'companyId' }, shortCompanies)) as QueryField<Period>[]

/**
 * `parents` gives fields only for flag 0, the one falsy flag, so reports on other levels have the
 * period as their single choice.
 */
const trade = (
  level: TradeLevel,
  period: QueryField<Period>,
  words: TradeWords,
  { load, open }: Pick<Report<TradeStatRow, Period>, 'load'> & { open: typeof clientTradeDay },
): Report<TradeStatRow, Period> => ({
  title: level.unit,
  choices: [...parents(level), period],
  load,
  // Columns are made from `shown`, so that a tapped count opens the customers for the date of that
  // query.
  columns: (shown) => [
    { label: level.unit, value: level.name, text: true, total: words.total },
    {
      label: words.count,
      // A unit without a count is treated as 0, which also keeps the sum and the sorting numeric.
      value: ({ customerSum }) => customerSum ?? 0,
      sum: true,
      sort: 'descending',
      // `idsOf` fills in the ids that fit the level and leaves the others empty: a row of a 二级部门
      // passes its company and department, a row of a 事业部 only its division.
      open: (row) =>
        openPage(open, {
          name: row[level.name],
          statisticDate: shown.query.statisticDate,
          ...level.idsOf(row),
        }),
    },
    { label: words.weight, value: 'ladingWeight', as: words.as, sum: true, sort: 'descending' },
    { label: words.money, value: 'ladingMoney', as: fixed, sum: true, sort: 'descending' },
  ],
  // Draws the rows picked by `firstTen`, not the whole table. Figures are scaled to the units in
  // the titles: 12,345 tons become 12.345 千吨, which is why weights are rounded to 3 decimals.
  chart(rows) {
    const { first, names } = firstTen(rows, level.name)
    return lineBarChart({
      categories: names,
      line: {
        name: '结算金额(万)',
        axis: '结算金额',
        values: first.map(({ ladingMoney }) => rounded(toNumber(ladingMoney) / 10_000)),
      },
      bars: {
        name: '结算量(千吨)',
        axis: '结算量',
        values: first.map(({ ladingWeight }) => rounded(toNumber(ladingWeight) / 1000, 3)),
      },
    })
  },
})

/** Report on the sales of all units of a level in a month. */
export const monthTrade = (level: TradeLevel, words = salesWords) =>
  trade(level, { label: '月份', field: 'statisticDate', control: 'month', start: () => getMonth(0) }, words, {
    // `flag` tells the server which level to group by; the remaining values are the month and, for
    // departments, the chosen division or company.
    load: ({ queryType: _, ...query }) => getTradeMonthList({ flag: level.flag, ...query }),
    open: clientTradeMonth,
  })

/** Report on the sales of a day. */
export const dayTrade = (level: TradeLevel, words = salesWords) =>
  trade(level, { label: '日期', field: 'statisticDate', control: 'day', start: yesterday }, words, {
    load: ({ queryType: _, ...query }) => getTradeDayList({ flag: level.flag, ...query }),
    open: clientTradeDay,
  })

/** Report on the sales of a year, with a column for each month. */
export const yearTrade = (
  level: TradeLevel,
  as: ValueColumn<TradeYearRow>['as'] = fixed,
): Report<TradeYearRow, { year: Code }> => ({
  title: level.unit,
  choices: [{ label: '年份', field: 'year', control: 'choice', options: yearOptions('近一年'), start: '' }],
  load: ({ year }) => getTradeYearList({ flag: level.flag, year }),
  columns: (shown) => [
    { label: '', value: level.name, text: true, total: '合计：' },
    {
      label: '客户数',
      value: ({ customerSum }) => customerSum ?? 0,
      sum: true,
      sort: 'descending',
      // `open` is defined for each level, but counts can be tapped only in the report on 二级部门,
      // whose flag is 0.
      canOpen: () => level.flag === 0,
      open: (row) =>
        openPage(clientTradeYear, {
          name: row[level.name],
          statisticDate: String(shown.query.year),
          ...level.idsOf(row),
        }),
    },
    yearColumn(as),
  ],
  // Needs the loaded rows, since the months are those that occur in at least one of them.
  extraColumns: (rows) => monthColumns(rows, as),
  unit: '吨',
  sortedBy: 'ladingWeightDepSum',
  // Months run in the reverse of the column order. Each point is the sum over all rows, with 0 for
  // a unit that has no entry for the month: 12,000 and 3,450 tons give 1.545 万吨.
  chart(rows) {
    const months = monthsOf(rows).reverse()
    return lineChart(months, {
      name: '交易量 (万吨)',
      axis: '交易量',
      values: months.map((month) => rounded(sum(rows.map((row) => soldIn(row, month))) / 10_000, 3)),
    })
  },
  // Hands over the table it is given together with the level and year.
  openLandscape: ({ year }, table) =>
    openPage(tradeYearLandscape, { flag: level.flag, name: level.unit, year, table }),
})
