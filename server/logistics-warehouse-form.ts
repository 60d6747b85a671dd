import { warehouseFormWorkflow } from './data/logistics-records'
import { findByCustomerId, pageOf, reviewOf, requested } from './logistics-record'
import type { Operations } from './operation'

export const warehouseForms: Operations = {
  ...findByCustomerId(
    ({ warehouseForms }) => warehouseForms,
    ({ warehouseStatus }) => warehouseStatus,
  ),
  ...reviewOf('warehouse', warehouseFormWorkflow, ({ warehouseForms }) => warehouseForms),
  getDetail: requested(({ warehouseForms }) => warehouseForms),
  getLogisticsWarehousePage: pageOf(({ warehouseForms }) => warehouseForms, warehouseFormWorkflow),
}
