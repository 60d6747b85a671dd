/*
 * Declares the visit page with its parameters; the visit's id is the key, the code is not.
 */
import { page } from '@/host/pages'
import type { MessageRef } from '@/common/process-back-for-message'
import type { Id } from '@/common/types'

export const interviewDetail = page<
  { interviewId: Id; interviewCode?: string } & MessageRef,
  { interviewUpdateRefresh: object }
>('customer/interview-detail/interview-detail', { key: ['interviewId'] })
