import { page } from '@/host/pages'
import type { Id } from '@/common/types'

/** A special visit, with the matters that it has raised. */
export const interviewSpecialDetail = page<{ interviewSpecialId: Id }>(
  'itinerary/interview-special-detail/interview-special-detail',
  { key: ['interviewSpecialId'] },
)
