import type {
  CreditRejections,
  CreditStanding,
  CreditUnit,
  CustomerCredit,
  OrgUnit,
} from '@/api/credit-lists'
import { auditedBy, creditsOf, sumsOf } from './company'
import { applicationOf } from './credit'
import type { Data } from './data'
import type { Credit } from './data/credits'
import { byId, holds, matches, paged, type Ask, type Operations } from './operation'

const REJECTED = 6
const inForce = ({ creditStatus }: Credit) => creditStatus === 10
const isPending = ({ creditStatus }: Credit) => creditStatus < 10 || creditStatus > 12
const namesOf = ({ creditList }: Credit) => creditList.map(({ customerName }) => customerName).join('、')

/** The credits of a unit; an id that is missing or empty sets no condition. */
const creditsOfUnit = (data: Data, { officeId, companyId, depId }: OrgUnit) =>
  data.credits.filter((credit) => {
    const department = byId(data.departments, String(credit.depId))!
    return (
      matches(department.officeId, String(officeId ?? '')) &&
      matches(department.companyId, String(companyId ?? '')) &&
      matches(department.id, String(depId ?? ''))
    )
  })

const sought = ({ data, fields }: Ask) =>
  creditsOfUnit(data, fields).filter(
    (credit) =>
      holds(namesOf(credit), fields.customerName) &&
      (fields.hasGuaranteeCond !== 'true' || credit.hasGuarantee === '1'),
  )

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
  data.departments
    .filter((each) => matches(each.officeId, fields.officeId) && matches(each.companyId, fields.companyId))
    .map(({ id, officeId, companyId, depName }) => ({ officeId, companyId, depId: id, depName }))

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
  findAuditedCreditPage: (ask) => paged(creditsOf(ask, auditedBy), ask.fields),
  getAuditedCreditStatics: (ask) => sumsOf(creditsOf(ask, auditedBy)),

  findCreditStandingBookPage(ask) {
    const credits = sought(ask).filter(ask.fields.creditStatus === '1' ? inForce : isPending)
    const rows = credits.map((credit): CreditStanding => ({
      ...applicationOf(ask.data, credit),
      customerName: namesOf(credit),
      depName: credit.depName,
      createBy: { id: credit.createBy },
    }))
    return paged(rows, ask.fields)
  },

  getCreditList({ data, fields }): CreditUnit[] {
    const rows =
      fields.searchType === '1'
        ? offices(data)
            .filter(({ officeId }) => matches(officeId, fields.searchId))
            .map((row) => ({ ...row, companyName: row.officeName }))
        : companies(data).filter(({ companyId }) => matches(companyId, fields.searchId))
    const orders = {
      approveMoneySum: fields.creditMoneySort,
      customerCount: fields.creditCustomerSort,
      creditPendingCount: fields.creditPendingCountSort,
    }
    const [by, order] = Object.entries(orders).find(([, each]) => each) as [keyof typeof orders, string]
    return rows.sort((one, other) => (order === '2' ? one[by] - other[by] : other[by] - one[by]))
  },
  getOfficeCreditList: ({ data }) => offices(data, inForce),
  getCompanyCreditList: ({ data, fields: { officeId, companyId } }) =>
    companies(data, inForce).filter(
      (row) => matches(row.officeId, officeId) && matches(row.companyId, companyId),
    ),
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

  getCustomerCreditList: (ask) =>
    sought(ask)
      .filter(inForce)
      .map((credit): CustomerCredit => ({
        ...credit,
        customerName: namesOf(credit),
        customerType: byId(ask.data.customers, String(credit.creditList[0]!.customerId))?.customerType,
      }))
      .filter(({ customerType }) => matches(customerType, ask.fields.customerType)),
}
