import { customerOf, recordsOf } from './customer'
import { has, is, paged, select, type Operations } from './operation'

export const warehouse: Operations = {
  findWarehouseForMb: ({ data, fields }) =>
    paged(
      recordsOf(data.warehouses, customerOf(data, fields.customerId)).map((warehouse) => ({
        ...warehouse,
        warehouse,
      })),
      fields,
    ),
}

/** The warehouses themselves, below the path of the system's own records. */
export const warehouses: Operations = {
  getWarehousePageByName: ({ data, fields }) =>
    paged(
      select(data.warehouses, fields, {
        warehouseName: has(({ warehouseName }) => warehouseName),
        warehouseStatus: is(({ warehouseStatus }) => warehouseStatus),
        customerId: is(({ customerId }) => customerId),
      }),
      fields,
    ),
}
