/*
 * Answers requests for announcements and for the people who have read something. Both parts share
 * the `readers` maps, which lead from a user's id to the time of reading. `browse.save` writes an
 * entry there, and `announcement.page` derives the number of readers, the read mark and the unread
 * count from the same map.
 */
import type { AnnouncementItem } from '@/api/announcement'
import { now } from './data'
import { meetingWorkflow } from './data/meetings'
import { byId, is, paged, select, type Ask, type Operations } from './operation'

export const announcement: Operations = {
  page(ask) {
    const { data, user, fields } = ask
    // Rows of type 7 show only when the request asks for '7'. Without a type they are dropped.
    const isReport = fields.announceType === '7'
    const rows = select(data.announcements, fields, {
      announceType: is(({ announceType }) => announceType),
      customerId: is(({ customerId }) => customerId),
    }).filter(({ announceType }) => (announceType === 7) === isReport)
    const item = ({ content: _, readers, ...row }: (typeof rows)[number]): AnnouncementItem => ({
      ...row,
      browseTimes: readers.size,
      hasRead: readers.has(user.id),
    })
    // Counted before paging, so the number covers all matching rows and not just the page shown.
    const unread = rows.filter(({ readers }) => !readers.has(user.id)).length
    return { ...paged(rows.map(item), fields), message: unread }
  },

  get({ data, fields }) {
    const found = byId(data.announcements, fields.id)
    if (!found) return null
    const { readers: _, ...record } = found
    return record
  },
}

/** Finds the readers of an announcement, a management meeting, an outside report or the files of a risk meeting. */
function readersOf({ data, fields: { businessId = '', businessType } }: Ask) {
  if (businessType === 'ancmt') return byId(data.announcements, businessId)?.readers
  if (businessType === 'mgt_meeting') return byId(data.managementMeetings, businessId)?.readers
  if (businessType !== meetingWorkflow.busiType) return byId(data.outsideReports, businessId)?.readers
  // The new map must be stored, or the entry that `save` adds to it would be lost.
  const readers = data.fileReaders.get(businessId) ?? new Map<number, string>()
  data.fileReaders.set(businessId, readers)
  return readers
}

export const browse: Operations = {
  save(ask) {
    readersOf(ask)?.set(ask.user.id, now())
    return true
  },
  page(ask) {
    const rows = [...(readersOf(ask) ?? [])].map(([id, createDate]) => ({
      browserName: byId(ask.data.people, String(id))?.userName ?? '',
      source: id % 2 ? 'APP' : 'WEB',
      createDate,
    }))
    // A map keeps the order of first insertion, so reversing puts the latest first-time reader on
    // top. Reading again changes only the time.
    return paged(rows.reverse(), ask.fields)
  },
}
