import type { Component } from 'vue'
import type { CustomerCounts } from '@/api/customer'
import { wan } from '@/common/amounts'

/** A way into something that is known of a customer, as `<CustomerTiles>` draws it. */
export interface CustomerTile<Customer> {
  title: string
  icon: Component
  /** The count and its unit; some tiles say something else instead. */
  count(customer: Customer): [count: number | string, unit: string]
  /** Without it the tile always shows, with 0 in grey. */
  shown?(customer: Customer): unknown
  tone?(customer: Customer): 'bad' | undefined
  open(customer: Customer): void
}

interface Counted {
  counts: CustomerCounts
}

/** Most counts are numbers of `countInfo`. */
export const count = (name: keyof CustomerCounts, unit: string) => ({
  count: ({ counts }: Counted): [number, string] => [Number(counts[name] ?? 0), unit],
})
/** The same for a tile that shows only when there is something. */
export const some = (name: keyof CustomerCounts, unit: string) => ({
  ...count(name, unit),
  shown: ({ counts }: Counted) => counts[name],
})
export const timesAndMoney =
  (times: 'lgstCreditTimes' | 'guaranteeTimes', money: 'lgstCreditMoneys' | 'guaranteeMoneys') =>
  ({ counts }: Counted): [number, string] => [counts[times] ?? 0, `笔 / ${wan(counts[money])}`]
