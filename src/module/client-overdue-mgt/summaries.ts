import {
  getOverduePrepaymentsSummary,
  getOverdueReceivableSummary,
  type AdvancePaymentSummary,
  type OverdueQuery,
  type OverdueSummary,
  type ReceivablesSummary,
} from '@/api/overdue'
import { percent, yuanInWan } from '@/common/amounts'
import { getMonth, sixDigits } from '@/common/dates'
import { same, type Code, type Id } from '@/common/types'
import { anyUnitFields, type AnyUnit } from '@/records/unit/any-unit'
import type { QueryField } from '@/ui/input/fields'
import type { Report } from '@/ui/reports/report'
import type { ValueColumn } from '@/ui/table/columns'
import type { OverdueScope } from './pages'

export interface Query extends AnyUnit {
  reportDate: string
}

/** The panel of all reports on what is overdue. */
export const fields: QueryField<Query>[] = [
  ...(anyUnitFields() as QueryField<Query>[]),
  { label: '报表日期', field: 'reportDate', control: 'month', start: getMonth(-1) },
]

/** The unit goes in the field of its level, also when all of that level are meant. */
const levelIds: Record<Code, keyof OverdueQuery> = { 1: 'officeId', 2: 'companyId', 3: 'depId' }
export function sentQuery({ searchType, searchId, reportDate }: Query): OverdueQuery {
  const field = levelIds[searchType]
  const unit: Partial<Record<keyof OverdueQuery, Id>> = field ? { [field]: searchId } : {}
  return { ...unit, overdueDate: sixDigits(reportDate) } as OverdueQuery
}

type Figures<Row> = ValueColumn<Row>[]

/** Figures by their labels, with the fields that they show. */
const figures = <Row>(of: Record<string, keyof Row & string>, as?: ValueColumn<Row>['as']): Figures<Row> =>
  Object.entries(of).map(([label, value]) => ({ label, value, as }))

/** The total of all reports has no shares of its own. */
const rate = (label: string, value: keyof ReceivablesSummary): ValueColumn<ReceivablesSummary> => ({
  label,
  value: (report) => (same(report.flage, 1) ? '-' : percent(report[value])),
})

const head: Figures<OverdueSummary> = [
  { label: '报表名称', value: 'overdueReportName', text: true },
  { label: '风险度评估', value: 'riskDegreeAssess', text: true },
  { label: '逾期客户数', value: 'overdueCustomerNum' },
]

const receivables: Figures<ReceivablesSummary> = [
  ...(head as Figures<ReceivablesSummary>),
  ...figures<ReceivablesSummary>(
    {
      逾期总金额: 'overdueTotal',
      '逾期0-60天': 'overdue060day',
      '逾期61-90天': 'overdue6190day',
      逾期90天以上: 'overdue90day',
    },
    yuanInWan,
  ),
  ...figures<ReceivablesSummary>({
    预算应收款额度: 'budgetReceivable',
    月末应收款总额: 'monthEndReceivable',
  }),
  ...figures<ReceivablesSummary>(
    { 逾期应收占比: 'receivaProp', 逾期60天以上占比: 'o60dayUpProp', 逾期90天以上占比: 'o90dayUpProp' },
    percent,
  ),
  ...figures<ReceivablesSummary>(
    { 本月计划回收金额: 'planReturnMoney', 本月已回金额: 'haveReturnMoney', 本月未回金额: 'noReturnMoney' },
    yuanInWan,
  ),
  rate('计划清收率', 'planYieldCoef'),
  rate('实际清收率', 'haveYieldCoef'),
  rate('完成进度', 'haveProgress'),
]
const advancePayments: Figures<AdvancePaymentSummary> = [
  ...(head as Figures<AdvancePaymentSummary>),
  ...figures<AdvancePaymentSummary>(
    { 逾期总金额: 'overdueMoney', 本月已回金额: 'haveReturnMoney', 本月未回金额: 'noReturnMoney' },
    yuanInWan,
  ),
]

const summary = <Row extends OverdueSummary>(
  title: string,
  load: (query: OverdueQuery) => Promise<Row[]>,
  columns: Figures<Row>,
) => ({ title, load, columns }) as unknown as Summary

interface Summary {
  title: string
  load(query: OverdueQuery): Promise<OverdueSummary[]>
  columns: Figures<OverdueSummary>
}

/** By the names of their pages. */
export const summaries: Record<string, Summary> = {
  'receivables-summary': summary('应收账款', getOverdueReceivableSummary, receivables),
  'advance-payment-summary': summary('预付账款', getOverduePrepaymentsSummary, advancePayments),
}

/** What is overdue with the departments of a unit: each has a column. */
export const summaryReport = (
  { title, load, columns }: Summary,
  { reportDate, ...scope }: OverdueScope,
): Report<OverdueSummary, Query> => ({
  title: `逾期管理-${title}`,
  start: { ...scope, ...(reportDate && { reportDate }) },
  filter: { fields },
  load: (query) => load(sentQuery(query)),
  columns: () => columns,
  unit: '万元',
  across: { corner: '项目', name: ({ depName = '' }) => depName },
})
