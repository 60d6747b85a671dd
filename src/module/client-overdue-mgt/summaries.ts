/*
 * Builds the five overdue summaries, which share one filter. `summaryReport` picks an entry of
 * `summaries` by the page's name and adds the title, the start values and the heading. On loading,
 * `sentQuery` turns the chosen level, unit and month into the fields of the server, and the
 * entry's `columns` show the rows that come back. In the summaries of receivables and advance
 * payments, a tap on a report's name goes on to its customers in the same month.
 */
import { openPage } from '@/host/windows'
import {
  getOverdueDepStockSummary,
  getOverdueDetailShipmentsSummary,
  getOverduePrepaymentsSummary,
  getOverdueProvisionalSummary,
  getOverdueReceivableSummary,
  type AdvancePaymentSummary,
  type OverdueGoods,
  type OverdueQuery,
  type OverdueShipments,
  type OverdueStock,
  type OverdueSummary,
  type ReceivablesSummary,
} from '@/api/overdue'
import { blankIfMissing, ownDecimals, percent, tonsInWan, yuanInWan } from '@/common/amounts'
import { getMonth, sixDigits } from '@/common/dates'
import { same, type Code, type Id } from '@/common/types'
import { anyUnitFields, levelOptions, type AnyUnit } from '@/records/unit/any-unit'
import { optionText, type QueryField } from '@/ui/input/fields'
import type { Report } from '@/ui/reports/report'
import { rowsOf } from '@/ui/row-parts'
import type { ValueColumn } from '@/ui/table/columns'
import { advancePaymentDetails, receivablesDetails, type OverdueScope } from './pages'

/**
 * The month is required here but optional in `OverdueScope`; the start value of `month` fills the
 * gap.
 */
export interface Query extends AnyUnit {
  reportDate: string
}

export const month: QueryField<{ reportDate: string }> = {
  label: '报表日期',
  field: 'reportDate',
  control: 'month',
  // A function, so that the month is worked out when it is needed and not once when the module
  // loads.
  start: () => getMonth(-1),
}
/** Filter of all overdue reports. */
export const fields = [...anyUnitFields(), month] as QueryField<Query>[]

/** The unit is sent in the field of its level: `{ companyId: 101 }`. An empty id means all companies. */
const levelIds: Record<Code, keyof OverdueQuery> = { 1: 'officeId', 2: 'companyId', 3: 'depId' }
export function sentQuery({ searchType, searchId, reportDate }: Query): OverdueQuery {
  // Property keys are text, so the levels 2 and '2' both find `companyId`. Without a level there
  // is no field, and the query carries only the month.
  const field = levelIds[searchType]
  // An empty `searchId` is still sent: level 2 without a unit gives `{ companyId: '' }`, which is
  // not the same as leaving the field out.
  const unit: Partial<Record<keyof OverdueQuery, Id>> = field ? { [field]: searchId } : {}
  return { ...unit, overdueDate: sixDigits(reportDate) } as OverdueQuery
}

/** "2025-03钢结构一部" */
export const scopeText = ({ reportDate, searchType, searchId, sText }: Query) =>
  reportDate + ((searchId ? sText : optionText(levelOptions, searchType)) ?? '')

/** The total row has no details to open and no percentages. */
const isTotal = ({ flage }: OverdueSummary) => same(flage, 1)
/**
 * `value` is a function here, because the whole row is needed to recognize the total. That row
 * shows '-' whatever its field holds, while `blankIfMissing` below goes by the value alone.
 */
const rate = (label: string, value: keyof ReceivablesSummary): ValueColumn<ReceivablesSummary> => ({
  label,
  value: (report) => (isTotal(report) ? '-' : percent(report[value])),
})

/** First figures of a report. A tap on its name opens its customers. */
const head = (
  details: typeof receivablesDetails,
  reportDate: () => string,
): ValueColumn<OverdueSummary>[] => [
  {
    label: '报表名称',
    value: 'overdueReportName',
    text: true,
    canOpen: (report) => !isTotal(report),
    // The report's name is passed on for the title of the details page. The month is asked for at
    // the tap, through a function, and not when the columns are built.
    open: ({ depId, overdueReportName: reportName }) =>
      openPage(details, { depId, reportName, reportDate: reportDate() }),
  },
  { label: '风险度评估', value: 'riskDegreeAssess', text: true },
  { label: '逾期客户数', value: 'overdueCustomerNum' },
]

/**
 * What a summary brings itself. Its `load` takes the query in the server's form, not the filter's,
 * and `note` is a second line under the heading.
 */
type Summary<Row> = Pick<Report<Row, Query>, 'columns' | 'transposed' | 'unit'> & {
  title: string
  note?: string
  load(query: OverdueQuery): Promise<Row[]>
}
/**
 * Turns the table: each department becomes a column headed by its name, or by nothing if the name
 * is missing, and 项目 stands in the corner above the labels.
 */
const byDepartment = { corner: '项目', name: ({ depName = '' }: { depName?: string }) => depName }

const receivables: Summary<ReceivablesSummary> = {
  title: '应收账款',
  load: getOverdueReceivableSummary,
  unit: '万元',
  // The server doesn't say in which unit these two amounts are.
  note: '预算额度、月末总额按上报数',
  transposed: byDepartment,
  // The amounts in `yuanInWan` follow the table's unit. The budget and the month-end total go
  // through `ownDecimals` instead, which is why the note is shown with them.
  columns: ({ query }) => [
    ...head(receivablesDetails, () => query.reportDate),
    ...rowsOf<ReceivablesSummary>(
      {
        逾期总金额: 'overdueTotal',
        '逾期0-60天': 'overdue060day',
        '逾期61-90天': 'overdue6190day',
        逾期90天以上: 'overdue90day',
      },
      yuanInWan,
    ),
    ...rowsOf<ReceivablesSummary>(
      {
        预算应收款额度: 'budgetReceivable',
        月末应收款总额: 'monthEndReceivable',
      },
      ownDecimals,
    ),
    ...rowsOf<ReceivablesSummary>(
      {
        逾期应收占比: 'receivaProp',
        逾期60天以上占比: 'o60dayUpProp',
        逾期90天以上占比: 'o90dayUpProp',
      },
      // The total row has none.
      blankIfMissing(percent, '-'),
    ),
    ...rowsOf<ReceivablesSummary>(
      {
        本月计划回收金额: 'planReturnMoney',
        本月已回金额: 'haveReturnMoney',
        本月未回金额: 'noReturnMoney',
      },
      yuanInWan,
    ),
    rate('计划清收率', 'planYieldCoef'),
    rate('实际清收率', 'haveYieldCoef'),
    rate('完成进度', 'haveProgress'),
  ],
}
const advancePayments: Summary<AdvancePaymentSummary> = {
  title: '预付账款',
  load: getOverduePrepaymentsSummary,
  unit: '万元',
  transposed: byDepartment,
  // Starts with the same columns as the receivables, but the page passed to `head` makes a tap
  // open the customers with advance payments.
  columns: ({ query }) => [
    ...head(advancePaymentDetails, () => query.reportDate),
    ...rowsOf<AdvancePaymentSummary>(
      {
        逾期总金额: 'overdueMoney',
        本月已回金额: 'haveReturnMoney',
        本月未回金额: 'noReturnMoney',
      },
      yuanInWan,
    ),
  ],
}

/**
 * Quantities and money have different units, so each label names its own, and the summaries that
 * use these columns set no unit for the table.
 */
const goods: ValueColumn<OverdueGoods>[] = [
  { label: '数量合计(万吨)', value: 'quantity', as: tonsInWan },
  { label: '金额合计(万元)', value: 'money', as: yuanInWan },
]
/**
 * Endings of field names: '60-90天' stands for both `quantity6090Day` and `money6090Day`. `as
 * const` keeps the exact texts, so that the names put together from them can be checked against
 * the fields of `OverdueStock`.
 */
const ages = {
  '60-90天': '6090Day',
  '90-120天': '90120Day',
  '120-180天': '120180Day',
  '180-360天': '180360Day',
  一年以上: 'More1Year',
} as const
const stock: Summary<OverdueStock> = {
  title: '60天以上库存',
  load: getOverdueDepStockSummary,
  transposed: byDepartment,
  // Each age gives two neighbouring columns, first the quantity and then the money, so five ages
  // make ten. The report's name is plain text here, because this summary has no page of customers
  // to open.
  columns: () => [
    { label: '报表名称', value: 'overdueReportName', text: true },
    ...goods,
    ...Object.entries(ages).flatMap(([label, age]): ValueColumn<OverdueStock>[] => [
      { label: `${label}数量`, value: `quantity${age}`, as: tonsInWan },
      { label: `${label}金额`, value: `money${age}`, as: yuanInWan },
    ]),
  ],
}
/**
 * Makes a summary with one line per department, as it sets no `transposed`. The field of the
 * report's name is a parameter because the two answers differ: `reportName` for goods sent,
 * `overdueReportName` for estimates.
 */
const below = <Row extends { depName?: string }>(
  title: string,
  load: Summary<Row>['load'],
  name: keyof Row & string,
): Summary<Row> => ({
  title,
  load,
  columns: () => [
    { label: '部门', value: 'depName', text: true },
    { label: '报表名称', value: name, text: true },
    ...goods,
  ],
})

/** All summaries, by the name of their page. */
const summaries = {
  'receivables-summary': receivables,
  'advance-payment-summary': advancePayments,
  'sixty-days-inventory': stock,
  'thirty-days-send-goods': below<OverdueShipments>(
    '30天以上发出商品',
    getOverdueDetailShipmentsSummary,
    'reportName',
  ),
  'thirty-days-estimate': below<OverdueGoods>(
    '30天以上暂估',
    getOverdueProvisionalSummary,
    'overdueReportName',
  ),
}

/** Overdue amounts of each department of a unit. */
export function summaryReport(name: string, { reportDate, ...scope }: OverdueScope): Report<object, Query> {
  // The name must be a key of `summaries`, or the destructuring throws. `reportDate` is kept apart
  // from the rest of the scope, so that an empty one is left out of `start` and doesn't take the
  // place of the default month.
  const { title, load, note, ...rest } = summaries[name as keyof typeof summaries] as Summary<object>
  return {
    title: `逾期管理-${title}`,
    start: { ...scope, ...(reportDate && { reportDate }) },
    filter: { fields },
    // The filter's query never goes out as it is: the server knows no `searchType` or `searchId`,
    // only one id field per level.
    load: (query) => load(sentQuery(query)),
    // A missing note is dropped before the join, so the heading doesn't end in an empty line.
    head: ({ query }) => [scopeText(query), note].filter(Boolean).join('\n'),
    ...rest,
  }
}
