import type { Code } from '@/common/types'
import type { Option } from '@/ui/input/fields'

/** In the order of their values in a statement. */
const periods = ['一季度', '中报', '三季度', '年报']

/** Until the end of March, last year's statements are the latest ones. */
const isEarly = (today: Date) => today.getMonth() < 3

/** Year of the first request, before the app knows which years have statements. */
export const firstYear = (today = new Date()) => today.getFullYear() - (isEarly(today) ? 1 : 0)

/** Period that is shown first in a year: "2026:2" is 2026年三季度. */
export const firstPeriod = (year: Code, today = new Date()) => `${year}:${isEarly(today) ? 3 : 2}`

/**
 * Options for the periods of up to ten years, latest first: "2024:3" is 2024年年报. From April on the annual report of the
 * current year is left out, since it doesn't exist yet.
 */
export const periodsOf = (years: Code[], today = new Date()): Option[] =>
  years
    .slice(0, 10)
    .flatMap((year) =>
      [3, 2, 1, 0].map((period) => ({ value: `${year}:${period}`, text: `${year}年${periods[period]!}` })),
    )
    .slice(isEarly(today) || Number(years[0]) < today.getFullYear() ? 0 : 1)
