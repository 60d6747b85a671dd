import { http, listing, pageOf } from '@/common/http'
import type { Code, Id, PageQuery } from '@/common/types'

export interface CustomerWarehouse {
  id: Id
  warehouseName?: string
  /** The warehouse itself; the row collects what is known of it. */
  warehouse?: { id: Id; warehouseName?: string }
}

export const findWarehouseForMb = (query: { customerId: Id }) =>
  pageOf<CustomerWarehouse>(
    http.post('api/crm/logistics/warehouse/findWarehouseForMb', { ...query }, listing),
  )

/** Which warehouses are offered to choose from. */
export interface WarehouseKind {
  /** 1: those in use. */
  warehouseStatus?: Code
  customerId?: Id
}

/** Warehouses by a part of their name, for fields that choose one. */
export const getWarehousePageByName = (query: { warehouseName: string } & PageQuery & WarehouseKind) =>
  pageOf<{ id: Id; warehouseName: string }>(
    http.get('api/crm/sys/warehouse/getWarehousePageByName', { ...query }, { token: true }),
  )
