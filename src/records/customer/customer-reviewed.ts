import { fire } from '@/host/windows'
import { toDoChanged } from '@/common/to-do-changed'
import type { Id } from '@/common/types'
import { customerDetail, customerDetailNew } from '@/module/customer/customer-detail/pages'
import { logisticsCustomerDetail } from '@/module/customer/logistics-customer/pages'

/** Tells open pages that an application about a customer was decided; `through` is true if it was granted. */
export function customerReviewed(id: Id, through: boolean): void {
  toDoChanged()
  for (const page of [customerDetailNew, customerDetail, logisticsCustomerDetail])
    fire(page, 'detailRefresh', { through, id })
}
