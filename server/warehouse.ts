import { isAbout, paged, type Operations } from './operation'

export const warehouse: Operations = {
  findWarehouseForMb: ({ data, fields }) =>
    paged(
      data.warehouses.filter(({ customerId }) => isAbout(customerId, fields.customerId)),
      fields,
    ),
}
