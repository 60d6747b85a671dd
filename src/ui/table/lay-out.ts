/** Widths that a column needs, in pixels. */
export interface Need {
  least: number
  /** Width at which all texts are on one line. */
  best: number
  /** Width at which texts take about three lines; `undefined` for columns of figures. */
  narrow?: number
  /** Width at which also short words are broken, as a last resort. */
  narrowest?: number
  /** Part of these widths that is padding. */
  padding?: number
  /** Figures are filled up with zeros to this number of decimals; 0 leaves them as they are. */
  decimals?: number
}

/** Position and width of a column, in pixels. */
export interface Track {
  start: number
  width: number
  /** Sideways scrolling doesn't snap to this column. */
  passed?: boolean
}

/** The width of a Chinese character in a cell. */
export const CHARACTER = 14
/** Width of a word of four characters. */
const WORD = 4 * CHARACTER + 2
/** Width of most company names. The few longer ones must not take the room of all other columns. */
const COMPANY_NAME = 15 * CHARACTER
/** Screens wider than this are in landscape, where rows of several lines take too much of the height. */
const MAX_PORTRAIT_WIDTH = 600

const total = (values: number[]) => values.reduce((sum, value) => sum + value, 0)
const leastOf = (some: Need[]) => total(some.map(({ least }) => least))

/**
 * Returns widths that fill the visible width. If not all columns fit, as many as possible are visible beside the first
 * `frozenColumns`; their widths then repeat, so that no column is cut off wherever the user stops scrolling. A frozen
 * name may take a third of the width, unless this would push a column out of sight.
 */
function spread(needs: Need[], frozenColumns: number, visibleWidth: number): number[] {
  const narrow = needs.slice(0, frozenColumns)
  const wide = narrow.map(({ least, best }) => ({
    least: Math.max(least, Math.min(best, visibleWidth / 3)),
    best,
  }))
  const others = needs.slice(frozenColumns)
  const staying =
    leastOf(needs) <= visibleWidth && leastOf([...wide, ...others]) > visibleWidth ? narrow : wide

  let count = others.length
  const recurring = (kind: 'least' | 'best') => [
    ...staying.map((need) => need[kind]),
    ...others.map((_, index) =>
      Math.max(...others.filter((__, other) => other % count === index % count).map((need) => need[kind])),
    ),
  ]
  const together = (widths: number[]) => total(widths.slice(0, frozenColumns + count))
  while (count > 1 && together(recurring('least')) > visibleWidth) count--

  const least = recurring('least')
  const best = recurring('best')
  const spare = Math.max(0, visibleWidth - together(least))
  const share = Math.min(1, spare / (together(best) - together(least) || 1))
  const widths = least.map((width, index) => width + (best[index]! - width) * share)
  const stretch = Math.max(1, visibleWidth / together(widths))
  return widths.map((width) => width * stretch)
}

/**
 * Returns widths that fill the visible width, with texts as narrow as necessary; `undefined` if even these are too
 * wide. Remaining width goes to words like "过会通过" if it is enough for all of them, then to the texts that wrap most,
 * one character at a time.
 */
function squeeze(
  needs: Need[],
  visibleWidth: number,
  by: 'narrow' | 'narrowest' = 'narrow',
): number[] | undefined {
  const narrowest = needs.map((need) => need[by] ?? need.narrow ?? need.least)
  if (total(narrowest) > visibleWidth) return undefined
  const withWords = needs.map(({ narrow, best, padding = 0 }, index) =>
    narrow && best - padding <= WORD ? best : narrowest[index]!,
  )
  const widths = total(withWords) <= visibleWidth ? withWords : narrowest
  for (let spare = visibleWidth - total(widths); spare >= CHARACTER; spare -= CHARACTER) {
    const lines = needs.map(({ narrow, best, padding = 0 }, index) =>
      narrow ? Math.min(best - padding, COMPANY_NAME) / (widths[index]! - padding) : 0,
    )
    const most = Math.max(...lines)
    if (most <= 1) break
    widths[lines.indexOf(most)]! += CHARACTER
  }
  const stretch = visibleWidth / total(widths)
  return widths.map((width) => width * stretch)
}

/**
 * Computes the position and width of all columns. Texts are narrowed if this makes all columns visible, or at least the
 * first figure: then the columns up to it fill the screen, and the widths of those behind it repeat.
 */
export function layOut(needs: Need[], frozenColumns: number, visibleWidth: number): Track[] {
  const usual = spread(needs, frozenColumns, visibleWidth)
  const figure = needs.findIndex(({ narrow }) => narrow === undefined)
  const isCut = (widths: number[]) => total(widths) > visibleWidth + 1
  let widths = usual
  let passed = frozenColumns
  if (figure >= 0 && isCut(usual)) {
    const isHidden = isCut(usual.slice(0, figure + 1))
    const all = isHidden || visibleWidth < MAX_PORTRAIT_WIDTH ? squeeze(needs, visibleWidth) : undefined
    const first = needs.slice(0, figure + 1)
    const lead = isHidden
      ? (squeeze(first, visibleWidth) ?? squeeze(first, visibleWidth, 'narrowest'))
      : undefined
    if (all) widths = all
    else if (lead) {
      passed = figure
      const remainingWidth = visibleWidth - total(lead.slice(0, frozenColumns))
      const following = needs.slice(figure + 1).map((need) => ({ ...need, least: need.narrow ?? need.least }))
      const isShort = !isCut([...lead.slice(0, frozenColumns), ...following.map(({ best }) => best)])
      widths = [
        ...lead,
        ...(isShort ? following.map(({ best }) => best) : spread(following, 0, remainingWidth)),
      ]
    }
  }

  let end = 0
  return widths.map((width, index) => {
    const track = { start: end, width, passed: index > frozenColumns && index <= passed }
    end += width
    return track
  })
}
