import { fixed, ownDecimals, plain, sum, type Amount } from '@/common/amounts'
import type { ValueColumn } from '@/ui/table/columns'

/** Nothing is left to pay where customers have paid too much. */
const total = (amount: number) => (amount > 0 ? fixed(amount) : '0')

/** How many of something a month's report counts. Its first column sums them up. */
export const summedCount = <Row>(label: string, value: keyof Row & string): ValueColumn<Row> => ({
  label,
  value,
  as: plain,
  sum: true,
})

/** Amounts of a month's report, which its first column sums up. A missing one is 0. */
export const summedUp = <Row>(of: Record<string, keyof Row & string>): ValueColumn<Row>[] =>
  Object.entries(of).map(([label, value]) => ({
    label,
    value,
    as: ownDecimals,
    sum: true,
    total: (rows) => total(sum(rows.map((row) => row[value] as Amount))),
  }))

/** "202503" in words: "2025年03月". */
export const monthInWords = (month: string) => month.replace(/^(\d{4})-?(\d\d)$/, '$1年$2月')
