import type { TradeYearRow } from '@/api/trade-report'
import type { ValueColumn } from '@/ui/table/columns'

type Write = ValueColumn<TradeYearRow>['as']

/** Tables of sales have a column for each month, behind the one for all of them. */
export const yearColumn = (as: Write): ValueColumn<TradeYearRow> => ({
  label: '合计',
  value: 'ladingWeightDepSum',
  as,
  sum: true,
  sort: 'ascending',
})

/**
 * The months of all rows in the server's order. It leaves out months in which a unit has sold nothing: one that the first
 * rows lack goes before the month that follows it in its own row.
 */
export function monthsOf(rows: readonly TradeYearRow[]): string[] {
  const months: string[] = []
  for (const { depList = [] } of rows) {
    let next = months.length
    for (const { statisticDate } of [...depList].reverse()) {
      const place = months.indexOf(statisticDate)
      if (place < 0) months.splice(next, 0, statisticDate)
      else next = place
    }
  }
  return months
}

/** What a unit has sold in a month, in tons. */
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
