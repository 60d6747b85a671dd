/*
 * Gathers the key figures of a division, company or department, and ranks divisions and companies
 * by their activity in a month. For most figures it calls the handlers of other lists with fields
 * of its own and reads the count or total from their answers. Others are summed directly from the
 * sales, receivables and quality records. `inMonth` supplies the activity of one month to both the
 * rankings and the overviews, so the two agree.
 */
import type { Unit360, UnitCounts, UnitRow } from '@/api/unit-360'
import { daysOfMonth, formatDate, getMonth, yesterday } from '@/common/dates'
import { company } from './company'
import { sum } from './customer'
import { logisticsInventory } from './logistics-inventory'
import { byId, type Ask, type Operations } from './operation'
import { stockReport } from './stock-report'
import { soldBy } from './trade-report'
import { unit, unitPeople } from './unit'

/*
 * Overview of a division, company or department (360°). Each figure is counted by the list that it opens, so that both
 * agree.
 */

interface Of {
  officeId?: string
  companyId?: string
  depId?: string
}
/**
 * The parts of an answer that are used here; handlers may return more.
 */
type Answer = { count?: number; totalMoney?: number }

/**
 * Merges the handlers so that they can be called by name. If two groups shared a name, the later
 * one would win.
 */
const lists = { ...company, ...unit, ...unitPeople, ...logisticsInventory }
/**
 * Keeps the user and data of the original request, so the other list applies the same permissions,
 * but replaces its fields. Otherwise the `id` or `orderBy` of this page would reach that list as
 * well. Undefined values become empty strings.
 */
const ask = (from: Ask, list: string, fields: Record<string, string | undefined>) =>
  lists[list]!({
    ...from,
    fields: Object.fromEntries(Object.entries(fields).map(([name, value = '']) => [name, value])),
  })
const countOf = (from: Ask, list: string, fields: Record<string, string | undefined>) =>
  (ask(from, list, fields) as Answer).count

/** Month `count` months ago, such as "2026-03". */
const monthAgo = (count: number) => {
  const today = new Date()
  // `Date` carries months below 0 into the previous year: two months before January 2026 is
  // "2025-11". Day 1 avoids the overflow that, say, the 31st would cause in a shorter month.
  return formatDate(new Date(today.getFullYear(), today.getMonth() - count, 1), 'yyyy-MM')
}

/** Activity of a unit in one month. */
function inMonth(from: Ask, { officeId, companyId, depId }: Of, month: string) {
  const [interviewStartTime, interviewEndTime] = daysOfMonth(month)
  // The lists know the unit by other field names than `soldBy` does, hence the two forms of the
  // same scope.
  const unitFields = { officeId, createCompanyId: companyId, createDepId: depId }
  // An empty type counts all customers, and type "2" counts the suppliers among them. With 9 new
  // entries, 2 of them suppliers, `newCstmrs` below is 7.
  const customers = (customerType = '') =>
    countOf(from, 'getCstmrPage4Company360', { ...unitFields, customerType, queryDate: `${month}-01` })!
  const suppliers = customers('2')
  const sold = soldBy({ ...from, fields: { officeId, companyId, depId } as Ask['fields'] })
  return {
    newLgsts: suppliers,
    newCstmrs: customers() - suppliers,
    interviewTimes: countOf(from, 'getInterviewPage4Company360', {
      ...unitFields,
      interviewStartTime,
      interviewEndTime,
    })!,
    ladingWeight: sum(sold.filter((each) => each.month === month).map(({ weight }) => weight)),
  }
}

function countsOf(from: Ask, scope: Of): UnitCounts {
  const { data } = from
  const { officeId, companyId, depId } = scope
  const unitFields = { officeId, createCompanyId: companyId, createDepId: depId }
  // The count and the sum of the credits get the same fields, so the money belongs to exactly the
  // credits that are counted.
  const inUse = { ...scope, staConditionFlag: '1' }
  const sold = soldBy({ ...from, fields: scope as Ask['fields'] })
  const year = String(new Date().getFullYear())
  // If an id isn't given, `&&` yields undefined, which is in the array, so the condition holds. If
  // it is given, the id of the department has to equal it as text. Several ids must all match.
  const departments = data.departments.filter(
    (each) =>
      [officeId, undefined].includes(officeId && String(each.officeId)) &&
      [companyId, undefined].includes(companyId && String(each.companyId)) &&
      [depId, undefined].includes(depId && String(each.id)),
  )
  const stock = stockReport.findWarehouseDailyReportPage!({
    ...from,
    fields: { ...scope, reportDate: yesterday() } as Ask['fields'],
  }) as { list: { actualWeight?: number }[] }
  // Receivables carry no id of a unit, so they count if `sapLrzxName` contains the name of one of
  // the departments; those without that text are skipped. Quality records exist per company, so a
  // department shows the number for its whole company. `monthCounts` starts with the current month
  // and goes back two more.
  return {
    depNums: departments.length,
    memberNums: (
      ask(from, 'getUsersByCompanyId', {
        'office.id': officeId,
        'company.id': companyId,
        'sysDep.id': depId,
      }) as unknown[]
    ).length,
    customerNums: countOf(from, 'getCstmrPage4Company360', unitFields),
    monthCounts: [0, 1, 2].map((ago) => inMonth(from, scope, monthAgo(ago))),
    cstmrCredit: countOf(from, 'getCreditPage4Company360', inUse),
    cstmrCreditMoney: (ask(from, 'findCreditStatics4Company360', inUse) as Answer).totalMoney,
    lgstCredit: countOf(from, 'getLogisticsCreditPage4Cmp360', { ...scope }),
    lgstCreditMoney: (ask(from, 'findLgCreditStatics4Cmp360', { ...scope }) as Answer).totalMoney,
    yearLadingWeight: sum(sold.filter(({ month }) => month.startsWith(year)).map(({ weight }) => weight)),
    receivableMoneys: sum(
      data.receivables
        .filter(({ sapLrzxName }) => departments.some(({ depName }) => sapLrzxName?.includes(depName)))
        .flatMap(({ receivableMoney1, receivableMoney2, receivableMoney3 }) => [
          receivableMoney1,
          receivableMoney2,
          receivableMoney3,
        ]),
    ),
    cstmrInvest: countOf(from, 'getInvestPage4Company360', unitFields),
    cstmrInterview: countOf(from, 'getInterviewPage4Company360', unitFields),
    lgstInvest: countOf(from, 'getLgInvestPage4Company360', unitFields),
    lgstInterview: countOf(from, 'getdLgInterviewPage4Company360', unitFields),
    lgstInventory: countOf(from, 'getLogisticsInventoryPage', {
      officeId,
      containCompanyId: companyId,
      requireDepId: depId,
    }),
    qualityTimes: data.qualities.filter(
      (each) =>
        String(each.reportYear) === year &&
        departments.some((department) => department.companyId === each.companyId),
    ).length,
    dayActualWeight: sum(stock.list.map(({ actualWeight }) => actualWeight)),
  }
}

/**
 * Takes the first person of the grade who belongs to the unit; undefined if there is none.
 */
const leaderOf = ({ data }: Ask, grade: number, isOwn: (person: Ask['user']) => boolean) =>
  data.people.find((person) => person.grade === grade && isOwn(person))?.userName

/**
 * Adds customers and suppliers together again, as the ranking shows one number for both.
 */
const month = (from: Ask, scope: Of) => {
  const { newCstmrs, newLgsts, interviewTimes, ladingWeight } = inMonth(from, scope, getMonth(0))
  return { itvThisMonthCount: interviewTimes, cstmrThisMonthCount: newCstmrs + newLgsts, ladingWeight }
}
/**
 * Sorts from high to low by the field that the request names. Without a field the differences are
 * NaN, which `sort` treats as equal, so the rows keep their order. There are no pages: the count
 * is that of the rows returned.
 */
const inOrder = (rows: (UnitRow & ReturnType<typeof month>)[], sortField = '') => {
  const figure = (row: (typeof rows)[number]) => row[sortField as 'ladingWeight']
  return { count: rows.length, list: rows.sort((one, other) => figure(other) - figure(one)) }
}

export const unit360: Operations = {
  // Each row calls other lists three times, twice for customers and once for interviews, so the
  // work grows with the number of units.
  findOfficePage: (from) =>
    inOrder(
      from.data.offices.map(({ id, officeName }) => ({
        id,
        officeName,
        ...month(from, { officeId: String(id) }),
      })),
      from.fields.orderBy,
    ),
  page: (from) =>
    inOrder(
      from.data.companies.map(({ id, companyShortname }) => ({
        id,
        companyShortname,
        ...month(from, { companyId: String(id) }),
      })),
      from.fields.orderBy,
    ),

  // An unknown id gives undefined. The numeric id is passed on as text, the form in which ids
  // arrive in requests.
  getOffice360(from): Unit360 | undefined {
    const office = byId(from.data.offices, from.fields.id)
    return (
      office && {
        officeName: office.officeName,
        quotaPool: 1,
        countInfo: countsOf(from, { officeId: String(office.id) }),
      }
    )
  },
  // The leader of a company is a person of grade 2 in it.
  get360(from): Unit360 | undefined {
    const found = byId(from.data.companies, from.fields.id)
    return (
      found && {
        companyName: found.companyName,
        companyShortname: found.companyShortname,
        companyLeaderName: leaderOf(from, 2, (person) => person.company?.id === found.id),
        countInfo: countsOf(from, { companyId: String(found.id) }),
      }
    )
  },
  // The leader of a department is a person of grade 3. The names of company and division are
  // looked up by the ids of the department, and stay undefined if no match exists.
  getDep360(from): Unit360 | undefined {
    const { departments, companies, offices } = from.data
    const department = byId(departments, from.fields.id)
    return (
      department && {
        depName: department.depName,
        companyId: department.companyId,
        companyName: byId(companies, String(department.companyId))?.companyName,
        officeName: byId(offices, String(department.officeId))?.officeName,
        twoLevelPersonName: leaderOf(from, 3, (person) => person.sysDep?.id === department.id),
        countInfo: countsOf(from, { depId: String(department.id) }),
      }
    )
  },
}
