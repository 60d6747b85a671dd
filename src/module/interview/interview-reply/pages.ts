import { formKey, page } from '@/host/pages'
import type { Id } from '@/common/types'

/** First step of the answer to a visit task. With `interviewId`, a stored answer is changed. */
export const interviewReplyStep1 = page<{ taskId?: Id; interviewId?: Id; operationType?: string }>(
  'interview/interview-reply/interview-reply-step1',
  { id: 'reply-task-step1', key: formKey('interviewId', 'taskId') },
)
/** Second step: the result of the visit. */
export const interviewReplyStep2 = page<{ interviewId: Id; operationType?: string }>(
  'interview/interview-reply/interview-reply-step2',
  { id: 'reply-task-step2', fresh: true },
)
