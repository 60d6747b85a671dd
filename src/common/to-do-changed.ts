import { fire } from '@/host/windows'
import { customerDetailNew } from '@/module/customer/customer-detail/pages'
import { homePage } from '@/module/main-chart/pages'
import { message } from '@/module/message/pages'

/** Says that what waits for the user has changed: he has decided or handed in something. */
export function toDoChanged(): void {
  fire(message, 'refreshList')
  fire(homePage, 'refreshMessage')
  // What is decided about mostly belongs to a customer, whose view counts it.
  fire(customerDetailNew, 'recordsChanged')
}
