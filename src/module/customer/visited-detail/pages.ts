import { page } from '@/host/pages'
import type { MessageRef } from '@/common/process-back-for-message'
import type { Id } from '@/common/types'

/** Visit that was written for a task. */
export const visitedDetail = page<
  { interviewId: Id; interviewCode?: string } & MessageRef,
  { visitedUpdateRefresh: object }
>('customer/visited-detail/visited-detail', { key: ['interviewId'] })
