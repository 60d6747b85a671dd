import type { Component } from 'vue'

/** A tile of `<FigureTiles>`: shows a figure of a record and opens the page behind it. */
export interface FigureTile<Item> {
  title: string
  icon: Component
  /** The figure and its unit, for instance `[12, '份']`. A text instead of a figure is possible: `['', '股东信息']`. */
  count(record: Item): [count: number | string, unit: string]
  /** Shows the tile only if this returns a truthy value. By default it is always shown, with a grey icon at 0. */
  shown?(record: Item): unknown
  tone?(record: Item): 'bad' | 'within' | undefined
  open(record: Item): void
}
