import { fire } from '@/host/windows'
import { toDoChanged } from '@/common/to-do-changed'
import { interviewList } from '@/module/interview/interview-list/pages'

/** Says that a visit was handed in, sent back or cancelled, or with `passed` that its review is done. */
export function visitChanged(passed = false): void {
  toDoChanged()
  fire(interviewList, passed ? 'interviewDonePullDownRefresh' : 'interviewPendingPullDownRefresh')
}
