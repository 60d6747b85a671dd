/*
 * Serves the requests about credits: it shows a credit with its approval steps, guarantors and
 * files, and carries decisions about it. The decision requests all end in `decideCredit`, which
 * leaves the change of step to `decide` and afterwards writes the amounts to the credit. The audit
 * of the main contract runs beside this approval with its own `mainContractStatus` and its own
 * steps.
 */
import type { ApprovalLogEntry } from '@/api/user'
import type { CreditApplication } from '@/api/credit'
import { same } from '@/common/types'
import type { Data } from './data'
import { creditWorkflow } from './data/credit-workflows'
import type { Credit } from './data/credits'
import { daysAgo } from './data/days'
import { mayDecide, step, stepOf } from './data/workflows'
import { decide, log, type Verdict } from './decide'
import { filesOf } from './file'
import { meetingAbout } from './risk-meeting'
import { byId, done, refuse, type Ask, type Operations } from './operation'

/** Data about its application that a requisition shows. */
function requisitionHead({ data }: Ask, id?: string) {
  // A requisition can belong to an ordinary or to a logistics credit, so both lists are searched.
  // Without a match the result is empty and adds nothing when `getRiskRequisition` spreads it.
  const credit = [...data.credits, ...data.logisticsCredits].find(({ riskReq }) => same(riskReq?.id, id))
  if (!credit) return {}
  const { customerName, depName, applyMoney, createDate } = credit
  return {
    proCreditBasicInfo: { customerName, depName, applyMoney, expiryDate: daysAgo(-365).slice(0, 10) },
    createDate,
  }
}

const creditOf = ({ data, fields }: Ask) => byId(data.credits, fields.id)

/** A credit with its approval steps, its meeting and its temporary lines. */
export function applicationOf(data: Data, credit: Credit): CreditApplication & Credit {
  // `user` of a step is the name of a credit field, and that field holds the approver. A credit
  // with no open step therefore has no `operater`. In the step list below, the field may hold
  // several ids separated by commas, and the name shown is that of the first.
  const holder = stepOf(creditWorkflow, credit)?.user
  return {
    ...credit,
    operater: holder && String(credit[holder]),
    map: meetingAbout(data, credit),
    proCreditTemporaryList: data.temporaryLines.filter(({ creditId }) => creditId === credit.id),
    processList: creditWorkflow.steps(credit).map(({ status, name, user }) => ({
      status,
      statusDesc: name,
      userName: user && byId(data.people, String(credit[user]).split(',')[0])?.userName,
      isShow: 1,
    })),
  }
}

/** Takes a decision about a credit. The name of the field with the opinion differs from step to step. */
function decideCredit(ask: Ask, verdict: Verdict) {
  const { fields } = ask
  const credit = creditOf(ask)
  // Matches names such as `firstRemarks`, `lawOpinion` or plain `remarks`. If a request has
  // several such fields, the first one in its order wins.
  const opinion = Object.entries(fields).find(([name]) => /Remarks|pinion$|^remarks$/.test(name))?.[1]
  // Compared before `decide` is called, because that call can change `creditStatus`.
  const returns = fields.rejectStatus === String(credit?.creditStatus)
  const answer = decide(ask, creditWorkflow, credit, verdict, { opinion, to: fields.newStatus, returns })
  // Refusals, rejections and failed decisions end here, so only a successful pass can change the
  // amounts below.
  if (!credit || !answer.success || verdict !== 'pass') return answer
  // Has to come before the final block, which reads `adviceMoney`. With 500 applied for and 300
  // advised, 300 is approved; with no advice at any step, the full 500. An empty field keeps the
  // advice of an earlier step.
  if (fields.adviceMoney) credit.adviceMoney = Number(fields.adviceMoney)
  if (credit.creditStatus === creditWorkflow.passed) {
    credit.approveMoney = credit.adviceMoney ?? credit.applyMoney
    credit.usedMoney = 0
    credit.expiryDate = daysAgo(-365).slice(0, 10)
  }
  return answer
}

/** Review steps of a main contract. They begin when the credit is in force. */
const contractSteps = [
  step<Credit>(10, '一级责任人审核主合同', 'mainContractAudit1'),
  step<Credit>(20, '法务审核主合同', undefined, 'law-auditing'),
  step<Credit>(30, '客户管理部审核主合同', undefined, 'customer-management-auditing'),
]

function mainContractAudit(ask: Ask) {
  const { oType, remarks } = ask.fields
  const credit = creditOf(ask)
  // The contract steps are not part of `creditWorkflow`, so the open one is found here and handed
  // to `mayDecide` explicitly.
  const at = contractSteps.find(({ status }) => status === credit?.mainContractStatus)
  if (!credit || !at || !mayDecide(creditWorkflow, credit, ask.user, at))
    return refuse('该合同不在审核中，请刷新后再试')
  // A pass moves the status from 10 to 20 to 30, and then (30 + 10) % 40 gives 0. Any other
  // `oType` also sets 0. No step has status 0, so the audit is closed in both cases.
  credit.mainContractStatus = oType === '1' ? (credit.mainContractStatus + 10) % 40 : 0
  log(ask, credit.id, '主合同审核', remarks)
  return done
}

const pass = (ask: Ask) => decideCredit(ask, 'pass')
/** Refusals (`oType` 2) and rejections use the same requests. */
const other = (ask: Ask) => decideCredit(ask, ask.fields.oType === '2' ? 'refuse' : 'reject')
/**
 * One request carries all three outcomes here, and a refusal is `oType` 3, not 2 as in `other`.
 */
const management = (ask: Ask) =>
  decideCredit(ask, ask.fields.oType === '1' ? 'pass' : ask.fields.oType === '3' ? 'refuse' : 'reject')

/**
 * Request fields are text, hence the conversion of `busiId`. A request without it gets an empty
 * list.
 */
export const recordLog = ({ data, fields: { busiId } }: Ask): ApprovalLogEntry[] =>
  data.logs.filter((entry) => String(entry.busiId) === busiId)

/** Guarantors of a credit: companies and persons. */
function guaranteesOf({ data, fields: { creditId } }: Ask) {
  // A guarantor without a `customerId` counts as a person, the others as companies.
  const all = data.guarantees
    .filter((each) => String(each.creditId) === creditId)
    .map((each) => ({ ...each, attachFileList: filesOf(data, 'pro_credit_guarantee', each.id) }))
  return {
    guarantees: all.filter(({ customerId }) => customerId),
    perGuarantees: all.filter(({ customerId }) => !customerId),
  }
}

export const credit: Operations = {
  findApplyInfo(ask) {
    const found = creditOf(ask)
    return found && applicationOf(ask.data, found)
  },
  getRejectNodes(ask) {
    const found = creditOf(ask)
    if (!found) return []
    const steps = creditWorkflow.steps(found)
    const current = steps.findIndex(({ status }) => status === found.creditStatus)
    // Offers the steps before the current one, but at least the first. At index 3 that is three
    // steps; at index 0, or at -1 when the status belongs to no step, it is only the first.
    return steps.slice(0, Math.max(current, 1)).map(({ status, name }) => ({ status, creditName: name }))
  },
  findCanInjectDetaiList: ({ data, fields: { interviewId } }) =>
    data.visits
      .filter(({ parentId }) => String(parentId) === interviewId)
      .map(({ proCstmrInterviewDetail }) => proCstmrInterviewDetail),

  findGuarantees4Credit: guaranteesOf,
  findGuaranteeListInfo(ask) {
    const { guarantees, perGuarantees } = guaranteesOf(ask)
    return ask.fields.creditVariety === '3' ? perGuarantees : guarantees
  },
  getAttachFileByCreditId: ({ data, fields: { creditId } }) => ({
    attachFileList1: data.files.filter(({ busiType }) => busiType === 'pro_announcement').slice(0, 3),
    attachFileList3: data.files.filter(({ busiId }) => busiId === creditId),
  }),
  getRiskRequisition: (ask) => ({
    id: ask.fields.id,
    ...requisitionHead(ask, ask.fields.id),
    basicIntroduce: '<p>客户为华东地区钢结构企业，合作五年，<b>回款及时</b>。</p>',
    customerBasicInfo: '<p>注册资本 5000 万元，年用钢量 6 万吨。</p>',
    modelIntroduce: '<p>赊销，账期 45 天，货到工地签收。</p>',
    lawOpinion: '<p>合同条款完备，担保文件齐全。</p>',
    riskAnalysis: '<ul><li>下游集中度较高</li><li>原料价格波动</li></ul>',
    modelJudge: '1',
    creditVariety: ask.data.logisticsCredits.some(({ riskReq }) => same(riskReq?.id, ask.fields.id)) ? 1 : 0,
  }),

  firstRemarksConfirm: pass,
  firstRemarksOperate: other,
  secondRemarksConfirm: pass,
  secondRemarksOperate: other,
  towLevelRemarksConfirm: pass,
  towLevelRemarksOperate: other,
  threeLevelConfirm: pass,
  threeLevelOperate: other,
  managementOpinionAudit: management,
  secondOpinionAudit: management,
  officeOpinionConfirm: pass,
  officeOpinionOperate: other,
  riskAuditConfirm: pass,
  riskAuditOperate: other,
  lawConfirm: pass,
  lawOperate: other,
  companyAudits: pass,
  operateTypeBycompany: other,
  officeAudits: pass,
  operateTypeByOffice: other,
  whiteAudits: pass,
  operateTypeByWhite: other,
  mainContractAudit,
}
