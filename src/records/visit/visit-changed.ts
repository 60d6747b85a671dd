import { fire } from '@/host/windows'
import { toDoChanged } from '@/common/to-do-changed'
import { customerDetailNew, customerInterviewList } from '@/module/customer/customer-detail/pages'
import { interviewDetail } from '@/module/customer/interview-detail/pages'
import { summaryInterviewList } from '@/module/customer/interview-summary/pages'
import { interviewList } from '@/module/interview/interview-list/pages'
import { userInterviewList } from '@/module/my-profile/pages'

/** Tells the lists that a visit has another state: handed in, sent back, a draft again. `passed`: its review is done. */
export function visitChanged(passed = false): void {
  toDoChanged()
  fire(interviewList, passed ? 'interviewDonePullDownRefresh' : 'interviewPendingPullDownRefresh')
  fire(summaryInterviewList, 'refreshList')
  fire(userInterviewList, 'refreshList')
  fire(customerInterviewList, 'refreshList')
}

/** Says that something was written on a visit, which may be new by that: its head, its texts, its photos. */
export function visitWritten(): void {
  fire(interviewDetail, 'interviewUpdateRefresh')
  fire(customerDetailNew, 'recordsChanged')
}
