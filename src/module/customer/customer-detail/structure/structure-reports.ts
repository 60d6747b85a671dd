/*
 * Defines the reports on a customer structure: trading partners by unit, by industry, overdue
 * amounts and trade changes. Each function returns a description with filters, a `load` that turns
 * the query into rows and totals, columns and in some cases a chart. Columns receive `shown` and
 * read its query when a cell is tapped, so the page that opens gets the filters in force at that
 * moment. Rows are divisions until a division is chosen and departments afterwards, which decides
 * the ids that are passed on.
 */
import { openPage } from '@/host/windows'
import {
  getCity,
  getJykshyfbList,
  getMerchantExpireList,
  getMerchantMonthList,
  getMerchantTradeChangeList,
  getProvice,
  type IndustryRow,
  type MerchantCounts,
  type OverdueRow,
  type TradeChange,
} from '@/api/customer-structure'
import { sum, toNumber } from '@/common/amounts'
import { app } from '@/common/app'
import { RequestFailure } from '@/common/http'
import { horizontalBarChart, ringChart } from '@/ui/charts/options'
import { inWords } from '@/ui/field-rows'
import { toOptions, type QueryField } from '@/ui/input/fields'
import type { Report } from '@/ui/reports/report'
import type { ValueColumn } from '@/ui/table/columns'
import {
  customerStructuralChild,
  customerStructuralChild2,
  customerStructuralTable1,
  customerStructuralTable2,
  customerStructuralTable3,
} from '../pages'
import { overdueAges } from './overdue-ages'
import {
  asked,
  change,
  className,
  inPercent,
  money,
  month,
  nameOf,
  office,
  traded,
  tradeType,
  unitColumn,
  units,
  yearAndMonth,
  type Query,
} from './structure-fields'

/** Initial division: all of them for leaders of the group or of a division, their own for other users. */
function ownOffice() {
  // The grade is compared as text, so 1 and "1" both count as a leader. A user without
  // `officeidforapp` also starts with all divisions.
  const { grade, officeidforapp = '' } = app.getUser()
  return { officeId: ['0', '1'].includes(String(grade)) ? '' : officeidforapp }
}

/** Throws if a part of the answer is missing. */
function requirePart<Part>(part: Part | undefined): Part {
  // Destructuring a missing part would end in a plain TypeError; this makes `load` reject with a
  // request failure instead.
  if (!part) throw new RequestFailure('parsererror')
  return part
}

const highestFirst = <Row>(rows: Row[], value: (row: Row) => number) =>
  [...rows].sort((one, next) => value(next) - value(one))

export const counts = (): Report<MerchantCounts, Query> => ({
  title: '交易客商数量',
  start: ownOffice(),
  choices: [...office, month],
  fail: '获取交易客商图表数据失败！',
  async load(query) {
    const answer = await getMerchantMonthList(asked(query))
    // The answer names its totals differently from the fields of its rows. Renaming them lets the
    // same columns read the total line.
    const total = {
      merchantCount1: answer.merchantTotal1,
      merchantCount2: answer.merchantTotal2,
      addMerchant1: answer.addTotal1,
      addMerchant2: answer.addTotal2,
    }
    // Units are ranked by customers and suppliers together: 3 and 4 rank above 6 and 0. An answer
    // without a list counts as empty.
    const rows = highestFirst(answer.merchantMonthList ?? [], ({ merchantCount1, merchantCount2 }) =>
      sum([merchantCount1, merchantCount2]),
    )
    return { rows, totals: [total] }
  },
  chartHeight: 300,
  chart: (rows, query) =>
    horizontalBarChart(
      rows.map((row) => nameOf(row, query)),
      [
        { name: '客户', values: rows.map(({ merchantCount1 = 0 }) => merchantCount1) },
        { name: '供应商', values: rows.map(({ merchantCount2 = 0 }) => merchantCount2) },
      ],
      { stacked: true, labelled: true },
    ),
  columns(shown) {
    const added = (
      label: string,
      value: keyof MerchantCounts,
      ztype: '销售' | '采购',
    ): ValueColumn<MerchantCounts> => ({
      label,
      value,
      // With no division chosen, a row is a division: its own `officeId` is passed on and `depId`
      // stays empty. With a division chosen, that id is kept and the row supplies the department.
      open(row) {
        const { officeId, month } = shown.query
        openPage(customerStructuralChild, {
          officeId: officeId || row.officeId,
          depId: officeId ? row.depId : '',
          ztype,
          ...yearAndMonth(month),
          rowDetail: row,
        })
      },
    })
    return [
      unitColumn(shown),
      { label: '客户数', value: 'merchantCount1' },
      { label: '供应商数', value: 'merchantCount2' },
      added('新增客户数(较前12个月)', 'addMerchant1', '销售'),
      added('新增供应商数(较前12个月)', 'addMerchant2', '采购'),
    ]
  },
})

/** Customers by industry. `searchType` 1 counts them, 2 sums up their trade. */
function byIndustry(
  searchType: 1 | 2,
  title: string,
  columns: (open: ValueColumn<IndustryRow>['open']) => ValueColumn<IndustryRow>[],
): Report<IndustryRow, Query> {
  // `searchType` selects both the page behind an industry's name and the field that feeds the
  // chart and the total, so the two must be changed together.
  const table = searchType === 1 ? customerStructuralTable1 : customerStructuralTable2
  const value = searchType === 1 ? 'merchantCount' : 'tradingMoney'
  // Leaves out province and city. The options for places thus depend on the other filters, and a
  // chosen place doesn't narrow its own list.
  const narrowed = ({ officeId, month, ztype }: Query) => ({
    ...asked({ officeId, month, ztype }),
    searchType,
  })
  const places: QueryField<Query>[] = [
    {
      label: '省份',
      field: 'province',
      text: 'provinceName',
      control: 'choice',
      fail: '获取省份列表失败！',
      options: async (query) => toOptions(await getProvice(narrowed(query)), 'text'),
    },
    {
      label: '地市',
      field: 'city',
      dependsOn: 'province',
      text: 'cityName',
      control: 'choice',
      fail: '获取城市列表失败！',
      // Cities need a province; until one is chosen the list is empty and no request is sent.
      options: async (query) =>
        query.province
          ? toOptions(await getCity({ ...narrowed(query), province: query.province }), 'text')
          : [],
    },
  ]
  return {
    title,
    start: ownOffice(),
    choices: [...office, tradeType, month, ...places],
    fail: '获取交易客商行业分布数据失败！',
    async load(query) {
      // Everything in the answer besides the list is collected in `total`, from which only the
      // field for this `searchType` is used.
      const { purchaseOverdueList = [], ...total } = requirePart(
        await getJykshyfbList({ ...asked(query), searchType }),
      )
      // The shares of the total line are set to 100 here, not read from the answer, because the
      // total is the whole.
      return {
        rows: purchaseOverdueList,
        totals: [{ [value]: total[value], percentageMerchant: 100, percentageMoney: 100 }],
      }
    },
    chart: (rows) =>
      ringChart(
        rows.map((row) => ({ name: className(row), value: Number(row[value] ?? 0) })),
        searchType === 2 ? '万元' : '',
      ),
    columns(shown) {
      // The two industry codes are passed twice: on their own as filters for the next page, and
      // inside `rowDetail`, which is the complete row again.
      const behind = ({ classifyFirst, classifySecond, ...rest }: IndustryRow) => ({
        officeId: shown.query.officeId,
        ...yearAndMonth(shown.query.month),
        classifyFirst,
        classifySecond,
        rowDetail: { classifyFirst, classifySecond, ...rest },
      })
      return [
        {
          label: '行业细分',
          value: className,
          text: true,
          total: '合计',
          open: (row) => openPage(table, { ...behind(row), searchType }),
        },
        ...columns((row) => {
          // The customer list also receives trade type and place, so it covers the same selection
          // as the tapped figure. The page behind the industry's name gets neither. `searchType`
          // is 3 here whichever report was tapped.
          const { ztype, province, provinceName, city, cityName } = shown.query
          openPage(customerStructuralChild2, {
            ...behind(row),
            ztype,
            province,
            provinceName,
            city,
            cityName,
            searchType: 3,
          })
        }),
      ]
    },
  }
}
/**
 * `open` is attached to the count only, so the share and the change can't be tapped.
 */
export const industryCounts = () =>
  byIndustry(1, '交易客商行业分布', (open) => [
    { label: '客商数量', value: 'merchantCount', open },
    { label: '占比', value: 'percentageMerchant', as: inPercent },
    change('环比', 'chainRatioMerchant'),
  ])
export const industryMoney = () =>
  byIndustry(2, '客商交易量行业分布', (open) => [
    { label: '交易金额(万元)', value: 'tradingMoney', as: money, open },
    { label: '占比', value: 'percentageMoney', as: inPercent },
    change('环比', 'chainRatioMoney'),
  ])

/** Overdue columns. A tap on the overdue amount shows it by age. */
export const overdueFigures = (showAges: (row: OverdueRow) => void): ValueColumn<OverdueRow>[] => [
  { label: '占用金额(万元)', value: 'occupyMoney', as: money },
  { label: '逾期金额(万元)', value: 'expireMoney', as: money, open: showAges },
  change('逾期环比', 'chainRatioExpire'),
]

export const overdue = (showAges: (row: OverdueRow) => void): Report<OverdueRow, Query> => ({
  title: '客商逾期情况',
  start: ownOffice(),
  choices: [...units, tradeType, month],
  fail: '获取客商逾期图表数据失败！',
  async load(query) {
    const {
      purchaseOverdueList = [],
      occupyMoney,
      expireMoney,
    } = requirePart(await getMerchantExpireList(asked(query)))
    // Sorted by overdue amount, highest first. `toNumber` is needed because a difference can only
    // rank amounts that are numbers.
    return {
      rows: highestFirst(purchaseOverdueList, (row) => toNumber(row.expireMoney)),
      totals: [{ occupyMoney, expireMoney }],
    }
  },
  chartHeight: 300,
  hidesEmptyChart: true,
  chart(rows, query) {
    const ages = Object.entries(overdueAges)
    // Keeps units whose amounts over the four ages add up to something other than 0, so the chart
    // has no empty bars. The table still lists every row.
    const late = rows.filter((row) => sum(ages.map(([, field]) => row[field])))
    if (!late.length) return undefined
    return horizontalBarChart(
      late.map((row) => nameOf(row, query)),
      ages.map(([age, field]) => ({ name: `${age}天`, values: late.map((row) => toNumber(row[field])) })),
      { stacked: true, unit: '万元' },
    )
  },
  columns: (shown) => [
    {
      ...unitColumn<OverdueRow>(shown),
      // The spread above reads the label once and stores it as fixed text. This getter replaces
      // it, so the heading still changes from division to department with the filter.
      get label() {
        return unitColumn(shown).label
      },
      // A row opens only when it is a department, that is once a division is chosen, and has an
      // overdue amount other than 0.
      canOpen: ({ expireMoney }) => !!shown.query.officeId && !!toNumber(expireMoney),
      open(row) {
        const { officeId, month, ztype } = shown.query
        const { depId } = row
        openPage(customerStructuralTable3, { officeId, depId, ztype, ...yearAndMonth(month), rowDetail: row })
      },
    },
    ...overdueFigures(showAges),
  ],
})

export const changes = (): Report<TradeChange, Query> => ({
  title: '客商交易异动情况',
  start: ownOffice(),
  choices: [...units, tradeType, month],
  fail: '获取客商交易异动图表数据失败！',
  // The answer is passed on as it is, so it must already have the form that a report's `load`
  // returns, unlike the answers of the other reports.
  load: (query) => getMerchantTradeChangeList(asked(query)),
  empty: '暂无数据！',
  frozenColumns: 2,
  columns: (shown) => [
    unitColumn(shown),
    { label: '客商名称', value: 'customerName', text: true },
    {
      label: '客商属性',
      value: 'customerType',
      as: inWords({ 1: '客户', 2: '供应商', 3: '客商' }, ''),
      text: true,
    },
    { label: '交易量/交易金额(万吨/万元)', value: traded },
    change('变化值', 'tradeChangeNum', money),
    change('环比', 'tradeChangeChainRatio'),
  ],
})
