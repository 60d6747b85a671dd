import { formatDate } from '@/common/dates'

export const timeText = (date: Date) => `${formatDate(date, 'yyyy-MM-dd HH:mm')}:00`

/** A time that moves along with today, so that the records never grow old. */
export function daysAgo(days: number, hour = 10, minute = 24): string {
  const date = new Date()
  date.setDate(date.getDate() - days)
  date.setHours(hour, minute)
  return timeText(date)
}
