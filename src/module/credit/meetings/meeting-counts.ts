/*
 * Turns counts of risk-control meetings into tables and a chart whose numbers lead to the meetings
 * behind them. A row holds its two numbers together with the filter that finds the same meetings,
 * and the column that is tapped adds the tab. The tables by level, kind, result and division leave
 * the tap to `countTable`, while the report by month calls `openMeetings` itself.
 */
import { fire, openPage } from '@/host/windows'
import {
  getMeetingsByMonth,
  type DivisionMeetings,
  type MeetingCounts,
  type MonthMeetings,
} from '@/api/risk-meeting-lists'
import type { Id } from '@/common/types'
import { stackedBarChart } from '@/ui/charts/options'
import { countTable, type CountColumn, type CountTable } from '@/ui/list/count-table'
import type { Report } from '@/ui/reports/report'
import { creditRiskList, type CountedMeetings } from '../pages'

/** Opens the list of the meetings that were counted. A list that is already open gets the filter by the event. */
export function openMeetings(counted: CountedMeetings): void {
  fire(creditRiskList, 'refresh', counted)
  openPage(creditRiskList, counted)
}

/** A row of counts: meetings under way (`ing`) and held (`ed`), and the filter that finds them (`by`). */
interface Row {
  name?: string
  ing: number
  ed: number
  /**
   * Has no `tabIndex`, because one row fills two columns and each column adds its own.
   */
  by: Omit<CountedMeetings, 'tabIndex'>
}

/**
 * A tap under 已完成 in the row with `{ level: 2 }` gives `{ tabIndex: 1, level: 2 }`. Only the table
 * by division sets `turns`.
 */
const columns = (label: string, turns = false): CountColumn<Row>[] => [
  { label, value: 'name', text: true },
  { label: '进行中', value: 'ing', by: ({ by }) => ({ tabIndex: 0, ...by }) },
  {
    label: '已完成',
    value: 'ed',
    sort: turns ? 'ascending' : undefined,
    by: ({ by }) => ({ tabIndex: 1, ...by }),
  },
]

/**
 * The two middle entries are keys into the server's counts, which `countTables` looks up, so a
 * mistyped key fails the type check.
 */
type Line = [name: string, ing: keyof MeetingCounts, ed: keyof MeetingCounts, by: Row['by']]
const levels: Line[] = [
  ['一级风控会', 'levelIng1', 'leveled1', { level: 1 }],
  ['二级风控会', 'levelIng2', 'leveled2', { level: 2 }],
]
const creditTypes: Line[] = [
  ['客户授信', 'crediting', 'credited', { creditType: -1 }],
  ['物流授信', 'logisticsCrediting', 'logisticsCredited', { creditType: 1 }],
  ['物流金融授信', 'financeCrediting', 'financeCredited', { creditType: 2 }],
  ['供应链授信', 'supplyChainCrediting', 'supplyChainCredited', { creditType: 3 }],
]

/** Counts by level, by kind of credit, and by result. */
export function countTables(counts: MeetingCounts): CountTable[] {
  // A count that the server leaves out is shown as 0.
  const rows = (lines: Line[]): Row[] =>
    lines.map(([name, ing, ed, by]) => ({ name, ing: counts[ing] ?? 0, ed: counts[ed] ?? 0, by }))
  return [
    countTable({ title: '按风控类型统计', columns: columns('风控类型'), rows: rows(levels) }),
    countTable({ title: '按授信类型统计', columns: columns('授信类型'), rows: rows(creditTypes) }),
    countTable({
      title: '按表决意见',
      columns: [
        { label: '表决意见', value: 'name', text: true },
        { label: '数量', value: 'count', by: ({ result }) => ({ tabIndex: 1, result }) },
      ],
      rows: [
        { name: '同意', count: counts.agree ?? 0, result: '通过' },
        { name: '不同意', count: counts.disagree ?? 0, result: '不通过' },
      ],
    }),
  ]
}

/** The server sends up to two rows per division, for meetings under way and held. The table shows them as one. */
export function divisionTable(found: readonly DivisionMeetings[]): CountTable {
  // Keyed by the id as text, so that 7 and "7" end up in the same row.
  const divisions = new Map<Id, Row>()
  for (const { id, officeName: name, busiType, proRiskMeetingOnlineCount } of found) {
    const key = String(id)
    const row = divisions.get(key) ?? { name, ing: 0, ed: 0, by: { officeId: id } }
    // Any `busiType` other than 进行中 counts as held. The number is set, not added, so a second row
    // of the same kind replaces the first. "3" becomes 3, and null or text that is no number
    // becomes 0.
    row[busiType === '进行中' ? 'ing' : 'ed'] = Number(proRiskMeetingOnlineCount) || 0
    divisions.set(key, row)
  }
  // Divisions with equal counts keep the order in which the server first named them.
  const rows = [...divisions.values()].sort((one, other) => other.ed - one.ed)
  return countTable({ title: '按事业部', columns: columns('事业部', true), rows })
}

/** Counts by month, the latest first. */
export const monthReport: Report<MonthMeetings> = {
  title: '按会议时间',
  load: async () =>
    (await getMeetingsByMonth()).sort((one, other) => Number(other.month) - Number(one.month)),
  columns: () => [
    { label: '会议时间', value: 'month', text: true },
    {
      label: '进行中',
      value: 'ing',
      open: ({ month }) => openMeetings({ tabIndex: 0, month: String(month ?? '') }),
    },
    {
      label: '已完成',
      value: 'ed',
      open: ({ month }) => openMeetings({ tabIndex: 1, month: String(month ?? '') }),
    },
  ],
  chart(rows) {
    // The rows come latest first, but the chart runs from the oldest month. Reversing a copy
    // leaves the order of the caller's rows alone.
    const inTime = [...rows].reverse()
    return stackedBarChart(
      inTime.map(({ month }) => String(month ?? '--')),
      [
        { name: '进行中', values: inTime.map(({ ing }) => ing ?? 0) },
        { name: '已完成', values: inTime.map(({ ed }) => ed ?? 0) },
      ],
    )
  },
}
