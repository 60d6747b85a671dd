import { fire } from '@/host/windows'
import { toDoChanged } from '@/common/to-do-changed'
import { creditDetailNew, creditList } from '@/module/credit/pages'
import { auditCreditList } from '@/module/my-profile/pages'
import { creditRetrieveDetail, quotaPoolDetail } from '@/module/office/office-detail/pages'

/** Tells open pages that a credit application was decided or changed. */
export function creditChanged(): void {
  toDoChanged()
  fire(creditDetailNew, 'refreshStatus')
  fire(creditRetrieveDetail, 'refreshStatus')
  fire(quotaPoolDetail, 'refreshList')
  fire(auditCreditList, 'refreshList')
  // Event names belong to the page: this list gets a different one than `auditCreditList`.
  fire(creditList, 'reloadSuspendingList')
}
