import type { Code } from '@/common/types'
import type { Option } from '@/ui/input/fields'

/** By the places of their values in a statement. */
const periods = ['一季度', '中报', '三季度', '年报']

/** Until the end of March the statements of the last year are the news. */
const isEarly = (today: Date) => today.getMonth() < 3

/** The year to begin with, while nobody knows for which there are statements. */
export const firstYear = (today = new Date()) => today.getFullYear() - (isEarly(today) ? 1 : 0)

/** The period to begin with in a year. */
export const firstPeriod = (year: Code, today = new Date()) => `${year}:${isEarly(today) ? 3 : 2}`

/** The periods of ten years at most, the latest first: "2024:3" is 2024年年报. This year's own report is still to come. */
export const periodsOf = (years: Code[], today = new Date()): Option[] =>
  years
    .slice(0, 10)
    .flatMap((year) =>
      [3, 2, 1, 0].map((period) => ({ value: `${year}:${period}`, text: `${year}年${periods[period]!}` })),
    )
    .slice(isEarly(today) || Number(years[0]) < today.getFullYear() ? 0 : 1)
