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

export const monthColumns = (rows: readonly TradeYearRow[], as: Write): ValueColumn<TradeYearRow>[] =>
  (rows[0]?.depList ?? []).map(({ statisticDate }, place) => ({
    label: statisticDate,
    value: ({ depList }) => Number(depList?.[place]?.ladingWeight ?? 0),
    as,
    sum: true,
    sort: 'ascending',
  }))
