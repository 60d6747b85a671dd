const two = (number: number) => String(number).padStart(2, '0')

/** Formats a local date by a pattern of yyyy, MM, dd, HH, mm and ss, for instance "yyyy年MM月dd日". */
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

/** The current month as "yyyy-MM" or "yyyyMM". `type` -1 means the previous month, 1 the next one. */
export function getMonth(type: number | string, isFormatToInt = false): string {
  const today = new Date()
  const month = new Date(today.getFullYear(), today.getMonth() + Number(type), 1)
  return formatDate(month, isFormatToInt ? 'yyyyMM' : 'yyyy-MM')
}

/** The month before, in the same form: "2025-01" → "2024-12". */
export function monthBefore(month: string): string {
  const [, year, dash = '', number] = /^(\d{4})(-?)(\d\d)$/.exec(month) ?? []
  return formatDate(new Date(Number(year), Number(number) - 2), `yyyy${dash}MM`)
}

/** "2025-03" → "202503", as some requests need it. */
export const sixDigits = (month: string) => month.replace('-', '')

/** 202503 or "202503" → "2025-03". */
export const dashedMonth = (month: string | number = '') => String(month).replace(/^(\d{4})(\d\d)$/, '$1-$2')

/** First and last day of a month for a query: "2025-02" → ["2025-02-01", "2025-02-28"], "" → ["", ""]. */
export function daysOfMonth(month: string): [first: string, last: string] {
  const [year, number] = month.split('-').map(Number)
  return month ? [`${month}-01`, `${month}-${new Date(year!, number!, 0).getDate()}`] : ['', '']
}

/** The day of a server time or a time stamp: "2025-03-05 09:07:00" → "2025-03-05". */
export const day = (time?: string | number | null) =>
  typeof time === 'number' ? formatDate(new Date(time), 'yyyy-MM-dd') : (time ?? '').slice(0, 10)

/** The day in words: "2025-03-05 09:07:00" → "2025年03月05日". */
export const dayInWords = (time?: string | number | null) =>
  day(time).replace(/^(\d+)-(\d+)-(\d+)$/, '$1年$2月$3日')

/** A server time without its seconds: "2025-03-05 09:07". */
export const minute = (time?: string | null) => (time ?? '').slice(0, 16)

const CHINA = 8 * 3_600_000

/**
 * Formats a time stamp as the server does, in China's time whatever the phone's time zone is: "2025-03-05 09:07:00".
 */
export const chinaText = (stamp: number) =>
  new Date(stamp + CHINA).toISOString().slice(0, 19).replace('T', ' ')

/**
 * Reads a server time, which is always China's time, whatever the phone's time zone is. Without `time` it takes what
 * the phone's clock shows now as China's time.
 */
export function chinaTime(time?: string | null): Date {
  if (!time) {
    const now = new Date()
    return new Date(now.getTime() - now.getTimezoneOffset() * 60_000 - CHINA)
  }
  const [year = 0, month = 1, day = 1, hours = 0, minutes = 0, seconds = 0] = time.split(/\D+/).map(Number)
  return new Date(Date.UTC(year, month - 1, day, hours, minutes, seconds) - CHINA)
}
