/*
 * Checks which statement periods are offered and shown first before and after the end of March.
 */
import { expect, test } from 'vitest'
import { firstPeriod, firstYear, periodsOf } from './statement-periods'

const years = Array.from({ length: 12 }, (_, index) => 2026 - index)

// Twelve years are cut to ten, which gives 10 × 4 = 40 periods; in May the current year's annual
// report drops out, leaving 39.
test.each([
  ['2026-05-15', 2026, '2026:2', 39, '2026年三季度 2026年中报 2026年一季度 2025年年报'],
  ['2026-02-10', 2025, '2025:3', 40, '2026年年报 2026年三季度 2026年中报 2026年一季度'],
])('on %s the statements of %i are shown first', (date, year, period, count, latest) => {
  const today = new Date(`${date}T12:00`)
  expect(firstYear(today)).toBe(year)
  expect(firstPeriod(year, today)).toBe(period)
  const periods = periodsOf(years, today)
  expect(periods).toHaveLength(count)
  expect(
    periods
      .slice(0, 4)
      .map(({ text }) => text)
      .join(' '),
  ).toBe(latest)
})

test('a company without statements of this year shows its last annual report first', () => {
  // Nothing is dropped in April here, because the newest year is already over.
  expect(periodsOf([2025, 2024], new Date('2026-04-20T12:00'))[0]!.text).toBe('2025年年报')
})
