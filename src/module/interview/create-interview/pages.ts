import { page } from '@/host/pages'
import type { Code, Id } from '@/common/types'

export const createInterviewParent = page<{
  /** A stored visit; without it a new one begins. */
  interviewId?: Id
  customerId?: Id
  customerName?: string
  /** The customer can't be changed. */
  isChecked?: boolean
  customerType?: Code
}>('interview/create-interview/create-interviewParent', {
  key: ({ interviewId, customerId }) => interviewId || `new ${customerId ?? ''}`,
})
