import type { TradeStatistics, TradeStatisticsRow } from '@/api/customer-figures'
import { sum } from '@/common/amounts'

const SUBTOTAL = '小计'

export interface TradeLine extends Partial<TradeStatisticsRow> {
  /** Only on the first line of each month: its number in the table, its name and its totals. */
  month?: { number: number; name: string; total: Partial<TradeStatisticsRow> }
}

/** Lines of the table, grouped by month. */
export function tradeLines({ list = [] }: TradeStatistics): TradeLine[] {
  const months = [...new Set(list.map(({ statisticDate }) => statisticDate))]
  return months.flatMap((name, monthIndex) => {
    const rows = list.filter(({ statisticDate }) => statisticDate === name)
    const total = rows.find(isSubtotal) ?? {
      ladingWeight: sum(rows.map(({ ladingWeight }) => ladingWeight)),
      ladingMoney: sum(rows.map(({ ladingMoney }) => ladingMoney)),
    }
    return rows.map((row, index) => ({
      ...row,
      month: index ? undefined : { number: monthIndex + 1, name, total },
    }))
  })
}

export const isSubtotal = ({ companyName }: TradeLine) => companyName === SUBTOTAL
