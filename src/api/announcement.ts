import { http, pageOf } from '@/common/http'
import type { Code, Id, PagedAnswer } from '@/common/types'

/** An announcement or a report in a list. */
export interface AnnouncementItem {
  id: Id
  title?: string
  createDate?: string
  /** Who published it. */
  userName?: string
  /** How often it has been read. */
  browseTimes?: number
  hasRead?: boolean
}

export interface AnnouncementRecord extends AnnouncementItem {
  /** Its markup comes escaped; only `<RichText>` may show it. */
  content?: string
  announceType?: Code
  /** The customer that it is about. */
  customerId?: Id
  customerName?: string
}

export interface AnnouncementPage extends PagedAnswer<AnnouncementItem> {
  /** How many the user has not read. */
  message?: number | string
}

/** The kind of announcement that reports have. */
export const REPORT = 7

export const getAnnouncementPage = (query: {
  userId?: Id
  customerId?: Id
  announceType?: Code
  /** 2 from the message centre. */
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
