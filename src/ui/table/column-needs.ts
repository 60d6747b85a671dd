import { fieldText } from '../field-rows'
import type { Need, ValueColumn } from './columns'

const widths = new Map<string, number>()

/** How long a text is in digits: a Chinese character takes the room of two. */
function span(text: string): number {
  let digits = text.length
  for (let place = 0; place < text.length; place++) if (text.charCodeAt(place) >= 0x2e80) digits++
  return digits
}
const longest = (texts: string[]) => texts.reduce((long, text) => (span(text) > span(long) ? text : long), '')

/**
 * How wide a text stands in a cell, a total or a title. Digits are equally wide, so one amount tells of all that are as
 * long.
 */
function widthOf(text: string, kind: 'cell' | 'total' | 'title'): number {
  const pattern = text.replace(/\d/g, '0')
  const key = `${kind} ${pattern}`
  let width = widths.get(key)
  if (width === undefined) {
    const ruler = document.createElement('span')
    ruler.className = `table-ruler ruler-${kind}`
    ruler.textContent = pattern
    document.body.append(ruler)
    width = Math.ceil(ruler.getBoundingClientRect().width)
    ruler.remove()
    widths.set(key, width)
  }
  return width
}

/** Where a title breaks if there is little room: before its unit, or else in the middle. */
export function titleLines(label: string): [string, string] {
  const unit = label.search(/[(（]/)
  const end = unit > 0 ? unit : Math.ceil(label.length / 2)
  return [label.slice(0, end), label.slice(end)]
}

/** Beside a text in its cell, and more at the edges of the screen. */
const PADDING = 12
const EDGE = 10
const SORT_ICON = 14

/** What the columns need for these rows. */
export function columnNeeds<Row>(
  columns: ValueColumn<Row>[],
  rows: readonly Row[],
  totals: readonly Row[],
): Need[] {
  return columns.map((column, place) => {
    const { label, text, width = 120, sort, total } = column
    const around = PADDING + (place === 0 || place === columns.length - 1 ? EDGE : 0)
    const titled = (title: string) => widthOf(title, 'title') + (sort ? SORT_ICON : 0) + around

    const textOf = (row: Row) => fieldText(column, row)
    const cell = widthOf(longest(rows.map(textOf)), 'cell')
    const content = Math.max(cell, widthOf(total ?? longest(totals.map(textOf)), 'total')) + around
    const least = Math.max(text ? Math.min(content, width) : content, titled(titleLines(label)[0]))
    return { least, best: Math.max(least, titled(label), content) }
  })
}
