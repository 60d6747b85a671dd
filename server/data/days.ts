import { formatDate } from '@/common/dates'

export const timeText = (date: Date) => `${formatDate(date, 'yyyy-MM-dd HH:mm')}:00`
export const now = () => timeText(new Date())

/** A time relative to today, so that the sample data always looks recent. */
export function daysAgo(days: number, hour = 10, minute = 24): string {
  const date = new Date()
  date.setDate(date.getDate() - days)
  date.setHours(hour, minute)
  return timeText(date)
}

/** Number of a record that users see: "SX20260315001". */
export const codeOf = (letters: string, id: number, createDate: string) =>
  `${letters}${createDate.slice(0, 10).replace(/-/g, '')}${String(id).slice(-3)}`

/** Id of the risk meeting about a credit. */
export const meetingIdOf = (creditId: number) => 100_000 + creditId
