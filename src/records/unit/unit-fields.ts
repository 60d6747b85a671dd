import {
  findAllCompanys,
  findAllDeps,
  findCompanys,
  findDeps,
  findOffices,
  getCompanysByOfficeID,
  getDepsByCompanyId,
} from '@/api/user'
import { same, type Code, type Id } from '@/common/types'
import { codeOptions, toOptions, type QueryField } from '@/ui/input/fields'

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

/** The kinds of units that have departments. */
export const parentTypes = codeOptions('1 事业部 2 一级部门')

/** A division or a company, and a department of it, each with its name. */
export interface AnyUnit {
  /** One of `parentTypes`. */
  queryType: Code
  officeId: Id
  officeName: string
  createCompanyId: Id
  createCompanyName: string
  createDepId: Id
  createDepName: string
}

/** The unit whose people have written a record. */
export const anyUnitFields: QueryField<AnyUnit>[] = [
  { label: '上级部门', field: 'queryType', control: 'choice', options: parentTypes, start: '1' },
  {
    label: '事业部',
    field: 'officeId',
    text: 'officeName',
    below: 'queryType',
    when: ({ queryType }) => same(queryType, 1),
    control: 'choice',
    options: async () => toOptions(await findOffices(), 'officeName'),
  },
  {
    label: '一级部门',
    field: 'createCompanyId',
    text: 'createCompanyName',
    below: 'queryType',
    when: ({ queryType }) => same(queryType, 2),
    control: 'choice',
    options: async () => toOptions(await findAllCompanys(), 'companyName'),
  },
  {
    label: '二级部门',
    field: 'createDepId',
    text: 'createDepName',
    below: ['officeId', 'createCompanyId'],
    control: 'choice',
    options: async ({ officeId, createCompanyId }) =>
      toOptions(await getDepsByCompanyId(createCompanyId, officeId), 'depName'),
  },
]

/** The name of the smallest unit that is chosen. */
export function unitName(unit: AnyUnit): string {
  if (unit.createDepId) return unit.createDepName
  if (unit.createCompanyId) return unit.createCompanyName
  return unit.officeId ? unit.officeName : ''
}
