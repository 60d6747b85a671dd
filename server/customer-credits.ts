/*
 * Sums up the credits of a customer, one row for each department, and supplies the filters that
 * other lists of credits use. A request first finds the customer, then sorts the credits into
 * those in use and those pending, and `departmentRow` adds up the group that is shown. The figures
 * are computed from the data on each request and nothing is changed.
 */
import type { DepartmentCreditRow, DepartmentCredits } from '@/api/customer-credits'
import { creditsOf, customerOf, recordsOf, sum } from './customer'
import type { Data, Person } from './data'
import { creditWorkflow } from './data/credit-workflows'
import { quotaTypes, type Credit } from './data/credits'
import { stepOf } from './data/workflows'
import { rowOfCustomer } from './finance-credit'
import { is, type Ask, type Filters, type Operations } from './operation'

const isInUse = ({ creditStatus }: Credit) => creditStatus === 10
const isPending = (credit: Credit) => stepOf(creditWorkflow, credit) !== undefined
/**
 * Missing amounts count as 0, so a credit with neither amount is not overused, while one with use
 * but no approved amount is.
 */
const isOverused = ({ usedMoney, approveMoney }: Credit) => Number(usedMoney ?? 0) > Number(approveMoney ?? 0)

const groups: Record<string, (credit: Credit) => boolean> = { 1: isInUse, 2: isPending, 4: isOverused }

/** Filters for the credits of a customer. */
export const customerCreditFilters: Filters<Credit> = {
  // A group that is not in the table, such as 3, filters nothing: the lookup gives `undefined` and
  // the credit stays in the list.
  statusForMb: (credit, group) => groups[group]?.(credit) ?? true,
  queryYearForMB: ({ createDate }, year) => createDate.startsWith(year),
  depId: is(({ depId }) => depId),
}

/** Leaders may read the credits of their own unit, leaders of the group (grade 0) all credits. */
function mayRead({ departments }: Data, { grade, company, officeidforapp }: Person, depId: number): boolean {
  // A person with a company is judged by the company alone; the office counts only for persons
  // without one.
  const department = departments.find(({ id }) => id === depId)
  return (
    grade === 0 || (company ? company.id === department?.companyId : officeidforapp === department?.officeId)
  )
}

function departmentRow({ data, user }: Ask, credits: Credit[]): DepartmentCreditRow {
  // `credits` must not be empty. The caller keeps this rule by taking the department ids from the
  // same credits that it then filters. Name and quota type come from the first credit and stand
  // for the whole row.
  const { depId, depName, quotaType } = credits[0]!
  const moneyOf = (rows: Credit[], name: 'approveMoney' | 'applyMoney' | 'usedMoney' | 'creditOccupyMoney') =>
    sum(rows.map((credit) => credit[name]))
  // Only temporary lines with status 90 that belong to one of these credits are added up.
  const temporary = data.temporaryLines.filter(
    ({ creditId, temporaryStatus }) => temporaryStatus === 90 && credits.some(({ id }) => id === creditId),
  )
  // A credit without an approved amount counts with the amount applied for, so pending credits
  // also have a total. Use is split by quota type: type 1 goes to `yfUserMoney`, all others to
  // `sxUseMoney`, and together they cover `totalUseMoney`.
  return {
    dName: depName,
    depId,
    quotaTypeDesc: quotaTypes[Number(quotaType)],
    applyCreditMoney: sum(credits.map(({ approveMoney, applyMoney }) => approveMoney ?? applyMoney)),
    temporaryCreditMoney: sum(temporary.map(({ temporaryMoney }) => temporaryMoney)),
    totalUseMoney: moneyOf(credits, 'usedMoney'),
    creditOccupyMoney: moneyOf(credits, 'creditOccupyMoney'),
    sxUseMoney: moneyOf(
      credits.filter((credit) => credit.quotaType !== 1),
      'usedMoney',
    ),
    yfUserMoney: moneyOf(
      credits.filter((credit) => credit.quotaType === 1),
      'usedMoney',
    ),
    authType: mayRead(data, user, depId) ? '1' : '0',
  }
}

/** Credits of a customer. The paths of the requests begin with `crm/customer/`. */
export const customerCredits: Operations = {
  getCustomerCreditManualListNew(ask): DepartmentCredits {
    const { data, fields } = ask
    const found = data.customers.find(({ customerName }) => customerName === fields.cName)
    const credits = creditsOf(data, found)
    const [inUse, pending] = [credits.filter(isInUse), credits.filter(isPending)]
    // `searchType` chooses only the rows of the list. The counts and sums below always describe
    // both groups.
    const shown = fields.searchType === '2' ? pending : inUse
    return {
      normalCreditCount: inUse.length,
      normalCreditMoney: sum(inUse.map(({ approveMoney }) => approveMoney)),
      auditCreditCount: pending.length,
      auditCreditMoney: sum(pending.map(({ applyMoney }) => applyMoney)),
      list: [...new Set(shown.map(({ depId }) => depId))].map((id) =>
        departmentRow(
          ask,
          shown.filter(({ depId }) => depId === id),
        ),
      ),
    }
  },

  getViewHistoryCredit: ({ data, fields }) => creditsOf(data, customerOf(data, fields.customerId)),

  findLogisticsFinanceCreditList: ({ data, fields }) =>
    recordsOf(data.financeCredits, customerOf(data, fields.cstmrId)).map(rowOfCustomer),
}
