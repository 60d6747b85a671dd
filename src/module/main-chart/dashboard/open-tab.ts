import { fire, returnTo } from '@/host/windows'
import { FromPageEnum } from '@/common/global-enumerate'
import type { Code } from '@/common/types'
import { customerList, main } from '@/module/main/pages'

/** Shows a tab of the main page, also from a window above it. */
function openTab(id: string): void {
  returnTo(main, {})
  fire(main, 'toTab', { id })
}
export const openMessages = () => openTab('../../message/html/message')
export const openCredits = () => openTab(FromPageEnum.Credit)

/** Shows the customers of a type, or all for "". A list that is opened for the first time shows all. */
export function openCustomers(customerType: Code): void {
  openTab(FromPageEnum.CustomerList)
  fire(customerList, 'queryCustomerByType', { customerType })
}
export function openCustomerList({ query }: { query: boolean }): void {
  openTab(FromPageEnum.CustomerList)
  fire(customerList, query ? 'showQueryPage' : 'hideQueryPage')
}
