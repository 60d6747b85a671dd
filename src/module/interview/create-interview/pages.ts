import { page } from '@/host/pages'
import type { Id } from '@/common/types'

export const createInterviewParent = page<{ interviewId: Id; customerId: Id; customerName: string }>(
  'interview/create-interview/create-interviewParent',
  { key: ['interviewId', 'customerId'] },
)
