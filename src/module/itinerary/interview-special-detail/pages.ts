import { page } from '@/host/pages'
import type { Id } from '@/common/types'

/** A special visit of leaders, with the matters that resulted from it. */
export const interviewSpecialDetail = page<{ interviewSpecialId: Id }>(
  'itinerary/interview-special-detail/interview-special-detail',
  { key: ['interviewSpecialId'] },
)
