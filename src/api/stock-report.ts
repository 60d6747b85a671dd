import { http, listing, listOf, pageOf } from '@/common/http'
import type { Code, Id } from '@/common/types'

/** What a department has of a category in a warehouse at the end of a day, in tons. */
export interface DailyStockRow {
  depName?: string
  warehouseName?: string
  className?: string
  tradeType?: string
  businessType?: string
  availableWeight?: number
  actualWeight?: number
  enRouteWeight?: number
  /** What has come in and gone out since the month began. */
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
  /** Ids with commas between them. */
  warehouseIds?: string
  warehouseType?: string
  tradeType?: string
  bigArea?: string
  /** The level of the unit above the department: 1 a division, 2 a company. */
  orgType?: Code
  customerId?: Id
}

/** The server takes the day from a whole date. */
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

/** The stock of a unit at the end of a day, in tons. */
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

/** The departments of a division or a company. */
export const findDepartmentStock = (
  query: Pick<DailyStockQuery, 'reportDate' | 'officeId' | 'companyId' | 'depId' | 'orgType'>,
) =>
  listOf<UnitStockRow>(http.post('api/crm/logistics/inventory/findWarehouseListTwo', dated(query), listing))
