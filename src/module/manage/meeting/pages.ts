import { page } from '@/host/pages'
import type { Code, Id } from '@/common/types'

interface OfMeeting {
  meetingId: Id
}

export const meetingDetail = page<OfMeeting & { fromSource?: number }, { commentRefresh: object }>(
  'manage/meeting/meeting-detail',
  { key: ['meetingId'] },
)
/** Takes an answer to a meeting; `about` is its title. */
export const comment = page<OfMeeting & { about?: string }>('manage/meeting/comment', { key: ['meetingId'] })

/** The meetings of a unit: `kind` 1 of a division, 2 of a company, 3 of a department. */
export const meetingList = page<{ kind: Code; organId?: Id }, { listRefresh: object }>(
  'manage/meeting/meeting-list',
  { key: ['kind', 'organId'] },
)
