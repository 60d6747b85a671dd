import { page } from '@/host/pages'
import type { Code, Id } from '@/common/types'

interface OfMeeting {
  meetingId: Id
}

export const meetingDetail = page<OfMeeting & { fromSource?: number }, { commentRefresh: object }>(
  'manage/meeting/meeting-detail',
  { key: ['meetingId'] },
)
/** The form for an answer to a meeting. `about` is the title of the meeting. */
export const comment = page<OfMeeting & { about?: string }>('manage/meeting/comment', { key: ['meetingId'] })

/** Meetings of a unit. `kind`: 1 for a division, 2 for a company, 3 for a department. */
export const meetingList = page<{ kind: Code; organId?: Id }, { listRefresh: object }>(
  'manage/meeting/meeting-list',
  { key: ['kind', 'organId'] },
)
