/*
 * Checks month arithmetic, date patterns and the conversion from China's time to a moment.
 */
import { expect, test, vi } from 'vitest'
import { chinaTime, formatDate, getMonth } from './dates'

// On 31 March, going back a month while keeping the day would give 31 February, which rolls over
// into March. `getMonth` therefore counts from day 1.
test.each([
  ['2025-01-15', -1, false, '2024-12'],
  ['2025-01-15', '-1', true, '202412'],
  ['2025-03-31', -1, false, '2025-02'],
  ['2024-12-03', 0, false, '2024-12'],
  ['2024-12-31', 1, false, '2025-01'],
])('on %s, getMonth(%s, %s) is %s', (today, type, asNumber, month) => {
  vi.useFakeTimers({ now: new Date(`${today}T09:00`) })
  expect(getMonth(type, asNumber)).toBe(month)
})

test('formatDate keeps other characters of the pattern, and returns "" for an invalid date', () => {
  const date = new Date('2021-03-05T09:07:08')
  expect(formatDate(date, 'yyyy年MM月dd日 HH:mm:ss')).toBe('2021年03月05日 09:07:08')
  expect(formatDate(new Date('so to say'), 'yyyy-MM')).toBe('')
})

test.each([
  ['2020-05-06 10:20:30', '2020-05-06T02:20:30Z'],
  ['2020-01-01', '2019-12-31T16:00:00Z'],
])('%s in China is %s', (time, moment) => {
  // A time without hours means midnight in China, 16:00 UTC the day before.
  expect(chinaTime(time)).toEqual(new Date(moment))
})
