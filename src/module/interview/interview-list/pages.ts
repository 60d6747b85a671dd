import { page } from '@/host/pages'

/** Visit tasks and visits. `queryType` is the tab shown first: "task", "pending" or "done". */
export const interviewList = page<
  { queryType?: string },
  {
    interviewPendingPullDownRefresh: object
    interviewDonePullDownRefresh: object
    /** The user has submitted an answer to a task: the list shows the tab with it. */
    interviewPendingRefresh: object
    taskPullDownRefresh: object
  }
>('interview/interview-list/interview-list', { key: [] })
