import { page } from '@/host/pages'
import type { Id } from '@/common/types'

/** Form for a report on a matter, like `interviewSuperviseUpdate`. No page opens it; it is kept for its address. */
export const interviewSuperviseTrackEdit = page<{ superviseId: Id }>(
  'itinerary/interview-supervise-track-edit/interview-supervise-track-edit',
  { key: ['superviseId'] },
)
