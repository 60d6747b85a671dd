import { page } from '@/host/pages'
import type { MessageRef } from '@/common/process-back-for-message'
import type { Code, Id, TableState } from '@/common/types'

export const logisticsWarehouseList = page<
  { customerId?: Id; customerName?: string },
  {
    /** A user has reported on a supervised matter. */
    'refresh-logi-list': object
  }
>('logistics/logistics-warehouse-list-new/logistics-warehouse-list', { key: ['customerId'] })
export const warehouseWarningList = page('logistics/logistics-warehouse-list-new/warehouse-warning-list')

/** Older versions of the two pages above. Nothing in the app opens them; they are kept for their addresses. */
export const logisticsWarehouseListNew = page<{ customerId?: Id; customerName?: string }>(
  'logistics/logistics-warehouse-list-new/logistics-warehouse-list-new',
  { key: ['customerId'] },
)
export const warehouseWarningListOld = page(
  'logistics/logistics-warehouse-list-new/warehouse-warning-list-old',
)

/** The day, and the unit, warehouses or customer whose stock the page shows. */
export interface StockOf {
  /** Name in the title of the page. */
  name?: string
  officeId?: Id
  companyId?: Id
  depId?: Id
  warehouseId?: Id
  warehouseName?: string
  /** Ids, each followed by a comma: "12,13,". */
  warehouseIds?: string
  customerId?: Id
  /** "2025-03-05". Without it: yesterday. */
  reportDate?: string
}
const stock = (name: string) =>
  page<StockOf>(`logistics/logistics-warehouse-list-new/${name}`, {
    key: ['officeId', 'companyId', 'depId', 'warehouseId', 'warehouseIds', 'customerId', 'reportDate'],
  })
/** Stock on a day; and the same by department, for a division or a company. */
export const dailyReportList = stock('daily-report-list')
export const dailyReportTwoList = stock('daily-report-two-list')
/** Landscape page of `dailyReportList`. `table` has the rows that are already loaded. */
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
 * Records about a warehouse. `collectId` is the id of the form that its information was collected with, `currIndex`
 * the tab to show first.
 */
export const logisticsWarehouseDetail = page<
  { warehouseId: Id; collectId?: Id; currIndex?: number; index?: number } & MessageRef
>('logistics/logistics-warehouse-list-new/logistics-warehouse-detail', {
  id: 'warehouse-colloect-detail',
  key: ['warehouseId'],
})
