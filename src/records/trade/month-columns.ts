import type { TradeYearRow } from '@/api/trade-report'
import type { ValueColumn } from '@/ui/table/columns'

type Write = ValueColumn<TradeYearRow>['as']

/** The first column of figures in tables of sales: the sum of all months, which have a column each. */
export const yearColumn = (as: Write): ValueColumn<TradeYearRow> => ({
  label: '合计',
  value: 'ladingWeightDepSum',
  as,
  sum: true,
  sort: 'ascending',
})

/**
 * Returns the months of all rows in the server's order. The server leaves out months in which a unit has sold nothing,
 * so a month may first appear in a later row: it is inserted before the month that follows it there.
 */
export function monthsOf(rows: readonly TradeYearRow[]): string[] {
  const months: string[] = []
  for (const { depList = [] } of rows) {
    let next = months.length
    for (const { statisticDate } of [...depList].reverse()) {
      const index = months.indexOf(statisticDate)
      if (index < 0) months.splice(next, 0, statisticDate)
      else next = index
    }
  }
  return months
}

/** Returns the weight that a unit has sold in a month, in tons. */
export const soldIn = ({ depList }: TradeYearRow, month: string): number =>
  Number(depList?.find(({ statisticDate }) => statisticDate === month)?.ladingWeight ?? 0)

export const monthColumns = (rows: readonly TradeYearRow[], as: Write): ValueColumn<TradeYearRow>[] =>
  monthsOf(rows).map((month) => ({
    label: month,
    value: (row) => soldIn(row, month),
    as,
    sum: true,
    sort: 'ascending',
  }))
