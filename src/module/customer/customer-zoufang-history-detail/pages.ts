import { page } from '@/host/pages'
import type { Id } from '@/common/types'

/** Older visit, written without a template. */
export const customerZoufangHistoryDetail = page<
  { interviewId: Id; interviewCode?: string },
  { visitedUpdateRefresh: object }
>('customer/customer-zoufang-history-detail/customer-zoufang-history-detail', { key: ['interviewId'] })
