import { page } from '@/host/pages'
import type { Id } from '@/common/types'

export const leaderInterviewList = page('itinerary/leader-interview/leader-interview-list')
export const leaderInterviewEdit = page<{ interviewId?: Id; cleanRemind?: string }>(
  'itinerary/leader-interview/leader-interview-edit',
  { key: ['interviewId'] },
)
