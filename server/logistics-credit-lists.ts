/*
 * Lists logistics credits, sums them up per unit, provides the ledger of credits in force and lets
 * a creator take an application back. Pages, ledger and ledger totals all start from
 * `requestedCredits`, which first limits the credits to a unit and then applies the request's
 * filters. The unit sums use the same unit limit without those filters. Only `retractCredit`
 * changes data.
 */
import type { CreditUnit, OrgUnit } from '@/api/credit-lists'
import type { LedgerRow } from '@/api/logistics-credit-lists'
import { same } from '@/common/types'
import { creditsOfUnit, unitsOf } from './credit-lists'
import { customerOf } from './customer'
import type { Data } from './data'
import { logisticsCreditWorkflow, SCRAP, type LogisticsCredit } from './data/logistics-credits'
import { moveTo, stepOf } from './data/workflows'
import { log } from './decide'
import { byId, done, has, is, paged, refuse, select, type Ask, type Operations } from './operation'

const DRAFT = 1
/**
 * Only credits at status 10 enter the ledger and the approved sums.
 */
const inForce = ({ creditStatus }: LogisticsCredit) => creditStatus === 10

/**
 * Missing values count as 0. Rounding to three decimals removes floating-point noise: 0.1 + 0.2
 * gives 0.3.
 */
const total = (credits: LogisticsCredit[], value: 'approveMoney' | 'approveWeight') =>
  Math.round(credits.reduce((sum, credit) => sum + Number(credit[value] ?? 0), 0) * 1000) / 1000

const requestedCredits = ({ data, fields }: Ask) =>
  select(creditsOfUnit(data, fields, data.logisticsCredits), fields, {
    customerName: has(({ customerName }) => customerName),
    warehouse: has(({ warehouse }) => warehouse),
    creditClassify: is(({ creditClassify }) => creditClassify),
    classifySecond: is(({ customerId }) => customerOf(data, customerId)?.classifySecond),
    statusList: is(({ creditStatus }) => creditStatus),
    // Only the value 'true' filters, keeping credits with at least one of guarantee, pledge or
    // mortgage. Any other value lets all credits through.
    hasGuaranteeAll: ({ hasGuarantee, hasPledge, hasMortgage }, value) =>
      value !== 'true' || [hasGuarantee, hasPledge, hasMortgage].some((each) => same(each, 1)),
  })

/** Sums up the credits of a unit, with weights in tons. */
const sumUp =
  (data: Data) =>
  (unit: OrgUnit): CreditUnit => {
    const credits = creditsOfUnit(data, unit, data.logisticsCredits)
    // The sums and the number of different customers use credits in force, while the pending count
    // looks at all credits of the unit. Stored weights are in units of ten thousand tons: 1.25
    // becomes 12500 tons.
    const effective = credits.filter(inForce)
    return {
      ...unit,
      approveMoneySum: total(effective, 'approveMoney'),
      approveWeightSum: total(effective, 'approveWeight') * 10_000,
      customerCount: new Set(effective.map(({ customerId }) => customerId)).size,
      // Leaves out applications of scrap bases, as the list behind this count does.
      creditPendingCount: credits.filter(
        (credit) => credit.riskCtrlLevel !== SCRAP && stepOf(logisticsCreditWorkflow, credit),
      ).length,
    }
  }

export const logisticsCreditLists: Operations = {
  getCreditPage: (ask) => paged(requestedCredits(ask), ask.fields),
  getCreditLogisticsList: (ask) => unitsOf(ask, sumUp(ask.data)),

  retractCredit(ask) {
    const credit = byId(ask.data.logisticsCredits, ask.fields.id)
    // Allowed only to the creator, and only while the credit is at a step of its workflow.
    if (!credit || credit.createBy.id !== ask.user.id || !stepOf(logisticsCreditWorkflow, credit))
      return refuse('该申请已不能撤回，请刷新后再试')
    moveTo(logisticsCreditWorkflow, credit, DRAFT)
    // Closes the messages about this credit for all users, not just the one who retracts it.
    for (const message of ask.data.messages) if (message.bussId === credit.id) message.done = true
    log(ask, credit.id, '撤回')
    return done
  },

  getManualPage(ask) {
    // `orderBy` holds a column and a direction, such as 'approve_weight asc'. Any other column
    // sorts by money, and any direction but 'asc' sorts downwards.
    const [by = '', order] = (ask.fields.orderBy ?? '').split(' ')
    const value = by === 'approve_weight' ? 'approveWeight' : 'approveMoney'
    const sign = order === 'asc' ? 1 : -1
    // `filter` makes a new array, so the sort leaves the stored order alone. Amounts are compared
    // as numbers, since as text '9' would come after '10'. Sorting comes before paging, so the
    // order holds across pages.
    const rows = requestedCredits(ask)
      .filter(inForce)
      .sort((one, other) => sign * (Number(one[value]) - Number(other[value])))
      .map((credit): LedgerRow => ({
        ...credit,
        expiryDate: credit.expiryDate?.slice(0, 10),
        firmNature: '民营企业',
        registeredMoney: credit.registeredCapital ?? 3000,
      }))
    return paged(rows, ask.fields)
  },
  getManualCount(ask) {
    // Totals cover the whole filtered ledger, not one page. The weight keeps its stored unit here,
    // whereas `sumUp` converts it to tons.
    const credits = requestedCredits(ask).filter(inForce)
    return { totalAmount: total(credits, 'approveMoney'), totalWeight: total(credits, 'approveWeight') }
  },
}
