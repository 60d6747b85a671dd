/*
 * Opens step 1 for a task and for a stored answer, then step 2.
 */
import { examples } from '@/host/examples'
import { interviewReplyStep1, interviewReplyStep2 } from './pages'

export default examples(
  [interviewReplyStep1, { taskId: 5402 }],
  [interviewReplyStep1, { interviewId: 5019 }],
  [interviewReplyStep2, { interviewId: 5019 }],
)
