import { http, pageOf } from '@/common/http'
import type { Code, Id, PagedAnswer } from '@/common/types'

/** An announcement or a report in a list. */
export interface AnnouncementItem {
  id: Id
  title?: string
  createDate?: string
  /** The publisher's name. */
  userName?: string
  /** How often it has been read. */
  browseTimes?: number
  hasRead?: boolean
}

export interface AnnouncementRecord extends AnnouncementItem {
  /** HTML that the server has escaped. Show it with `<RichText>` only. */
  content?: string
  announceType?: Code
  /** The customer that the announcement is about. */
  customerId?: Id
  customerName?: string
}

export interface AnnouncementPage extends PagedAnswer<AnnouncementItem> {
  /** Number of announcements that the user hasn't read. */
  message?: number | string
}

/** `announceType` of reports. */
export const REPORT = 7

export const getAnnouncementPage = (query: {
  userId?: Id
  customerId?: Id
  announceType?: Code
  /** 2 if the message centre asks. */
  IsFromWeb?: number
  pageNo: number
  pageSize: number
}) =>
  pageOf<AnnouncementItem, AnnouncementPage>(
    http.post('api/crm/announcement/page', query, {
      stamp: true,
      needs: 'customerId' in query && 'customerId',
    }),
  )

export const getAnnouncement = (id: Id) =>
  http.post<AnnouncementRecord | null>('api/crm/announcement/get', { id }, { stamp: true })
