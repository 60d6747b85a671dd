/** Line height and usual character width of a label, in pixels. */
const LINE = 16
const LETTER = 11

const monthOf = (category: string) => /^(\d{4})-?(\d\d?)$/.exec(category)

/** True if all categories are months or days: "2026-03", "202603" or "2026-03-24". */
export const isTime = (categories: string[]) =>
  categories.every((category) => monthOf(category) || /^\d{4}-\d\d-\d\d$/.test(category))

/** Breaks a name between words, which usually have two characters: "苏南建材部" becomes "苏南" and "建材部". */
function inTwoLines(name: string, most: number): string {
  const first = Math.min(most, 2 * Math.round(name.length / 4))
  return `${name.slice(0, first)}\n${name.slice(first)}`
}

/**
 * "1月", "2月" …, with the year on a second line below the first month of each year. If there is little room, "1", "2" …
 */
function monthTexts(months: RegExpExecArray[], room: number): string[] {
  const startsYear = (index: number) => months[index] && months[index][1] !== months[index - 1]?.[1]
  return months.map(([, year = '', month], index) => {
    const text = Number(month) + (room < 26 ? '' : '月')
    // If the first year has only one month, leave that year out: the next one needs the room.
    return startsYear(index) && (index || !startsYear(1)) ? `${text}\n${year}年` : text
  })
}

/** Labels of the categories below a chart. */
export interface CategoryLabels {
  texts: string[]
  rotated?: boolean
  /** ECharts leaves out labels that have no room. */
  skips?: boolean
  height: number
}

/** Fits labels into the width of a chart: on one line, on two lines, or else rotated. */
export function fitLabels(categories: string[], width: number): CategoryLabels {
  const room = width / categories.length
  if (isTime(categories)) {
    const months = categories.map(monthOf)
    return room > 20 && months.every((month) => month !== null)
      ? { texts: monthTexts(months, room), height: 2 * LINE }
      : { texts: categories, skips: true, height: LINE }
  }
  const longest = Math.max(...categories.map(({ length }) => length))
  const letters = Math.floor((room - 5) / LETTER)
  if (longest <= letters) return { texts: categories, height: LINE }
  if (letters > 2 && longest <= 2 * letters) {
    const texts = categories.map((name) => (name.length > letters ? inTwoLines(name, letters) : name))
    return { texts, height: 2 * LINE }
  }
  const texts = categories.map((name) => (name.length > 7 ? `${name.slice(0, 6)}…` : name))
  return { texts, rotated: true, skips: categories.length > 15, height: Math.min(longest, 7) * 11 + 6 }
}
