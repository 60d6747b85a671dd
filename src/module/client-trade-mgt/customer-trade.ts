/*
 * Builds the reports of sales to each customer of a unit, by day, month or year. `common` gives
 * all three their title, start values and filter; `ofDay`, `ofMonth` and `ofYear` add the choice
 * of the period and the request. Day and month show the same columns from `sums`, while the year
 * has a column for each month and can pass its rows on to a landscape page.
 */
import { openPage } from '@/host/windows'
import {
  getTradeDayList,
  getTradeMonthList,
  getTradeYearList,
  type TradeStatRow,
  type TradeUnit,
  type TradeYearRow,
} from '@/api/trade-report'
import { fixed, weight } from '@/common/amounts'
import { getMonth, yesterday } from '@/common/dates'
import type { Code, Id } from '@/common/types'
import { customerDetailNew } from '@/module/customer/customer-detail/pages'
import { monthColumns, yearColumn } from '@/records/trade/month-columns'
import { levelFirst, unitName, withNames, withUnitName } from '@/records/unit/unit-fields'
import { yearOptions } from '@/ui/input/fields'
import type { QueryField } from '@/ui/input/fields'
import type { Report } from '@/ui/reports/report'
import type { ValueColumn } from '@/ui/table/columns'
import { showYearHp, type CustomersOf } from './pages'

/**
 * `statisticDate` holds a day, a month or a year, depending on the report. In the yearly one it
 * may be empty, which stands for 近一年.
 */
interface Query {
  statisticDate: string
  queryType?: Code
  officeId?: Id
  companyId?: Id
  depId?: Id
  officeName?: string
  companyName?: string
  depName?: string
  customerName: string
}
const units = withNames(levelFirst({ 事业部: 'officeId', 一级部门: 'companyId', 二级部门: 'depId' }))

const customerColumn: ValueColumn<TradeUnit> = {
  label: '交易客户',
  value: 'customerName',
  text: true,
  // Rows without a customer's id can't be opened, and `open` relies on this when it asserts that
  // the id is there.
  canOpen: ({ customerId }) => !!customerId,
  open: ({ customerId, customerName }) =>
    openPage(customerDetailNew, { custId: customerId!, custName: customerName }),
}

/**
 * The row type is `never` because these parts don't depend on rows and are spread into reports
 * with different ones.
 */
type Common = Pick<Report<never, Query>, 'title' | 'start' | 'choices' | 'filter'>
const common = ({ name, ...scope }: CustomersOf, suffix: string, period: QueryField<Query>): Common => ({
  // A function of the query, so the title follows the unit chosen in the filter. For 苏南建材部 the
  // daily report is called 苏南建材部日报明细.
  title: (query) => unitName(units, query) + suffix,
  start: withUnitName(units, scope, name),
  choices: [period],
  filter: {
    title: '明细查询',
    fields: [
      ...units,
      { label: '客户名称', field: 'customerName', control: 'text', placeholder: '请输入客户名称关键字' },
    ],
  },
})

const sums: Pick<Report<TradeStatRow, Query>, 'columns' | 'unit'> = {
  unit: '吨、元',
  // The first column has an empty total, so that the word 合计 stands in the second, right before
  // the sums.
  columns: () => [
    { ...customerColumn, total: '' },
    { label: '交易部门', value: 'depName', text: true, total: '合计' },
    { label: '重量', value: 'ladingWeight', as: weight, sum: true, sort: 'descending' },
    { label: '金额', value: 'ladingMoney', as: fixed, sum: true, sort: 'descending' },
  ],
}

/** Sales to each customer of a unit on one day. */
export const ofDay = (scope: CustomersOf): Report<TradeStatRow, Query> => ({
  ...common({ ...scope, statisticDate: scope.statisticDate || yesterday() }, '日报明细', {
    label: '日期',
    field: 'statisticDate',
    control: 'day',
  }),
  ...sums,
  // The query is spread last, so a field `flag` in it would replace the 2; `Query` has none.
  load: (query) => getTradeDayList({ flag: 2, ...query }),
})

/** Sales to each customer of a unit in one month. */
export const ofMonth = (scope: CustomersOf): Report<TradeStatRow, Query> => ({
  ...common({ ...scope, statisticDate: scope.statisticDate || getMonth(0) }, '月报明细', {
    label: '月份',
    field: 'statisticDate',
    control: 'month',
  }),
  ...sums,
  load: (query) => getTradeMonthList({ flag: 2, ...query }),
})

/**
 * The customer column again, with an empty label and with 合计： in its total, followed by the weight
 * of the whole year.
 */
export const yearColumns = [{ ...customerColumn, label: '', total: '合计：' }, yearColumn(weight)]

/** Sales to each customer of a unit in a year, month by month. */
export const ofYear = (scope: CustomersOf): Report<TradeYearRow, Query> => ({
  ...common(scope, '年报明细', {
    label: '年份',
    field: 'statisticDate',
    control: 'choice',
    options: yearOptions('近一年'),
    start: '',
  }),
  // The server calls the period `year` here, so the field is renamed: `{ statisticDate: '2025',
  // depId: 1001 }` is sent as `{ flag: 2, year: '2025', depId: 1001 }`. An empty choice is sent as
  // an empty year.
  load: ({ statisticDate: year, ...query }) => getTradeYearList({ flag: 2, year, ...query }),
  columns: () => yearColumns,
  // These columns are made from the loaded rows, so they can't be part of `columns`.
  extraColumns: (rows) => monthColumns(rows, weight),
  unit: '吨',
  // Passes on the rows that are already loaded, with the period in words: '2025' becomes 2025年,
  // and an empty year becomes 近一年.
  openLandscape: (query, yearList) =>
    openPage(showYearHp, {
      name: unitName(units, query),
      yearShow: query.statisticDate ? `${query.statisticDate}年` : '近一年',
      yearList,
    }),
})
