/*
 * Defines two stock reports as plain descriptions: start values, choices, how to load and which
 * columns to show. `dailyStock` lists stock by warehouse and category, `departmentStock` sums it
 * up by department and links each department to the detailed page for the same day. Both start
 * with yesterday unless a date is given, and both build their weights with `weightColumn`, so
 * totals and sorting behave the same.
 */
import { ask } from '@/host/dialogs'
import { openPage } from '@/host/windows'
import {
  findDailyStock,
  findDepartmentStock,
  type DailyStockQuery,
  type DailyStockRow,
  type UnitStockRow,
} from '@/api/stock-report'
import { weight } from '@/common/amounts'
import { yesterday } from '@/common/dates'
import type { Code } from '@/common/types'
import { levelFirst, unitName, withNames, withUnitName } from '@/records/unit/unit-fields'
import { findWarehouses } from '@/records/warehouse/warehouse-field'
import { textOptions, type QueryField } from '@/ui/input/fields'
import type { Report } from '@/ui/reports/report'
import { shortUnitName } from '@/ui/reports/short-unit-name'
import type { ValueColumn } from '@/ui/table/columns'
import { dailyReportList, showYearListHp, type StockOf } from './pages'

/**
 * Adds to the API's query the names that belong to the chosen ids, which the title needs, and
 * `queryType`, which is sent as `orgType`.
 */
interface Query extends DailyStockQuery {
  queryType?: Code
  officeName?: string
  companyName?: string
  depName?: string
  warehouseName?: string
}

const units = withNames(levelFirst({ 事业部: 'officeId', 一级部门: 'companyId', 二级部门: 'depId' }))

/**
 * The texts are split at spaces, so no option may contain one. '仓库 港口 港口（货代控货）' gives three
 * options.
 */
const choice = (label: string, field: keyof Query, texts: string): QueryField<Query> => ({
  label,
  field,
  control: 'choice',
  options: textOptions(texts.split(' ')),
})
const fields: QueryField<Query>[] = [
  ...units,
  choice('仓库区域', 'bigArea', '华东区 华南区 华北区 华中区 西北区 西南区 东北区 港澳台'),
  {
    label: '仓库',
    field: 'warehouseIds',
    control: 'search',
    find: findWarehouses({ warehouseStatus: 1 }),
    text: 'warehouseName',
  },
  choice('仓库类型', 'warehouseType', '仓库 港口 港口（货代控货）'),
  choice('贸易类型', 'tradeType', '内贸 出口 进口 转口 港口现货'),
]

/**
 * `as const` keeps 'day' a literal type instead of a string, so the one object fits the choices of
 * both reports despite their different queries.
 */
const reportDay = { label: '报表日期', field: 'reportDate', control: 'day' } as const

/** A column of weights, with the total below its title. */
export const weightColumn = <Row>(label: string, value: keyof Row & string): ValueColumn<Row> => ({
  label,
  value,
  as: weight,
  sum: true,
  sort: 'ascending',
})

const columns: ValueColumn<DailyStockRow>[] = [
  { label: '二级部门', value: 'depName', text: true, total: '合计/平均' },
  { label: '仓库', value: 'warehouseName', text: true },
  { label: '品类', value: 'className', text: true },
  { label: '贸易类型', value: 'tradeType', text: true },
  { label: '业务类型', value: 'businessType', text: true },
  weightColumn('库存量', 'availableWeight'),
  weightColumn('总实物量', 'actualWeight'),
  weightColumn('在途重量', 'enRouteWeight'),
  weightColumn('月累计入库', 'enterMonthlyCumulative'),
  weightColumn('月累计提货', 'ladingMonthlyCumulative'),
  {
    label: '备注',
    value: ({ remarks }) => (remarks ? '查看' : ''),
    text: true,
    // Uses the same test as the text above: a row without remarks shows nothing and can't be
    // opened.
    canOpen: ({ remarks }) => !!remarks,
    open: ({ remarks }) => ask({ title: '备注', text: remarks, buttons: ['确定'] }),
  },
]

/** Report on the stock in warehouses at the end of a day, by department and category. */
export function dailyStock({
  warehouseId,
  warehouseIds,
  reportDate,
  name = '',
  ...scope
}: StockOf): Report<DailyStockRow, Query> {
  /**
   * True if the page was opened for certain warehouses, such as those of a customer. Then the user can't filter or
   * change the day.
   */
  const isFixed = !!warehouseIds
  // A fixed report keeps the name it was opened with. Otherwise the name follows the filter: the
  // chosen unit first, then the warehouse. `||` also skips an empty unit name, which `??` would
  // keep. A single `warehouseId` doesn't make the report fixed, it merely fills the filter at the
  // start.
  const nameIn = (query: Query) =>
    isFixed ? name : shortUnitName(unitName(units, query) || query.warehouseName)
  return {
    // A fixed report has no field for the day, so its title must tell it: '2026-12-01'.slice(5)
    // leaves '12-01'.
    title: (query) => `${nameIn(query)}${isFixed ? ` ${query.reportDate.slice(5)}` : ''}日报明细`,
    start: {
      ...withUnitName(units, scope, name),
      warehouseIds: String(warehouseId ?? warehouseIds ?? ''),
      reportDate: reportDate || yesterday(),
    },
    choices: isFixed ? undefined : [reportDay],
    filter: isFixed ? undefined : { title: '库存明细查询', fields },
    // Without a `queryType` in the entry, `orgType` is 1.
    load: (query, { entry }) => findDailyStock({ ...query, orgType: entry.queryType ?? 1 }),
    columns: () => columns,
    frozenColumns: 2,
    unit: '吨',
    // `name` follows the spread, so the landscape page gets the name shown in the title.
    openLandscape: (query, table) => openPage(showYearListHp, { ...query, name: nameIn(query), table }),
  }
}

/** Like `dailyStock`, but with one row per department, for a division or a company. */
export const departmentStock = ({
  officeId = '',
  companyId = '',
  depId = '',
  reportDate,
  name,
}: StockOf): Report<UnitStockRow, DailyStockQuery> => ({
  title: `${shortUnitName(name)}日报明细`,
  start: { officeId, companyId, depId, reportDate: reportDate || yesterday() },
  choices: [reportDay],
  unit: '吨',
  // With a company the rows are asked for with `orgType` 2; with just a division `companyId` is ''
  // and the value is 1.
  load: (query) => findDepartmentStock({ ...query, orgType: companyId ? 2 : 1 }),
  // A function of what is shown, because the link of a department needs the day now on display.
  // The `reportDate` from the start would be out of date once the user picks another day.
  columns: (shown) => [
    {
      label: '二级部门',
      value: 'depName',
      text: true,
      total: '合计/平均',
      open: ({ depId, depName }) =>
        openPage(dailyReportList, { depId, name: depName, reportDate: shown.query.reportDate }),
    },
    weightColumn('库存量', 'totalAvailableWeight'),
    weightColumn('总实物量', 'totalActWeight'),
    weightColumn('在途重量', 'totalRouteWeight'),
    weightColumn('月累计入库', 'totalEnterMonthlyCumulative'),
    weightColumn('月累计提货', 'ladingMonthlyCumulative'),
  ],
})
