import type { Target } from '@/host/windows'
import { HOME, MSG } from '@/common/home-windows'
import { message } from '@/module/message/pages'
import { auditCreditList } from '@/module/my-profile/pages'
import { creditRetrieveDetail } from '@/module/office/office-detail/pages'
import { creditDetailNew, creditList } from '../pages'

/** Whom a decision about a credit application concerns. */
export const creditEvents: [target: Target, event: string][] = [
  [HOME, 'refreshMessage'],
  [MSG, 'refreshList'],
  [creditDetailNew, 'refreshStatus'],
  [creditRetrieveDetail, 'refreshStatus'],
  [message, 'refreshList'],
  [auditCreditList, 'refreshList'],
  [creditList, 'reloadSuspendingList'],
]
