/*
 * Describes the receivables reports as data: loaders, columns, filters, charts and what a tap
 * opens. `unitReceivables` turns an entry of `levels` into a report by division, company or
 * department, and a tap on a number of customers there opens `receivableReportLrzx` with the ids
 * of that unit. `customerReceivables` describes the customers of one unit, whose names open the
 * customer's own page. Both kinds take their amounts from `moneyColumns`, so the total and its
 * split by age are the same fields in each.
 */
import { openPage } from '@/host/windows'
import {
  getReceivableReportsByCompany,
  getReceivableReportsByDep,
  getReceivableReportsByOffice,
  getReceivableReportsDetail,
  type ReceivableRow,
} from '@/api/receivable-report'
import { fixed, rounded, toNumber } from '@/common/amounts'
import type { Code, Id } from '@/common/types'
import { customerDetailNew } from '@/module/customer/customer-detail/pages'
import { levelFirst, unitName, withNames, withUnitName } from '@/records/unit/unit-fields'
import { lineBarChart } from '@/ui/charts/options'
import type { QueryField } from '@/ui/input/fields'
import { firstTen, type Report } from '@/ui/reports/report'
import { shortUnitName } from '@/ui/reports/short-unit-name'
import type { ValueColumn } from '@/ui/table/columns'
import { receivableReportLrzx } from './pages'

type Column = ValueColumn<ReceivableRow>
/**
 * Column of an amount that is added up in the total row. The type of `value` admits only field
 * names of the row, so a misspelt field doesn't compile.
 */
const money = (label: string, value: keyof ReceivableRow & string): Column => ({
  label,
  value,
  as: fixed,
  sum: true,
})

/** Total receivables, and the same split by age. */
export const moneyColumns = (total = '累计应收款'): Column[] => [
  { ...money(total, 'totalReceivableMoney'), sort: 'ascending' },
  money('60天以内', 'receivableMoney1'),
  money('60-120天', 'receivableMoney2'),
  money('120天以上', 'receivableMoney3'),
]

/**
 * What the report by department can be narrowed to; the other two levels offer no such choice.
 */
interface Parent {
  queryType?: Code
  officeId?: Id
  companyId?: Id
}
interface Level {
  title: string
  corner: string
  /** Title of the column with the total receivables. */
  total?: string
  /**
   * Field with the unit's name, read both for the first column and for the categories of the
   * chart.
   */
  name: 'officeName' | 'companyName' | 'depName'
  parents?: QueryField<Parent>[]
  load: Report<ReceivableRow, Parent>['load']
  open(row: ReceivableRow): void
}

export const levels: Level[] = [
  {
    title: '事业部',
    corner: '事业部',
    total: '累计应收(元)',
    name: 'officeName',
    load: getReceivableReportsByOffice,
    open: ({ officeId, officeName: name }) => openPage(receivableReportLrzx, { officeId, name }),
  },
  {
    title: '一级部门',
    corner: '公司',
    name: 'companyName',
    // The arrow passes nothing on, so a query that the report hands to `load` has no effect at
    // this level.
    load: () => getReceivableReportsByCompany(),
    open: ({ companyId, companyName: name }) => openPage(receivableReportLrzx, { companyId, name }),
  },
  {
    title: '二级部门',
    corner: '',
    name: 'depName',
    parents: levelFirst({ 事业部: 'officeId', 一级部门: 'companyId' }),
    load: getReceivableReportsByDep,
    // Passes two ids, the department and its company, where the other levels pass one; both are
    // part of the page's key.
    open: ({ companyId, depId, depName: name }) => openPage(receivableReportLrzx, { companyId, depId, name }),
  },
]

/** Receivables by units. In the server's total row the label may be in `customerName`. */
export const unitReceivables = ({ title, corner, total, name, parents, load, open }: Level) =>
  ({
    title,
    choices: parents,
    load,
    // Only the divisions set `total`. For the other levels it is undefined, and `moneyColumns`
    // uses its default title.
    columns: () => [
      { label: corner, value: (row) => row[name] ?? row.customerName, text: true, total: '合计' },
      { label: '客户数', value: 'customerNum', sum: true, sort: 'ascending', open },
      ...moneyColumns(total),
    ],
    unit: '元',
    sortedBy: 'customerNum',
    chart(rows) {
      // Line and bars are both built from `first`, so their values stay in step with `names`. The
      // table is in 元 but the line in 万: 250000 is drawn as 25. A missing number of customers is
      // drawn as 0.
      const { first, names } = firstTen(rows, name)
      return lineBarChart({
        categories: names,
        line: {
          name: '累计应收款(万)',
          axis: '累计应收款',
          values: first.map((row) => rounded(toNumber(row.totalReceivableMoney) / 10_000)),
        },
        bars: { name: '客户数', values: first.map(({ customerNum }) => customerNum ?? 0) },
      })
    },
  }) satisfies Report<ReceivableRow, Parent>

/** A tap opens the customer. */
export const customerColumn = (label = ''): Column => ({
  label,
  // A missing name becomes an empty text, and a long one is cut after 50 characters. The tap below
  // still passes the full name.
  value: ({ customerName = '' }) => customerName.slice(0, 50),
  text: true,
  total: '合计',
  open: ({ customerId, customerName }) =>
    openPage(customerDetailNew, { custId: customerId!, custName: customerName }),
})

interface Query extends Parent {
  depId?: Id
  officeName?: string
  companyName?: string
  depName?: string
  customerName?: string
}
/**
 * The filter, the initial query and the title share these fields, so they agree on which ids and
 * names make up a unit.
 */
const units = withNames(levelFirst({ 事业部: 'officeId', 一级部门: 'companyId', 二级部门: 'depId' }))

/** Receivables from each customer of a unit. */
export const customerReceivables = ({
  name,
  ...scope
}: Pick<Query, 'officeId' | 'companyId' | 'depId'> & { name?: string }): Report<ReceivableRow, Query> => ({
  // Computed from the current query, so the title follows the unit chosen in the filter.
  title: (query) => `${shortUnitName(unitName(units, query))}应收明细`,
  start: withUnitName(units, scope, name),
  filter: {
    title: '明细查询',
    fields: [
      ...units,
      { label: '客户名称', field: 'customerName', control: 'text', placeholder: '请输入客户名称关键字' },
    ],
  },
  load: getReceivableReportsDetail,
  columns: () => [customerColumn(), ...moneyColumns()],
  unit: '元',
  sortedBy: 'totalReceivableMoney',
})
