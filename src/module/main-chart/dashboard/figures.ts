import { sum, toNumber, type Amount } from '@/common/amounts'
import { same, type Code } from '@/common/types'
import type { MainPageInfo } from '@/api/main-page'

interface Part {
  name: string
  value: number
}

/** The first nine units with an amount, and the sum of the others. */
export function firstNine(units: { name?: string; amount: Amount }[]): Part[] {
  const parts = units.flatMap(({ name, amount }) =>
    name && toNumber(amount) > 0 ? [{ name, value: toNumber(amount) }] : [],
  )
  const others = sum(parts.slice(9).map(({ value }) => value))
  return [...parts.slice(0, 9), ...(others ? [{ name: '其它', value: others }] : [])]
}

const supplierClasses: Record<string, string> = {
  1: '仓库',
  2: '国内货代',
  3: '国际货代',
  4: '国际承运人',
}

/** Number of suppliers with a credit, by class. */
export const suppliersByClass = (credits: MainPageInfo['logisticsCreditList'] = []): Part[] =>
  credits.map(({ creditClassify, customerCount }) => ({
    name: supplierClasses[creditClassify] ?? '其他',
    value: Number(customerCount) || 0,
  }))

/** New customers by month, with a series of bars for each of the given types that occurs. */
export function growth(rows: MainPageInfo['customerList'] = [], types: { code: Code; name: string }[]) {
  const known = rows.filter(({ customerType }) => types.some(({ code }) => same(code, customerType)))
  const months = [...new Set(known.map(({ yearMonth }) => String(yearMonth)))]
  const bars = types.map(({ code, name }) => ({
    name,
    values: months.map((month) => {
      const counts = known.filter((row) => same(row.customerType, code) && same(row.yearMonth, month))
      return counts.length ? sum(counts.map(({ customerCount }) => customerCount)) / counts.length : 0
    }),
  }))
  return { months, bars: bars.filter(({ values }) => values.some(Boolean)) }
}
