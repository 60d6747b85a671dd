import type {
  CreditRejections,
  CreditStanding,
  CreditUnit,
  CustomerCredit,
  OrgUnit,
  OverOccupyRow,
} from '@/api/credit-lists'
import { auditedCredits } from './company'
import { applicationOf } from './credit'
import { creditsOf, customerOf } from './customer'
import type { Data } from './data'
import type { Credit } from './data/credits'
import type { DepartmentRow as Department } from './data/organisation'
import { has, is, paged, select, type Ask, type Operations } from './operation'

const REJECTED = 6
const inForce = ({ creditStatus }: Credit) => creditStatus === 10
const isPending = ({ creditStatus }: Credit) => creditStatus < 10 || creditStatus > 12

/** Where a record of a department belongs; an id that is missing or empty sets no condition. */
const unitFilters = {
  officeId: is(({ officeId }: Department) => officeId),
  companyId: is(({ companyId }: Department) => companyId),
  depId: is(({ id }: Department) => id),
}
const departmentsIn = (data: Data, unit: object) => {
  const fields = Object.fromEntries(Object.entries(unit).map(([name, id]) => [name, String(id ?? '')]))
  return select(data.departments, fields, unitFilters)
}

const creditsOfUnit = (data: Data, unit: OrgUnit) => {
  const departments = new Set(departmentsIn(data, unit).map(({ id }) => id))
  return data.credits.filter(({ depId }) => departments.has(depId))
}

const sought = ({ data, fields }: Ask) =>
  select(creditsOfUnit(data, fields), fields, {
    customerName: has(({ customerName }) => customerName),
    hasGuaranteeCond: ({ hasGuarantee }, value) => value !== 'true' || hasGuarantee === '1',
  })

/** What the credits of a unit come to; `counted` are those in its count. */
function sumUp(data: Data, unit: OrgUnit, counted = isPending) {
  const credits = creditsOfUnit(data, unit)
  const effective = credits.filter(inForce)
  return {
    ...unit,
    approveMoneySum:
      Math.round(effective.reduce((total, { approveMoney }) => total + Number(approveMoney), 0) * 100) / 100,
    customerCount: new Set(effective.flatMap(({ creditList }) => creditList.map((each) => each.customerId)))
      .size,
    creditPendingCount: credits.filter(counted).length,
  }
}

const offices = (data: Data, counted?: typeof isPending) =>
  data.offices.map(({ id, officeName }) => ({ ...sumUp(data, { officeId: id }, counted), officeName }))
const companies = (data: Data, counted?: typeof isPending) =>
  data.companies.map(({ id, officeId, companyName }) => ({
    ...sumUp(data, { officeId, companyId: id }, counted),
    companyName,
  }))

const departmentsOf = ({ data, fields }: Ask) =>
  departmentsIn(data, fields).map(({ id, officeId, companyId, depName }) => ({
    officeId,
    companyId,
    depId: id,
    depName,
  }))

/** The applications of a unit in a month, "202503". */
function rejectionsOf(data: Data, unit: OrgUnit, month = ''): CreditRejections {
  const credits = creditsOfUnit(data, unit).filter(
    ({ createDate }) => createDate.slice(0, 7).replace('-', '') === month,
  )
  const fallbackAmount = credits.filter(({ creditStatus }) => creditStatus === REJECTED).length
  return {
    ...unit,
    creditAmount: credits.length,
    fallbackAmount,
    fallbackRatio: `${((fallbackAmount / (credits.length || 1)) * 100).toFixed(2)}%`,
  }
}

/** The lists of credits, and what they come to by units. */
export const creditLists: Operations = {
  findAuditedCreditPage: auditedCredits.page,
  getAuditedCreditStatics: auditedCredits.sums,

  findCreditStandingBookPage(ask) {
    const credits = sought(ask).filter(ask.fields.creditStatus === '1' ? inForce : isPending)
    const { list, ...page } = paged(credits, ask.fields)
    return { ...page, list: list!.map((credit): CreditStanding => applicationOf(ask.data, credit)) }
  },

  getCreditList({ data, fields }): CreditUnit[] {
    const rows =
      fields.searchType === '1'
        ? select(offices(data), fields, { searchId: is(({ officeId }) => officeId) }).map((row) => ({
            ...row,
            companyName: row.officeName,
          }))
        : select(companies(data), fields, { searchId: is(({ companyId }) => companyId) })
    const orders = {
      approveMoneySum: fields.creditMoneySort,
      customerCount: fields.creditCustomerSort,
      creditPendingCount: fields.creditPendingCountSort,
    }
    const [by, order] = Object.entries(orders).find(([, each]) => each) as [keyof typeof orders, string]
    return rows.sort((one, other) => (order === '2' ? one[by] - other[by] : other[by] - one[by]))
  },
  getOfficeCreditList: ({ data }) => offices(data, inForce),
  getCompanyCreditList: ({ data, fields }) =>
    select(companies(data, inForce), fields, {
      officeId: is(({ officeId }) => officeId),
      companyId: is(({ companyId }) => companyId),
    }),
  getDepCreditList: (ask) => departmentsOf(ask).map((unit): CreditUnit => sumUp(ask.data, unit, inForce)),

  getOfficeCreditFallbackList: ({ data, fields }) =>
    data.offices.map(({ id, officeName }) =>
      rejectionsOf(data, { officeId: id, officeName }, fields.queryDate),
    ),
  getCompanyCreditFallbackList: ({ data, fields }) =>
    data.companies.map(({ id, officeId, companyName }) =>
      rejectionsOf(data, { officeId, companyId: id, companyName }, fields.queryDate),
    ),
  getDepCreditFallbackList: (ask) =>
    departmentsOf(ask).map((unit) => rejectionsOf(ask.data, unit, ask.fields.queryDate)),

  getCustomerCreditList(ask) {
    const rows = sought(ask)
      .filter(inForce)
      .map((credit): CustomerCredit => ({
        ...credit,
        customerType: customerOf(ask.data, credit.customerId)?.customerType,
      }))
    return select(rows, ask.fields, { customerType: is(({ customerType }) => customerType) })
  },

  getOverOccupyCount({ data, fields }): OverOccupyRow[] {
    const found = customerOf(data, fields.customerIdStr)
    return data.departments.flatMap(({ id: depId, depName = '' }) => {
      const credits = creditsOf(data, found).filter((credit) => credit.depId === depId && inForce(credit))
      const total = (name: 'approveMoney' | 'usedMoney') =>
        Number(credits.reduce((sum, credit) => sum + Number(credit[name] ?? 0), 0).toFixed(2))
      const [approveMoneySum, usedMoney] = [total('approveMoney'), total('usedMoney')]
      if (usedMoney <= approveMoneySum) return []
      const { customerType } = found!
      return [
        { depId, depName, customerType, creditPendingCount: credits.length, approveMoneySum, usedMoney },
      ]
    })
  },
}
