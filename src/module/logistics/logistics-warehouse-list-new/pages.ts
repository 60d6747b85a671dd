import { page } from '@/host/pages'
import type { Code, Id, Turned } from '@/common/types'

export const logisticsWarehouseList = page<
  { customerId?: Id; customerName?: string },
  {
    /** Something was reported on a supervised matter. */
    'refresh-logi-list': object
  }
>('logistics/logistics-warehouse-list-new/logistics-warehouse-list', { key: ['customerId'] })
export const warehouseWarningList = page('logistics/logistics-warehouse-list-new/warehouse-warning-list')

/** Whose stock of which day is wanted. */
export interface StockOf {
  /** Heads the page. */
  name?: string
  officeId?: Id
  companyId?: Id
  depId?: Id
  warehouseId?: Id
  warehouseName?: string
  /** Several, with a comma behind each. */
  warehouseIds?: string
  customerId?: Id
  /** "2025-03-05"; yesterday without it. */
  reportDate?: string
}
const stock = (name: string) =>
  page<StockOf>(`logistics/logistics-warehouse-list-new/${name}`, {
    key: ['officeId', 'companyId', 'depId', 'warehouseId', 'warehouseIds', 'customerId', 'reportDate'],
  })
/** The stock of a day, and of the departments below a unit. */
export const dailyReportList = stock('daily-report-list')
export const dailyReportTwoList = stock('daily-report-two-list')
/** The stock of a day on its side; it goes on from the rows that it had upright. */
export const showYearListHp = page<
  StockOf & { warehouseType?: string; tradeType?: string; bigArea?: string; orgType?: Code; turned?: Turned }
>('logistics/logistics-warehouse-list-new/showYearList-hp', {
  file: 'logistics/logistics-warehouse-list-new/daily-report-list',
  turned: true,
  fresh: true,
})

export const warehouseDetail = page<{ warehouseId: Id }>(
  'logistics/logistics-warehouse-list-new/warehouse-detail',
  { id: 'logistics-warehouse-detail', key: ['warehouseId'] },
)
/** What was collected about a warehouse, and the warehouse itself; `index` is the tab that shows. */
export const logisticsWarehouseDetail = page<{ collectId: Id; warehouseId?: Id; index?: number }>(
  'logistics/logistics-warehouse-list-new/logistics-warehouse-detail',
  { id: 'warehouse-info-collect-details', key: ['collectId'] },
)
