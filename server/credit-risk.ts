/*
 * Shows a temporary credit line with the steps of its workflow, and passes a decision on it to
 * decide. The line is looked up by the id in the request.
 */
import type { OperationResult } from '@/common/types'
import { temporaryWorkflow, type TemporaryLine } from './data/temporary-lines'
import { decide, type Verdict } from './decide'
import { byId, type Ask, type Operations } from './operation'

const lineOf = ({ data, fields: { id } }: Ask) => byId(data.temporaryLines, id)

/** Codes of a decision. 2 and 3 send the line back; after a 3 it then returns directly to this step. */
const verdicts: Record<string, Verdict> = { 1: 'pass', 2: 'reject', 3: 'reject', 4: 'refuse' }

export const creditRisk: Operations = {
  getProCreditTemporaryDetail: lineOf,
  getProCreditTemporaryNodelist({ fields: { temporaryStatus } }) {
    // The steps are wanted without a particular line, hence the empty object.
    const steps = temporaryWorkflow.steps({} as TemporaryLine)
    const current = steps.findIndex(({ status }) => String(status) === temporaryStatus)
    // Lists the steps before the current one, but at least the first, also when the status is not
    // found.
    return steps.slice(0, Math.max(1, current)).map(({ status, name }) => ({ status, temporaryName: name }))
  },

  auditTemp(ask): Partial<OperationResult> {
    const { oType = '', opinion, newStatus: to } = ask.fields
    // Codes 2 and 3 share a verdict, so this flag alone tells them apart.
    const returns = oType === '3'
    const { success, msg } = decide(ask, temporaryWorkflow, lineOf(ask), verdicts[oType]!, {
      opinion,
      to,
      returns,
    })
    return { msg: success ? 'ok' : msg }
  },
}
