import type { Id } from '@/common/types'
import { findCustomers, TRADE } from '@/records/customer/customer-field'
import { unitFields } from '@/records/unit/unit-fields'
import type { QueryField } from '@/ui/input/fields'

/** Filter values common to all lists of records in review. */
export interface WorkingFilter {
  companyId: Id
  depId: Id
  customerId: Id
  startDate: string
  endDate: string
}

/** Filter fields for the unit and the customer of the records. */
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

/** States of records whose review isn't finished: 0 draft, 1 and 7 in review, 4 sent back. */
export const OPEN_STATES = '0,1,4,7'
