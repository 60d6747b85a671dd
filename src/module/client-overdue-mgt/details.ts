/*
 * Builds the report of a department's overdue customers, for receivables or for advance payments.
 * The page's name picks an entry of `details`, which brings the title, the request and the amount
 * columns, and `detailsReport` sets these among the columns that both kinds share. The month comes
 * from the filter, while the department stays the one that the page was opened with.
 */
import {
  getOverduePrepaymentsDetails,
  getOverdueReceivableDetails,
  type AdvancePaymentDetail,
  type OverdueCustomer,
  type ReceivablesDetail,
} from '@/api/overdue'
import { yuanInWan } from '@/common/amounts'
import { sixDigits } from '@/common/dates'
import type { Id } from '@/common/types'
import type { Report } from '@/ui/reports/report'
import { rowsOf } from '@/ui/row-parts'
import type { ValueColumn } from '@/ui/table/columns'
import { month } from './summaries'

interface Details<Row> {
  title: string
  load(query: { overdueDate: string; depId?: Id }): Promise<Row[]>
  amounts: ValueColumn<Row>[]
}

const receivables: Details<ReceivablesDetail> = {
  title: '应收账款',
  load: getOverdueReceivableDetails,
  amounts: rowsOf(
    {
      逾期总金额: 'overdueTotal',
      '逾期0-60天': 'overdue060day',
      '逾期61-90天': 'overdue6190day',
      逾期90天以上: 'overdue90day',
      业务应收款合计: 'receivableTotal',
      '业务应收款0-30天': 'receivable030day',
      '业务应收款30-60天': 'receivable3060day',
      '业务应收款60-90天': 'receivable6090day',
      '业务应收款90-180天': 'receivable90180day',
      '业务应收款180-360天': 'receivable180360day',
      '1-2年': 'receivable12year',
      '2-3年': 'receivable23year',
      '3年以上': 'receivable3year',
    },
    yuanInWan,
  ),
}
/**
 * The fields are named differently from those of the receivables, so entries can't be moved
 * between the two lists: the total is `overdueMoney` and not `overdueTotal`, and the ages end in
 * `Day` and not `day`.
 */
const advancePayments: Details<AdvancePaymentDetail> = {
  title: '预付账款',
  load: getOverduePrepaymentsDetails,
  amounts: rowsOf(
    {
      逾期总金额: 'overdueMoney',
      业务预付款合计: 'prepayTotal',
      '业务预付款0-30天': 'prepay030Day',
      '业务预付款30-60天': 'prepay3060Day',
      '业务预付款60-90天': 'prepay6090Day',
      '业务预付款90-180天': 'prepay90180Day',
      '业务预付款180-360天': 'prepay180360Day',
      '1-2年': 'prepay12Year',
      '2-3年': 'prepay23Year',
      '3年以上': 'prepay3Year',
    },
    yuanInWan,
  ),
}
/** Both kinds of details, by the name of their page. */
const details = { 'receivables-details': receivables, 'advance-payment-details': advancePayments }

/**
 * All parts may be missing. Without a name the title ends after the dashes, and without a date the
 * start value of the `month` field is left to apply.
 */
interface ReportRef {
  depId?: Id
  reportName?: string
  reportDate?: string
}

/** Report of a department's overdue customers, with a column for each customer. */
export function detailsReport(
  name: string,
  { depId, reportName = '', reportDate }: ReportRef,
): Report<OverdueCustomer, { reportDate: string }> {
  // The name must be a key of `details`: for any other the lookup gives undefined and the
  // destructuring throws. The second cast reduces both kinds to the fields of `OverdueCustomer`,
  // which the shared columns use.
  const { title, load, amounts } = details[name as keyof typeof details] as Details<OverdueCustomer>
  return {
    title: `逾期管理-${title}--${reportName}`,
    start: reportDate ? { reportDate } : {},
    filter: { fields: [month] },
    // `depId` is taken from the page's parameters and not from the query, so a change of the
    // filter can only change the month.
    load: (query) => load({ overdueDate: sixDigits(query.reportDate), depId }),
    head: ({ query }) => query.reportDate,
    unit: '万元',
    transposed: { corner: '项目', name: ({ customerName = '' }) => customerName },
    // The table is transposed, so each entry here is a line, and the customers stand side by side.
    // Amounts pass through `yuanInWan` to agree with the unit above.
    columns: () => [
      { label: '风险度评估', value: 'riskDegree', text: true },
      { label: '最长逾期月份', value: 'overdueMonth' },
      ...amounts,
      { label: '责任人', value: 'leader', text: true },
      ...rowsOf<OverdueCustomer>(
        {
          本月计划回收金额: 'planReturnMoney',
          本月已回金额: 'haveReturnMoney',
          本月未回金额: 'noReturnMoney',
        },
        yuanInWan,
      ),
    ],
  }
}
