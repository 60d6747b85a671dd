import { fire } from '@/host/windows'
import { toDoChanged } from '@/common/to-do-changed'
import { customerInvestList } from '@/module/customer/customer-detail/pages'
import { investList } from '@/module/invest/invest-list/pages'
import { companyPages } from '@/module/company/company-detail/pages'

/**
 * Tells open pages that an investigation was saved, submitted, sent back or cancelled, or with `passed` that its review
 * is done.
 */
export function investigationChanged(passed = false): void {
  toDoChanged()
  fire(investList, passed ? 'investDonePullDownRefresh' : 'investPendingPullDownRefresh')
  fire(companyPages.investigations, 'refreshList')
  fire(customerInvestList, 'refreshList')
}
