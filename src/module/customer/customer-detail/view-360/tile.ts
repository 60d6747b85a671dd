import type { CustomerCounts } from '@/api/customer'
import { toNumber, wan, type Amount } from '@/common/amounts'

/** Colour of a stock in tons, compared with the credit for it in ten thousand tons: "bad" above it, "within" below. */
export const stockTone = (stock: Amount, credit: Amount) =>
  toNumber(stock) > toNumber(credit) * 10_000 ? 'bad' : toNumber(stock) > 0 ? 'within' : undefined

interface Counted {
  counts: CustomerCounts
}

/** Count from `countInfo`. */
export const count = (name: keyof CustomerCounts, unit: string) => ({
  count: ({ counts }: Counted): [number, string] => [Number(counts[name] ?? 0), unit],
})
/** Count from `countInfo`; the tile is hidden if there are none. */
export const countIfAny = (name: keyof CustomerCounts, unit: string) => ({
  ...count(name, unit),
  shown: ({ counts }: Counted) => counts[name],
})
export const timesAndMoney =
  (times: 'lgstCreditTimes' | 'guaranteeTimes', money: 'lgstCreditMoneys' | 'guaranteeMoneys') =>
  ({ counts }: Counted): [number, string] => [counts[times] ?? 0, `笔 / ${wan(counts[money])}`]
