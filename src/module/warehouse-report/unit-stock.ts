/*
 * Builds the stock report of one day for one of three levels of units. A level supplies the flag
 * of the request, the row field with the unit's name and the page that a tap opens, so `unitStock`
 * needs no branches per level. The query starts with the given day, or yesterday if there is none.
 * `load` passes it to the server, and the rows then feed both the table and the chart.
 */
import { openPage } from '@/host/windows'
import { findReportList, type UnitStockRow } from '@/api/stock-report'
import { rounded, toNumber, weight, type Amount } from '@/common/amounts'
import { yesterday } from '@/common/dates'
import type { Code, Id } from '@/common/types'
import { dailyReportList, dailyReportTwoList } from '@/module/logistics/logistics-warehouse-list-new/pages'
import { levelFirst, shortCompanies } from '@/records/unit/unit-fields'
import { lineBarChart } from '@/ui/charts/options'
import type { QueryField } from '@/ui/input/fields'
import { firstTen, type Report } from '@/ui/reports/report'
import type { ValueColumn } from '@/ui/table/columns'

/** Day of the report, "2025-03-05", and the division or company whose departments are shown. */
interface Query {
  queryType?: Code
  officeId?: Id
  companyId?: Id
  reportDate: string
}

interface Level {
  flag: 3 | 1 | 0
  unit: string
  name: 'officeName' | 'companyName' | 'depName'
  parents?: QueryField<Query>[]
  /** Opens the details of a unit's stock. */
  open(row: UnitStockRow, reportDate: string): void
}

export const levels: Level[] = [
  {
    flag: 3,
    unit: '事业部',
    name: 'officeName',
    open: ({ officeId, officeName: name }, reportDate) =>
      openPage(dailyReportTwoList, { officeId, name, reportDate }),
  },
  {
    flag: 1,
    unit: '一级部门',
    name: 'companyName',
    open: ({ companyId, companyName: name }, reportDate) =>
      openPage(dailyReportTwoList, { companyId, name, reportDate }),
  },
  {
    flag: 0,
    unit: '二级部门',
    name: 'depName',
    parents: levelFirst({ 事业部: 'officeId', 一级部门: 'companyId' }, shortCompanies),
    // Second-level departments open `dailyReportList` directly, whereas the two levels above go to
    // `dailyReportTwoList` with their own id.
    open: ({ depId, depName: name }, reportDate) => openPage(dailyReportList, { depId, name, reportDate }),
  },
]

export const reportDay = { label: '报表日期', field: 'reportDate', control: 'day' } as const

const weightColumn = (
  label: string,
  value: 'totalAvailableWeight' | 'totalActWeight' | 'totalRouteWeight',
): ValueColumn<UnitStockRow> => ({ label, value, as: weight, sum: true, sort: 'ascending' })

/**
 * Turns tons into thousands of tons with three decimals: 12345.6 becomes 12.346.
 */
const kiloTons = (tons: Amount) => rounded(toNumber(tons) / 1000, 3)

/** Stock of a day, by the units of one level. */
export const unitStock = (level: Level, reportDate?: string): Report<UnitStockRow, Query> => ({
  title: `${level.unit}库存`,
  unit: '吨',
  start: { reportDate: reportDate || yesterday() },
  choices: [...(level.parents ?? []), reportDay],
  // A level without `parents` offers no choice that sets the two ids, so their defaults are sent.
  load: ({ officeId = '', companyId = '', reportDate }) =>
    findReportList({ flag: level.flag, officeId, companyId, reportDate }),
  columns: (shown) => [
    {
      label: level.unit,
      value: level.name,
      text: true,
      total: '合计',
      // Takes the day from the query on screen, because `reportDate` above is just the starting
      // value and the user can choose another day.
      open: (row) => level.open(row, shown.query.reportDate),
    },
    weightColumn('库存量', 'totalAvailableWeight'),
    weightColumn('总实物量', 'totalActWeight'),
    weightColumn('在途重量', 'totalRouteWeight'),
  ],
  chart(rows) {
    // Names and both series come from the same `first` rows, so they match by position.
    const { first, names } = firstTen(rows, level.name)
    return lineBarChart({
      categories: names,
      line: {
        name: '库存量(千吨)',
        values: first.map(({ totalAvailableWeight }) => kiloTons(totalAvailableWeight)),
      },
      bars: {
        name: '总实物量(千吨)',
        values: first.map(({ totalActWeight }) => kiloTons(totalActWeight)),
      },
      shared: '千吨',
    })
  },
})
