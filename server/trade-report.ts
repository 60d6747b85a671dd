/*
 * Builds sales reports by division, company, department or customer from sales that are stored per
 * month. A request first selects sales with `soldBy`, then `grouped` forms one group per unit, and
 * the sums of each group become a row. Figures for days aren't stored: they are a fixed share of
 * the month, computed by `partOf`. Rows of a day and of its month are matched by position, so both
 * have to be grouped from the same sales in the same order.
 */
import type { DailySalesRow, TradeStatRow, TradeUnit, TradeYearRow } from '@/api/trade-report'
import { sum } from './customer'
import type { Data } from './data'
import { is, paged, refuse, select, type Ask, type Operations } from './operation'

type Lading = Data['ladings'][number]
type Department = Data['departments'][number]

/** Department that made a sale. */
const departmentOf = (data: Data, { depName }: Lading): Department =>
  data.departments.find((department) => department.depName === depName)!

/** Fields that identify a row, by the level of the report. */
const levels = {
  // A sale names just its department, so its division is found through that. The result also
  // serves as the key of a group: a field that varied between sales of one unit would split its
  // row.
  office: (data: Data, lading: Lading) => {
    const { officeId } = departmentOf(data, lading)
    return { officeId, officeName: data.offices.find(({ id }) => id === officeId)!.officeName }
  },
  company: (data: Data, lading: Lading) => {
    const { companyId } = departmentOf(data, lading)
    return { companyId, companyName: data.companies.find(({ id }) => id === companyId)!.companyName }
  },
  // Includes the company, so that a row of a department also tells where it belongs.
  department: (data: Data, lading: Lading) => {
    const { id: depId, companyId, depName } = departmentOf(data, lading)
    return { companyId, depId, depName }
  },
  customer: (data: Data, { customerId }: Lading) => ({
    customerId,
    customerName: data.customers.find(({ id }) => id === customerId)!.customerName,
  }),
}

/** Sales of the unit that the request names, or all. Some pages send the id of a company as `depId`. */
export const soldBy = ({ data, fields: { officeId, companyId, depId } }: Ask) =>
  data.ladings.filter((lading) => {
    const department = departmentOf(data, lading)
    // A missing or empty id sets no limit. `depId` is compared with two ids, so "5" selects
    // department 5 as well as all departments of company 5.
    const isOne = (id: string | undefined, ...units: number[]) => !id || units.map(String).includes(id)
    return (
      isOne(officeId, department.officeId) &&
      isOne(companyId, department.companyId) &&
      isOne(depId, department.id, department.companyId)
    )
  })

/** Months of a year up to now, latest first. Without a year, the last twelve. */
function monthsOf(data: Data, year = ''): string[] {
  // The months come from the sales themselves, so a month without any sale is not listed. As
  // "yyyy-MM" text they sort by time.
  const all = [...new Set(data.ladings.map(({ month }) => month))].sort().reverse()
  return year ? all.filter((month) => month.startsWith(year)) : all.slice(0, 12)
}

type Level = keyof typeof levels

/** Rows whose customer name contains the text of the request. */
const named = <Row extends TradeUnit>(rows: Row[], { fields }: Ask) =>
  rows.filter(({ customerName = '' }) => customerName.includes(fields.customerName ?? ''))

/** Groups sales by unit or customer. */
function grouped(data: Data, sold: Lading[], level: Level): [TradeUnit, Lading[]][] {
  // A Map keeps the order of insertion, so groups come in the order of their first sale. The same
  // sales thus give the same order of rows each time, which `untilDay` relies on.
  const groups = new Map<string, Lading[]>()
  for (const lading of sold) {
    const key = JSON.stringify(levels[level](data, lading))
    groups.set(key, [...(groups.get(key) ?? []), lading])
  }
  // The key is turned back into the fields of the unit. `customerSum` counts different customers:
  // five sales to two customers give 2.
  return [...groups].map(([key, own]) => [
    {
      ...(JSON.parse(key) as TradeUnit),
      customerSum: new Set(own.map(({ customerId }) => customerId)).size,
    },
    own,
  ])
}

function byMonths(ask: Ask, level: Level): TradeYearRow[] {
  const months = monthsOf(ask.data, ask.fields.year)
  // Limits the sales to the listed months first, so that the total of a row equals the sum of its
  // months.
  const sold = soldBy(ask).filter(({ month }) => months.includes(month))
  return grouped(ask.data, sold, level).map(([unit, own]) => ({
    ...unit,
    ladingWeightDepSum: sum(own.map(({ weight }) => weight)),
    depList: months.map((month) => ({
      statisticDate: month,
      ladingWeight: sum(own.filter((each) => each.month === month).map(({ weight }) => weight)),
    })),
  }))
}

const flags: Record<string, Level> = { 3: 'office', 1: 'company', 0: 'department', 2: 'customer' }
/**
 * A missing or unknown flag means departments.
 */
const levelOf = ({ fields }: Ask) => flags[fields.flag ?? ''] ?? 'department'

/** Share of a month's sales that was made on a day. The shares of all days of a month add up to 1. */
function partOf(day: string): number {
  const [year = 0, month = 0, date = 0] = day.split('-').map(Number)
  // `month` counts from 1 here but from 0 in `Date`, so day 0 of the "next" month is the last day
  // of this one.
  const days = new Date(year, month, 0).getDate()
  // 11 has no common factor with 28, 29, 30 or 31, so the remainder takes each value from 0 to
  // `days` - 1 once, and the odd numbers built from it add up to `days` squared. For February 3 of
  // a 28-day month: 33 % 28 = 5, so the share is 11 / 784, about 1.4 %.
  return (2 * ((date * 11) % days) + 1) / (days * days)
}

/** Sales of a month or a day in yuan, by unit or customer. */
function inPeriod(ask: Ask, month: string, part = 1): TradeStatRow[] {
  const sold = soldBy(ask).filter((lading) => lading.month === month)
  // Money is stored in units of 10,000 yuan: 25 with a share of 0.02 gives 5000 yuan. A row of a
  // customer names the department of its first sale in the period, even if others sold to them,
  // too.
  return grouped(ask.data, sold, levelOf(ask)).map(([unit, own]) => ({
    ...unit,
    ...(levelOf(ask) === 'customer' && { depName: own[0]!.depName }),
    ladingWeight: Number((sum(own.map(({ weight }) => weight)) * part).toFixed(3)),
    ladingMoney: Number((sum(own.map(({ money }) => money)) * 10_000 * part).toFixed(2)),
  }))
}

/**
 * The date has to be readable, since `toISOString` throws a RangeError otherwise. A plain date is
 * both read and written as UTC, so the time zone of the server doesn't shift it.
 */
const dayOf = ({ fields }: Ask) => new Date(fields.statisticDate ?? '').toISOString().slice(0, 10)

/** Sales of a day, with those of its month so far. */
function untilDay(ask: Ask, level: Level): DailySalesRow[] {
  const day = dayOf(ask)
  const month = day.slice(0, 7)
  const date = Number(day.slice(8))
  // The shares of day 1 up to the requested day. Their sum reaches 1 on the last day, when the
  // figure so far equals that of the whole month.
  const parts = Array.from({ length: date }, (_, index) => partOf(`${month}-${index + 1}`))
  const soFar = parts.reduce((all, part) => all + part, 0)
  // `inPeriod` takes its level from the flag of the request, so the wanted level is translated
  // back, such as "company" to "1". This replaces any flag that was sent.
  const asked = {
    ...ask,
    fields: { ...ask.fields, flag: Object.keys(flags).find((flag) => flags[flag] === level)! },
  }
  const whole = inPeriod(asked, month)
  // Both calls select and group the same sales of the month and differ in the share alone, so
  // equal positions mean the same unit.
  return inPeriod(asked, month, partOf(day)).map((row, index) => ({
    ...row,
    monthLadingMoney: Number(((whole[index]!.ladingMoney ?? 0) * soFar).toFixed(2)),
  }))
}
/**
 * `flage` marks the row as a total; the rows that it adds up have 0.
 */
const totalOf = (rows: DailySalesRow[]) => ({
  flage: 1,
  ladingMoney: sum(rows.map(({ ladingMoney }) => ladingMoney)),
  monthLadingMoney: sum(rows.map(({ monthLadingMoney }) => monthLadingMoney)),
  ladingWeight: sum(rows.map(({ ladingWeight }) => ladingWeight)),
})

/** Reports on sales. The paths of the requests begin with `crm/trade/`. */
export const tradeReport: Operations = {
  getTradeYearList: (ask) => named(byMonths(ask, levelOf(ask)), ask),
  // The month arrives without a hyphen and gets one to match the sales: "202603" becomes
  // "2026-03".
  getTradeMonthList: (ask) =>
    named(inPeriod(ask, (ask.fields.statisticDate ?? '').replace(/^(\d{4})/, '$1-')), ask),
  getTradeDayList: (ask) => named(inPeriod(ask, dayOf(ask).slice(0, 7), partOf(dayOf(ask))), ask),

  /** Rows of the companies, followed by the row of their division. */
  getStatistDayList(ask): DailySalesRow[] {
    const rows = untilDay(ask, 'company').map((row) => ({
      ...row,
      flage: 0,
      officeId: ask.data.companies.find(({ id }) => id === row.companyId)!.officeId,
    }))
    return ask.data.offices.flatMap(({ id: officeId, officeName }) => {
      const own = rows.filter((row) => row.officeId === officeId)
      // A division without sales in the month is left out, rather than shown with an empty total.
      return own.length ? [...own, { ...totalOf(own), officeId, officeName }] : []
    })
  },
  findStatistDayDetailPage(ask) {
    const [name = '', direction] = (ask.fields.orderBy ?? '').split(' ')
    // The name is used as a key of the row below, so just these two are accepted. `orderBy` looks
    // like "ladingMoney asc"; any direction other than "asc" sorts from high to low.
    if (!/^(ladingMoney|monthLadingMoney)$/.test(name)) return refuse('排序方式无效')
    const { customerId } = ask.fields
    const value = (row: DailySalesRow) => Number(row[name as 'ladingMoney'] ?? 0)
    const rows = untilDay(ask, 'customer')
      .filter((row) => !customerId || customerId === String(row.customerId))
      .map((row) => ({ ...row, flage: 0 }))
      .sort((one, next) => (direction === 'asc' ? 1 : -1) * (value(one) - value(next)))
    // The total is added before the list is cut into pages. It therefore covers all matching
    // customers and stands at the very end, not at the end of each page.
    return paged([...rows, ...(rows.length ? [totalOf(rows)] : [])], ask.fields)
  },
  findOperationQualityPage({ data, fields }) {
    // Both limits are included, and an empty one is ignored. An undefined value becomes NaN, which
    // passes no comparison, so such rows vanish as soon as a limit is set.
    const within = (value: unknown, least = '', most = '') =>
      (!least || Number(value) >= Number(least)) && (!most || Number(value) <= Number(most))
    // The records name a company but no division, so `officeId` is looked up through the company.
    // Customers of a type other than 1 are left out whatever the request says.
    const rows = select(data.qualities, fields, {
      reportYear: is(({ reportYear }) => reportYear),
      reportQuarterMonth: is(({ reportQuarterMonth }) => reportQuarterMonth),
      companyId: is(({ companyId }) => companyId),
      officeId: is(({ companyId }) => data.companies.find(({ id }) => id === companyId)?.officeId),
      customerId: is(({ customerId }) => customerId),
    }).filter(
      ({ customerType, realTurnoverDay, realReturnRate }) =>
        customerType === 1 &&
        within(realTurnoverDay, fields.realTurnoverDaySmall, fields.realTurnoverDayBig) &&
        within(realReturnRate, fields.realReturnRateSmall, fields.realReturnRateBig),
    )
    return paged(
      rows.map((row) => ({
        ...row,
        customerName: data.customers.find(({ id }) => id === row.customerId)!.customerName,
      })),
      fields,
    )
  },

  // The flags differ from those of the other reports: "1" means companies and "2" customers, but
  // anything else, including "3", means departments.
  getStatisticsListForMb: (ask) =>
    // The page expects the companies of a division as departments, too.
    ask.fields.flag === '1'
      ? byMonths(ask, 'company').map((row) => ({ ...row, depId: row.companyId, depName: row.companyName }))
      : byMonths(ask, ask.fields.flag === '2' ? 'customer' : 'department'),
}
