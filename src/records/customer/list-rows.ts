import type { OpenOptions } from '@/host/windows'
import type { CustomerListRow } from '@/api/customer-lists'
import { app } from '@/common/app'
import type { FieldRow } from '@/ui/field-rows'
import { optionText } from '@/ui/input/fields'
import { customerTypeList } from './codes'
import { openCustomer } from './open-customer'

/** Type and class of a customer: "客户-终端用户". A missing part is left empty: "客户-". */
export const typeAndClass = ({ customerType, classifyFirst }: CustomerListRow, separator = '-') =>
  [
    optionText(customerTypeList, customerType) ?? '',
    app.getCrmDictDataLabel('custom_supplier_first', classifyFirst),
  ].join(separator)

/** "客户-终端用户-钢结构制造" */
export const customerClass = (row: CustomerListRow, separator = '-') =>
  typeAndClass(row, separator) +
  separator +
  app.getCrmDictDataLabel('custom_supplier_second', row.classifySecond)

export const classRow: FieldRow<CustomerListRow> = { label: '分类', value: (row) => customerClass(row) }
export const overviewRows: FieldRow<CustomerListRow>[] = [
  { label: '类别', value: 'cstmrSpliType' },
  { label: '级别', value: 'grade', tone: 'highlight', when: ({ grade }) => !!grade },
  {
    label: '主办',
    value: ({ organiserName }) => organiserName!.slice(0, 10),
    when: ({ organiserName }) => !!organiserName,
  },
]
export const creditTags = ({ creditCount }: { creditCount?: number | string }) =>
  Number(creditCount) > 0 ? ['授信'] : []

/** Opens a customer from a list of customers, where the customer's id is called `id`, not `customerId`. */
export const openListedCustomer = (row: CustomerListRow, options?: OpenOptions) =>
  openCustomer({ ...row, customerId: row.id }, options)
