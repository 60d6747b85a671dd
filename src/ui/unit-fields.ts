import { findAllCompanys, findAllDeps, findDeps, getDepsByCompanyId } from '@/api/user'
import type { Id } from '@/common/types'
import { toOptions, type QueryField } from './fields'

interface UnitFilter {
  companyId: Id
  depId: Id
}

/** The fields of a query panel for any company and a department of it, as lists of people have them. */
export const unitFields: QueryField<UnitFilter>[] = [
  {
    label: '一级部门',
    field: 'companyId',
    control: 'choice',
    options: async () => toOptions(await findAllCompanys(), 'companyName'),
  },
  {
    label: '二级部门',
    field: 'depId',
    below: 'companyId',
    control: 'choice',
    options: async ({ companyId }) =>
      toOptions(await (companyId ? getDepsByCompanyId(companyId) : findAllDeps()), 'depName'),
  },
]

/** A department by itself, as lists of records have it. */
export const departmentField: QueryField<Pick<UnitFilter, 'depId'>> = {
  label: '二级部门',
  field: 'depId',
  control: 'choice',
  options: async () => toOptions(await findDeps(), 'depName'),
}
