import { is, paged, select, type Operations } from './operation'

export const warehouse: Operations = {
  findWarehouseForMb: ({ data, fields }) =>
    paged(select(data.warehouses, fields, { customerId: is(({ customerId }) => customerId) }), fields),
}
