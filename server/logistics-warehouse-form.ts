/*
 * Combines the lookup, review, detail and page operations for warehouse forms; `getDetail` and
 * `getLogisticsWarehousePage` come after the spreads, so they replace operations of the same name
 * from there.
 */
import { warehouseFormWorkflow } from './data/logistics-records'
import { findByCustomerId, pageOf, reviewOf, requestedRecord } from './logistics-record'
import type { Operations } from './operation'

export const warehouseForms: Operations = {
  ...findByCustomerId(
    ({ warehouseForms }) => warehouseForms,
    ({ warehouseStatus }) => warehouseStatus,
  ),
  ...reviewOf('warehouse', warehouseFormWorkflow, ({ warehouseForms }) => warehouseForms),
  getDetail: requestedRecord(({ warehouseForms }) => warehouseForms),
  getLogisticsWarehousePage: pageOf(({ warehouseForms }) => warehouseForms, warehouseFormWorkflow),
}
