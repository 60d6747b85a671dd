import { formatDate } from '@/common/dates'

export const timeText = (date: Date) => `${formatDate(date, 'yyyy-MM-dd HH:mm')}:00`
export const now = () => timeText(new Date())

/** A time that moves along with today, so that the records never grow old. */
export function daysAgo(days: number, hour = 10, minute = 24): string {
  const date = new Date()
  date.setDate(date.getDate() - days)
  date.setHours(hour, minute)
  return timeText(date)
}

/** The number under which people know a record: "SX20260315001". */
export const codeOf = (letters: string, id: number, createDate: string) =>
  `${letters}${createDate.slice(0, 10).replace(/-/g, '')}${String(id).slice(-3)}`

/** The risk meeting about a credit. */
export const meetingIdOf = (creditId: number) => 100_000 + creditId
