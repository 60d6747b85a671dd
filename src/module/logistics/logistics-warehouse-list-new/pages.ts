import { page } from '@/host/pages'
import type { Id } from '@/common/types'

export const logisticsWarehouseList = page<{ customerId?: Id; customerName?: string }>(
  'logistics/logistics-warehouse-list-new/logistics-warehouse-list',
  { key: ['customerId'] },
)
export const warehouseWarningList = page('logistics/logistics-warehouse-list-new/warehouse-warning-list')

/** The stock of a day; `warehouseIds` with a comma behind each, and `name` for the title. */
export const dailyReportList = page<{
  reportDate?: string
  warehouseIds?: string
  name?: string
  customerId?: Id
}>('logistics/logistics-warehouse-list-new/daily-report-list')

export const warehouseDetail = page<{ warehouseId: Id }>(
  'logistics/logistics-warehouse-list-new/warehouse-detail',
  { id: 'logistics-warehouse-detail', key: ['warehouseId'] },
)
/** What was collected about a warehouse, and the warehouse itself; `index` is the tab that shows. */
export const logisticsWarehouseDetail = page<{ collectId: Id; warehouseId?: Id; index?: number }>(
  'logistics/logistics-warehouse-list-new/logistics-warehouse-detail',
  { id: 'warehouse-info-collect-details', key: ['collectId'] },
)
