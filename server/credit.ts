import type { ApprovalLogEntry } from '@/api/user'
import type { CreditApplication } from '@/api/credit'
import { userRecord, type Data } from './data'
import { mayDecide, statusName, stepOf, wayOf } from './data/credit-ways'
import type { Credit } from './data/credits'
import { daysAgo, timeText } from './data/days'
import { passOn } from './message'
import { byId, done, refuse, type Ask, type Operations } from './operation'

const account = (data: Data, loginName: string) =>
  data.people.find((person) => person.loginName === loginName)!.id

export function applicationOf(data: Data, credit: Credit): CreditApplication {
  const { id, depId, createBy, creditStatus } = credit
  const department = byId(data.departments, String(depId))!
  const [leader, risk, logistics, boss] = ['leader', 'risk', 'logistics', 'boss'].map((name) =>
    account(data, name),
  )
  const holderOf = (user?: string) => user && (user === 'owner' ? createBy : account(data, user))
  const visited = data.visits.filter(
    ({ customerName }) => customerName === credit.creditList[0]!.customerName,
  )
  const creditList = credit.creditList.map((customer, place) => ({
    ...customer,
    investId: 5501 + id * 2 + place,
    investCode: `ZX${id}${place}`,
    interviewId: visited[place]?.id ?? '',
    interviewCode: visited[place]?.proCstmrInterviewDetail.interviewCode ?? '',
    historyFlg: 1,
  }))
  return {
    ...credit,
    ...creditList[0],
    creditList,
    historyFlg: 1,
    ...(credit.creditType !== '1' && {
      creditId: 3001 + ((id + 5) % 40),
      originalCreditCode: byId(data.credits, String(3001 + ((id + 5) % 40)))?.creditCode,
      originalApproveMoney: credit.applyMoney + 500,
      quotaPool: credit.creditType === '3' ? 200 : undefined,
    }),
    sysDep: { depName: department.depName },
    officeId: department.officeId,
    remarks: id % 2 ? '苏州地铁配套钢结构订单增加，预计下半年月均采购 1800 吨，申请提额。' : '',
    creditOccupyMoney: credit.usedMoney ? 300 : undefined,
    firstUserId: createBy,
    secondUserId: leader,
    operater: holderOf(stepOf(credit)?.user),
    officeAssistantId: boss,
    officeLeaderId: boss,
    twoLevelResPerson: `${leader},7`,
    cLogisticsDirector: logistics,
    cFinancer: risk,
    oCommercialDirector: leader,
    oLogisticsDirector: logistics,
    oFinancer: risk,
    mainContractAudit1: leader,
    creditMainContractList:
      creditStatus === 10
        ? [
            {
              mainContractNo: `HT${id}`,
              mainContractName: '钢材年度购销合同',
              mainContractValidityStart: daysAgo(40).slice(0, 10),
              mainContractValidityEnd: daysAgo(-320).slice(0, 10),
              guaranteeCreditType: 2,
              guarantyPeriod: '主债务届满后三年',
            },
          ]
        : [],
    hasPerGuarantee: credit.hasGuarantee,
    riskReq: credit.riskCtrlLevel === '1' ? { id: 15_000 + id, riskRequisitionCode: `FK${id}` } : undefined,
    riskCtrlList:
      [9, 10, 19].includes(creditStatus) && Number(credit.riskCtrlLevel) < 3
        ? [
            {
              id: 16_000 + id,
              recordCode: `JY${id}`,
              meetingDate: daysAgo(20).slice(0, 10),
              userNames: '岳启铭、贺知行',
              otherUserNames: '陆静宜',
              summaryTitle: '客户授信风控会纪要',
              items: '<p>审议授信额度与<b>担保方式</b>。</p>',
              summaryContent:
                '<p>同意在担保落实后生效。</p><ul><li>按月核对货权</li><li>逾期即停货</li></ul>',
            },
          ]
        : [],
    result: 1,
    proCreditTemporaryList: data.temporaryLines.filter(({ creditId }) => creditId === id),
    remarkList: [],
    processList: wayOf(credit).map(({ status, name, user }) => ({
      status,
      statusDesc: name,
      userName: byId(data.people, String(holderOf(user)))?.userName,
      isShow: 1,
    })),
  }
}

/** Notes a decision about a credit application or a temporary line. */
export function log({ data, user }: Ask, busiId: number, operateName: string, logDesc = '') {
  data.creditLogs.push({
    busiId,
    createBy: userRecord(user),
    createDate: timeText(new Date()),
    operateName,
    logDesc,
    remarks: 'APP',
  })
}

/** Those whose turn it is get a message. */
function tellNext(data: Data, credit: Credit) {
  const names = credit.creditList.map(({ customerName }) => customerName).join('、')
  passOn(
    data,
    {
      busiType: 'pro_credit_basic_info',
      busiName: '客户授信',
      operateName: stepOf(credit)?.name,
      bussId: credit.id,
      content: `${names}提交授信申请，金额 ${credit.applyMoney} 万元，请您处理。`,
      createBy: { id: credit.createBy },
    },
    (person) => mayDecide(credit, person),
  )
}

type Verdict = 'pass' | 'refuse' | 'reject'

/** Takes a decision if it is this person's turn and about the application as it stands. */
function decide(ask: Ask, verdict: Verdict) {
  const { data, user, fields } = ask
  const credit = byId(data.credits, fields.id)
  const step = credit && stepOf(credit)
  if (!step || !mayDecide(credit, user)) return refuse('该申请不在您的审批环节，请刷新后再试')
  if (fields.updateDate && fields.updateDate !== credit.updateDate)
    return refuse('该申请已被修改，请刷新后再试')

  const opinion = Object.entries(fields).find(([name]) => /Remarks|pinion$|^remarks$/.test(name))?.[1] ?? ''
  const way = wayOf(credit)
  if (verdict === 'refuse') {
    credit.creditStatus = 11
  } else if (verdict === 'reject') {
    credit.returnTo = fields.rejectStatus === String(step.status) ? step.status : undefined
    credit.creditStatus = Number(fields.newStatus || way[0]!.status)
  } else {
    if (fields.adviceMoney) credit.adviceMoney = Number(fields.adviceMoney)
    credit.creditStatus = credit.returnTo ?? way[way.indexOf(step) + 1]?.status ?? 10
    credit.returnTo = undefined
    if (credit.creditStatus === 10) {
      credit.approveMoney = credit.adviceMoney ?? credit.applyMoney
      credit.usedMoney = 0
      credit.expiryDate = daysAgo(-365).slice(0, 10)
    }
  }
  credit.creditStatusName = statusName(credit)
  // The seconds tell the states of one minute apart.
  credit.updateDate = `${timeText(new Date()).slice(0, 17)}${String(data.creditLogs.length % 60).padStart(2, '0')}`
  credit.auditors.push(user.id)
  log(ask, credit.id, step.name, opinion)
  tellNext(data, credit)
  return done
}

/** The main contract of a credit in force passes its steps 10, 20 and 30. */
function mainContractAudit(ask: Ask) {
  const { id, oType, remarks } = ask.fields
  const credit = byId(ask.data.credits, id)
  if (!credit?.mainContractStatus) return refuse('该合同不在审核中，请刷新后再试')
  credit.mainContractStatus = oType === '1' ? (credit.mainContractStatus + 10) % 40 : 0
  log(ask, credit.id, '主合同审核', remarks)
  return done
}

const pass = (ask: Ask) => decide(ask, 'pass')
/** Refusals and rejections share their operations. */
const other = (ask: Ask) => decide(ask, ask.fields.oType === '2' ? 'refuse' : 'reject')
const management = (ask: Ask) =>
  decide(ask, ask.fields.oType === '1' ? 'pass' : ask.fields.oType === '3' ? 'refuse' : 'reject')

export const creditLog = ({ data, fields: { busiId } }: Ask): ApprovalLogEntry[] =>
  data.creditLogs.filter((entry) => String(entry.busiId) === busiId)

function guaranteesOf({ data, fields: { creditId } }: Ask) {
  const found = byId(data.credits, creditId)
  if (found?.hasGuarantee !== '1') return { guarantees: [], perGuarantees: [] }
  const { id: customerId, customerName } = data.customers[(found.id * 3) % data.customers.length]!
  const terms = {
    id: 17_000 + found.id,
    guaranteeMoney: found.applyMoney,
    guaranteeExpiryDate: daysAgo(-300),
  }
  return {
    guarantees: [
      { ...terms, customerId, customerName, guaranteeType: 1, investId: 5900, investCode: 'ZX5900' },
    ],
    perGuarantees: [{ ...terms, customerName: '江予安', guaranteeType: 0, guaranteeRemarks: '法定代表人' }],
  }
}

export const credit: Operations = {
  findApplyInfo({ data, fields: { id } }) {
    const found = byId(data.credits, id)
    return found && applicationOf(data, found)
  },
  getRejectNodes({ data, fields: { id } }) {
    const found = byId(data.credits, id)
    if (!found) return []
    const way = wayOf(found)
    const here = way.findIndex(({ status }) => status === found.creditStatus)
    return way.slice(0, Math.max(here, 1)).map(({ status, name }) => ({ status, creditName: name }))
  },
  findCanInjectDetaiList: ({ data, fields: { interviewId } }) =>
    data.visits
      .filter(({ id }) => String(id) === interviewId)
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
  getRiskRequisition: ({ fields: { id } }) => ({
    id,
    basicIntroduce: '<p>客户为华东地区钢结构企业，合作五年，<b>回款及时</b>。</p>',
    customerBasicInfo: '<p>注册资本 5000 万元，年用钢量 6 万吨。</p>',
    modelIntroduce: '<p>赊销，账期 45 天，货到工地签收。</p>',
    lawOpinion: '<p>合同条款完备，担保文件齐全。</p>',
    riskAnalysis: '<ul><li>下游集中度较高</li><li>原料价格波动</li></ul>',
    modelJudge: '1',
    creditVariety: 0,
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
