import { customerOf, recordsOf } from './customer'
import { has, is, paged, select, since, until, type Operations } from './operation'

export const logisticsInventory: Operations = {
  getLogisticsInventoryPage: ({ data, fields }) =>
    paged(
      select(data.inventories, fields, {
        'createBy.id': is(({ createBy }) => createBy.id),
        customerId: is(({ customerId }) => customerId),
        createName: has(({ createName }) => createName),
        statusList: is(({ inventoryStatus }) => inventoryStatus),
        warehouseName: has(({ warehouseName }) => warehouseName),
        createStartTime: since(({ createDate }) => createDate),
        createEndTime: until(({ createDate }) => createDate),
      }),
      fields,
    ),

  findByCustomerId: ({ data, fields }) =>
    paged(
      select(recordsOf(data.inventories, customerOf(data, fields.customerId)), fields, {
        createName: has(({ createName }) => createName),
        warehouseName: has(({ warehouseName }) => warehouseName),
        statusList: is(({ inventoryStatus }) => inventoryStatus),
        createStartTime: since(({ createDate }) => createDate),
        createEndTime: until(({ createDate }) => createDate),
      }),
      fields,
    ),
}
