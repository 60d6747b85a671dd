import { page } from '@/host/pages'
import type { Id } from '@/common/types'

/** Reports on a matter under an address of its own. */
export const interviewSuperviseTrackEdit = page<{ superviseId: Id }>(
  'itinerary/interview-supervise-track-edit/interview-supervise-track-edit',
  { key: ['superviseId'] },
)
