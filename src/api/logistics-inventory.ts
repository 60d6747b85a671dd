import { http, listing } from '@/common/http'
import type { Code, Id, PagedAnswer } from '@/common/types'

/** An inventory-check report in a list. */
export interface InventoryRow {
  id: Id
  inventoryCode?: string
  inventoryName: string
  inventoryType?: Code
  customerName?: string
  warehouseName?: string
  createName?: string
  createDate?: string
  inventoryStatusDesc?: string
  /** Counted less booked stock, in pieces and in tons. */
  totalDifferenceNum?: number
  totalDifferenceWeight?: number
}

export interface InventoryFilter {
  warehouseName: string
  createStartTime: string
  createEndTime: string
}

export const getLogisticsInventoryPage = (query: InventoryFilter) =>
  http.post<PagedAnswer<InventoryRow>>(
    'api/crm/logistics/inventory/getLogisticsInventoryPage',
    { ...query },
    listing,
  )
