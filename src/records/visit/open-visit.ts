import { openPage } from '@/host/windows'
import type { VisitRecord } from '@/api/visit'
import { same } from '@/common/types'
import { interviewDetail } from '@/module/customer/interview-detail/pages'
import { visitedDetail } from '@/module/customer/visited-detail/pages'
import { TASK_TYPE } from './templates'

/** Opens a visit; those that answer a task have a page of their own. */
export function openVisit({
  proCstmrInterviewDetail: { id, interviewCode, interviewType },
}: VisitRecord): void {
  const detail = same(interviewType, TASK_TYPE) ? visitedDetail : interviewDetail
  openPage(detail, { interviewId: id, interviewCode })
}
