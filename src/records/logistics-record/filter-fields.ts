/*
 * Builds the company, department and warehouse fields of a list filter for whatever entry type the
 * caller's lists use.
 */
import { findAllCompanys, findAllDeps, getAllDepsByCompanyId } from '@/api/user'
import type { Id } from '@/common/types'
import type { QueryField } from '@/ui/input/fields'
import { unitFields } from '../unit/unit-fields'
import { findWarehouses } from '../warehouse/warehouse-field'

// The lists of all kinds share one filter; `when` tells which kinds show a field.

interface OfUnit {
  companyId: Id
  depId: Id
}
/**
 * Company and department get the same `when`, so they show or hide together.
 */
export const unitFilter = <Entry extends OfUnit>(when: (entry: Entry) => boolean) =>
  unitFields(
    { 公司: 'companyId', 部门: 'depId' },
    {
      companies: findAllCompanys,
      // Without a chosen company the list falls back to findAllDeps, so a department can be picked
      // first.
      departments: (companyId) => (companyId ? getAllDepsByCompanyId(companyId) : findAllDeps()),
    },
  ).map((field): QueryField<Entry> => ({ ...field, when }))

export const warehouseFilter = <Entry extends { warehouseId: Id; warehouseName: string }>(
  when: (entry: Entry) => boolean,
) =>
  ({
    label: '仓库名称',
    field: 'warehouseId',
    text: 'warehouseName',
    control: 'search',
    find: findWarehouses({ warehouseStatus: 1 }),
    when,
  }) satisfies QueryField<Entry>
