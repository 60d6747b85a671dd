import { findCompanys, getDepsByCompanyId, type Company } from '@/api/user'
import { app } from '@/common/app'
import type { Code, Id } from '@/common/types'
import { codeOptions, toOptions, type FindOptions, type FormField } from '@/ui/input/fields'
import { findCustomers, findViewCustomers, LOGISTICS } from '../customer/customer-field'
import { findWarehouses } from '../warehouse/warehouse-field'

// What the forms of all kinds begin with: a unit, a customer, and as a rule one of its warehouses.

/** Records belong to who has created them, or to who has required them. */
type Side = 'create' | 'require'
type Unit<Of extends Side> = Record<`${Of}CompanyId` | `${Of}DepId`, Id> &
  Record<`${Of}CompanyName` | `${Of}DepName`, string>

/** The user's own unit, with which a new record begins. */
export function ownUnit<Of extends Side>(side: Of): Unit<Of> {
  const user = app.getUser()
  return {
    [`${side}CompanyId`]: user.crmUserCompanyId,
    [`${side}CompanyName`]: user.crmUserCompanyName,
    [`${side}DepId`]: user.crmUserDepId,
    [`${side}DepName`]: user.crmUserDepName,
  } as Unit<Of>
}

/** `isStored`: the unit was settled with the first save. */
export function unitFields<Of extends Side>(
  side: Of,
  isStored: () => boolean,
  companies: () => Promise<Company[]> = () => findCompanys(),
): FormField<Unit<Of>>[] {
  const [company, department] = side === 'require' ? ['需求公司', '需求部门'] : ['一级部门', '二级部门']
  const companyId = `${side}CompanyId`
  const depId = `${side}DepId`
  const fields: FormField<Record<string, Id>>[] = [
    {
      label: '一级部门',
      field: companyId,
      text: `${side}CompanyName`,
      control: 'choice',
      required: true,
      fixed: isStored,
      problem: (entry) => !entry[companyId] && `请选择${company}`,
      options: async () => (isStored() ? [] : toOptions(await companies(), 'companyName')),
    },
    {
      label: '二级部门',
      field: depId,
      text: `${side}DepName`,
      below: companyId,
      control: 'choice',
      required: true,
      fixed: isStored,
      problem: (entry) => !entry[depId] && `请选择${department}`,
      options: async ({ [companyId]: id }) =>
        isStored() || !id ? [] : toOptions(await getDepsByCompanyId(id), 'depName'),
    },
  ]
  return fields as FormField<Unit<Of>>[]
}

interface OfCustomer {
  customerId: Id
  customerName: string
}

/** Companies that store or transport. */
const known = { ...LOGISTICS, customerType: 2, classifyFirst: '03' } as const
export const findLogisticsCustomers = findCustomers(known)

/** The same from the list that investigations choose from. */
export const findInvestigatedCustomers = findViewCustomers(known)

export const customerField = (
  isFixed: () => boolean,
  find: FindOptions = findLogisticsCustomers,
  label = '客户名称',
): FormField<OfCustomer> => ({
  label,
  field: 'customerId',
  text: 'customerName',
  control: 'search',
  required: true,
  fixed: isFixed,
  problem: ({ customerId }) => !customerId && `请输入${label}`,
  find,
})

/** One of the customer's warehouses. */
export const warehouseField = (
  isStored: () => boolean,
  required = false,
): FormField<OfCustomer & { warehouseId: Id; warehouseName: string }> => ({
  label: '仓库名称',
  field: 'warehouseId',
  text: 'warehouseName',
  below: 'customerId',
  control: 'search',
  required,
  fixed: isStored,
  problem: ({ warehouseId }) => required && !warehouseId && '请输入仓库名称',
  find: (query, { customerId }) => findWarehouses({ warehouseStatus: 1, customerId })(query),
})

export const logisticsClasses = codeOptions(`301 仓储类 302 国内货代 303 国际货代 304 国际承运人 305 报关行
306 装卸类 307 道路运输类 308 铁路运输类`)

/** What the customer does; choosing one fills it in where it is known. */
export const classField: FormField<OfCustomer & { classifySecond: Code }> = {
  label: '客户类型',
  field: 'classifySecond',
  below: 'customerId',
  control: 'choice',
  required: true,
  options: logisticsClasses,
}
