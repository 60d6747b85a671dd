import { fillDecimals, missingDecimals } from '@/common/amounts'
import { fieldText } from '../field-rows'
import { isText, type ValueColumn } from './columns'
import { CHARACTER, type Need } from './lay-out'

const widths = new Map<string, number>()

/** Length of a text in digits: a Chinese character is as wide as two. */
function span(text: string): number {
  let digits = text.length
  for (let index = 0; index < text.length; index++) if (text.charCodeAt(index) >= 0x2e80) digits++
  return digits
}
function longest(texts: string[]): string {
  let long = ''
  let most = 0
  for (const text of texts) {
    // Skip texts that are too short to be the longest: counting characters takes time.
    const digits = text.length * 2 > most ? span(text) : 0
    if (digits > most) [long, most] = [text, digits]
  }
  return long
}

type Kind = 'cell' | 'total' | 'title'

/** All digits are equally wide, so "1,234" and "5,678" are measured only once, as "0,000". */
const patternOf = (text: string) => text.replace(/\d/g, '0')
const widthOf = (kind: Kind, text: string) => widths.get(`${kind} ${patternOf(text)}`)!

/**
 * Measures the width of texts. All are added to the page before the first is measured, so that the browser lays it out
 * only once.
 */
function measure(texts: [Kind, string][]) {
  const rulers = new Map<string, HTMLElement>()
  for (const [kind, text] of texts) {
    const pattern = patternOf(text)
    const key = `${kind} ${pattern}`
    if (widths.has(key) || rulers.has(key)) continue
    const ruler = document.createElement('span')
    ruler.className = `table-ruler ruler-${kind}`
    ruler.textContent = pattern
    rulers.set(key, ruler)
  }
  if (!rulers.size) return
  document.body.append(...rulers.values())
  for (const [key, ruler] of rulers) widths.set(key, Math.ceil(ruler.getBoundingClientRect().width))
  for (const ruler of rulers.values()) ruler.remove()
}

/** Splits a title into the lines that it takes where there is little room. */
export type LinesOf = (label: string) => readonly string[]

/** Splits a text behind its slash, otherwise in the middle. Numbers aren't broken. */
function halves(text: string): string[] {
  let end = text.lastIndexOf('/') + 1 || Math.ceil(text.length / 2)
  while (/^\d\d/.test(text.slice(end - 1))) end--
  return [text.slice(0, end), text.slice(end)]
}

/**
 * Splits a title where it may break: between two amounts, before its unit ("已用", "(万元)"), otherwise in the middle. A
 * long name with a unit takes three lines ("实际月化资", "金回报率", "(%)"). Titles of up to three characters aren't broken.
 */
export function titleLines(label: string): string[] {
  if (label.length <= 3) return [label]
  const second = label.search(/[)）]\//) + 2
  if (second > 1) return [label.slice(0, second), label.slice(second)]
  const unit = label.search(/[(（]/)
  if (unit <= 0) return halves(label)
  const name = label.slice(0, unit)
  return [...(name.length > 6 ? halves(name) : [name]), label.slice(unit)]
}

const DATE = /^\d{4}-\d\d/

const ID = /^[\w-]+$/

/**
 * Returns how many characters a line has at least if the longest text of a column wraps: names take three lines, short
 * texts and ids two. Words of three characters aren't broken.
 */
function narrowLetters(longest: string, characters: number): number {
  if (characters <= 3) return characters
  if (characters <= 6 || ID.test(longest)) return Math.ceil(characters / 2)
  return Math.min(5, Math.ceil(characters / 3))
}

/** Padding of a cell in pixels, and what cells at the edges of the table have in addition. */
const PADDING = 12
const EDGE = 10
const SORT_ICON = 14

/** Computes how wide each column has to be for these rows. */
export function columnNeeds<Row>(
  columns: ValueColumn<Row>[],
  rows: readonly Row[],
  totals: readonly string[][],
  linesOf: LinesOf = titleLines,
): Need[] {
  const texts = columns.map((column, index) => {
    const isMixed = typeof column.text === 'function'
    const textOf = (row: Row) => fieldText(column, row)
    const cells = (isMixed ? rows.filter((row) => !isText(column, row)) : rows).map(textOf)
    const sums = totals.map((line) => line[index]!)
    const decimals = column.text === true || column.ownDecimals ? 0 : missingDecimals([...cells, ...sums])
    const longestOf = (texts: string[]) =>
      longest(decimals ? texts.map((text) => fillDecimals(text, decimals)) : texts)
    return {
      decimals,
      cell: longestOf(cells),
      /** Longest text in a column of figures. Unlike the figures it may wrap. */
      wraps: isMixed ? longest(rows.filter((row) => isText(column, row)).map(textOf)) : '',
      total: longestOf(sums),
      title: linesOf(column.label),
    }
  })
  measure(
    texts.flatMap(({ cell, wraps, total, title }) => [
      ['cell', cell],
      ['cell', wraps],
      ['total', total],
      ...[...title, title.join('')].map((words): [Kind, string] => ['title', words]),
    ]),
  )
  return columns.map(({ text, width = 120, sort }, index) => {
    const { cell, wraps, total, title, decimals } = texts[index]!
    const padding = PADDING + (index === 0 || index === columns.length - 1 ? EDGE : 0)
    const titled = (words: string) => widthOf('title', words) + (sort ? SORT_ICON : 0) + padding

    const content = Math.max(widthOf('cell', cell), widthOf('total', total)) + padding
    const withTitle = (least: number) => Math.max(least, ...title.map(titled))
    const least = withTitle(
      Math.max(
        text === true ? Math.min(content, width) : content,
        Math.min(widthOf('cell', wraps) + padding, width),
      ),
    )
    const characters = Math.ceil((content - padding) / CHARACTER)
    const wrapped = (letters: number) =>
      withTitle(DATE.test(cell) ? least : Math.min(least, letters * CHARACTER + padding))
    return {
      least,
      narrow: text === true ? wrapped(narrowLetters(cell, characters)) : undefined,
      narrowest: text === true ? wrapped(Math.min(5, Math.max(2, Math.ceil(characters / 3)))) : undefined,
      best: Math.max(least, titled(title.join('')), content),
      padding,
      decimals,
    }
  })
}
