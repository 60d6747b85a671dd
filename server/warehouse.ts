import { has, is, paged, select, type Operations } from './operation'

export const warehouse: Operations = {
  findWarehouseForMb: ({ data, fields }) =>
    paged(select(data.warehouses, fields, { customerId: is(({ customerId }) => customerId) }), fields),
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
