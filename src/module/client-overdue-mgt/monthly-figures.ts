import { fixed, ownDecimals, plain, sum, type Amount } from '@/common/amounts'
import type { ValueColumn } from '@/ui/table/columns'

/** Total of a field. A negative one is shown as 0: customers who have paid too much owe nothing. */
export function totalOf<Row>(rows: readonly Row[], value: keyof Row & string): string {
  const total = sum(rows.map((row) => row[value] as Amount))
  return total > 0 ? fixed(total) : '0'
}

/** Count in a monthly report, with the sum in the first column. */
export const countColumn = <Row>(label: string, value: keyof Row & string): ValueColumn<Row> => ({
  label,
  value,
  as: plain,
  sum: true,
})

/** Amount in a monthly report, with its total in the first column. `null` counts as 0. */
export const amountColumn = <Row>(label: string, value: keyof Row & string): ValueColumn<Row> => ({
  label,
  value,
  as: ownDecimals,
  sum: true,
  total: (rows) => totalOf(rows, value),
})

/** Several amounts: `amountColumns({ 逾期总金额: 'overdueTotal' })`. */
export const amountColumns = <Row>(fields: Record<string, keyof Row & string>): ValueColumn<Row>[] =>
  Object.entries(fields).map(([label, value]) => amountColumn(label, value))

/** "202503" → "2025年03月". */
export const monthInWords = (month: string) => month.replace(/^(\d{4})-?(\d\d)$/, '$1年$2月')
