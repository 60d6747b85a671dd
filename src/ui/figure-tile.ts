import type { Component } from 'vue'

/** A way into something that is known of a record, with its figure, as `<FigureTiles>` draws it. */
export interface FigureTile<Item> {
  title: string
  icon: Component
  /** The count and its unit; some tiles say something else instead. */
  count(record: Item): [count: number | string, unit: string]
  /** Without it the tile always shows, with 0 in grey. */
  shown?(record: Item): unknown
  tone?(record: Item): 'bad' | 'within' | undefined
  open(record: Item): void
}
