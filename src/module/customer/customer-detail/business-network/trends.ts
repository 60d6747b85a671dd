/*
 * Provides two charts of a customer's monthly trade, one by unit and one by category of goods,
 * each with its table. Both build their query, lines and amount columns with the same helpers, so
 * a change there affects both. The filters arrive as strings in `chosen`, and `load` turns them
 * into a request and then into chart and columns. The product chart also keeps lists of divisions
 * and departments, which are fetched beside the trend and feed its filters.
 */
import { shallowRef } from 'vue'
import { currentWindow } from '@/host/windows'
import {
  getCooperationTrendSummaryByCondition,
  getDepByCondition,
  getOfficeByCondition,
  getProductTypeSummaryByCondition,
  type OfMonths,
  type Trend,
  type TrendFilter,
  type TrendRow,
} from '@/api/business-network'
import { fixed } from '@/common/amounts'
import { app } from '@/common/app'
import { formatDate } from '@/common/dates'
import type { Code } from '@/common/types'
import { multiLineChart } from '@/ui/charts/options'
import { codeOptions, toOptions, type Option } from '@/ui/input/fields'
import { askServer } from '@/ui/data/requests'
import type { ValueColumn } from '@/ui/table/columns'
import type { ChartTable, Choice, Chosen } from './chart-table'

/**
 * Counts from the first of the month, because a day such as the 31st would spill over into the
 * next month when the target month is shorter. A negative month index goes back into the previous
 * year: in March 2025, 12 gives "2024-03" and 1 gives "2025-02".
 */
const monthsAgo = (count: number) => {
  const today = new Date()
  return formatDate(new Date(today.getFullYear(), today.getMonth() - count, 1), 'yyyy-MM')
}
/** The twelve months before this one. */
const start = () => ({ transactionType: '', searchSource: '', start: monthsAgo(12), end: monthsAgo(1) })

/**
 * Puts the empty value first, so the user can lift a restriction again.
 */
const withAll = (options: Option[]) => [{ value: '', text: '全部' }, ...options]
const choices: Choice[] = [
  { field: 'transactionType', label: '交易类型', options: withAll(codeOptions('1 采购 2 销售')) },
  { field: 'searchSource', label: '统计口径', options: withAll(codeOptions('1 交易金额 2 交易量')) },
]

/**
 * The server gets months without the hyphen: "2025-03" becomes "202503". Both transaction fields
 * must be present in `chosen`, which holds if it began as the chart's `start`.
 */
const queryOf = (customerName: string, chosen: Chosen): TrendFilter => ({
  startDate: String(chosen.start).replace('-', ''),
  endDate: String(chosen.end).replace('-', ''),
  transactionType: chosen.transactionType!,
  searchSource: chosen.searchSource!,
  customerName,
  grade: app.getUser().grade ?? '',
})

/** Amounts are in money unless the user has chosen weights ("2"). */
const unitOf = (source: Code) => (source === '2' ? '吨' : '万元')

/** The first chart zooms in on the last 13 months. After a choice by the user it shows the whole period. */
function chartOf({ dataX = [], dataY = [] }: Trend, source: Code, isFirst: boolean) {
  // Totals are converted because the lines need numbers. If the answer has no series, a line of
  // zeros named 暂无数据 takes their place, with one value for each month.
  const lines = dataY.map(({ name = '', total = [] }) => ({ name, values: total.map(Number) }))
  const none = { name: '暂无数据', values: dataX.map(() => 0) }
  // With 20 months the first view begins at index 7 and shows 7 to 19, which is 13 months. Shorter
  // periods begin at 0, and without months `from` is undefined.
  const from = dataX[isFirst ? Math.max(0, dataX.length - 13) : 0]
  return multiLineChart(dataX, lines.length ? lines : [none], { unit: unitOf(source), from })
}

/**
 * The titles carry the unit, so the columns must be built again for each load: weights give
 * "总量(吨)", amounts give "总计(万元)".
 */
function columnsOf(source: Code): ValueColumn<TrendRow>[] {
  const unit = `(${unitOf(source)})`
  return [
    { label: `采购${unit}`, value: ({ totalPurchase }) => fixed(totalPurchase) },
    { label: `销售${unit}`, value: ({ totalSale }) => fixed(totalSale) },
    { label: `${unitOf(source) === '吨' ? '总量' : '总计'}${unit}`, value: ({ total }) => fixed(total) },
  ]
}
const office: ValueColumn<TrendRow> = { label: '事业部', value: 'officeName', text: true }
const department: ValueColumn<TrendRow> = { label: '二级部门', value: 'depName', text: true }

/** Purchases from the customer and sales to it, by unit and month. */
export const cooperationTrend = (
  customerName: string,
  showCategories: (categories: string) => void,
): ChartTable<TrendRow> => ({
  title: '合作量汇总趋势',
  start: { searchType: '1', ...start() },
  choices: () => [
    { field: 'searchType', label: '统计单位', options: codeOptions('1 事业部统计 2 二级部门统计') },
    ...choices,
  ],
  async load(chosen, isFirst) {
    const searchType = chosen.searchType!
    const query = { ...queryOf(customerName, chosen), searchType }
    const trend = await getCooperationTrendSummaryByCondition(query)
    return {
      chart: chartOf(trend, query.searchSource, isFirst),
      columns: [
        office,
        ...(searchType === '2' ? [department] : []),
        ...columnsOf(query.searchSource),
        {
          label: '品类',
          value: ({ productType }) => (productType ? '查看' : '无'),
          // Must test the same field as the text in `value`, so that 查看 can be opened and 无 can't.
          canOpen: ({ productType }) => !!productType,
          open: ({ productType = '' }) => showCategories(productType),
        },
      ],
      rows: trend.tableList ?? [],
    }
  },
})

/** Purchases and sales by category of goods, for all units or for one. */
export function productTrend(customerName: string): ChartTable<TrendRow> {
  const window = currentWindow()
  // Both lists are replaced as a whole, so shallow refs are enough. `choices` reads them at each
  // call and so picks up a list that arrives after the chart.
  const offices = shallowRef<Option[]>([])
  const departments = shallowRef<Option[]>([])
  /** Division whose departments can be chosen. */
  let offered: Code = ''

  // After a failure the previous list stays, so the filter remains usable.
  async function loadOffices(range: OfMonths) {
    const answer = await askServer(() => getOfficeByCondition(range), {
      window,
      fail: '获取事业部列表失败！',
    })
    if (answer) offices.value = toOptions(answer, 'officeName')
  }
  // `offered` is set before the request goes out. This keeps a second load for the same division
  // from asking again while the first answer is under way.
  async function loadDepartments(range: OfMonths, officeId: Code) {
    offered = officeId
    const answer = await askServer(() => getDepByCondition({ ...range, officeId }), {
      window,
      fail: '获取部门列表失败！',
    })
    // The user has chosen another division meanwhile. If "1" answers after "2" was picked, its
    // departments are dropped here, or they would appear under the wrong division.
    if (offered !== officeId) return
    // A failure resets `offered`, so the next load with this division tries again.
    if (answer) departments.value = toOptions(answer, 'depName')
    else offered = ''
  }

  return {
    title: '品类汇总趋势',
    start: { officeId: '', depId: '', ...start() },
    choices: () => [
      { field: 'officeId', label: '事业部', options: withAll(offices.value) },
      { field: 'depId', label: '二级部门', options: withAll(departments.value), dependsOn: 'officeId' },
      ...choices,
    ],
    async load(chosen, isFirst) {
      const { officeId = '', depId = '' } = chosen
      const query = queryOf(customerName, chosen)
      const range = { startDate: query.startDate, endDate: query.endDate, customerName }
      // Neither list is awaited, so a slow or failed list doesn't hold up the chart. Divisions are
      // asked for at every load because the request depends on the period, departments when a
      // division other than `offered` is chosen.
      void loadOffices(range)
      if (officeId && officeId !== offered) void loadDepartments(range, officeId)

      const trend = await getProductTypeSummaryByCondition({ ...query, officeId, depId })
      return {
        chart: chartOf(trend, query.searchSource, isFirst),
        columns: [
          office,
          ...(depId ? [department] : []),
          { label: '品类', value: 'productType', text: true },
          ...columnsOf(query.searchSource),
        ],
        rows: trend.tableList ?? [],
      }
    },
  }
}
