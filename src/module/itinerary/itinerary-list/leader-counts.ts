import { getLeaderPlans, type LeaderPlans } from '@/api/itinerary'
import { getMonth } from '@/common/dates'
import { orDashes } from '@/ui/field-rows'
import type { Report } from '@/ui/reports/report'
import type { ValueColumn } from '@/ui/table/columns'

type Row = LeaderPlans & { month: string }
const orNone = (count: unknown) => String(count || 0)

/**
 * Number of planned visits for each leader in a month; `open` shows them. Only the current month has the column 未走访.
 */
export function leaderCounts(open: (row: Row) => void): Report<Row, { month: string }> {
  const columnsOf = (month: string): ValueColumn<Row>[] => [
    { label: '走访计划', value: 'itviewPlanNums', as: orNone, sort: 'ascending' },
    ...(month === getMonth(0)
      ? [
          {
            label: '未走访',
            value: 'unItviewPlanNums',
            as: orNone,
            tone: 'highlight',
            sort: 'ascending',
          } satisfies ValueColumn<Row>,
        ]
      : []),
    { label: '操作', value: () => '明细', open },
  ]
  // Reuse the columns while the month is the same: new ones would lose the user's sorting.
  let last = { month: '', columns: columnsOf(getMonth(0)) }
  return {
    title: '日程台账',
    choices: [{ label: '计划月份', field: 'month', control: 'month', start: () => getMonth(0) }],
    load: async ({ month }) => (await getLeaderPlans(month)).map((row) => ({ ...row, month })),
    columns: () => [{ label: '走访领导', value: 'itviewLeaderName', as: orDashes, text: true }],
    extraColumns([first]) {
      if (first && first.month !== last.month) last = { month: first.month, columns: columnsOf(first.month) }
      return last.columns
    },
    empty: '暂无数据!',
  }
}
