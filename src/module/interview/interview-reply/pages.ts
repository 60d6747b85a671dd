import { page } from '@/host/pages'
import type { Id } from '@/common/types'

/** The answer to a visit task; with `interviewId` a stored one is changed. */
export const interviewReplyStep1 = page<{ taskId?: Id; interviewId?: Id; operationType?: string }>(
  'interview/interview-reply/interview-reply-step1',
  { id: 'reply-task-step1', key: ['taskId', 'interviewId'] },
)
/** What came of the visit. */
export const interviewReplyStep2 = page<{ interviewId: Id; operationType?: string }>(
  'interview/interview-reply/interview-reply-step2',
  { id: 'reply-task-step2', fresh: true },
)
