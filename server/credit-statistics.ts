/*
 * Supplies the department sums and the rejection counts for the report on credits. Units come from
 * the data with their ids, and a helper turns each into one row: sumUp for sums, rejectionsOf for
 * a month's rejections.
 */
import type { CreditRejections, CreditUnit } from '@/api/credit'
import { creditsOf, inForce, sumUp } from './credit-lists'
import type { Data } from './data'
import { matches, type Ask, type Operations } from './operation'

const REJECTED = 6

/**
 * Narrows by division and company, and returns rows in the shape of a unit, with the department's
 * id as depId.
 */
const departments = ({ data, fields }: Ask) =>
  data.departments
    .filter((each) => matches(each.officeId, fields.officeId) && matches(each.companyId, fields.companyId))
    .map(({ id, officeId, companyId, depName }) => ({ officeId, companyId, depId: id, depName }))

/** The applications of a unit in a month, "202503". */
function rejectionsOf(data: Data, unit: CreditRejections, month = ''): CreditRejections {
  // A createDate of "2025-03-14" is compared as "202503", so the month must come without a hyphen.
  const credits = creditsOf(data, unit).filter(
    ({ createDate }) => createDate.slice(0, 7).replace('-', '') === month,
  )
  const fallbackAmount = credits.filter(({ creditStatus }) => creditStatus === REJECTED).length
  // Two rejections among 5 applications give "40.00%"; with no applications the divisor is 1 and
  // the ratio "0.00%".
  return {
    ...unit,
    creditAmount: credits.length,
    fallbackAmount,
    fallbackRatio: `${((fallbackAmount / (credits.length || 1)) * 100).toFixed(2)}%`,
  }
}

/** What the report on credits is made of, beside the lists of units. */
export const creditStatistics: Operations = {
  // Passes inForce as the test for which credits to count.
  getDepCreditList: (ask) => departments(ask).map((unit): CreditUnit => sumUp(ask.data, unit, inForce)),

  getOfficeCreditFallbackList: ({ data, fields }) =>
    data.offices.map(({ id, officeName }) =>
      rejectionsOf(data, { officeId: id, officeName }, fields.queryDate),
    ),
  // Carries officeId along with companyId, so a row also tells its division.
  getCompanyCreditFallbackList: ({ data, fields }) =>
    data.companies.map(({ id, officeId, companyName }) =>
      rejectionsOf(data, { officeId, companyId: id, companyName }, fields.queryDate),
    ),
  getDepCreditFallbackList: (ask) =>
    departments(ask).map((unit) => rejectionsOf(ask.data, unit, ask.fields.queryDate)),
}
