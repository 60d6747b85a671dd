import { sum } from '@/common/amounts'
import { http, listing, listOf, pageOf, recordOf } from '@/common/http'
import type { Code, Id, PageQuery } from '@/common/types'

/** Stock of one category of goods that a department has in a warehouse at the end of a day, in tons. */
export interface DailyStockRow {
  depName?: string
  warehouseName?: string
  className?: string
  tradeType?: string
  businessType?: string
  availableWeight?: number
  actualWeight?: number
  enRouteWeight?: number
  /** Tons received and delivered since the start of the month. */
  enterMonthlyCumulative?: number
  ladingMonthlyCumulative?: number
  remarks?: string
}

export interface DailyStockQuery {
  /** "2025-03-05" */
  reportDate: string
  officeId?: Id
  companyId?: Id
  depId?: Id
  /** Ids joined by ",". */
  warehouseIds?: string
  warehouseType?: string
  tradeType?: string
  bigArea?: string
  /** Level of the unit above the department: 1 division, 2 company. */
  orgType?: Code
  customerId?: Id
}

/** The server expects `reportDate` as a full date with time. */
const dated = <Query extends { reportDate: string }>({ reportDate, ...query }: Query) => ({
  ...query,
  reportDate: new Date(reportDate),
})

export const findDailyStock = async (query: DailyStockQuery) =>
  (
    await pageOf<DailyStockRow>(
      http.post('api/crm/logistics/inventory/findWarehouseDailyReportPage', dated(query), listing),
    )
  ).list

/** Stock of a unit at the end of a day, in tons. */
export interface UnitStockRow {
  officeId?: Id
  officeName?: string
  companyId?: Id
  companyName?: string
  depId?: Id
  depName?: string
  totalAvailableWeight?: number
  totalActWeight?: number
  totalRouteWeight?: number
  totalEnterMonthlyCumulative?: number
  ladingMonthlyCumulative?: number
}

/** Stock of each department of a division or a company. */
export const findDepartmentStock = (
  query: Pick<DailyStockQuery, 'reportDate' | 'officeId' | 'companyId' | 'depId' | 'orgType'>,
) =>
  listOf<UnitStockRow>(http.post('api/crm/logistics/inventory/findWarehouseListTwo', dated(query), listing))

/**
 * Stock by unit. `flag`: 3 divisions, 1 companies, 0 departments. `officeId` and `companyId` limit them to one unit
 * above.
 */
export const findReportList = (query: { flag: 3 | 1 | 0; officeId: Id; companyId: Id; reportDate: string }) =>
  listOf<UnitStockRow>(
    http.post('api/crm/logistics/inventory/findReportList', dated(query), { timeout: 60_000 }),
  )

/** Stock of a category, a warehouse or a department, in tons. */
export interface StockPart {
  id: Id
  name: string
  available: number
  actual: number
  enRoute: number
}
export interface StockGroup extends Omit<StockPart, 'id'> {
  parts: StockPart[]
}

interface GroupedRow extends DailyStockRow {
  classId?: Id
  depId?: Id
  /** Totals of the row's warehouse or department. */
  totalAvailableWeight?: number | string
  totalActualWeight?: number | string
  totalEnRouteWeight?: number | string
  /** Totals of its business type, area or category. */
  totalTypeAvailableWeight?: number | string
  totalTypeActualWeight?: number | string
  totalTypeEnRouteWeight?: number | string
}
type Named<Value> = Record<string, Value | undefined>

const grouped = async <Answer extends object>(name: string, query: { reportDate: string }) =>
  recordOf(http.post<Answer>(`api/crm/logistics/inventory/${name}`, dated(query), { timeout: 60_000 }))

const weights = (available: unknown, actual: unknown, enRoute?: unknown) => ({
  available: Number(available ?? 0),
  actual: Number(actual ?? 0),
  enRoute: Number(enRoute ?? 0),
})
const ownWeights = (row: GroupedRow) => weights(row.availableWeight, row.actualWeight, row.enRouteWeight)
const partWeights = (row: GroupedRow = {}) =>
  weights(row.totalAvailableWeight, row.totalActualWeight, row.totalEnRouteWeight)
const groupWeights = (row: GroupedRow = {}) =>
  weights(row.totalTypeAvailableWeight, row.totalTypeActualWeight, row.totalTypeEnRouteWeight)

/**
 * Puts larger stock first. A part moves ahead only of parts that have less of both `available` and `actual`; all
 * others keep their order.
 */
export function largestFirst(parts: StockPart[]): StockPart[] {
  const sorted: StockPart[] = []
  for (const part of parts) {
    let index = sorted.length
    while (index && part.available > sorted[index - 1]!.available && part.actual > sorted[index - 1]!.actual)
      index--
    sorted.splice(index, 0, part)
  }
  return sorted
}

/** Stock by business type, each with its categories. */
export async function findStockByType(query: { businessType: string; classId: Id; reportDate: string }) {
  const types = await grouped<Named<GroupedRow[]>>('findReportForBusiType', query)
  return Object.entries(types).map(([name, rows = []]): StockGroup => ({
    name,
    ...groupWeights(rows[0]),
    parts: largestFirst(
      rows.map((row) => ({ id: row.classId ?? '', name: row.className ?? '', ...ownWeights(row) })),
    ),
  }))
}

/** Stock by area, each with its warehouses. The name is empty for warehouses without an area. */
export async function findStockByArea(query: { bigArea: string; warehouseId: Id; reportDate: string }) {
  const areas = await grouped<Named<Named<GroupedRow[]>>>('findReportForArea', query)
  return Object.entries(areas).map(([name, warehouses = {}]): StockGroup => {
    const rows = Object.values(warehouses).flatMap((own = []) => own)
    const sumOf = (weight: keyof ReturnType<typeof weights>) =>
      sum(rows.map((row) => ownWeights(row)[weight]))
    return {
      name,
      ...(name
        ? groupWeights(rows[rows.length - 1])
        : { available: sumOf('available'), actual: sumOf('actual'), enRoute: sumOf('enRoute') }),
      parts: largestFirst(
        Object.entries(warehouses).map(([key, own = []]) => {
          const [warehouseName = '', id = ''] = key.split(':')
          return { id, name: warehouseName, ...partWeights(own[0]) }
        }),
      ),
    }
  })
}

/** Stock by category, each with the departments that have some. */
export async function findStockByClass(query: {
  orgType: Code
  officeId: Id
  companyId: Id
  reportDate: string
}) {
  const classes = await grouped<Named<Named<GroupedRow[]>>>('findReportForClassName', query)
  return Object.entries(classes).map(([name, departments = {}]): StockGroup => {
    const firsts = Object.values(departments).flatMap((own) => own?.slice(0, 1) ?? [])
    return {
      name,
      ...groupWeights(firsts[firsts.length - 1]),
      parts: largestFirst(
        firsts.map((row) => ({ id: row.depId ?? '', name: row.depName ?? '', ...partWeights(row) })),
      ),
    }
  })
}

/** Stock of all warehouses at the end of a day. */
export interface StockDay {
  reportDate?: string
  /** Number of departments with stock, and of warehouses. */
  depQuantity?: number
  warehouseQuantity?: number
  availableWeight?: number
  actualWeight?: number
}

/** Latest day first. */
export const findStockDays = (query: PageQuery) =>
  pageOf<StockDay>(
    http.get(
      'api/crm/logistics/inventory/findPageGroupByReportDate',
      { ...query },
      { ...listing, token: true },
    ),
  )
