import type { Id } from '@/common/types'
import { findCustomers, TRADE } from '@/records/customer/customer-field'
import { unitFields } from '@/records/unit/unit-fields'
import type { QueryField } from '@/ui/input/fields'

/** What the lists of records on their way through the review have in common. */
export interface WorkingFilter {
  companyId: Id
  depId: Id
  customerId: Id
  startDate: string
  endDate: string
}

/** Whose records they show. */
export const whoseFields: QueryField<WorkingFilter>[] = [
  ...unitFields({ 公司: 'companyId', 部门: 'depId' }),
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
