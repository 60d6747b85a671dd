import { page } from '@/host/pages'
import type { MessageRef } from '@/common/process-back-for-message'
import type { Id } from '@/common/types'

export const visitedDetail = page<{ interviewId: Id; interviewCode?: string } & MessageRef>(
  'customer/visited-detail/visited-detail',
  { key: ['interviewId'] },
)
