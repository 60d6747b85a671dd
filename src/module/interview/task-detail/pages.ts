/*
 * Declares the detail page of a visit task, keyed by `taskId`, with its refresh event.
 */
import { page } from '@/host/pages'
import type { MessageRef } from '@/common/process-back-for-message'
import type { Id } from '@/common/types'

export const taskDetail = page<
  { taskId: Id; interviewCode?: string } & MessageRef,
  { taskDetailRefresh: object }
>('interview/task-detail/task-detail', { key: ['taskId'] })
