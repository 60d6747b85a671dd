import type { AdvancePaymentSummary, OverdueSummary, ReceivablesSummary } from '@/api/overdue'
import { sum } from './customer'
import type { Data } from './data'
import type { Ask, Operations } from './operation'

type Department = Data['departments'][number]

/** The departments with a report, of one unit or of all. */
const reporting = ({ data, fields: { officeId, companyId, depId } }: Ask) =>
  data.departments.filter(
    (department) =>
      (!officeId || officeId === String(department.officeId)) &&
      (!companyId || companyId === String(department.companyId)) &&
      (!depId || depId === String(department.id)),
  )

/** What is overdue with a department in a month, in yuan: it differs from month to month, and its parts add up. */
function overdueOf({ id }: Department, month: string) {
  const step = (id * 7 + Number(month) * 13) % 11
  const parts = [186_400.5 * step, 64_250.25 * (step % 4), 22_800 * (step % 3)] as const
  const total = sum([...parts])
  const returned = sum([Math.round(total * 0.36)])
  return { parts, total, returned, customers: total ? 1 + (step % 5) : 0 }
}

const degrees = ['无', '短期', '关注', '预警']
const share = (part: number, whole: number) => (whole ? Math.round((part / whole) * 10_000) / 100 : 0)

const head = ({ id: depId, depName }: Department, month: string) => ({
  depId,
  depName,
  overdueReportName: `${depName}${month.slice(4)}月逾期报表`,
})

/** The reports with their total, which has no shares of its own. */
function withTotal<Row extends OverdueSummary>(reports: Row[]): Row[] {
  const names = Object.keys(reports[0] ?? {}).filter((name) => /num|total|day$|money|receivable$/i.test(name))
  const sums = names.map((name) => [name, sum(reports.map((report) => Number(report[name as keyof Row])))])
  const total = { depName: '合计', overdueReportName: '全部报表', flage: '1', ...Object.fromEntries(sums) }
  return reports.length > 1 ? [...reports, total as Row] : reports
}

export const overdue: Operations = {
  getOverdueReceivableSummary(ask) {
    const month = ask.fields.overdueDate ?? ''
    const reports = reporting(ask).map((department): ReceivablesSummary => {
      const { parts, total, returned, customers } = overdueOf(department, month)
      const receivable = sum([total * 4, 2_600_000])
      const plan = sum([Math.round(total * 0.6)])
      return {
        ...head(department, month),
        riskDegreeAssess:
          customers > 3
            ? '两家下游客户回款放缓，已逐笔核对货权并签订还款计划，下月仍需重点跟进。'
            : degrees[customers % degrees.length],
        overdueCustomerNum: customers,
        overdueTotal: total,
        overdue060day: parts[0],
        overdue6190day: parts[1],
        overdue90day: parts[2],
        budgetReceivable: 900,
        monthEndReceivable: Math.round(receivable / 10_000),
        receivaProp: share(total, receivable),
        o60dayUpProp: share(parts[1] + parts[2], receivable),
        o90dayUpProp: share(parts[2], receivable),
        planReturnMoney: plan,
        haveReturnMoney: returned,
        noReturnMoney: sum([total, -returned]),
        planYieldCoef: share(plan, total),
        haveYieldCoef: share(returned, total),
        haveProgress: share(returned, plan),
      }
    })
    return withTotal(reports)
  },
  getOverduePrepaymentsSummary(ask) {
    const month = ask.fields.overdueDate ?? ''
    const reports = reporting(ask).map((department): AdvancePaymentSummary => {
      const { total, returned, customers } = overdueOf(department, month)
      return {
        ...head(department, month),
        riskDegreeAssess: degrees[customers % degrees.length],
        overdueCustomerNum: customers,
        overdueMoney: total,
        haveReturnMoney: returned,
        noReturnMoney: sum([total, -returned]),
      }
    })
    return withTotal(reports)
  },
}
