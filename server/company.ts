/*
 * Answers the requests behind a view of one company: its visits, investigations, ordinary credits
 * and logistics credits. Credits pass through one shared set of filters, and list pairs a page
 * with its sums over the same selection, so the sums cover all pages and not just the one shown.
 * The audited variants are exported for use elsewhere, the plain ones are wired into the
 * operations below. Nothing is cached; data is read anew on each request.
 */
import type { InvestigationCounts } from '@/api/company'
import type { CreditSums } from '@/api/credit-lists'
import { same } from '@/common/types'
import type { Data } from './data'
import type { Credit } from './data/credits'
import type { Investigation } from './data/investigations'
import type { LogisticsCredit } from './data/logistics-credits'
import { logisticsInvestWorkflow, logisticsVisitWorkflow } from './data/logistics-records'
import { investigationFilters, investigationPage } from './invest'
import { pageOf } from './logistics-record'
import {
  byId,
  countBy,
  has,
  is,
  paged,
  select,
  since,
  until,
  type Ask,
  type Filters,
  type Operations,
} from './operation'
import { visitPage } from './visit'
import { countVisits } from './visit-statistics'

/**
 * Lets both kinds of credit share the filters and sums. A field that just one kind has needs an
 * `in` test, as hasTemporary shows.
 */
type AnyCredit = Credit | LogisticsCredit

/** A filter value can be a group of statuses, written without separators: 2317 means 2, 3 and 17. */
const groups: Record<string, number[]> = { 2317: [2, 3, 17], 4518: [4, 5, 18], 78: [7, 8] }

/**
 * Built per request because a credit's division and company can be found only through the
 * departments in the data.
 */
const creditFilters = ({ departments }: Data): Filters<AnyCredit> => ({
  officeId: (credit, value) => same(byId(departments, String(credit.depId))?.officeId, value),
  companyId: (credit, value) => same(byId(departments, String(credit.depId))?.companyId, value),
  'createBy.id': is(({ createBy }) => createBy.id),
  depId: is(({ depId }) => depId),
  // "11" keeps credits with status 10 and "13" the pending ones; other values let everything
  // through. isPending is declared further down, which works because filters run on a request,
  // after the module has loaded.
  fromStandingBook: ({ creditStatus }, value) =>
    value === '11' ? creditStatus === 10 : value !== '13' || isPending(creditStatus),
  // Compares year and month without the hyphen: a createDate of "2025-03-14" becomes "202503".
  queryDate: ({ createDate }, value) => createDate.slice(0, 7).replace('-', '') === value,
  // Only "true" narrows the list; "false" does not ask for credits without it. A credit that lacks
  // the field altogether is dropped under "true".
  hasTemporary: (credit, value) => value !== 'true' || ('hasTemporary' in credit && !!credit.hasTemporary),
  hasGuaranteeCond: ({ hasGuarantee }, value) => value !== 'true' || same(hasGuarantee, 1),
  creditType: is(({ creditType }) => creditType),
  useStatus: is(({ useStatus }) => useStatus),
  // Does not look at the value sent: once this filter applies, it keeps useStatus "1".
  staConditionFlag: ({ useStatus }) => useStatus === '1',
  riskCtrlLevel: is(({ riskCtrlLevel }) => riskCtrlLevel),
  // "2317" is found in groups and matches 2, 3 or 17, while "10" is not and becomes the single
  // status 10. A new group must not be spelled like a real status number.
  creditStatus: ({ creditStatus }, value) => (groups[value] ?? [Number(value)]).includes(creditStatus),
  customerName: has(({ customerName }) => customerName),
  beginDate: since(({ expiryDate }) => expiryDate),
  endDate: until(({ expiryDate }) => expiryDate),
  applyStartTime: since(({ expiryDate }) => expiryDate),
  applyEndTime: until(({ expiryDate }) => expiryDate),
})

/** With these filters `createBy.id` is a person who has decided about the credits, not their applicant. */
const auditedFilters = (data: Data): Filters<AnyCredit> => ({
  ...creditFilters(data),
  'createBy.id': ({ id }, value) =>
    data.logs.some(({ busiId, createBy }) => busiId === id && String(createBy.id) === value),
})

/**
 * Differs from isPending in credit-lists: there 1 and 6 are pending and 11 is not, here it is the
 * other way round.
 */
const isPending = (creditStatus: number) => ![1, 6, 10, 12].includes(creditStatus)

/**
 * The amount applied for stands in while approveMoney is null or undefined. An approved 0 counts
 * as 0, because `??` does not fall through on it.
 */
const money = (credits: AnyCredit[]) =>
  credits.reduce((sum, { approveMoney, applyMoney }) => sum + Number(approveMoney ?? applyMoney), 0)

/**
 * Effective and pending credits never overlap, but they need not add up to the total: statuses 1,
 * 6 and 12 are in neither group.
 */
function sumsOf(credits: AnyCredit[]): CreditSums {
  const effective = credits.filter(({ creditStatus }) => creditStatus === 10)
  const audits = credits.filter(({ creditStatus }) => isPending(creditStatus))
  return {
    totalCount: credits.length,
    totalMoney: money(credits),
    totalEffectiveCount: effective.length,
    totalEffectiveMoney: money(effective),
    totalAuditsCount: audits.length,
    totalAuditsMoney: money(audits),
  }
}

/** Credits of a unit, counted by department and by risk-control level. */
function creditReport({ data, fields }: Ask) {
  const credits = select(data.credits, fields, creditFilters(data))
  // Counts the credits by the fields rowOf picks, then finds the credits of each group again to
  // add up their money. The match compares JSON text, so it depends on countBy returning the
  // fields in the order rowOf lists them. creditPendingCount is the group's num, with no test of
  // status here.
  const group = <Row extends object>(rowOf: (credit: Credit) => Row) =>
    countBy(credits, rowOf).map(({ num, ...row }) => ({
      ...row,
      creditPendingCount: num,
      approveMoneySum: money(
        credits.filter((credit) => JSON.stringify(rowOf(credit)) === JSON.stringify(row)),
      ),
    }))
  return {
    depList: group(({ depId, depName }) => ({ depId, depName })),
    riskList: group(({ riskCtrlLevel }) => ({ riskCtrlLevel })),
  }
}

/** A list of credits with its sums. With `audited`, `createBy.id` names a reviewer instead of the applicant. */
const list = (kind: 'credits' | 'logisticsCredits', audited: boolean) => {
  // Both functions below go through this one, which keeps page and sums on the same selection.
  const find = ({ data, fields }: Ask) =>
    select<AnyCredit>(data[kind], fields, audited ? auditedFilters(data) : creditFilters(data))
  return { page: (ask: Ask) => paged(find(ask), ask.fields), sums: (ask: Ask) => sumsOf(find(ask)) }
}
/**
 * Calling list here just creates closures; no data is touched until a request comes in.
 */
export const auditedCredits = list('credits', true)
export const auditedLogisticsCredits = list('logisticsCredits', true)
const credits = list('credits', false)
const logisticsCredits = list('logisticsCredits', false)

export const company: Operations = {
  getInterviewPage4Company360: visitPage,
  getCustomerInterview4Company360: countVisits,
  getInvestPage4Company360: investigationPage,
  getCstmrInvestForOcd360({ data, fields: { createDepId = '' } }): { data: InvestigationCounts } {
    // Passes createDepId alone, so other fields of the request cannot narrow these counts.
    const forms = select(data.investigations, { createDepId }, investigationFilters)
    // Renames num to investTimes and keeps the fields that rowOf grouped by.
    const count = <Row extends object>(rowOf: (form: Investigation) => Row) =>
      countBy(forms, rowOf).map(({ num, ...row }) => ({ ...row, investTimes: num }))
    // Three groupings of the same forms. The label depends on the type alone, so adding it does
    // not split a group; a type missing from the dictionary gets an empty label. Dates are grouped
    // by year: "2025-03-14" counts under "2025年".
    return {
      data: {
        typeList: count(({ investType = '' }) => ({
          investType,
          investTypeDesc:
            data.dictionary.find(({ type, value }) => type === 'invest_type' && value === investType)
              ?.label ?? '',
        })),
        userList: count(({ investigatorName = '' }) => ({ investigatorName })),
        timeList: count(({ investDate }) => ({ investYearForMB: `${investDate.slice(0, 4)}年` })),
      },
    }
  },
  getdLgInterviewPage4Company360: pageOf(({ logisticsVisits }) => logisticsVisits, logisticsVisitWorkflow, {
    interviewType: is(({ proLogisticsInterviewDetail: { interviewType } }) => interviewType),
    interviewStatus: is(({ proLogisticsInterviewDetail: { interviewStatus } }) => interviewStatus),
  }),
  getLgInvestPage4Company360: pageOf(({ logisticsInvests }) => logisticsInvests, logisticsInvestWorkflow, {
    ourMeetingStaff: has(({ ourMeetingStaff }) => ourMeetingStaff),
    investStatus: is(({ investStatus }) => investStatus),
  }),
  getCreditPage4Company360: credits.page,
  findCreditStatics4Company360: credits.sums,
  getCreditReport4Company360New: creditReport,
  getLogisticsCreditPage4Cmp360: logisticsCredits.page,
  findLgCreditStatics4Cmp360: logisticsCredits.sums,
}
