import { openPage } from '@/host/windows'
import {
  findStockByArea,
  findStockByClass,
  findStockByType,
  type StockGroup,
  type StockPart,
} from '@/api/stock-report'
import { yesterday } from '@/common/dates'
import { same, type Code, type Id } from '@/common/types'
import { dailyReportList } from '@/module/logistics/logistics-warehouse-list-new/pages'
import { levelFirst, shortCompanies } from '@/records/unit/unit-fields'
import { horizontalBarChart, ringChart } from '@/ui/charts/options'
import { toOptions, type Option, type QueryField } from '@/ui/input/fields'
import type { Report, Shown } from '@/ui/reports/report'
import { reportDay } from './unit-stock'

/** Report of stock in groups. `part` is the column title of what a group consists of, for example "仓库". */
export interface Grouping<Query extends { reportDate: string }> extends Report<StockGroup, Query> {
  part: string
  /** Shows the weight on its way to the warehouse (在途重量). */
  enRoute?: boolean
  open?(part: StockPart, reportDate: string): void
}

const ring = (groups: readonly StockGroup[]) =>
  ringChart(groups.map(({ name, available }) => ({ name, value: available })))

export type Groups = () => readonly StockGroup[]
/**
 * Options of the filter. If the user has chosen one part of a group, the answer contains only that part: the options
 * then stay those of the last complete answer.
 */
export function offeredGroups(
  shown: () => Shown<StockGroup, object>,
  part: 'classId' | 'warehouseId',
): Groups {
  let whole: readonly StockGroup[] = []
  return () => {
    const { query, rows } = shown()
    if (!(query as Partial<Record<typeof part, Id>>)[part]) whole = rows
    return whole
  }
}

/** Options for the groups. The first one, with an empty value, means all of them. */
const named = (groups: readonly StockGroup[], all: string): Option[] => [
  { value: '', text: all },
  ...groups.map(({ name }) => ({ value: name, text: name })),
]
const partsOf = (groups: readonly StockGroup[], name: Code, all: string): Option[] => [
  { value: '', text: all },
  ...toOptions(groups.find((group) => group.name === name)?.parts ?? [], 'name'),
]

interface OfType {
  businessType: string
  classId: Id
  reportDate: string
}
export const byType = (groups: Groups, reportDate = yesterday()): Grouping<OfType> => ({
  title: '业务类型',
  part: '品类',
  start: { reportDate },
  choices: [
    {
      label: '业务类型',
      field: 'businessType',
      control: 'choice',
      start: '',
      options: () => named(groups(), '业务类型'),
    },
    {
      label: '品类',
      field: 'classId',
      dependsOn: 'businessType',
      control: 'choice',
      start: '',
      options: ({ businessType }) =>
        businessType ? partsOf(groups(), businessType, '品类') : partsOf([], '', '品类'),
    },
    reportDay,
  ],
  load: findStockByType,
  columns: () => [],
  chart: ring,
  chartHeight: 290,
})

/** Group of the warehouses without an area. The server can't filter by it, so the page does. */
const OTHERS = '其它'
interface OfArea {
  bigArea: string
  warehouseId: Id
  reportDate: string
}
export const byArea = (groups: Groups, reportDate = yesterday()): Grouping<OfArea> => ({
  title: '仓库',
  part: '仓库',
  enRoute: true,
  start: { reportDate },
  choices: [
    {
      label: '区域',
      field: 'bigArea',
      control: 'choice',
      start: '',
      options: () => named(groups(), '全部区域'),
    },
    {
      label: '仓库',
      field: 'warehouseId',
      dependsOn: 'bigArea',
      control: 'choice',
      start: '',
      options: ({ bigArea }) => partsOf(groups(), bigArea || OTHERS, '请选择'),
    },
    reportDay,
  ],
  async load({ bigArea, ...query }) {
    const areas = await findStockByArea({ ...query, bigArea: bigArea === OTHERS ? '' : bigArea })
    return areas
      .map((area) => ({ ...area, name: area.name || OTHERS }))
      .filter(({ name }) => bigArea !== OTHERS || name === OTHERS)
  },
  columns: () => [],
  chart: (areas) =>
    horizontalBarChart(
      areas.map(({ name }) => name),
      [
        { name: '库存可用', values: areas.map(({ available }) => available) },
        { name: '总实物量', values: areas.map(({ actual }) => actual) },
      ],
    ),
  chartHeight: 260,
  open: ({ id, name }, reportDate) =>
    openPage(dailyReportList, { warehouseId: id, warehouseName: name, reportDate }),
})

interface OfUnit {
  queryType?: Code
  officeId?: Id
  companyId?: Id
  reportDate: string
}
export const byClass = (reportDate = yesterday()): Grouping<OfUnit> => ({
  title: '品类',
  part: '部门',
  start: { reportDate },
  choices: [
    ...(levelFirst({ 事业部: 'officeId', 一级部门: 'companyId' }, shortCompanies) as QueryField<OfUnit>[]),
    reportDay,
  ],
  load: ({ officeId = '', companyId = '', reportDate }, { entry }) =>
    findStockByClass({ orgType: same(entry.queryType, 2) ? '2' : '1', officeId, companyId, reportDate }),
  columns: () => [],
  chart: ring,
  chartHeight: 290,
})
