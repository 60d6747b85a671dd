import { page } from '@/host/pages'

/** Visit tasks and visits; `queryType` is the tab to begin with: "task", "pending" or "done". */
export const interviewList = page<
  { queryType?: string },
  {
    interviewPendingPullDownRefresh: object
    interviewDonePullDownRefresh: object
    /** An answer to a task has been handed in: its tab comes up. */
    interviewPendingRefresh: object
    taskPullDownRefresh: object
  }
>('interview/interview-list/interview-list', { key: [] })
