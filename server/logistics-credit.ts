import { same } from '@/common/types'
import { auditedLogisticsCredits } from './company'
import { customerOf, recordsOf } from './customer'
import { logisticsCreditWay } from './data/logistics-credits'
import { decide, type Verdict } from './decide'
import { byId, paged, select, type Ask, type Operations } from './operation'

const sought = ({ data, fields }: Ask) => byId(data.logisticsCredits, fields.id) ?? null

/** The operations that decide at a step, with the fields that take their opinions. */
const opinions = {
  depidAudit: 'depOpinion',
  personliableAudit: 'companyOpinion',
  logisticsDepartmentAudit: 'logisticsOpinion',
  logisticsDepartmentManagerAudit: 'logisticsLeaderOpinion',
  businessUnitGeneralAudit: 'officeOpinion',
  riskLeaderAudit: 'riskOpinion',
  logisticsAssistantLeaderAudit: 'assistantOpinion',
  toInsideAudit: 'riskOpinion',
}
const verdicts: Record<string, Verdict> = { 0: 'pass', 1: 'reject', 2: 'refuse' }

const decideBy = (opinion: string) => (ask: Ask) => {
  const { fields } = ask
  const found = sought(ask)
  const answer = decide(ask, logisticsCreditWay, found ?? undefined, verdicts[fields.auditResult ?? '']!, {
    opinion: fields[opinion],
    to: fields.rejecctToStatus,
    returns: fields.rejectSet === '1',
  })
  if (found && answer.success && fields.auditResult === '0') {
    for (const name of ['adviceMoney', 'adviceWeight', 'riskCtrlLevel'] as const)
      if (fields[name]) Object.assign(found, { [name]: fields[name] })
  }
  return answer
}

export const logisticsCredit: Operations = {
  findAuditedLogisticsCreditPage: auditedLogisticsCredits.page,
  getAuditedLogisticsCreditStatics: auditedLogisticsCredits.sums,
  getCustomerLogisticsManualPage: ({ data, fields }) =>
    paged(
      select(recordsOf(data.logisticsCredits, customerOf(data, fields.customerId)), fields, {
        queryYearForMB: ({ createDate }, year) => createDate.startsWith(year),
      }),
      fields,
    ),

  getLogisticsCreditDetails(ask) {
    const found = sought(ask)
    // The server knows for whom it answers.
    return found && { ...found, twoLevelLeader: same(found.twoLevelPerson, ask.user.id) ? '1' : '0' }
  },
  findCreditLogById: ({ data, fields: { creditId } }) =>
    data.logs.filter(({ busiId }) => same(busiId, creditId)),
  getProcessList(ask) {
    const found = sought(ask)
    if (!found) return []
    const steps = logisticsCreditWay.steps(found)
    const here = steps.findIndex(({ status }) => status === found.creditStatus)
    const earlier = steps.slice(0, here).map(({ status, name }) => ({ status, statusDesc: name }))
    return [{ status: 1, statusDesc: '草稿' }, ...earlier]
  },
  ...Object.fromEntries(Object.entries(opinions).map(([operation, field]) => [operation, decideBy(field)])),
}
