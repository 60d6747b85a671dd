import { http, pageOf } from '@/common/http'
import type { Code, Id, PageQuery } from '@/common/types'

/** A meeting of a unit, whose staff read about it and answer. */
export interface ManagementMeeting {
  id: Id
  title?: string
  userName?: string
  createDate?: string
  /** Formatted, and escaped by the server; see `unescapeMarkup`. */
  content?: string
  browseTimes?: number
  commentTimes?: number
}

/** A unit: `kind` 1 is a division, 2 a company, 3 a department. */
export interface MeetingUnit {
  kind: Code
  organId: Id
}

export const getMeetingPage = (query: MeetingUnit & PageQuery) =>
  pageOf<ManagementMeeting>(http.post('api/crm/proManagementMeeting/page', { ...query }, { stamp: true }))

export const getManagementMeeting = (id: Id) =>
  http.get<ManagementMeeting | null>('api/crm/proManagementMeeting/detail', { id }, { stamp: true })
