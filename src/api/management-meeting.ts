import { http, pageOf } from '@/common/http'
import type { Code, Id, PageQuery } from '@/common/types'

/** Minutes of a unit's meeting. Its staff read them and reply. */
export interface ManagementMeeting {
  id: Id
  title?: string
  userName?: string
  createDate?: string
  /** HTML that the server has escaped; see `unescapeMarkup`. */
  content?: string
  browseTimes?: number
  commentTimes?: number
}

/** `kind`: 1 a division, 2 a company, 3 a department. */
export interface MeetingUnit {
  kind: Code
  organId: Id
}

export const getMeetingPage = (query: MeetingUnit & PageQuery) =>
  pageOf<ManagementMeeting>(http.post('api/crm/proManagementMeeting/page', { ...query }, { stamp: true }))

export const getManagementMeeting = (id: Id) =>
  http.get<ManagementMeeting | null>('api/crm/proManagementMeeting/detail', { id }, { stamp: true })
