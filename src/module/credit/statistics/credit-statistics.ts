/*
 * Defines two reports for each of three levels of the organisation: a ledger of the credits in
 * force, and monthly figures of applications and rejections. `ledgerReport` and `rejectionReport`
 * turn an entry of `levels` into a `Report` that says how to load, tabulate and chart the rows.
 * The query chosen in the filters goes to `load` and comes back to the columns as `shown.query`,
 * so that a tap on a count opens the list of credits for the same unit and period.
 */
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
import { fixed, percentOf, toNumber } from '@/common/amounts'
import { getMonth, sixDigits } from '@/common/dates'
import type { Code, Id } from '@/common/types'
import { companyPages } from '@/module/company/company-detail/pages'
import { listTitle } from '@/records/credit/texts'
import { levelFirst, shortCompanies } from '@/records/unit/unit-fields'
import { barChart, lineBarChart } from '@/ui/charts/options'
import type { QueryField } from '@/ui/input/fields'
import { firstTen, type Report } from '@/ui/reports/report'

/** The division or company whose departments are shown. */
interface Parent {
  queryType?: Code
  officeId?: Id
  companyId?: Id
}
/** `month` is "2025-03". */
interface Month extends Parent {
  month: string
}

/** A level of the organisation, with the fields and requests of its two reports. */
interface Level {
  unit: string
  /**
   * Field of a row with the unit's name. It also supplies the names in the charts and the title of
   * the opened list.
   */
  name: 'officeName' | 'companyName' | 'depName'
  /** Level preselected in the list of credits. For departments it comes from their filter. */
  queryType?: Code
  choices?: QueryField<Parent>[]
  ledger(parent: Parent): Promise<CreditUnit[]>
  rejections(query: Parent & { queryDate: string }): Promise<CreditRejections[]>
}

export const levels: Level[] = [
  {
    unit: '事业部',
    name: 'officeName',
    queryType: '1',
    ledger: getOfficeCreditList,
    rejections: ({ queryDate }) => getOfficeCreditFallbackList({ queryDate }),
  },
  {
    unit: '一级部门',
    name: 'companyName',
    queryType: '2',
    // The wrapper keeps the parent, which the report passes to `ledger`, from reaching the request
    // function.
    ledger: () => getCompanyCreditList(),
    rejections: ({ queryDate }) => getCompanyCreditFallbackList({ queryDate }),
  },
  {
    unit: '二级部门',
    name: 'depName',
    choices: levelFirst({ 事业部: 'officeId', 一级部门: 'companyId' }, shortCompanies),
    ledger: getDepCreditList,
    rejections: getDepCreditFallbackList,
  },
]

/**
 * A missing or zero whole gives 0% instead of a division by zero; otherwise 1 of 3 gives 33.33%.
 */
const shareOf = (part = 0, whole = 0) => (whole ? percentOf(part, whole) : '0%')

/** Opens the credits behind a row: those in force or, with `month`, those of that month. */
const openCredits = ({ name, queryType }: Level, row: OrgUnit, query: Parent & Partial<Month>) =>
  openPage(companyPages.credits, {
    fromType: 'credit-statistics-report',
    officeId: row.officeId,
    companyId: row.companyId,
    depId: row.depId,
    titleName: listTitle(row[name]),
    fromStandingBook: query.month ? '12' : '11',
    queryDate: sixDigits(query.month ?? ''),
    queryType: queryType ?? query.queryType,
    isMoneyLevel: true,
  })

/** First column of both reports: the names of the units. */
const nameColumn = ({ unit, name }: Level) => ({ label: unit, value: name, text: true, total: '合计' })

export const ledgerReport = (level: Level): Report<CreditUnit, Parent> => ({
  title: `${level.unit}授信台账`,
  choices: level.choices,
  load: level.ledger,
  columns: (shown) => [
    nameColumn(level),
    {
      label: '笔数',
      value: 'creditPendingCount',
      sum: true,
      sort: 'descending',
      open: (row) => openCredits(level, row, shown.query),
    },
    {
      label: '总额度(万)',
      value: 'approveMoneySum',
      as: fixed,
      sum: true,
      sort: 'descending',
    },
    {
      label: '授信占比',
      // With amounts of 0.1 and 1234.2 the sum is 1234.3, so the first row has 0.01%.
      value: ({ approveMoneySum }) => shareOf(toNumber(approveMoneySum), shown.sumOf('approveMoneySum')),
      total: '100%',
    },
  ],
  chart(rows) {
    // The values below come from `first`, not from `rows`, so that they match `names` from the
    // same call.
    const { first, names } = firstTen(rows, level.name)
    return lineBarChart({
      categories: names,
      line: {
        name: '授信额度(万)',
        axis: '授信额度',
        values: first.map(({ approveMoneySum }) => toNumber(approveMoneySum)),
      },
      bars: { name: '笔数', values: first.map(({ creditPendingCount }) => creditPendingCount ?? 0) },
    })
  },
})

/**
 * The starting month is fixed when this function is called, not when the report is opened or
 * loaded.
 */
export const rejectionReport = (level: Level): Report<CreditRejections, Month> => ({
  title: `${level.unit}授信统计`,
  start: { month: getMonth(0) },
  choices: [
    ...((level.choices ?? []) as QueryField<Month>[]),
    { label: '月份', field: 'month', control: 'month' },
  ],
  // The request takes the month as `queryDate`, so 2025-03 is sent as 202503, and `month` itself
  // is left out.
  load: ({ month, ...parent }) => level.rejections({ ...parent, queryDate: sixDigits(month) }),
  columns: (shown) => [
    nameColumn(level),
    {
      label: '申请数',
      value: ({ creditAmount }) => creditAmount ?? 0,
      sum: true,
      sort: 'descending',
      open: (row) => openCredits(level, row, shown.query),
    },
    { label: '驳回数', value: ({ fallbackAmount }) => fallbackAmount ?? 0, sum: true, sort: 'descending' },
    {
      label: '驳回比值',
      value: 'fallbackRatio',
      // Computed from the sums, since the ratios of the rows can't be added and may be `--`.
      total: () => shareOf(shown.sumOf('fallbackAmount'), shown.sumOf('creditAmount')),
    },
  ],
  // The ratio is computed again rather than read from `fallbackRatio`, because `--` would parse as
  // NaN. A unit without applications gets 0%, and `parseFloat` drops the percent sign.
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
