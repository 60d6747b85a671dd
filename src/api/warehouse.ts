import { countedOf, http, listing, listOf, pageOf, recordOf } from '@/common/http'
import type { Code, Id, PagedAnswer, PageQuery } from '@/common/types'

const stamped = { stamp: true }

export interface CustomerWarehouse {
  id: Id
  warehouseName?: string
  /** The warehouse itself; the row collects what is known of it. */
  warehouse?: { id: Id; warehouseName?: string }
  /** The form that its information was collected with. */
  collectId?: Id
  customerId?: Id
  customerName?: string
  warehouseGrade?: string
  warehouseType?: string
  /** What its stock is kept in. */
  system?: string
  provinceName?: string
  contractValidityDate?: string | number
}

export interface WarehouseQuery {
  customerId?: Id
  warehouseName?: string
  warehouseType?: string
  /** What its goods are called. */
  fitStoreVariety?: string
  provinceName?: string
  bigArea?: string
  /** 1: only those whose information was collected, or whose stock is kept in a system. */
  collectFlag?: Code
  systemFlag?: Code
  /** By the end of the contract: 1 the latest first, 0 the earliest. */
  orderBy?: Code
}

/** All in one page, unless a part of them is asked for. */
export const findWarehouseForMb = (query: WarehouseQuery & Partial<PageQuery>) =>
  pageOf<CustomerWarehouse>(
    http.post('api/crm/logistics/warehouse/findWarehouseForMb', { ...query }, listing),
  )

export interface WarehouseAreaCount {
  /** The area's name. */
  distribution?: string
  countNum: number
}

/** How many warehouses lie in each area. */
export const findWarehouseAreas = () =>
  listOf<WarehouseAreaCount>(
    http.post(
      'api/crm/logistics/warehouse/findWarehouseDistributionForMb',
      { bigArea: 1, warehouseType: '' },
      listing,
    ),
  )

/** Which warehouses are offered to choose from. */
export interface WarehouseKind {
  /** 1: those in use. */
  warehouseStatus?: Code
  customerId?: Id
}

/** Warehouses by a part of their name, for fields that choose one. */
export const getWarehousePageByName = (query: { warehouseName: string } & PageQuery & WarehouseKind) =>
  pageOf<{ id: Id; warehouseName?: string }>(
    http.get('api/crm/sys/warehouse/getWarehousePageByName', { ...query }, { token: true }),
  )

/** Goods of one category that a department keeps in a warehouse, in tons. */
export interface WarehouseDailyRow {
  warehouseId: Id
  warehouseName?: string
  depName?: string
  className?: string
  actualWeight?: number | string
}

/** A customer's stock of a day. */
export interface WarehouseDailyReport {
  page?: Partial<PagedAnswer<WarehouseDailyRow>>
  /** Ids with commas between them. */
  warehouseIds?: string
  depids?: string
  /** How many categories there are. */
  classCount?: number
  totalActualWeight?: number | string
}

export const findWarehouseDailyReportPage = (query: { customerId: Id; reportDate: Date } & PageQuery) =>
  recordOf(
    http.post<WarehouseDailyReport>(
      'api/crm/logistics/warehouse/findWarehouseDailyReportPage',
      { ...query },
      { ...listing, needs: 'customerId' },
    ),
  )

/** The stock that was available in each warehouse, by its name: a record for each month, the latest first. */
export type MonthlyStock = Record<string, { availableWeight?: number | string }[] | undefined>

export const getDailyReportMonthsByCust = (customerId: Id) =>
  recordOf(
    http.post<MonthlyStock>(
      'api/crm/logistics/warehouse/getDailyReportMonthsByCust',
      { customerId },
      { ...stamped, needs: 'customerId' },
    ),
  )

export interface LastYearStock {
  /** What came in over the year, and what was available in an average month. */
  enterMonthlyCumulative?: number | string
  availableWeight?: number | string
  /** When the contract with the warehouse ends. */
  contractValidityDate?: string
}

/** By the name and the id of each warehouse, "太仓一号库,13001". */
export const getDailyReportMonthsByLastYear = (customerId: Id) =>
  recordOf(
    http.post<Record<string, LastYearStock | undefined>>(
      'api/crm/logistics/warehouse/getDailyReportMonthsByLastYear',
      { customerId },
      { ...stamped, needs: 'customerId' },
    ),
  )

/** A day on which a customer had more in its warehouses than its credit allows. */
export interface WarehouseWarningRow {
  warnDate?: string
  /** Ids with commas between them. */
  warehouseIds: string
  customerName?: string
  /** In ten thousand yuan, and in ten thousand tons. */
  creditMoney?: number | string
  creditTon?: number | string
  /** In tons. */
  actualWeight?: number | string
  excessWeight?: number | string
  warehouseQuantity?: number
}

/** Either those of a customer since a time, or all those of a day, without one the latest. */
export const getWarehouseDailyWarning = (
  query: ({ customerId: Id; warnDateSmall: Date } | { warnDate?: string }) & PageQuery,
) =>
  pageOf<WarehouseWarningRow>(
    http.post(
      'api/crm/sys/warehouse/getWarehouseDailyWarning',
      { ...query },
      { ...stamped, needs: 'customerId' in query && 'customerId' },
    ),
  )

/** What lay in a warehouse at the end of a day, in tons. */
interface WarehouseDay {
  reportDate?: string
  /** How many departments had stock. */
  depNums?: number
  availableWeights?: number
  actualWeights?: number
}

/** A warehouse with what is counted of it. */
export interface WarehouseOverview {
  id: Id
  warehouseName?: string
  customerId?: Id
  customerName?: string
  warehouseType?: string
  bigArea?: string
  provinceName?: string
  cityName?: string
  warehouseGrade?: string
  /** In ten thousand yuan, and in ten thousand tons. */
  creditMoney?: number | string
  creditTon?: number | string
  contractValidityDate?: string | number
  warehouseStatusDesc?: string
  countInfo?: {
    /** The latest days, the newest first. */
    monthCounts?: WarehouseDay[]
    inventoryNum?: number
    picNum?: number
    interviewNum?: number
  }
}

export const get360Warehouse = (id: Id) =>
  countedOf(
    http.post<WarehouseOverview | null>('api/crm/sys/warehouse/get360Warehouse', { id }, { token: true }),
  )

/** A warehouse's stock of a day or a month, in tons. */
export interface StockPoint {
  reportDate?: string
  availableWeight?: number | string
  actualWeight?: number | string
  /** What has come in and gone out since the month began. */
  enterMonthlyCumulative?: number | string
  ladingMonthlyCumulative?: number | string
}

const pointsOf = (operation: string) => (warehouseId: Id, sign: Code) =>
  listOf<StockPoint>(
    http.post(
      `api/crm/logistics/warehouse/${operation}`,
      { warehouseId, sign },
      { ...stamped, needs: 'warehouseId' },
    ),
  )

/** `sign`: 0 the last three months, 1 the last one. */
export const findDayPageByinterval = pointsOf('findDayPageByinterval')

const findPageMobileByinterval = pointsOf('findPageMobileByinterval')
/** `sign`: 0 the last year, 1 half of it, 2 the calendar year before. The server begins with the latest month. */
export const findMonths = async (warehouseId: Id, sign: Code) =>
  (await findPageMobileByinterval(warehouseId, sign)).reverse()
