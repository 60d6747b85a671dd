import { openPage } from '@/host/windows'
import type { VisitRecord } from '@/api/visit'
import { same, type Code } from '@/common/types'
import { interviewDetail } from '@/module/customer/interview-detail/pages'
import { visitedDetail } from '@/module/customer/visited-detail/pages'
import { TASK_TYPE } from './templates'

/** Returns the page for a visit: answers to tasks have one of their own. */
export const visitPage = (interviewType: Code) =>
  same(interviewType, TASK_TYPE) ? visitedDetail : interviewDetail

export function openVisit({
  proCstmrInterviewDetail: { id, interviewCode, interviewType },
}: VisitRecord): void {
  openPage(visitPage(interviewType), { interviewId: id, interviewCode })
}
