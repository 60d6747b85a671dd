/*
 * Shows logistics credits with their related records and takes the decisions on them. The table
 * `decisions` is turned into one operation per entry at the end, each built by `decideBy`, so a
 * new kind of audit needs only a new row. A passing decision may store advised figures, and the
 * last one turns them into the approved figures. The cloud warehouse quota runs through a workflow
 * of its own on the same credit record.
 */
import type { LogisticsCreditApplication } from '@/api/logistics-credit'
import { same } from '@/common/types'
import { auditedLogisticsCredits } from './company'
import { customerOf, recordsOf } from './customer'
import { cloudQuotaWorkflow, logisticsCreditWorkflow, type LogisticsCredit } from './data/logistics-credits'
import { decide, type Verdict } from './decide'
import { filesOf } from './file'
import { byId, paged, select, type Ask, type Operations } from './operation'

/**
 * Turns a missing credit into null, which `getLogisticsCreditDetails` then returns as its answer.
 */
const requestedCredit = ({ data, fields }: Ask) => byId(data.logisticsCredits, fields.id) ?? null

/** Requests that take a decision, each with the field of its opinion and the steps at which it is allowed. */
const decisions: Record<string, [opinion: string, ...steps: number[]]> = {
  depidAudit: ['depOpinion', 2],
  personliableAudit: ['companyOpinion', 3],
  logisticsDepartmentAudit: ['logisticsOpinion', 4],
  logisticsDepartmentManagerAudit: ['logisticsLeaderOpinion', 5],
  businessUnitGeneralAudit: ['officeOpinion', 13],
  riskLeaderAudit: ['riskOpinion', 14, 17],
  logisticsAssistantLeaderAudit: ['assistantOpinion', 19],
  toInsideAudit: ['riskOpinion', 20, 21, 22, 23, 24, 25, 26],
}
/**
 * Keys are the values of `auditResult`: '0' passes, '1' rejects and '2' refuses.
 */
const verdicts: Record<string, Verdict> = { 0: 'pass', 1: 'reject', 2: 'refuse' }

/**
 * Fields that an auditor may set while passing a credit; others in the request aren't copied to
 * it.
 */
const advised = [
  'riskCtrlLevel',
  'adviceMoney',
  'adviceWeight',
  'temporaryMoney',
  'temporaryWeight',
  'expiryDate',
] as const

const decideBy =
  ([opinion, ...steps]: (typeof decisions)[string]) =>
  (ask: Ask) => {
    const { fields } = ask
    const found = requestedCredit(ask)
    // A credit at another step is handed to `decide` as undefined, just like one that doesn't
    // exist. So `depidAudit` acts on a credit at status 2 but not on one at status 3.
    const isHere = found && steps.includes(found.creditStatus)
    const answer = decide(
      ask,
      logisticsCreditWorkflow,
      isHere ? found : undefined,
      verdicts[fields.auditResult!]!,
      {
        opinion: fields[opinion],
        to: fields.rejecctToStatus,
        returns: fields.rejectSet === '1',
      },
    )
    // From here on the credit has been passed; rejections and refusals store no advice.
    if (!found || !answer.success || fields.auditResult !== '0') return answer
    // Missing or empty fields keep the advice of earlier steps. The text '0' isn't empty, so an
    // advised amount of zero is stored.
    for (const name of advised) if (fields[name]) Object.assign(found, { [name]: fields[name] })
    // The status is read after `decide` has moved the credit, and after the advice of this last
    // step was stored. Advice takes precedence over the application: 500 applied for and 300
    // advised approves 300; without advice it is 500. A temporary amount other than zero starts
    // with status 0.
    if (found.creditStatus === logisticsCreditWorkflow.passed) {
      found.approveMoney = found.adviceMoney ?? found.applyMoney
      found.approveWeight = found.adviceWeight ?? found.applyWeight
      if (Number(found.temporaryMoney)) found.temporaryStatus = 0
    }
    return answer
  }

/** A credit with its files, inspections and guarantees, as the user sees it. */
function applicationOf({ data, user }: Ask, credit: LogisticsCredit): LogisticsCreditApplication {
  // Links the credit with records of the same customer. Only the first investigation and the first
  // report are used, and at most two warehouse forms.
  const ofCustomer = ({ customerId }: { customerId: number }) => customerId === credit.customerId
  const invest = data.logisticsInvests.find(ofCustomer)
  const report = data.investReports.find(ofCustomer)
  // Only the first guarantee gets contract details: for later ones `!index` is false, and
  // spreading false adds nothing.
  return {
    ...credit,
    classifySecond: customerOf(data, credit.customerId)?.classifySecond,
    attachFileList: filesOf(data, 'pro_credit_logistics_cloud', credit.id),
    twoLevelLeader: same(credit.twoLevelPerson, user.id) ? '1' : '0',
    investId: invest?.id,
    investCode: invest?.investCode,
    investReportId: report?.id,
    investReportCode: report?.reportCode,
    logisticsWarehouseList: data.warehouseForms
      .filter(ofCustomer)
      .slice(0, 2)
      .map(({ id, warehouseCode }) => ({ id, code: warehouseCode })),
    guaranteeList: data.guarantees
      .filter(({ creditId }) => creditId === credit.id)
      .map(({ guaranteeRemarks: remarks, ...guarantee }, index) => ({
        ...guarantee,
        remarks,
        ...(!index && { contractEip: `EIP${guarantee.id}`, contractStatusName: '已签订' }),
      })),
  }
}

export const logisticsCredit: Operations = {
  findAuditedLogisticsCreditPage: auditedLogisticsCredits.page,
  getAuditedLogisticsCreditStatics: auditedLogisticsCredits.sums,
  getCustomerLogisticsManualPage: ({ data, fields }) =>
    paged(
      select(recordsOf(data.logisticsCredits, customerOf(data, fields.customerId)), fields, {
        // Compares the start of the creation date, so '2024' covers that whole year.
        queryYearForMB: ({ createDate }, year) => createDate.startsWith(year),
      }),
      fields,
    ),

  getLogisticsCreditDetails(ask) {
    const found = requestedCredit(ask)
    return found && applicationOf(ask, found)
  },
  getContractBycontractUnitList: ({ data, fields: { creditCode } }) =>
    data.logisticsContracts.filter((contract) => contract.creditCode === creditCode),
  /** Latest first, unlike `findLogById`. */
  findCreditLogById: ({ data, fields: { creditId } }) =>
    data.logs.filter(({ busiId }) => same(busiId, creditId)).reverse(),
  // Lists the draft and the steps that come before the credit's present one. With steps 2, 3 and 4
  // and a credit at 4, the result is 1, 2 and 3. The steps are asked for per credit, as the
  // workflow derives them from it.
  getProcessList(ask) {
    const found = requestedCredit(ask)
    if (!found) return []
    const steps = logisticsCreditWorkflow.steps(found)
    const current = steps.findIndex(({ status }) => status === found.creditStatus)
    const earlier = steps.slice(0, current).map(({ status, name }) => ({ status, statusDesc: name }))
    return [{ status: 1, statusDesc: '草稿' }, ...earlier]
  },
  logisticsCloudWarehouseAudit(ask) {
    const { auditResult = '', rejectSet } = ask.fields
    const found = requestedCredit(ask)
    // Here `rejectSet` carries the opinion, while `decideBy` reads it as a flag.
    const answer = decide(ask, cloudQuotaWorkflow, found ?? undefined, verdicts[auditResult]!, {
      opinion: rejectSet,
    })
    // The requested limit replaces the current one only after a successful pass; until then the
    // old limit stays in place.
    if (found && answer.success && auditResult === '0')
      found.cloudWarehouseLimit = found.cloudWarehouseLimitUpdate
    return answer
  },
  ...Object.fromEntries(Object.entries(decisions).map(([operation, how]) => [operation, decideBy(how)])),
}
