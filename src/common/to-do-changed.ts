import { fire } from '@/host/windows'
import { customerDetailNew } from '@/module/customer/customer-detail/pages'
import { homePage } from '@/module/main-chart/pages'
import { message } from '@/module/message/pages'

/** Call it after the user has decided or submitted something: reloads his to-dos and their counts. */
export function toDoChanged(): void {
  fire(message, 'refreshList')
  fire(homePage, 'refreshMessage')
  // Most of these records belong to a customer, whose page counts them.
  fire(customerDetailNew, 'recordsChanged')
}
