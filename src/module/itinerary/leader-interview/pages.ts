import { page, type NoExtras } from '@/host/pages'
import type { Id } from '@/common/types'

/** The user's own applications for visits by leaders. */
export const leaderInterviewList = page<NoExtras, { 'refresh-list': object }>(
  'itinerary/leader-interview/leader-interview-list',
)
/** Form to ask a leader for a visit. `cleanRemind` "1": opened from a message, which the server then marks as done. */
export const leaderInterviewEdit = page<{ interviewId?: Id; cleanRemind?: string }>(
  'itinerary/leader-interview/leader-interview-edit',
  { key: ['interviewId'] },
)
