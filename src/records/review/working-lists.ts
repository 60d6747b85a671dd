import { findCompanys, findDeps, getDepsByCompanyId } from '@/api/user'
import type { Id } from '@/common/types'
import { findCustomers, TRADE } from '@/records/customer/customer-field'
import { toOptions, type QueryField } from '@/ui/input/fields'

/** What the lists of records on their way through the review have in common. */
export interface WorkingFilter {
  companyId: Id
  depId: Id
  customerId: Id
  customerName: string
  startDate: string
  endDate: string
}

/** Whose records they show. */
export const whoseFields: QueryField<WorkingFilter>[] = [
  {
    label: '公司',
    field: 'companyId',
    control: 'choice',
    options: async () => toOptions(await findCompanys(), 'companyName'),
  },
  {
    label: '部门',
    field: 'depId',
    below: 'companyId',
    control: 'choice',
    options: async ({ companyId }) =>
      toOptions(await (companyId ? getDepsByCompanyId(companyId) : findDeps()), 'depName'),
  },
  {
    label: '客户名称',
    field: 'customerId',
    control: 'search',
    find: findCustomers(TRADE),
    text: 'customerName',
  },
]

/** The states of records whose review is still to come, or under way. */
export const OPEN_STATES = '0,1,4,7'
