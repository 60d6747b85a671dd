import { page } from '@/host/pages'
import type { Id } from '@/common/types'

export const meetingDetail = page<{ meetingId: Id; fromSource?: number }>('manage/meeting/meeting-detail', {
  key: ['meetingId'],
})
