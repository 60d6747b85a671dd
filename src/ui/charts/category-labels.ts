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
 * "1月", "2月" …, with the year on a second line below the first month of each year and below the first visible month. If
 * there is little room, "1", "2" …
 */
function monthLabels(months: string[], room: number): CategoryLabels['textOf'] {
  const years = months.map((name) => monthOf(name)?.[1])
  return (name, place) => {
    const [, year = '', month] = monthOf(name) ?? []
    const index = months.indexOf(name)
    const next = years[index + 1]
    // If the first visible year has only one month, leave that year out: the next one needs the room.
    const hasYear = place ? year !== years[index - 1] : !next || year === next
    const text = Number(month) + (room < 26 ? '' : '月')
    return hasYear ? `${text}\n${year}年` : text
  }
}

/** Labels of the categories below a chart. */
export interface CategoryLabels {
  /** `place` counts from the first visible category, which is another one after the user has zoomed in. */
  textOf(name: string, place: number): string
  rotated?: boolean
  /** ECharts leaves out labels that have no room. */
  skips?: boolean
  height: number
}

/** Fits labels into the width of a chart: on one line, on two lines, or else rotated. */
export function fitLabels(categories: string[], width: number): CategoryLabels {
  const room = width / categories.length
  const whole = (name: string) => name
  if (isTime(categories))
    return room > 20 && categories.every(monthOf)
      ? { textOf: monthLabels(categories, room), height: 2 * LINE }
      : { textOf: whole, skips: true, height: LINE }
  const longest = Math.max(...categories.map(({ length }) => length))
  const letters = Math.floor((room - 5) / LETTER)
  if (longest <= letters) return { textOf: whole, height: LINE }
  if (letters > 2 && longest <= 2 * letters)
    return {
      textOf: (name) => (name.length > letters ? inTwoLines(name, letters) : name),
      height: 2 * LINE,
    }
  return {
    textOf: (name) => (name.length > 7 ? `${name.slice(0, 6)}…` : name),
    rotated: true,
    skips: categories.length > 15,
    height: Math.min(longest, 7) * 11 + 6,
  }
}
