import {
  findAllCompanys,
  findAllDeps,
  findCompanys,
  findDeps,
  findOffices,
  getCompanysByOfficeID,
  getDepsByCompanyId,
} from '@/api/user'
import type { Id } from '@/common/types'
import { toOptions, type QueryField } from '@/ui/input/fields'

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

const departmentOfCompany: QueryField<UnitFilter> = {
  label: '二级部门',
  field: 'depId',
  below: 'companyId',
  control: 'choice',
  options: async ({ companyId }) => toOptions(await getDepsByCompanyId(companyId), 'depName'),
}

/** Any company and a department of it, as lists of records have them. */
export const companyFields: QueryField<UnitFilter>[] = [
  {
    label: '一级部门',
    field: 'companyId',
    control: 'choice',
    options: async () => toOptions(await findCompanys(), 'companyName'),
  },
  departmentOfCompany,
]

/** A division, a company of it, and a department of that. */
export const officeFields: QueryField<UnitFilter & { officeId: Id }>[] = [
  {
    label: '事业部',
    field: 'officeId',
    control: 'choice',
    options: async () => toOptions(await findOffices(), 'officeName'),
  },
  {
    label: '公司',
    field: 'companyId',
    below: 'officeId',
    control: 'choice',
    options: async ({ officeId }) => toOptions(await getCompanysByOfficeID(officeId), 'companyName'),
  },
  { ...departmentOfCompany, label: '部门' },
]
