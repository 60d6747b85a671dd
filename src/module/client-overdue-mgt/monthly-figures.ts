import { fixed, ownDecimals, plain, sum, type Amount } from '@/common/amounts'
import type { ValueColumn } from '@/ui/table/columns'

/** A negative total is shown as 0: customers who have paid too much owe nothing. */
const total = (amount: number) => (amount > 0 ? fixed(amount) : '0')

/** Count in a monthly report, with the sum in the first column. */
export const summedCount = <Row>(label: string, value: keyof Row & string): ValueColumn<Row> => ({
  label,
  value,
  as: plain,
  sum: true,
})

/** Amounts in a monthly report, with their sums in the first column. `null` counts as 0. */
export const summedUp = <Row>(of: Record<string, keyof Row & string>): ValueColumn<Row>[] =>
  Object.entries(of).map(([label, value]) => ({
    label,
    value,
    as: ownDecimals,
    sum: true,
    total: (rows) => total(sum(rows.map((row) => row[value] as Amount))),
  }))

/** "202503" → "2025年03月". */
export const monthInWords = (month: string) => month.replace(/^(\d{4})-?(\d\d)$/, '$1年$2月')
