import { http, listing, pageOf } from '@/common/http'
import type { Code, Id, OfPerson, PageQuery } from '@/common/types'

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
  /** The same over the whole warehouse. */
  warehouseDiffNum?: number
  warehouseDiffWeight?: number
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

export const findInventoriesByCustomerId = (
  query: {
    customerId: Id
    createStartTime: string
    createEndTime: string
    createName?: string
    warehouseName?: string
    statusList?: string
  } & PageQuery,
) => pageOf<InventoryRow>(http.post('api/crm/logistics/inventory/findByCustomerId', { ...query }, listing))
