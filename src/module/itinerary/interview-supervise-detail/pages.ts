import { page } from '@/host/pages'
import type { Id } from '@/common/types'

/** A matter that leaders have handed to people. */
export const interviewSuperviseDetail = page<{ superviseId: Id }, { 'refresh-detail': { id: Id } }>(
  'itinerary/interview-supervise-detail/interview-supervise-detail',
  { key: ['superviseId'] },
)
/** Reports on it; `about` is its subject. */
export const interviewSuperviseUpdate = page<{ superviseId: Id; about?: string }>(
  'itinerary/interview-supervise-detail/interview-supervise-update',
  { key: ['superviseId'] },
)
