import { page } from '@/host/pages'
import type { Id } from '@/common/types'

/** A visit written before there were templates for visits. */
export const customerZoufangHistoryDetail = page<
  { interviewId: Id; interviewCode?: string },
  { visitedUpdateRefresh: object }
>('customer/customer-zoufang-history-detail/customer-zoufang-history-detail', { key: ['interviewId'] })
