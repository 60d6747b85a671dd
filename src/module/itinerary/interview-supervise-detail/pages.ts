import { page } from '@/host/pages'
import type { Id } from '@/common/types'

export const interviewSuperviseDetail = page<{ superviseId: Id }>(
  'itinerary/interview-supervise-detail/interview-supervise-detail',
  { key: ['superviseId'] },
)
