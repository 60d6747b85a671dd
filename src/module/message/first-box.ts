import type { MessageCounts } from '@/api/message'

/** Lists of the message centre. Pages open them by their position (`index`). */
export const boxes = ['toDo', 'alerts', 'notices', 'reports', 'done'] as const
export type Box = (typeof boxes)[number]

/** Replaces an empty list: to-do items by reminders, reminders by to-do items, and both by announcements. */
export function firstBox(wanted: Box, { remindCount, alertCount }: MessageCounts): Box {
  if (wanted === 'toDo' && !remindCount) return alertCount ? 'alerts' : 'notices'
  if (wanted === 'alerts' && !alertCount) return remindCount ? 'toDo' : 'notices'
  return wanted
}
