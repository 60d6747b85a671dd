import type { MessageCounts } from '@/api/message'

/** The lists of the message centre, by the numbers that its openers use. */
export const boxes = ['toDo', 'alerts', 'notices', 'reports', 'done'] as const
export type Box = (typeof boxes)[number]

/** An empty to-do list gives way to reminders, these to to-do items, and both to announcements. */
export function firstBox(wanted: Box, { remindCount, alertCount }: MessageCounts): Box {
  if (wanted === 'toDo' && !remindCount) return alertCount ? 'alerts' : 'notices'
  if (wanted === 'alerts' && !alertCount) return remindCount ? 'toDo' : 'notices'
  return wanted
}
