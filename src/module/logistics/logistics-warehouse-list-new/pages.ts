import { page } from '@/host/pages'
import type { MessageRef } from '@/common/process-back-for-message'
import type { Code, Id, TableState } from '@/common/types'

export const logisticsWarehouseList = page<
  { customerId?: Id; customerName?: string },
  {
    /** Something was reported on a supervised matter. */
    'refresh-logi-list': object
  }
>('logistics/logistics-warehouse-list-new/logistics-warehouse-list', { key: ['customerId'] })
export const warehouseWarningList = page('logistics/logistics-warehouse-list-new/warehouse-warning-list')

/** Earlier forms of these two, which nothing opens any more. */
export const logisticsWarehouseListNew = page<{ customerId?: Id; customerName?: string }>(
  'logistics/logistics-warehouse-list-new/logistics-warehouse-list-new',
  { key: ['customerId'] },
)
export const warehouseWarningListOld = page(
  'logistics/logistics-warehouse-list-new/warehouse-warning-list-old',
)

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
  StockOf & {
    warehouseType?: string
    tradeType?: string
    bigArea?: string
    orgType?: Code
    table?: TableState
  }
>('logistics/logistics-warehouse-list-new/showYearList-hp', {
  file: 'logistics/logistics-warehouse-list-new/daily-report-list',
  landscape: true,
  fresh: true,
})

export const warehouseDetail = page<{ warehouseId: Id }, { refreshPictures: object }>(
  'logistics/logistics-warehouse-list-new/warehouse-detail',
  { id: 'logistics-warehouse-detail', key: ['warehouseId'] },
)
/**
 * What staff have recorded about a warehouse. `collectId` is the form that its information was collected with, and
 * `currIndex` the tab that shows first.
 */
export const logisticsWarehouseDetail = page<
  { warehouseId: Id; collectId?: Id; currIndex?: number; index?: number } & MessageRef
>('logistics/logistics-warehouse-list-new/logistics-warehouse-detail', {
  id: 'warehouse-colloect-detail',
  key: ['warehouseId'],
})
