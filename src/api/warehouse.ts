import { countedOf, http, listing, listOf, pageOf, recordOf } from '@/common/http'
import type { Code, Id, PagedAnswer, PageQuery } from '@/common/types'

const stamped = { stamp: true }

export interface CustomerWarehouse {
  id: Id
  warehouseName?: string
  /** The warehouse itself. `id` is that of the row. */
  warehouse?: { id: Id; warehouseName?: string }
  /** Id of the form that its information was collected with. */
  collectId?: Id
  customerId?: Id
  customerName?: string
  warehouseGrade?: string
  warehouseType?: string
  /** Name of the software that manages its stock. */
  system?: string
  provinceName?: string
  contractValidityDate?: string | number
}

export interface WarehouseQuery {
  customerId?: Id
  warehouseName?: string
  warehouseType?: string
  /** Kind of goods. */
  fitStoreVariety?: string
  provinceName?: string
  bigArea?: string
  /** 1 finds only warehouses with a completed information form, or with stock software. */
  collectFlag?: Code
  systemFlag?: Code
  /** Order by end of the contract: 1 latest first, 0 earliest first. */
  orderBy?: Code
}

/** Returns all warehouses in one page, unless the query has a page. */
export const findWarehouseForMb = (query: WarehouseQuery & Partial<PageQuery>) =>
  pageOf<CustomerWarehouse>(
    http.post('api/crm/logistics/warehouse/findWarehouseForMb', { ...query }, listing),
  )

export interface WarehouseAreaCount {
  /** Name of the area: "华东". */
  distribution?: string
  countNum: number
}

/** Number of warehouses in each area. */
export const findWarehouseAreas = () =>
  listOf<WarehouseAreaCount>(
    http.post(
      'api/crm/logistics/warehouse/findWarehouseDistributionForMb',
      { bigArea: 1, warehouseType: '' },
      listing,
    ),
  )

/** Limits the warehouses that a field offers. */
export interface WarehouseKind {
  /** 1 for warehouses in use. */
  warehouseStatus?: Code
  customerId?: Id
}

/** Warehouses for fields that choose one, searched by a part of their name. */
export const getWarehousePageByName = (query: { warehouseName: string } & PageQuery & WarehouseKind) =>
  pageOf<{ id: Id; warehouseName?: string }>(
    http.get('api/crm/sys/warehouse/getWarehousePageByName', { ...query }, { token: true }),
  )

/** Stock of one category of goods that a department has in a warehouse, in tons. */
export interface WarehouseDailyRow {
  warehouseId: Id
  warehouseName?: string
  depName?: string
  className?: string
  actualWeight?: number | string
}

/** A customer's stock on a day. */
export interface WarehouseDailyReport {
  page?: Partial<PagedAnswer<WarehouseDailyRow>>
  /** Ids joined by ",". */
  warehouseIds?: string
  depids?: string
  /** Number of categories. */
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

/** Available stock of each warehouse, by its name: one entry per month, latest first. */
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
  /** Tons received in the year, and tons available in an average month. */
  enterMonthlyCumulative?: number | string
  availableWeight?: number | string
  /** End of the contract with the warehouse. */
  contractValidityDate?: string
}

/** The keys have the name and the id of a warehouse: "太仓一号库,13001". */
export const getDailyReportMonthsByLastYear = (customerId: Id) =>
  recordOf(
    http.post<Record<string, LastYearStock | undefined>>(
      'api/crm/logistics/warehouse/getDailyReportMonthsByLastYear',
      { customerId },
      { ...stamped, needs: 'customerId' },
    ),
  )

/** A day on which a customer had more stock than its credit allows. */
export interface WarehouseWarningRow {
  warnDate?: string
  /** Ids joined by ",". */
  warehouseIds: string
  customerName?: string
  /** The credit, in ten thousand yuan and in ten thousand tons. */
  creditMoney?: number | string
  creditTon?: number | string
  /** In tons. */
  actualWeight?: number | string
  excessWeight?: number | string
  warehouseQuantity?: number
}

/** Warnings of one customer since a date, or of all customers on one day. Without a day: the latest one. */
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

/** Stock of a warehouse at the end of a day, in tons. */
interface WarehouseDay {
  reportDate?: string
  /** Number of departments with stock. */
  depNums?: number
  availableWeights?: number
  actualWeights?: number
}

/** A warehouse with its key figures. */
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
  /** The credit, in ten thousand yuan and in ten thousand tons. */
  creditMoney?: number | string
  creditTon?: number | string
  contractValidityDate?: string | number
  warehouseStatusDesc?: string
  countInfo?: {
    /** Latest days, newest first. */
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

/** Stock of a warehouse on a day or in a month, in tons. */
export interface StockPoint {
  reportDate?: string
  availableWeight?: number | string
  actualWeight?: number | string
  /** Tons received and delivered since the start of the month. */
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

/** `sign`: 0 the last three months, 1 the last month. */
export const findDayPageByinterval = pointsOf('findDayPageByinterval')

const findPageMobileByinterval = pointsOf('findPageMobileByinterval')
/**
 * `sign`: 0 the last 12 months, 1 the last 6 months, 2 the previous calendar year. Returns the oldest month first;
 * the server sends the latest first.
 */
export const findMonths = async (warehouseId: Id, sign: Code) =>
  (await findPageMobileByinterval(warehouseId, sign)).reverse()
