import type { CreditSums } from '@/api/credit-lists'
import type { Credit, LogisticsCredit } from './data/credits'
import { holds, matches, paged, type Ask, type Operations } from './operation'

/** A time lies between two days, either of which may be open. */
export const between = (time = '', start = '', end = '') =>
  (!start || time.slice(0, 10) >= start) && (!end || time.slice(0, 10) <= end)

/** A group of states comes as their codes in a row: 2317 stands for 2, 3 and 17. */
const groups: Record<string, number[]> = { 2317: [2, 3, 17], 4518: [4, 5, 18], 78: [7, 8] }
const hasState = (state: number, filter = '') => groups[filter]?.includes(state) ?? matches(state, filter)

const fits = (credit: Credit | LogisticsCredit, fields: Ask['fields']) =>
  matches(credit.depId, fields.depId) &&
  matches(credit.creditType, fields.creditType) &&
  matches(credit.useStatus, fields.useStatus) &&
  matches(credit.riskCtrlLevel, fields.riskCtrlLevel) &&
  hasState(credit.creditStatus, fields.creditStatus)

type Whose = (credit: Credit | LogisticsCredit, ask: Ask) => boolean
const createdBy: Whose = ({ createBy }, { fields }) => matches(createBy, fields['createBy.id'])
export const auditedBy: Whose = ({ auditors }, { fields }) =>
  auditors.some((auditor) => matches(auditor, fields['createBy.id']))

export const creditsOf = (ask: Ask, whose = createdBy) =>
  ask.data.credits.filter(
    (credit) =>
      whose(credit, ask) &&
      fits(credit, ask.fields) &&
      credit.creditList!.some(({ customerName }) => holds(customerName, ask.fields.customerName)) &&
      between(credit.expiryDate, ask.fields.beginDate, ask.fields.endDate),
  )
export const logisticsCreditsOf = (ask: Ask, whose = createdBy) =>
  ask.data.logisticsCredits.filter(
    (credit) =>
      whose(credit, ask) &&
      fits(credit, ask.fields) &&
      holds(credit.customerName!, ask.fields.customerName) &&
      between(credit.expiryDate, ask.fields.applyStartTime, ask.fields.applyEndTime),
  )

const money = (credits: (Credit | LogisticsCredit)[]) =>
  credits.reduce((sum, { approveMoney, applyMoney }) => sum + Number(approveMoney ?? applyMoney), 0)

export function sumsOf(credits: (Credit | LogisticsCredit)[]): CreditSums {
  const effective = credits.filter(({ creditStatus }) => creditStatus === 10)
  const audits = credits.filter(({ creditStatus }) => ![1, 6, 10, 12].includes(creditStatus))
  return {
    totalCount: credits.length,
    totalMoney: money(credits),
    totalEffectiveCount: effective.length,
    totalEffectiveMoney: money(effective),
    totalAuditsCount: audits.length,
    totalAuditsMoney: money(audits),
  }
}

export const company: Operations = {
  getInterviewPage4Company360: ({ data, fields }) =>
    paged(
      data.visits.filter(
        (visit) =>
          matches(visit.createBy, fields['createBy.id']) &&
          matches(visit.createDepId, fields.createDepId) &&
          holds(visit.customerName!, fields.customerName) &&
          matches(visit.proCstmrInterviewDetail.interviewType, fields.interviewType) &&
          matches(visit.interviewStatus, fields.interviewStatus) &&
          matches(visit.createBy, fields['proCstmrInterviewDetail.interviewUserIds']) &&
          between(visit.createDate, fields.interviewStartTime, fields.interviewEndTime),
      ),
      fields,
    ),
  getCreditPage4Company360: (ask) => paged(creditsOf(ask), ask.fields),
  findCreditStatics4Company360: (ask) => sumsOf(creditsOf(ask)),
  getLogisticsCreditPage4Cmp360: (ask) => paged(logisticsCreditsOf(ask), ask.fields),
  findLgCreditStatics4Cmp360: (ask) => sumsOf(logisticsCreditsOf(ask)),
}
