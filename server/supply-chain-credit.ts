/*
 * Serves credit applications for supply chains: lists them, shows one with its steps, and takes
 * decisions on it. The workflow decides which step an application is at, and `decideFinanced`
 * carries out a decision. Once that brings the application to the passed status, the amounts
 * applied for are copied to the approved ones.
 */
import { customerOf } from './customer'
import { supplyChainWorkflow, type SupplyChainCredit } from './data/supply-chain-credits'
import { stepOf } from './data/workflows'
import { applicationOf, decideFinanced, stepsBehind } from './finance-credit'
import { byId, paged, select, type Ask, type Operations } from './operation'

/** Grants the full amount applied for: no step of the workflow can change it. */
function approve(credit: SupplyChainCredit): void {
  // Changes the stored application itself, so lists and details show the approved amounts from
  // then on.
  for (const customer of credit.creditList) customer.approvedMoney = customer.applyMoney
  credit.approveCstmrTotal = credit.creditList.length
  credit.approveTotalMoney = credit.applyTotalMoney
  credit.approveValidDate = credit.applyValidDate
}

const requestedCredit = ({ data, fields }: Ask) => byId(data.supplyChainCredits, fields.id)

export const supplyChainCredit: Operations = {
  list: ({ data, fields }) =>
    paged(
      select(data.supplyChainCredits, fields, {
        // The value from the request is first resolved to a customer. If there is none, the
        // comparison is with undefined and no application matches.
        cstmrId: ({ customerId }, ids) => customerId === customerOf(data, ids)?.id,
      }).filter(
        (credit) => fields.tab === 'mobile' || !stepOf(supplyChainWorkflow, credit) === (fields.tab === '1'),
      ),
      fields,
    ),
  detail(ask) {
    const found = requestedCredit(ask)
    return found ? applicationOf(ask.data, supplyChainWorkflow, found) : null
  },
  getProcessList(ask) {
    const found = requestedCredit(ask)
    return found
      ? stepsBehind(supplyChainWorkflow, found).map(({ status, name }) => ({
          status,
          supplyChainCreditName: name,
        }))
      : []
  },
  // The status is read after the decision, which may have just changed it. Consent at an earlier
  // step succeeds as well but doesn't reach `passed`, so the approved amounts stay untouched.
  supplyChainAudit(ask) {
    const found = requestedCredit(ask)
    const answer = decideFinanced(ask, supplyChainWorkflow, found)
    if (answer.success && found?.status === supplyChainWorkflow.passed) approve(found)
    return answer
  },
}
