import { fire } from '@/host/windows'
import { toDoChanged } from '@/common/to-do-changed'
import { customerInvestList } from '@/module/customer/customer-detail/pages'
import { investList } from '@/module/invest/invest-list/pages'
import { officeInvestList } from '@/module/office/office-detail/pages'

/** Says that an investigation was stored, handed in, sent back or cancelled, or with `passed` that its review is done. */
export function investigationChanged(passed = false): void {
  toDoChanged()
  fire(investList, passed ? 'investDonePullDownRefresh' : 'investPendingPullDownRefresh')
  fire(officeInvestList, 'refreshList')
  fire(customerInvestList, 'refreshList')
}
