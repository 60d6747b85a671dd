import { openPage } from '@/host/windows'
import {
  getCompanyCreditFallbackList,
  getCompanyCreditList,
  getDepCreditFallbackList,
  getDepCreditList,
  getOfficeCreditFallbackList,
  getOfficeCreditList,
  type CreditRejections,
  type CreditUnit,
  type OrgUnit,
} from '@/api/credit-lists'
import { fixed, share, sum } from '@/common/amounts'
import { getMonth, sixDigits } from '@/common/dates'
import type { Code } from '@/common/types'
import { companyCreditList } from '@/module/company/company-detail/pages'
import { barChart, lineBarChart } from '@/ui/charts/options'
import {
  firstTen,
  parentIds,
  type ReportFilter,
  type UnitReportSetting,
  type ParentUnits,
} from '@/ui/reports/use-unit-report'

/** A level of the organisation, with what tells its two reports from those of the others. */
interface Level {
  unit: string
  name: 'officeName' | 'companyName' | 'depName'
  /** The level that the list of credits begins its filter with; departments take that of their filter. */
  queryType?: Code
  parents?: ParentUnits
  ledger(filter: ReportFilter): Promise<CreditUnit[]>
  rejections(filter: ReportFilter): Promise<CreditRejections[]>
}

export const levelsOf = (parents: ParentUnits): Level[] => [
  {
    unit: '事业部',
    name: 'officeName',
    queryType: '1',
    ledger: getOfficeCreditList,
    rejections: ({ period }) => getOfficeCreditFallbackList({ queryDate: sixDigits(period) }),
  },
  {
    unit: '一级部门',
    name: 'companyName',
    queryType: '2',
    ledger: () => getCompanyCreditList(),
    rejections: ({ period }) => getCompanyCreditFallbackList({ queryDate: sixDigits(period) }),
  },
  {
    unit: '二级部门',
    name: 'depName',
    parents,
    ledger: (filter) => getDepCreditList(parentIds(filter)),
    rejections: (filter) =>
      getDepCreditFallbackList({ ...parentIds(filter), queryDate: sixDigits(filter.period) }),
  },
]

const shareOf = (part = 0, whole = 0) => (whole ? share(part, whole) : '0%')

export function listTitle(name = ''): string {
  if (!name) return '客户授信管理'
  return `${name.length > 9 ? `${name.slice(0, 9)}...` : name}授信明细`
}

/** Opens the credits behind a row: those in force, or with a month those of that month. */
const openCredits = ({ name, queryType }: Level, row: OrgUnit, { parentType }: ReportFilter, month = '') =>
  openPage(companyCreditList, {
    fromType: 'credit-statistics-report',
    officeId: row.officeId,
    companyId: row.companyId,
    depId: row.depId,
    titleName: listTitle(row[name]),
    fromStandingBook: month ? '12' : '11',
    queryDate: sixDigits(month),
    queryType: queryType ?? parentType,
    isMoneyLevel: true,
  })

/** The units' names, at the left of both reports. */
const nameColumn = ({ unit, name }: Level) => ({ label: unit, value: name, text: true, total: '合计' })

export const ledgerReport = (level: Level): UnitReportSetting<CreditUnit> => ({
  ...level,
  title: `${level.unit}授信台账`,
  load: level.ledger,
  totalOf: (rows) => ({
    creditPendingCount: sum(rows.map(({ creditPendingCount }) => creditPendingCount)),
    approveMoneySum: sum(rows.map(({ approveMoneySum }) => approveMoneySum)),
  }),
  columns: (around) => [
    nameColumn(level),
    {
      label: '笔数',
      value: 'creditPendingCount',
      sort: 'descending',
      open: (row) => openCredits(level, row, around.filter),
    },
    {
      label: '总额度(万)',
      value: 'approveMoneySum',
      as: (amount) => fixed(amount as number),
      sort: 'descending',
    },
    {
      label: '授信占比',
      value: ({ approveMoneySum }) => shareOf(Number(approveMoneySum), Number(around.total.approveMoneySum)),
      total: '100%',
    },
  ],
  chart(rows) {
    const { first, names } = firstTen(rows, level.name)
    return lineBarChart({
      categories: names,
      line: { name: '授信额度', values: first.map(({ approveMoneySum }) => Number(approveMoneySum)) },
      bars: { name: '笔数', values: first.map(({ creditPendingCount }) => creditPendingCount ?? 0) },
    })
  },
})

export const rejectionReport = (level: Level): UnitReportSetting<CreditRejections> => ({
  ...level,
  title: `${level.unit}授信统计`,
  period: { start: getMonth(0), month: true, text: sixDigits },
  load: level.rejections,
  totalOf(rows) {
    const creditAmount = sum(rows.map((row) => row.creditAmount))
    const fallbackAmount = sum(rows.map((row) => row.fallbackAmount))
    return { creditAmount, fallbackAmount, fallbackRatio: shareOf(fallbackAmount, creditAmount) }
  },
  columns: ({ filter }) => [
    nameColumn(level),
    {
      label: '申请数',
      value: ({ creditAmount }) => creditAmount ?? 0,
      sort: 'descending',
      open: (row) => openCredits(level, row, filter, filter.period),
    },
    {
      label: '驳回数',
      value: ({ fallbackAmount }) => fallbackAmount ?? 0,
      sort: 'descending',
    },
    { label: '驳回比值', value: 'fallbackRatio' },
  ],
  chart(rows) {
    const { first, names } = firstTen(rows, level.name)
    return barChart(names, {
      name: '驳回比值',
      axis: '驳回比值(%)',
      values: first.map(({ creditAmount, fallbackAmount }) =>
        parseFloat(shareOf(fallbackAmount, creditAmount)),
      ),
    })
  },
})
