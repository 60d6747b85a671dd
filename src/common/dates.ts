const two = (number: number) => String(number).padStart(2, '0')

/** Writes a local date by a pattern of yyyy, MM, dd, HH, mm and ss, for instance "yyyy年MM月dd日". */
export function formatDate(date: Date, pattern: string): string {
  if (Number.isNaN(date.getTime())) return ''
  const fields: Record<string, string> = {
    yyyy: String(date.getFullYear()).padStart(4, '0'),
    MM: two(date.getMonth() + 1),
    dd: two(date.getDate()),
    HH: two(date.getHours()),
    mm: two(date.getMinutes()),
    ss: two(date.getSeconds()),
  }
  return pattern.replace(/yyyy|MM|dd|HH|mm|ss/g, (letters) => fields[letters]!)
}

export const today = () => formatDate(new Date(), 'yyyy-MM-dd')
export function yesterday(): string {
  const now = new Date()
  return formatDate(new Date(now.getFullYear(), now.getMonth(), now.getDate() - 1), 'yyyy-MM-dd')
}

/** The current month, with -1 the previous or with 1 the next one, as "yyyy-MM" or "yyyyMM". */
export function getMonth(type: number | string, isFormatToInt = false): string {
  const today = new Date()
  const month = new Date(today.getFullYear(), today.getMonth() + Number(type), 1)
  return formatDate(month, isFormatToInt ? 'yyyyMM' : 'yyyy-MM')
}

/** The calendar month before another one, in the same form: "2024-12" for "2025-01". */
export function monthBefore(month: string): string {
  const [, year, dash = '', number] = /^(\d{4})(-?)(\d\d)$/.exec(month) ?? []
  return formatDate(new Date(Number(year), Number(number) - 2), `yyyy${dash}MM`)
}

/** "2025-03" as some operations take it: "202503". */
export const sixDigits = (month: string) => month.replace('-', '')

/** "2025-03" for a month that the server names by six digits, 202503, as a text or as a number. */
export const dashedMonth = (month: string | number = '') => String(month).replace(/^(\d{4})(\d\d)$/, '$1-$2')

/** The first and the last day of a month, or of none, as the fields of a query take them. */
export function daysOfMonth(month: string): [first: string, last: string] {
  const [year, number] = month.split('-').map(Number)
  return month ? [`${month}-01`, `${month}-${new Date(year!, number!, 0).getDate()}`] : ['', '']
}

/** The day of a server's time, "2025-03-05 09:07:00", or of a time stamp. */
export const day = (time?: string | number | null) =>
  typeof time === 'number' ? formatDate(new Date(time), 'yyyy-MM-dd') : (time ?? '').slice(0, 10)

/** The same as "2025年03月05日". */
export const dayInWords = (time?: string | number | null) =>
  day(time).replace(/^(\d+)-(\d+)-(\d+)$/, '$1年$2月$3日')

/** "2025-03-05 09:07" */
export const minute = (time?: string | null) => (time ?? '').slice(0, 16)

const CHINA = 8 * 3_600_000

/** A time stamp as the server writes times, "2025-03-05 09:07:00", whatever zone the phone is in. */
export const chinaText = (stamp: number) =>
  new Date(stamp + CHINA).toISOString().slice(0, 19).replace('T', ' ')

/**
 * The moment of a server's time, which is that of China whatever zone the phone is in. Without one it is what the phone's
 * own clock shows, taken for a time in China.
 */
export function chinaTime(time?: string | null): Date {
  if (!time) {
    const now = new Date()
    return new Date(now.getTime() - now.getTimezoneOffset() * 60_000 - CHINA)
  }
  const [year = 0, month = 1, day = 1, hours = 0, minutes = 0, seconds = 0] = time.split(/\D+/).map(Number)
  return new Date(Date.UTC(year, month - 1, day, hours, minutes, seconds) - CHINA)
}
