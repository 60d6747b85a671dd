import { saveComment } from '@/api/comment'
import type { Id } from '@/common/types'

/** The answer that the button "已收到" sends. */
export const RECEIVED = '我已收到并查阅会议内容！'

export const reply = (meetingId: Id, comments: string) =>
  saveComment({ businessId: meetingId, commentType: 'mgt_meeting', comments })
