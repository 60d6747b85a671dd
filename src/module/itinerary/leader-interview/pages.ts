import { page, type NoExtras } from '@/host/pages'
import type { Id } from '@/common/types'

/** The visits that the user has asked leaders for. */
export const leaderInterviewList = page<NoExtras, { 'refresh-list': object }>(
  'itinerary/leader-interview/leader-interview-list',
)
/** Asks a leader for a visit. With `cleanRemind` "1" a message has led here, which is settled with that. */
export const leaderInterviewEdit = page<{ interviewId?: Id; cleanRemind?: string }>(
  'itinerary/leader-interview/leader-interview-edit',
  { key: ['interviewId'] },
)
