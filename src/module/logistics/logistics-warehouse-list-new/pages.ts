import { page } from '@/host/pages'
import type { Id } from '@/common/types'

export const logisticsWarehouseList = page<{ customerId?: Id; customerName?: string }>(
  'logistics/logistics-warehouse-list-new/logistics-warehouse-list',
  { key: ['customerId'] },
)
export const warehouseWarningList = page('logistics/logistics-warehouse-list-new/warehouse-warning-list')
