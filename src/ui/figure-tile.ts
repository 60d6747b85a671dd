import type { Component } from 'vue'

/** A tile of `<FigureTiles>`: shows a figure of a record, and opens a page with its details. */
export interface FigureTile<Item> {
  title: string
  icon: Component
  /** The figure and its unit: `[12, '份']`. A tile without a figure shows only a text: `['', '股东信息']`. */
  count(record: Item): [count: number | string, unit: string]
  /** Shows the tile only if this returns a truthy value. By default it is always shown, with a grey icon at 0. */
  shown?(record: Item): unknown
  /** Colour of the figure: "bad" is red, "within" (the limit) is blue. */
  tone?(record: Item): 'bad' | 'within' | undefined
  open(record: Item): void
}
