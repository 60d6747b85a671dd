/*
 * Lists credits and adds them up by division, company and department. A unit is an object of ids:
 * departmentsIn resolves it to departments, creditsOfUnit picks the credits of those, and sumUp or
 * rejectionsOf turns them into one row. The operations differ mainly in which units they walk
 * through and which credits they count. Everything is computed from the data on each request.
 */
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
/**
 * Statuses 10 to 12 are not pending, and of these only 10 is in force, so 11 and 12 fall in
 * neither group.
 */
const isPending = ({ creditStatus }: Credit) => creditStatus < 10 || creditStatus > 12

/** Filters by division, company and department. Empty ids are ignored. */
const unitFilters = {
  officeId: is(({ officeId }: Department) => officeId),
  companyId: is(({ companyId }: Department) => companyId),
  depId: is(({ id }: Department) => id),
}
/**
 * Takes either a unit or the raw fields of a request. Ids become text because filters compare with
 * request values, and a missing id becomes an empty string, which leaves that level open: a unit
 * with just an officeId covers all departments of the division.
 */
const departmentsIn = (data: Data, unit: object) => {
  const fields = Object.fromEntries(Object.entries(unit).map(([name, id]) => [name, String(id ?? '')]))
  return select(data.departments, fields, unitFilters)
}

export const creditsOfUnit = <Row extends { depId: number }>(data: Data, unit: object, credits: Row[]) => {
  // Works through departments because that is the one link a credit has to a unit. A credit whose
  // department is not in the data belongs to no unit, not even to one without ids.
  const departments = new Set(departmentsIn(data, unit).map(({ id }) => id))
  return credits.filter(({ depId }) => departments.has(depId))
}

/**
 * Narrows by the unit ids in the request first, then by customer name and guarantee. Only "true"
 * makes the guarantee filter do anything.
 */
const requestedCredits = ({ data, fields }: Ask) =>
  select(creditsOfUnit(data, fields, data.credits), fields, {
    customerName: has(({ customerName }) => customerName),
    hasGuaranteeCond: ({ hasGuarantee }, value) => value !== 'true' || hasGuarantee === '1',
  })

/** Returns a function that adds up the credits of a unit. `counted` says which credits `creditPendingCount` counts. */
const sumUp =
  (data: Data, counted = isPending) =>
  (unit: OrgUnit): CreditUnit => {
    const credits = creditsOfUnit(data, unit, data.credits)
    // Money and customers come from credits in force, whereas `counted` is applied to all credits
    // of the unit. A customer on several credits counts once. The sum is rounded to two decimals,
    // so 0.1 + 0.2 gives 0.3.
    const effective = credits.filter(inForce)
    return {
      ...unit,
      approveMoneySum:
        Math.round(effective.reduce((total, { approveMoney }) => total + Number(approveMoney), 0) * 100) /
        100,
      customerCount: new Set(effective.flatMap(({ creditList }) => creditList.map((each) => each.customerId)))
        .size,
      creditPendingCount: credits.filter(counted).length,
    }
  }

/**
 * A sumUp with data and `counted` already bound, so that offices and companies need not know what
 * is being counted.
 */
type SumUp = (unit: OrgUnit) => CreditUnit
const offices = (data: Data, sum: SumUp) =>
  data.offices.map(({ id, officeName }) => ({ ...sum({ officeId: id }), officeName }))
/**
 * Passes both ids, so that the finished rows can still be filtered by division or by company.
 */
const companies = (data: Data, sum: SumUp) =>
  data.companies.map(({ id, officeId, companyName }) => ({
    ...sum({ officeId, companyId: id }),
    companyName,
  }))

/** Divisions or companies with their sums, filtered and sorted. The request sorts by one of three sums; "2" is ascending. */
export function unitsOf({ data, fields }: Ask, sum: SumUp): CreditUnit[] {
  // Type "1" gives divisions, anything else companies. Division rows repeat their name as
  // companyName, so both kinds can be read through that field.
  const rows =
    fields.searchType === '1'
      ? select(offices(data, sum), fields, { searchId: is(({ officeId }) => officeId) }).map((row) => ({
          ...row,
          companyName: row.officeName,
        }))
      : select(companies(data, sum), fields, { searchId: is(({ companyId }) => companyId) })
  const orders = {
    approveMoneySum: fields.creditMoneySort,
    customerCount: fields.creditCustomerSort,
    creditPendingCount: fields.creditPendingCountSort,
  }
  // Takes the first sort field that is not empty, in the order written above: an empty
  // creditMoneySort with creditCustomerSort "2" gives customerCount, ascending. The request must
  // carry at least one of the three, or there is nothing to destructure.
  const [by, order] = Object.entries(orders).find(([, wanted]) => wanted) as [keyof typeof orders, string]
  // Any value other than "2" sorts from high to low.
  const sign = order === '2' ? 1 : -1
  return rows.sort((one, other) => sign * (Number(one[by]) - Number(other[by])))
}

/**
 * Gives departments the shape of a unit, so they can go straight to sumUp or rejectionsOf. The id
 * is renamed to depId, the name departmentsIn filters by.
 */
const departmentsOf = ({ data, fields }: Ask) =>
  departmentsIn(data, fields).map(({ id, officeId, companyId, depName }) => ({
    officeId,
    companyId,
    depId: id,
    depName,
  }))

/** Applications and rejections of a unit in a month such as "202503". */
function rejectionsOf(data: Data, unit: OrgUnit, month = ''): CreditRejections {
  // The month has no hyphen: a createDate of "2025-03-14" is compared as "202503". Without a month
  // no dated credit matches and the row shows zeros.
  const credits = creditsOfUnit(data, unit, data.credits).filter(
    ({ createDate }) => createDate.slice(0, 7).replace('-', '') === month,
  )
  const fallbackAmount = credits.filter(({ creditStatus }) => creditStatus === REJECTED).length
  // Dividing by at least 1 makes an empty month "0.00%" instead of NaN. One rejection among 8
  // applications gives "12.50%".
  return {
    ...unit,
    creditAmount: credits.length,
    fallbackAmount,
    fallbackRatio: `${((fallbackAmount / (credits.length || 1)) * 100).toFixed(2)}%`,
  }
}

/** Lists of credits, and their sums by unit. */
export const creditLists: Operations = {
  findAuditedCreditPage: auditedCredits.page,
  getAuditedCreditStatics: auditedCredits.sums,

  findCreditStandingBookPage(ask) {
    // Status "1" asks for credits in force; any other value, or none, gives the pending ones.
    const credits = requestedCredits(ask).filter(ask.fields.creditStatus === '1' ? inForce : isPending)
    // Pages first and converts afterwards, so applicationOf runs just for the rows that are sent.
    const { list, ...page } = paged(credits, ask.fields)
    return { ...page, list: list!.map((credit): CreditStanding => applicationOf(ask.data, credit)) }
  },

  // Uses the default `counted`, so creditPendingCount holds pending credits here. The three
  // operations below pass inForce, and the same field then holds the number of credits in force.
  getCreditList: (ask) => unitsOf(ask, sumUp(ask.data)),
  getOfficeCreditList: ({ data }) => offices(data, sumUp(data, inForce)),
  getCompanyCreditList: ({ data, fields }) =>
    select(companies(data, sumUp(data, inForce)), fields, {
      officeId: is(({ officeId }) => officeId),
      companyId: is(({ companyId }) => companyId),
    }),
  getDepCreditList: (ask) => departmentsOf(ask).map(sumUp(ask.data, inForce)),

  getOfficeCreditFallbackList: ({ data, fields }) =>
    data.offices.map(({ id, officeName }) =>
      rejectionsOf(data, { officeId: id, officeName }, fields.queryDate),
    ),
  getCompanyCreditFallbackList: ({ data, fields }) =>
    data.companies.map(({ id, officeId, companyName }) =>
      rejectionsOf(data, { officeId, companyId: id, companyName }, fields.queryDate),
    ),
  getCreditFallbackList({ data, fields }) {
    // Expects year and month, "2025-03". Only the first hyphen is removed, so a full date would
    // match nothing.
    const month = fields.createDate?.replace('-', '')
    // Despite its name the field holds a division id, which is compared with officeId below. It
    // has no effect when opCode is "2".
    const { officeName: division } = fields
    return fields.opCode === '2'
      ? data.offices.map(({ id, officeName }) => rejectionsOf(data, { officeId: id, officeName }, month))
      : data.companies
          .filter(({ officeId }) => !division || String(officeId) === division)
          .map(({ id, companyName }) => rejectionsOf(data, { companyId: id, companyName }, month))
  },
  getDepCreditFallbackList: (ask) =>
    departmentsOf(ask).map((unit) => rejectionsOf(ask.data, unit, ask.fields.queryDate)),

  getCustomerCreditList(ask) {
    // The customer type is not taken from the credit but looked up and added to each row, so
    // filtering by it has to wait until after the map.
    const rows = requestedCredits(ask)
      .filter(inForce)
      .map((credit): CustomerCredit => ({
        ...credit,
        customerType: customerOf(ask.data, credit.customerId)?.customerType,
      }))
    return select(rows, ask.fields, { customerType: is(({ customerType }) => customerType) })
  },

  getOverOccupyCount({ data, fields }): OverOccupyRow[] {
    const found = customerOf(data, fields.customerIdStr)
    // Yields one row for a department where the customer has used more than was approved, and none
    // for the others.
    return data.departments.flatMap(({ id: depId, depName = '' }) => {
      const credits = creditsOf(data, found).filter((credit) => credit.depId === depId && inForce(credit))
      // Rounds to two decimals before the comparison, so that floating-point noise cannot pass for
      // an overrun: 0.1 + 0.2 used against 0.3 approved is equal.
      const total = (name: 'approveMoney' | 'usedMoney') =>
        Number(credits.reduce((sum, credit) => sum + Number(credit[name] ?? 0), 0).toFixed(2))
      const [approveMoneySum, usedMoney] = [total('approveMoney'), total('usedMoney')]
      // Using exactly the approved amount is not an overrun. A department without credits has 0
      // and 0 and drops out here too.
      if (usedMoney <= approveMoneySum) return []
      const { customerType } = found!
      return [
        { depId, depName, customerType, creditPendingCount: credits.length, approveMoneySum, usedMoney },
      ]
    })
  },
}
