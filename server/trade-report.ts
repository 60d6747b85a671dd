import type { TradeYearRow } from '@/api/trade-report'
import { sum } from './customer'
import type { Data } from './data'
import type { Ask, Operations } from './operation'

type Lading = Data['ladings'][number]
type Department = Data['departments'][number]

/** Who has sold, by the department's name. */
const departmentOf = (data: Data, { depName }: Lading): Department =>
  data.departments.find((department) => department.depName === depName)!

/** What a row of a report stands for. */
const levels = {
  office: (data: Data, lading: Lading) => {
    const { officeId } = departmentOf(data, lading)
    return { officeId, officeName: data.offices.find(({ id }) => id === officeId)!.officeName }
  },
  company: (data: Data, lading: Lading) => {
    const { companyId } = departmentOf(data, lading)
    return { companyId, companyName: data.companies.find(({ id }) => id === companyId)!.companyName }
  },
  department: (data: Data, lading: Lading) => {
    const { id: depId, companyId, depName } = departmentOf(data, lading)
    return { companyId, depId, depName }
  },
  customer: (data: Data, { customerId }: Lading) => ({
    customerId,
    customerName: data.customers.find(({ id }) => id === customerId)!.customerName,
  }),
}

/** The sales of one unit, or of all. Some rows name a company as a department. */
export const soldBy = ({ data, fields: { officeId, companyId, depId } }: Ask) =>
  data.ladings.filter((lading) => {
    const department = departmentOf(data, lading)
    const isOne = (id: string | undefined, ...units: number[]) => !id || units.map(String).includes(id)
    return (
      isOne(officeId, department.officeId) &&
      isOne(companyId, department.companyId) &&
      isOne(depId, department.id, department.companyId)
    )
  })

/** The months of a year up to now, the latest first; without one the last twelve. */
function monthsOf(data: Data, year = ''): string[] {
  const all = [...new Set(data.ladings.map(({ month }) => month))].sort().reverse()
  return year ? all.filter((month) => month.startsWith(year)) : all.slice(0, 12)
}

function byMonths(ask: Ask, level: keyof typeof levels): TradeYearRow[] {
  const months = monthsOf(ask.data, ask.fields.year)
  const sold = soldBy(ask).filter(({ month }) => months.includes(month))
  const groups = new Map<string, Lading[]>()
  for (const lading of sold) {
    const key = JSON.stringify(levels[level](ask.data, lading))
    groups.set(key, [...(groups.get(key) ?? []), lading])
  }
  return [...groups].map(([key, own]) => ({
    ...(JSON.parse(key) as TradeYearRow),
    customerSum: new Set(own.map(({ customerId }) => customerId)).size,
    ladingWeightDepSum: sum(own.map(({ weight }) => weight)),
    depList: months.map((month) => ({
      statisticDate: month,
      ladingWeight: sum(own.filter((each) => each.month === month).map(({ weight }) => weight)),
    })),
  }))
}

/** Reports on sales, below the path of trade. */
export const tradeReport: Operations = {
  getStatisticsListForMb: (ask) =>
    // The units of a division are its companies, under both names.
    ask.fields.flag === '1'
      ? byMonths(ask, 'company').map((row) => ({ ...row, depId: row.companyId, depName: row.companyName }))
      : byMonths(ask, ask.fields.flag === '2' ? 'customer' : 'department'),
}
