import { findAllCompanys, findAllDeps, getAllDepsByCompanyId } from '@/api/user'
import type { Id } from '@/common/types'
import { toOptions, type QueryField } from '@/ui/input/fields'
import { findWarehouses } from '../warehouse/warehouse-field'

// One filter narrows the lists of all kinds; `when` says which kinds know a field.

interface OfUnit {
  companyId: Id
  depId: Id
}
export const unitFilter = <Entry extends OfUnit>(when: (entry: Entry) => boolean) =>
  [
    {
      label: '公司',
      field: 'companyId',
      control: 'choice',
      options: async () => toOptions(await findAllCompanys(), 'companyName'),
      when,
    },
    {
      label: '部门',
      field: 'depId',
      below: 'companyId',
      control: 'choice',
      options: async ({ companyId }: OfUnit) =>
        toOptions(await (companyId ? getAllDepsByCompanyId(companyId) : findAllDeps()), 'depName'),
      when,
    },
  ] satisfies QueryField<Entry>[]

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
