/*
 * Answers requests for reports on overdue debts and goods, with figures worked out anew for each
 * request. `customersOf` derives a customer's debts from its id and the month; `reportOf` sums
 * them up by department, and `dailyReports` lists them for all departments. The operations choose
 * departments with `reporting` or `customersAsked` and rename the figures to the fields of their
 * answers. As the same customer and month give the same amounts, summaries and details agree.
 * Goods have a formula of their own in `goodsOf`.
 */
import type {
  AdvancePaymentDetail,
  AdvancePaymentSummary,
  DailyCustomer,
  DailyReport,
  LedgerCustomer,
  OverdueCollect,
  OverdueGoods,
  OverdueReport,
  OverdueStock,
  OverdueSummary,
  OverdueType,
  ReceivableAges,
  ReceivablesDetail,
  ReceivablesSummary,
} from '@/api/overdue'
import { sum } from './customer'
import type { Data } from './data'
import type { Ask, Operations } from './operation'

/**
 * Element type of the stored departments, so that it follows the data without a second
 * declaration.
 */
type Department = Data['departments'][number]

/** Departments of the unit that the request names, or all. */
const reporting = ({ data, fields: { officeId, companyId, depId } }: Ask) =>
  data.departments.filter(
    (department) =>
      (!officeId || officeId === String(department.officeId)) &&
      (!companyId || companyId === String(department.companyId)) &&
      (!depId || depId === String(department.id)),
  )

/** Risk degrees, in the order of their codes in the dictionary. */
const degrees = ['无', '短期', '关注', '预警', '危机', '诉讼']
/**
 * A customer keeps the same leader in every month, as the choice depends on its id alone: id 7
 * gives index 7 % 3 = 1.
 */
const leaders = ['陆长风', '宋知远', '方若琳']

/**
 * Debts of a department's customers at the end of a month, in yuan, and the overdue part. All reports are summed up
 * from these figures.
 */
function customersOf(data: Data, { depName }: Department, month = '') {
  // Receivables refer to their department by name, not by id. A department without a row of
  // exactly its name has no customers, and its sums run over empty lists.
  return data.receivables
    .filter((row) => row.depName === depName)
    .map(({ customerId, receivableMoney1 = 0 }) => {
      // A number from 0 to 10 that varies with customer and month. The month must be digits
      // without a dash, or `Number` gives NaN: customer 3 in "202503" gives (21 + 2632539) % 11 =
      // 7. An empty month counts as 0.
      const step = (customerId * 7 + Number(month) * 13) % 11
      // Step 7 gives 130483.5, 19275.75 and 2280, together 152039.25. Step 0 gives three zeros,
      // and only then is the customer not overdue, because the first amount is positive for any
      // other step.
      const overdue = [18_640.5 * step, 6_425.25 * (step % 4), 2_280 * (step % 3)] as const
      const total = sum([...overdue])
      const returned = sum([Math.round(total * 0.36)])
      // Degree and months are 0 exactly when nothing is overdue. Otherwise the degree is 1 to 5, a
      // valid index of `degrees`, and the months are 1 to 6: step 7 gives degree 3 and 2 months.
      // `left` is the total less `returned`, so the two add up to the total again.
      return {
        customerId,
        customerName: data.customers.find(({ id }) => id === customerId)!.customerName,
        degree: total ? 1 + (step % 5) : 0,
        months: total ? 1 + (step % 6) : 0,
        leader: leaders[customerId % leaders.length]!,
        overdue,
        total,
        /** Amounts by age: up to 30, 60, 90, 180 and 360 days, up to 2 and 3 years, and older. */
        due: [Math.round(Number(receivableMoney1) / 4), ...overdue, 0, 0, 0, 0],
        plan: sum([Math.round(total * 0.6)]),
        returned,
        left: sum([total, -returned]),
      }
    })
}
/**
 * Derived from the object above, so a field added or renamed there changes this type and is
 * checked in all functions that use it.
 */
type DueCustomer = ReturnType<typeof customersOf>[number]

/**
 * Relies on the eight entries of `due` and their order. Entries 1 to 3 of `due` are the overdue
 * amounts, so these are part of the receivable total and must not be added to it once more.
 */
const agesOf = ({ overdue, total, due }: DueCustomer): Required<ReceivableAges> => ({
  overdueTotal: total,
  overdue060day: overdue[0],
  overdue6190day: overdue[1],
  overdue90day: overdue[2],
  receivableTotal: sum(due),
  receivable030day: due[0]!,
  receivable3060day: due[1]!,
  receivable6090day: due[2]!,
  receivable90180day: due[3]!,
  receivable180360day: due[4]!,
  receivable12year: due[5]!,
  receivable23year: due[6]!,
  receivable3year: due[7]!,
})

/**
 * Percentage with two decimals: 152039.25 of 600000 gives 25.34. A whole of 0 gives 0 instead of
 * NaN or infinity, which matters for departments without customers or debts.
 */
const share = (part: number, whole: number) => (whole ? Math.round((part / whole) * 10_000) / 100 : 0)

/** Sums up the customers of a department. */
export function reportOf(data: Data, department: Department, month = '') {
  // All sums below use this one list, so the total, its parts and the shares belong to the same
  // customers and month.
  const customers = customersOf(data, department, month)
  const add = (value: (customer: DueCustomer) => number) => sum(customers.map(value))
  const [total, receivable] = [add((each) => each.total), add(({ due }) => sum(due))]
  // Sums in the order of `overdue`. The shares below take the whole total, then the two older
  // parts, then the oldest part alone, each as a percentage of the receivables.
  const parts = [0, 1, 2].map((index) => add(({ overdue }) => overdue[index]!))
  return {
    name: {
      depId: department.id,
      depName: department.depName,
      overdueReportName: `${department.depName}${month.slice(4)}月逾期报表`,
    },
    late: customers.filter((customer) => customer.total).length,
    total,
    parts,
    receivable,
    plan: add(({ plan }) => plan),
    returned: add(({ returned }) => returned),
    left: add(({ left }) => left),
    shares: [total, parts[1]! + parts[2]!, parts[2]!].map((part) => share(part, receivable)),
  }
}

/** Adds a total to the reports. It has no percentages. */
function withTotal<Row extends OverdueSummary>(reports: Row[]): Row[] {
  // Columns are picked by their names in the first report, ignoring case. `overdueCustomerNum`,
  // `overdue060day` and `monthEndReceivable` are added up; `receivaProp`, `o60dayUpProp` and
  // `haveProgress` are not. A new field joins the total or stays out of it by its name alone.
  const names = Object.keys(reports[0] ?? {}).filter((name) => /num|total|day$|money|receivable$/i.test(name))
  const sums = names.map((name) => [name, sum(reports.map((report) => Number(report[name as keyof Row])))])
  const total = { depName: '合计', overdueReportName: '全部报表', flage: '1', ...Object.fromEntries(sums) }
  // A single report gets no total, which would only repeat it. An empty list stays empty.
  return reports.length > 1 ? [...reports, total as Row] : reports
}

/** Goods that a department has stored for too long, in tons and yuan. */
function goodsOf({ id, depName }: Department, month: string, kind: string): OverdueGoods {
  // Zero to eight times 120.5 tons. Department 2 in "202503" with a kind of two characters gives
  // (6 + 1012515 + 2) % 9 = 5, so 602.5 tons and 2325650 yuan.
  const quantity = 120.5 * ((id * 3 + Number(month) * 5 + kind.length) % 9)
  return { depName, overdueReportName: `${depName}${kind}`, quantity, money: quantity * 3860 }
}
/**
 * Endings of the field names that the stock summary builds, such as `quantity6090Day` and
 * `money6090Day`. Their order must match the list of factors there.
 */
const stockAges = ['6090Day', '90120Day', '120180Day', '180360Day', 'More1Year'] as const

/**
 * Returns a function of the request, so it can serve directly as an operation or be called by
 * another one that reshapes its rows.
 */
const goods = (kind: string) => (ask: Ask) =>
  reporting(ask).map((department) => goodsOf(department, ask.fields.overdueDate ?? '', kind))
const receivablesOf = (ask: Ask) =>
  reporting(ask).map((department) => reportOf(ask.data, department, ask.fields.overdueDate))

/** Customers of the department that the request names. */
function customersAsked({ data, fields }: Ask) {
  // Unlike `reporting`, this gives no customers, not those of all departments, if `depId` is
  // missing or unknown.
  const department = data.departments.find(({ id }) => String(id) === fields.depId)
  return department ? customersOf(data, department, fields.overdueDate) : []
}
const returns = ({ plan, returned, left }: DueCustomer) => ({
  planReturnMoney: plan,
  haveReturnMoney: returned,
  noReturnMoney: left,
})

/** Daily reports of all customers. Their ids are the number of the receivable and the month: "3-202503". */
function dailyReports(
  data: Data,
  month: string,
): (DailyReport & { department: Department; customerId: number })[] {
  // Ids count through the customers of all departments, and `getDailyReportDetail` uses the number
  // as a position in this list. Filters must therefore come after the numbering, and the order
  // must stay the same between requests.
  return data.departments
    .flatMap((department) =>
      customersOf(data, department, month).map((customer) => ({ customer, department })),
    )
    .map(({ customer, department }, index) => ({
      id: `${index + 1}-${month}`,
      department,
      customerId: customer.customerId,
      customerName: customer.customerName,
      receivableMoneyTotal: sum(customer.due),
      overdueTotal: customer.total,
      riskDegree: degrees[customer.degree],
      leader: customer.leader,
      condition: customer.total
        ? '工程款结算推迟，客户承诺本月底前付清首批货款；已暂停发货，业务员每周上门对账。'
        : '按合同付款，无异常。',
    }))
}
/**
 * Turns "2025-03-14" into "202503", the form that `customersOf` can calculate with. A missing day
 * gives an empty month.
 */
const monthOf = (day = '') => day.slice(0, 7).replace('-', '')
/**
 * The Swedish locale writes dates as "2025-03-14", in the server's time zone. Both the month and
 * the comparison of days rely on this form.
 */
const yesterday = () => new Date(Date.now() - 86_400_000).toLocaleDateString('sv')
const dailyTotal = (rows: DailyCustomer[]) => ({
  sumReceivableMoneyTotal: sum(rows.map((row) => row.receivableMoneyTotal)),
  sumOverdueTotal: sum(rows.map((row) => row.overdueTotal)),
})

export const overdue: Operations = {
  getOverdueMain(ask): OverdueType[] {
    const month = ask.fields.overdueDate ?? ''
    const reports = receivablesOf(ask)
    // Yuan to units of 10,000 with two decimals: 152039.25 becomes 15.2.
    const inWan = (amounts: unknown[]) => Math.round(sum(amounts as number[]) / 100) / 100
    // The position decides the type code, from 1 for the first list. The second list halves the
    // debts just as `getOverduePrepaymentsSummary` does, and the empty last one keeps type 5 in
    // the answer with no reports.
    const types = [
      reports.map(({ total }) => total),
      reports.map(({ total }) => total / 2),
      ...['库存', '发出商品'].map((kind) =>
        reporting(ask).map((department) => goodsOf(department, month, kind).money),
      ),
      [],
    ]
    return types.map((amounts, index) => ({
      overdueReportType: String(index + 1),
      reportNum: amounts.length,
      overdueTotal: inWan(amounts),
    }))
  },
  // Up to three late customers, their number serves as the index of the risk degree; from four on
  // a sentence takes its place. `monthEndReceivable` is in whole units of 10,000 yuan here, but in
  // yuan in `findOverdueCollect`.
  getOverdueReceivableSummary: (ask) =>
    withTotal(
      receivablesOf(ask).map((report): ReceivablesSummary => ({
        ...report.name,
        riskDegreeAssess:
          report.late > 3
            ? '两家下游客户回款放缓，已逐笔核对货权并签订还款计划，下月仍需重点跟进。'
            : degrees[report.late],
        overdueCustomerNum: report.late,
        overdueTotal: report.total,
        overdue060day: report.parts[0],
        overdue6190day: report.parts[1],
        overdue90day: report.parts[2],
        budgetReceivable: 900,
        monthEndReceivable: Math.round(report.receivable / 10_000),
        receivaProp: report.shares[0],
        o60dayUpProp: report.shares[1],
        o90dayUpProp: report.shares[2],
        planReturnMoney: report.plan,
        haveReturnMoney: report.returned,
        noReturnMoney: report.left,
        planYieldCoef: share(report.plan, report.total),
        haveYieldCoef: share(report.returned, report.total),
        haveProgress: share(report.returned, report.plan),
      })),
    ),
  // Amounts are half of those for receivables, while the number of customers stays whole. The
  // remainder by 4 keeps the index within the first four degrees.
  getOverduePrepaymentsSummary: (ask) =>
    withTotal(
      receivablesOf(ask).map((report): AdvancePaymentSummary => ({
        ...report.name,
        riskDegreeAssess: degrees[report.late % 4],
        overdueCustomerNum: report.late,
        overdueMoney: report.total / 2,
        haveReturnMoney: report.returned / 2,
        noReturnMoney: report.left / 2,
      })),
    ),
  getOverdueReceivableDetails: (ask) =>
    customersAsked(ask).map((customer): ReceivablesDetail => ({
      customerName: customer.customerName,
      riskDegree: degrees[customer.degree],
      overdueMonth: customer.months,
      leader: customer.leader,
      ...agesOf(customer),
      ...returns(customer),
    })),
  // Every amount is halved, so the three ages still add up to `prepayTotal`.
  getOverduePrepaymentsDetails: (ask) =>
    customersAsked(ask).map((customer): AdvancePaymentDetail => ({
      customerName: customer.customerName,
      riskDegree: degrees[customer.degree],
      overdueMonth: customer.months,
      leader: customer.leader,
      overdueMoney: customer.total / 2,
      prepayTotal: customer.total / 2,
      prepay3060Day: customer.overdue[0] / 2,
      prepay6090Day: customer.overdue[1] / 2,
      prepay90180Day: customer.overdue[2] / 2,
      planReturnMoney: customer.plan / 2,
      haveReturnMoney: customer.returned / 2,
      noReturnMoney: customer.left / 2,
    })),

  getOverdueDepStockSummary: (ask) =>
    goods('库存')(ask).map((all): OverdueStock => {
      // The factors add up to 1, so the parts make up the whole: 602.5 tons split into 301.25,
      // 120.5, 90.375, 60.25 and 30.125.
      const part = (value: unknown, index: number) => Number(value) * [0.5, 0.2, 0.15, 0.1, 0.05][index]!
      const parts = stockAges.flatMap((age, index) => [
        [`quantity${age}`, part(all.quantity, index)],
        [`money${age}`, part(all.money, index)],
      ])
      return { ...all, ...Object.fromEntries(parts) }
    }),
  getOverdueDetailShipmentsSummary: (ask) =>
    goods('发出商品')(ask).map(({ overdueReportName: reportName, ...row }) => ({ ...row, reportName })),
  getOverdueProvisionalSummary: goods('暂估'),

  findOverdueCollect(ask): OverdueCollect {
    const { searchType, searchId = '', beginDate } = ask.fields
    // Names the field by which `reporting` filters. Any other type gives an empty name that
    // `reporting` doesn't read, so all departments are listed, as with an empty `searchId`.
    const level = { 1: 'officeId', 2: 'companyId', 3: 'depId' }[searchType ?? ''] ?? ''
    // The fields are replaced, not extended, so other units named in the request have no
    // influence. The copy leaves `ask` unchanged.
    const list = receivablesOf({ ...ask, fields: { [level]: searchId, overdueDate: beginDate! } }).map(
      (report): OverdueReport => ({
        ...report.name,
        overdueStatusDesc: report.late ? '有逾期' : '无逾期',
        overdueCustomerNum: report.late,
        overdueTotalSum: report.total,
        overdue060DaySum: report.parts[0],
        overdue6190DaySum: report.parts[1],
        overdue90DaySum: report.parts[2],
        budgetReceivable: 1_500_000,
        monthEndReceivable: report.receivable,
        overdueReceivaProp: report.shares[0],
        overdue60dayUpProp: report.shares[1],
        overdue90dayUpProp: report.shares[2],
        haveReturnMoneySum: report.returned,
        haveNotReturnMoneySum: report.left,
        planYieldCoef: share(report.plan, report.total),
        haveYieldCoef: share(report.returned, report.total),
        haveProgress: share(report.returned, report.plan),
      }),
    )
    const warningList = [20, 5, 1].map((percent, index) => ({ percentType: index + 1, percent }))
    return { overduePage: { list }, warningList }
  },
  // Here the risk degree is the code as text, "3", where the other reports give its name.
  findOverdueByMonth: (ask) =>
    customersAsked(ask).map((customer): LedgerCustomer => ({
      customerName: customer.customerName,
      riskDegree: String(customer.degree),
      overdueMonth: customer.months,
      leaderName: customer.leader,
      ...agesOf(customer),
      planReturnMoney: customer.plan,
      haveReturnMoney: customer.returned,
      arrears: customer.left,
    })),

  getDailyReportSummary({ data, fields }) {
    const { officeId, companyId, reportDate = '' } = fields
    const day = reportDate || yesterday()
    // The day only selects the month, so all days of a month have the same amounts.
    const reports = dailyReports(data, monthOf(day))
    const offices = data.offices
      .filter(({ id }) => !officeId || officeId === String(id))
      .map(({ id, officeName }) => {
        const companies = data.companies
          .filter((company) => company.officeId === id && (!companyId || companyId === String(company.id)))
          .map((company) => ({
            officeId: id,
            companyId: company.id,
            companyName: company.companyName,
            ...dailyTotal(reports.filter(({ department }) => department.companyId === company.id)),
          }))
        return { id, officeName, companies }
      })
      .filter(({ companies }) => companies.length)
    // Makes a total row for an office or for everything; `countRow` distinguishes it from the rows
    // of companies.
    const add = (rows: { sumReceivableMoneyTotal: number; sumOverdueTotal: number }[]) => ({
      countRow: 1,
      sumReceivableMoneyTotal: sum(rows.map((row) => row.sumReceivableMoneyTotal)),
      sumOverdueTotal: sum(rows.map((row) => row.sumOverdueTotal)),
    })
    // Each office's companies come first, followed by their subtotal. Offices left without
    // companies by the filters were dropped above and get no subtotal.
    const list = offices.flatMap(({ id, officeName, companies }) => [
      ...companies,
      { officeId: id, officeName, ...add(companies) },
    ])
    // Adds up companies, not `list`, which also holds the subtotals and would count each amount
    // twice.
    const all = add(offices.flatMap(({ companies }) => companies))
    // The report of a day is written on the next day.
    const isWritten = day < new Date().toLocaleDateString('sv')
    // Comparing texts works because year, month and day stand in this order with leading zeros.
    // For today or a later day even the total is left out.
    return { condition: { reportDate: `${day} 00:00:00` }, list: isWritten ? [...list, all] : [] }
  },
  getDailyReportSummaryForCompany({ data, fields }) {
    // A filter that is missing or empty lets every row pass. The risk degree is compared by its
    // name, not its code.
    const fits = (asked: string | undefined, value: unknown) => !asked || asked === String(value)
    const list = dailyReports(data, monthOf(fields.reportDate || yesterday())).filter(
      ({ department, customerId, riskDegree }) =>
        fits(fields.officeId, department.officeId) &&
        fits(fields.companyId, department.companyId) &&
        fits(fields.depId, department.id) &&
        fits(fields.customerId, customerId) &&
        fits(fields.riskDegree, riskDegree),
    )
    const all = {
      countRow: 1,
      receivableMoneyTotal: sum(list.map((row) => row.receivableMoneyTotal)),
      overdueTotal: sum(list.map((row) => row.overdueTotal)),
    }
    // `department` served only the filters and is removed from the rows. The ids still come from
    // the unfiltered list, so they remain valid for the detail request. Without rows there is no
    // total either.
    return { list: list.length ? [...list.map(({ department: _, ...row }) => row), all] : [] }
  },
  getDailyReportDetail({ data, fields: { id = '' } }) {
    // "3-202503" gives the entry at index 2 of that month. An id without a month uses yesterday's,
    // and an empty or unknown number ends in `null`.
    const [number, month = monthOf(yesterday())] = id.split('-')
    return dailyReports(data, month)[Number(number) - 1] ?? null
  },
}
