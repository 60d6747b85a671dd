/*
 * Defines four reports on the number of customers: by province, type, department and month. Each
 * has a request, a chart and a table. Charts have room for a few entries only, so the first three
 * shorten their rows with `firstOf`, while the tables get all of them. Columns that need more than
 * their own row, for a share or a change, are built from `shown`, which gives access to the whole
 * report.
 */
import {
  getCstmrListByCompanyForMb,
  getCstmrListByCustomerTypeForMb,
  getCstmrListByMonthForMb,
  getCstmrListByProvinceForMb,
  type CustomerCountRow,
} from '@/api/customer-lists'
import { percentOf, sum } from '@/common/amounts'
import { app } from '@/common/app'
import { monthBefore } from '@/common/dates'
import { lineBarChart, ringChart } from '@/ui/charts/options'
import type { ChartOption } from '@/ui/charts/echarts'
import type { Report, Shown } from '@/ui/reports/report'
import type { ValueColumn } from '@/ui/table/columns'

/**
 * Read-only, because chart and table work on the same rows; neither may sort or change them in
 * place.
 */
type Rows = readonly CustomerCountRow[]
/**
 * The fields that can be summed or drawn. The total, the trade side and the logistics side are
 * separate counts in the answer.
 */
type Count = 'customerCount' | 'tradeCusCount' | 'logisticsCusCount'

/** Sum of all rows. */
const totalOf = (rows: Rows): CustomerCountRow => ({
  customerCount: sum(rows.map(({ customerCount }) => customerCount)),
  tradeCusCount: sum(rows.map(({ tradeCusCount }) => tradeCusCount)),
  logisticsCusCount: sum(rows.map(({ logisticsCusCount }) => logisticsCusCount)),
})

/** Rows for a chart, at most `most` of them: the last one, 其它, then sums up all others. */
export function firstOf(rows: Rows, most: number, nameOf: (row: CustomerCountRow) => string) {
  // Cutting starts when there are as many rows as places, since the last place is then needed for
  // 其它. With 12 rows and `most` = 10, rows 1 to 9 keep their names and 其它 sums up rows 10 to 12.
  // With 9 rows nothing is cut.
  const isCut = rows.length >= most
  const named = rows.slice(0, isCut ? most - 1 : most).map((row) => ({ ...row, name: nameOf(row) }))
  // The rows are taken in the order of the answer, so the named ones are the first, not
  // necessarily the largest.
  return isCut ? [...named, { ...totalOf(rows.slice(most - 1)), name: '其它' }] : named
}

/**
 * Draws trade customers as a line and logistics customers as bars. A missing count becomes 0, so
 * both series stay as long as the categories. `prefix` goes in front of both names, as in 新增贸易客户.
 */
function tradeAndLogistics(rows: (CustomerCountRow & { name: string })[], prefix = ''): ChartOption {
  const values = (count: Count) => rows.map((row) => row[count] ?? 0)
  return lineBarChart({
    categories: rows.map(({ name }) => name),
    line: { name: `${prefix}贸易客户`, values: values('tradeCusCount') },
    bars: { name: `${prefix}物流客户`, values: values('logisticsCusCount') },
    shared: '客户数',
  })
}

/**
 * The answer has only the code of the class; its text comes from the app's dictionary.
 */
const classOf = ({ classifyFirst }: CustomerCountRow) =>
  app.getCrmDictDataLabel('custom_supplier_first', classifyFirst)

/**
 * Text column that names the rows. In the line of totals it says 合计.
 */
const nameColumn = (label: string, value: ValueColumn<CustomerCountRow>['value']) => ({
  label,
  value,
  text: true,
  total: '合计',
})
const countColumn = (label: string, value: Count) => ({
  label,
  value,
  sum: true,
  sort: 'descending' as const,
})
/**
 * The same two columns end three of the four tables.
 */
const bySide = [countColumn('贸易', 'tradeCusCount'), countColumn('物流', 'logisticsCusCount')]

type Around = Shown<CustomerCountRow, object>
const shareColumn = (shown: Around): ValueColumn<CustomerCountRow> => ({
  label: '占比',
  // Divides by the sum of the whole report: 30 of 120 customers are 25 percent. The line of totals
  // is therefore fixed at 100%.
  value: ({ customerCount }) => percentOf(customerCount, shown.sumOf('customerCount')),
  total: '100%',
})

/** Change since the previous calendar month, in percent. */
const changeColumn = (shown: Around): ValueColumn<CustomerCountRow> => {
  // Looks for the month before by its value and not in the neighbouring row, so gaps and sorting
  // do no harm. If that month isn't among the rows, it counts as 0.
  const countBefore = ({ yearMonth = '' }: CustomerCountRow) =>
    shown.rows.find((row) => row.yearMonth === monthBefore(yearMonth))?.customerCount ?? 0
  return {
    label: '环比',
    // 120 customers after 100 give a change of 20 out of 100, that is 20 percent.
    value: (row) => percentOf(row.customerCount - countBefore(row), countBefore(row)),
    tone(row) {
      const before = countBefore(row)
      // Without customers in the month before there is nothing to compare with, so the cell has no
      // colour.
      if (!before) return undefined
      // A fall is "good" and anything else, including no change, is "highlight".
      return row.customerCount < before ? 'good' : 'highlight'
    },
  }
}

export const customerCounts: Report<CustomerCountRow>[] = [
  {
    title: '按省份',
    load: getCstmrListByProvinceForMb,
    chartHeight: 220,
    // A province without a name gets an empty label instead of `undefined`.
    chart: (rows) => tradeAndLogistics(firstOf(rows, 10, ({ provinceName }) => provinceName ?? '')),
    columns: (shown) => [
      nameColumn('', 'provinceName'),
      countColumn('客户总数', 'customerCount'),
      shareColumn(shown),
      ...bySide,
    ],
  },
  {
    title: '按类型',
    load: getCstmrListByCustomerTypeForMb,
    chartHeight: 280,
    // A ring of at most seven parts: six classes and 其它. It shows totals and doesn't separate
    // trade from logistics.
    chart: (rows) =>
      ringChart(firstOf(rows, 7, classOf).map(({ name, customerCount }) => ({ name, value: customerCount }))),
    columns: (shown) => [
      nameColumn('一级分类', classOf),
      countColumn('客户数', 'customerCount'),
      shareColumn(shown),
    ],
  },
  {
    title: '按部门',
    load: getCstmrListByCompanyForMb,
    chartHeight: 250,
    chart: (rows) => tradeAndLogistics(firstOf(rows, 10, ({ createCompanyName }) => createCompanyName ?? '')),
    columns: (shown) => [
      nameColumn('一级部门', 'createCompanyName'),
      countColumn('总客户数', 'customerCount'),
      shareColumn(shown),
      ...bySide,
    ],
  },
  {
    title: '按时间',
    load: getCstmrListByMonthForMb,
    chartHeight: 220,
    // Draws the first ten rows in reverse order. `slice` has to come first: it picks the right
    // ten, and it makes a copy, so that `reverse` doesn't turn the table's rows around. Later
    // months aren't summed up as 其它, which would make no sense on an axis of time.
    chart: (rows) =>
      tradeAndLogistics(
        rows
          .slice(0, 10)
          .reverse()
          .map((row) => ({ ...row, name: row.yearMonth ?? '' })),
        '新增',
      ),
    // Has the change since the month before in place of the share that the other reports show.
    columns: (shown) => [
      nameColumn('创建时间', 'yearMonth'),
      countColumn('总客户数', 'customerCount'),
      changeColumn(shown),
      ...bySide,
    ],
  },
]
