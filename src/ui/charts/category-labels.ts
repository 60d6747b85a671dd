/** The height of a label's line, and as a rule the width of its letters, in pixels. */
const LINE = 16
const LETTER = 11

const monthOf = (category: string) => /^(\d{4})-?(\d\d?)$/.exec(category)

/** Months or days, as "2026-03", "202603" or "2026-03-24". */
export const isTime = (categories: string[]) =>
  categories.every((category) => monthOf(category) || /^\d{4}-\d\d-\d\d$/.test(category))

/** Two lines, divided between words, which as a rule have two letters: "苏南" and "建材部". */
function inTwoLines(name: string, most: number): string {
  const first = Math.min(most, 2 * Math.round(name.length / 4))
  return `${name.slice(0, first)}\n${name.slice(first)}`
}

/** "1月", "2月"…, with the year below where it begins. Without room for it 月 goes. */
function monthTexts(months: RegExpExecArray[], room: number): string[] {
  const begins = (place: number) => months[place] && months[place][1] !== months[place - 1]?.[1]
  return months.map(([, year = '', month], place) => {
    const text = Number(month) + (room < 26 ? '' : '月')
    // December alone leaves its room to the next year.
    return begins(place) && (place || !begins(1)) ? `${text}\n${year}年` : text
  })
}

/** How categories are written below a chart: their texts, whether they lean, and the height that they take. */
export interface CategoryLabels {
  texts: string[]
  leans?: boolean
  /** Of many only as many as have room. */
  some?: boolean
  height: number
}

/** Fits labels into the width of a chart: whole and level where they have room, otherwise leaning. */
export function fitLabels(categories: string[], width: number): CategoryLabels {
  const room = width / categories.length
  if (isTime(categories)) {
    const months = categories.map(monthOf)
    return room > 20 && months.every((month) => month !== null)
      ? { texts: monthTexts(months, room), height: 2 * LINE }
      : { texts: categories, some: true, height: LINE }
  }
  const longest = Math.max(...categories.map(({ length }) => length))
  const letters = Math.floor((room - 5) / LETTER)
  if (longest <= letters) return { texts: categories, height: LINE }
  if (letters > 2 && longest <= 2 * letters) {
    const texts = categories.map((name) => (name.length > letters ? inTwoLines(name, letters) : name))
    return { texts, height: 2 * LINE }
  }
  const texts = categories.map((name) => (name.length > 7 ? `${name.slice(0, 6)}…` : name))
  return { texts, leans: true, some: categories.length > 15, height: Math.min(longest, 7) * 11 + 6 }
}
