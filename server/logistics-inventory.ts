import { between } from './company'
import { holds, matches, paged, type Operations } from './operation'

export const logisticsInventory: Operations = {
  getLogisticsInventoryPage: ({ data, fields }) =>
    paged(
      data.inventories.filter(
        ({ createBy, createDate, warehouseName }) =>
          matches(createBy, fields['createBy.id']) &&
          holds(warehouseName, fields.warehouseName) &&
          between(createDate, fields.createStartTime, fields.createEndTime),
      ),
      fields,
    ),
}
