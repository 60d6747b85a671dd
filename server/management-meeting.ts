/*
 * Lists management meetings from newest to oldest and opens single ones. Opening a meeting records
 * the user in its `readers`, whose size the list shows as `browseTimes`.
 */
import { now } from './data'
import { byId, is, paged, select, type Operations } from './operation'

export const managementMeeting: Operations = {
  page({ data, fields }) {
    const found = select(data.managementMeetings, fields, {
      kind: is(({ kind }) => kind),
      organId: is(({ organId }) => organId),
    })
    const latestFirst = found.sort((one, other) => other.createDate.localeCompare(one.createDate))
    const { list, ...counts } = paged(latestFirst, fields)
    return {
      ...counts,
      list: list.map(({ content: _, readers, ...row }) => ({
        ...row,
        browseTimes: readers.size,
        commentTimes: data.comments.filter(
          ({ commentType, businessId }) => commentType === 'mgt_meeting' && businessId === String(row.id),
        ).length,
      })),
    }
  },
  /** Returns a meeting, and marks it as read by the user. */
  detail({ data, user, fields }) {
    const found = byId(data.managementMeetings, fields.id)
    if (!found) return null
    const { readers, ...meeting } = found
    // Stores the time under the user's id, so reading a meeting again replaces the time and
    // doesn't raise `browseTimes`.
    readers.set(user.id, now())
    return meeting
  },
}
