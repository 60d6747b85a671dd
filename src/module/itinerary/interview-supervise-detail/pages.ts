import { page } from '@/host/pages'
import type { Id } from '@/common/types'

/** A matter that leaders supervise (督办). */
export const interviewSuperviseDetail = page<{ superviseId: Id }, { 'refresh-detail': { id: Id } }>(
  'itinerary/interview-supervise-detail/interview-supervise-detail',
  { key: ['superviseId'] },
)
/** Form for a report on a matter. `about` is the subject of the matter. */
export const interviewSuperviseUpdate = page<{ superviseId: Id; about?: string }>(
  'itinerary/interview-supervise-detail/interview-supervise-update',
  { key: ['superviseId'] },
)
