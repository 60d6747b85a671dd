import { fire } from '@/host/windows'
import { toDoChanged } from '@/common/to-do-changed'
import { customerDetailNew, customerInterviewList } from '@/module/customer/customer-detail/pages'
import { interviewDetail } from '@/module/customer/interview-detail/pages'
import { summaryInterviewList } from '@/module/customer/interview-summary/pages'
import { interviewList } from '@/module/interview/interview-list/pages'
import { userInterviewList } from '@/module/my-profile/pages'

/**
 * Tells open lists that the status of a visit has changed, for instance after it was submitted or sent back. `passed`:
 * its review is done.
 */
export function visitChanged(passed = false): void {
  toDoChanged()
  fire(interviewList, passed ? 'interviewDonePullDownRefresh' : 'interviewPendingPullDownRefresh')
  fire(summaryInterviewList, 'refreshList')
  fire(userInterviewList, 'refreshList')
  fire(customerInterviewList, 'refreshList')
}

/** Tells open pages that a visit was created or that its texts or photos were changed. */
export function visitWritten(): void {
  fire(interviewDetail, 'interviewUpdateRefresh')
  fire(customerDetailNew, 'recordsChanged')
}
