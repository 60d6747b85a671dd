/** What a column needs, in pixels. */
export interface Need {
  least: number
  /** The width that leaves its texts on one line. */
  best: number
  /** Only columns of texts have it: the width at which their texts take about three lines. */
  narrow?: number
  /** What the cells' padding takes of these widths. */
  padding?: number
  /** Its figures are filled up with zeros to so many decimals; 0 leaves them as they are. */
  decimals?: number
}

/** Where a column is, in pixels. */
export interface Track {
  start: number
  width: number
  /** The table never stops here when the user scrolls it sideways. */
  passed?: boolean
}

/** The width of a Chinese character in a cell. */
export const CHARACTER = 14
/** The width that most names of companies need. A few longer ones may not take the room of all other columns. */
const COMPANY_NAME = 15 * CHARACTER
/** A wider screen is in landscape, where rows of several lines take too much of its height. */
const UPRIGHT = 600

const total = (values: number[]) => values.reduce((sum, value) => sum + value, 0)
const leastOf = (some: Need[]) => total(some.map(({ least }) => least))

/**
 * Widths of columns that fill the width that is seen. Where they don't fit, as many as can be seen whole beside the first
 * `frozenColumns` of them, and their widths recur, so that none is cut at whichever column the table stops. A name that stays
 * may take a third of the width, unless only that would push a column out of sight.
 */
function spread(needs: Need[], frozenColumns: number, seen: number): number[] {
  const narrow = needs.slice(0, frozenColumns)
  const wide = narrow.map(({ least, best }) => ({ least: Math.max(least, Math.min(best, seen / 3)), best }))
  const others = needs.slice(frozenColumns)
  const staying = leastOf(needs) <= seen && leastOf([...wide, ...others]) > seen ? narrow : wide

  let count = others.length
  const recurring = (of: 'least' | 'best') => [
    ...staying.map((need) => need[of]),
    ...others.map((_, place) =>
      Math.max(...others.filter((__, other) => other % count === place % count).map((need) => need[of])),
    ),
  ]
  const together = (widths: number[]) => total(widths.slice(0, frozenColumns + count))
  while (count > 1 && together(recurring('least')) > seen) count--

  const least = recurring('least')
  const best = recurring('best')
  const spare = Math.max(0, seen - together(least))
  const share = Math.min(1, spare / (together(best) - together(least) || 1))
  const widths = least.map((width, place) => width + (best[place]! - width) * share)
  const stretch = Math.max(1, seen / together(widths))
  return widths.map((width) => width * stretch)
}

/**
 * Widths of columns that fill the width that is seen, with texts as narrow as need be; `undefined` where even that is
 * too wide. What is left goes to the texts that wrap most, a character at a time.
 */
function squeeze(needs: Need[], seen: number): number[] | undefined {
  const widths = needs.map(({ narrow, least }) => narrow ?? least)
  if (total(widths) > seen) return undefined
  for (let spare = seen - total(widths); spare >= CHARACTER; spare -= CHARACTER) {
    const lines = needs.map(({ narrow, best, padding = 0 }, place) =>
      narrow ? Math.min(best - padding, COMPANY_NAME) / (widths[place]! - padding) : 0,
    )
    const most = Math.max(...lines)
    if (most <= 1) break
    widths[lines.indexOf(most)]! += CHARACTER
  }
  const stretch = seen / total(widths)
  return widths.map((width) => width * stretch)
}

/**
 * Lays the columns of a table out. Texts are narrowed where that brings all columns in sight, or at least the first figure:
 * then the columns up to it fill the screen, and those behind it recur beside the first `frozenColumns`.
 */
export function layOut(needs: Need[], frozenColumns: number, seen: number): Track[] {
  const usual = spread(needs, frozenColumns, seen)
  const figure = needs.findIndex(({ narrow }) => narrow === undefined)
  const isCut = (widths: number[]) => total(widths) > seen + 1
  let widths = usual
  let passed = frozenColumns
  if (figure >= 0 && isCut(usual)) {
    const isHidden = isCut(usual.slice(0, figure + 1))
    const all = isHidden || seen < UPRIGHT ? squeeze(needs, seen) : undefined
    const lead = isHidden ? squeeze(needs.slice(0, figure + 1), seen) : undefined
    if (all) widths = all
    else if (lead) {
      passed = figure
      const beside = seen - total(lead.slice(0, frozenColumns))
      const behind = needs.slice(figure + 1).map((need) => ({ ...need, least: need.narrow ?? need.least }))
      const isShort = !isCut([...lead.slice(0, frozenColumns), ...behind.map(({ best }) => best)])
      widths = [...lead, ...(isShort ? behind.map(({ best }) => best) : spread(behind, 0, beside))]
    }
  }

  let end = 0
  return widths.map((width, place) => {
    const track = { start: end, width, passed: place > frozenColumns && place <= passed }
    end += width
    return track
  })
}
