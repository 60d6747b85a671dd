import { page } from '@/host/pages'
import type { Code, Id } from '@/common/types'

export const meetingDetail = page<{ meetingId: Id; fromSource?: number }>('manage/meeting/meeting-detail', {
  key: ['meetingId'],
})

/** The meetings of a unit: `kind` 1 of a division, 2 of a company, 3 of a department. */
export const meetingList = page<{ kind: Code; organId?: Id }>('manage/meeting/meeting-list', {
  key: ['kind', 'organId'],
})
