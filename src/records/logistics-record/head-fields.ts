import type { Code, Id } from '@/common/types'
import { codeOptions, type FindOptions, type FormField } from '@/ui/input/fields'
import { findCustomers, findViewCustomers, LOGISTICS } from '../customer/customer-field'
import { findWarehouses } from '../warehouse/warehouse-field'

// First fields in the forms of all kinds, below the unit: a customer, and usually one of its warehouses.

interface OfCustomer {
  customerId: Id
  customerName: string
}

/** Companies that store or transport goods. */
const known = { ...LOGISTICS, customerType: 2, classifyFirst: '03' } as const
export const findLogisticsCustomers = findCustomers(known)

/** Finds the same companies in the list that investigations use. */
export const findInvestigatedCustomers = findViewCustomers(known)

export const customerField = (
  isReadonly: () => boolean,
  find: FindOptions = findLogisticsCustomers,
  label = '客户名称',
): FormField<OfCustomer> => ({
  label,
  field: 'customerId',
  text: 'customerName',
  control: 'search',
  required: true,
  readonly: isReadonly,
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
  dependsOn: 'customerId',
  control: 'search',
  required,
  readonly: isStored,
  problem: ({ warehouseId }) => required && !warehouseId && '请输入仓库名称',
  find: (query, { customerId }) => findWarehouses({ warehouseStatus: 1, customerId })(query),
})

export const logisticsClasses = codeOptions(`301 仓储类 302 国内货代 303 国际货代 304 国际承运人 305 报关行
306 装卸类 307 道路运输类 308 铁路运输类`)

/** Type of the customer. It is filled in when the user chooses a customer whose type is known. */
export const classField: FormField<OfCustomer & { classifySecond: Code }> = {
  label: '客户类型',
  field: 'classifySecond',
  dependsOn: 'customerId',
  control: 'choice',
  required: true,
  options: logisticsClasses,
}
