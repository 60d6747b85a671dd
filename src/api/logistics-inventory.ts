import { http, listing, pageOf } from '@/common/http'
import type { Code, Id, OfPerson } from '@/common/types'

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

export interface InventoryFilter extends OfPerson {
  warehouseName: string
  createStartTime: string
  createEndTime: string
}

export const getLogisticsInventoryPage = (query: InventoryFilter) =>
  pageOf<InventoryRow>(
    http.post('api/crm/logistics/inventory/getLogisticsInventoryPage', { ...query }, listing),
  )
