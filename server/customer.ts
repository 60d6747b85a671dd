import type { CustomerCounts, CustomerPart, CustomerRecord } from '@/api/customer'
import type { Data } from './data'
import { registered } from './data/customer-register'
import { mainSideOf, sidesOf } from './data/customer-sides'
import type { Customer } from './data/customers'
import { attachments } from './file'
import { done, isAbout, refuse, type Ask, type Operations } from './operation'

const idsOf = (customer: Customer) => {
  const { trade, logistics } = sidesOf(customer)
  return [trade?.id, logistics?.id].filter(Boolean).map(String)
}

/** The customer that one or two ids name. */
export const customerOf = ({ customers }: Data, ids = '') =>
  customers.find((customer) => idsOf(customer).some((id) => isAbout(id, ids || '-')))

export const creditsOf = ({ credits }: Data, { id }: Customer) =>
  credits.filter(({ creditList }) => creditList.some(({ customerId }) => customerId === id))

const sum = (amounts: (number | string | undefined)[]) =>
  amounts.reduce<number>((total, amount) => total + Number(amount ?? 0), 0)

function countsOf(data: Data, customer: Customer, userId: number): CustomerCounts {
  const { customerName } = customer
  const own = creditsOf(data, customer)
  const lgst = data.logisticsCredits.filter((credit) => credit.customerName === customerName)
  const about = (ids: string) => idsOf(customer).includes(ids)
  const storage = data.warehouses.filter(({ customerId }) => about(customerId))
  const guaranteed = own.filter(({ hasGuarantee }) => hasGuarantee === '1')
  const money = (credits: { approveMoney?: number | string }[]) =>
    sum(credits.map(({ approveMoney }) => approveMoney))
  return {
    follow: data.comments.some(
      ({ commentType, businessId, createBy }) =>
        commentType === 'cstmr_follow' && about(businessId) && createBy.id === userId,
    ),
    contactCount: data.contacts.filter(({ businessId }) => about(businessId)).length + 1,
    financialBusinessCount: customer.id % 4,
    superviseCount: customer.id % 3 ? 0 : 1,
    supplyChainCount: customer.id % 2 ? 2 : 0,
    supplyChainTotal: customer.id % 2 ? 800 : 0,
    availableMoneys: money(own),
    lgstCreditTimes: lgst.length,
    lgstCreditMoneys: money(lgst),
    lgstCreditWeights: sum(lgst.map(({ approveWeight }) => approveWeight)),
    guaranteeTimes: guaranteed.length,
    guaranteeMoneys: money(guaranteed),
    interviewTimes: data.visits.filter((visit) => visit.customerName === customerName).length,
    investTimes: customer.id % 5,
    thirdReportCount: customer.id % 3,
    investApplyCount: 0,
    inventoryTimes: data.inventories.filter((report) => report.customerName === customerName).length,
    dayActualWeight: storage.length * 4286.35,
    qualityTimes: customer.id % 4,
    focuseNum: customer.id % 10,
    isSubCstmr: false,
  }
}

/** A side as it has been applied for, and as it is in force. */
const currentAndOld =
  ({ applications }: Data) =>
  (side?: CustomerPart) => {
    if (!side) return []
    const own = applications.filter(({ custId }) => custId === side.id)
    const withChanges = (state: string) =>
      Object.assign({}, ...own.filter((each) => each.state === state).map(({ changes }) => changes))
    const old: CustomerPart = { ...registered(side), ...withChanges('approved') }
    return [{ ...old, ...withChanges('waiting') }, old]
  }

const waitingFor = ({ data, fields }: Ask) =>
  data.applications.find(({ custId, state }) => String(custId) === fields.customerId && state === 'waiting')

/** Decides an application, and with it the message that asked for it. */
const decide = (state: 'approved' | 'rejected') => (ask: Ask) => {
  const application = waitingFor(ask)
  if (!application) return refuse('该申请已处理')
  if (application.auditByLg !== ask.user.id) return refuse('您不是该申请的审核人')
  application.state = state
  for (const message of ask.data.messages) {
    if (message.busiType === 'pro_cstmr_requisition' && message.customerId === application.custId)
      message.done = true
  }
  return state === 'approved' ? { ...done, msg: '审核通过，客商信息已生效' } : done
}

const scores: [name: string, standardScore: number][] = [
  ['企业资质', 30],
  ['行业地位', 10],
  ['履约情况', 15],
  ['合作情况', 20],
  ['经营状况', 25],
]

export const customer: Operations = {
  getAttachFilesByBusi: attachments,
  getCstmrSubInfoById({ data, user, fields: { id } }): CustomerRecord | null {
    const found = customerOf(data, id)
    if (!found) return null
    const { trade, logistics } = sidesOf(found)
    const applied = currentAndOld(data)
    const [proCstmrBasicInfo, oldBasicInfo] = applied(trade)
    const [proLgstBasicInfo, oldLgstBasicInfo] = applied(logistics)
    const classScoreList = found.grade
      ? scores.map(([name, standardScore], index) => ({
          name,
          standardScore,
          score: standardScore * (0.72 + ((found.id + index) % 4) * 0.07),
        }))
      : []
    return {
      proCstmrBasicInfo,
      proLgstBasicInfo,
      oldBasicInfo,
      oldLgstBasicInfo,
      bankList: (proCstmrBasicInfo ?? proLgstBasicInfo)!.bankList,
      stockholders: [
        { stockholderName: '尹怀川', insto: 62.5 },
        { stockholderName: '江东产业投资有限公司', insto: 37.5 },
      ],
      countInfo: countsOf(data, found, user.id),
      classScoreList,
      proGradeMainScore: Math.round(sum(classScoreList.map(({ score }) => score))),
      proGradeMainId: 14_000 + found.id,
      monitoring: data.monitored.has(String(found.id)) ? '1' : '',
    }
  },

  auditableCustomer(ask) {
    const application = waitingFor(ask)
    if (!application) return {}
    const { requistType, auditByLg } = application
    return { msg: auditByLg === ask.user.id ? '待审核' : '', requistType, auditByLg }
  },
  customerThrough: decide('approved'),
  customerRejected: decide('rejected'),

  getQichaUrlByCstmrId({ data, origin, fields: { cstmrId } }) {
    const found = customerOf(data, cstmrId)
    const key = found && mainSideOf(found).qichaCompanyId
    return key
      ? {
          success: true,
          requistType: `${origin}/sample/picture/${encodeURIComponent(found.customerName)}?page`,
        }
      : { success: false, msg: '没有企查查数据' }
  },

  getCstmrBusinessNetwork({ data, fields: { cstmrId } }) {
    const found = customerOf(data, cstmrId)
    return {
      receivableList: [],
      investList: [],
      tradeList: [],
      lgstCreditList: data.logisticsCredits.filter((credit) => credit.customerName === found?.customerName),
      lgstInvestList: [],
      creditList: found ? creditsOf(data, found) : [],
      stockList: [],
    }
  },

  findbankUnitAmountTab: ({ data }) =>
    data.companies.map(({ companyName }, index) => ({
      orgName: companyName,
      creditAllmoney: 30_000 + index * 4000,
      creditSpecialLoan: 5000,
      creditSpecialSilverTicket: 9000 + index * 3500,
      creditSpecialInternationalCard: 2000,
      creditSpecialDomesticCard: 3000,
      creditSpecialBackletter: 1000,
      creditSpecialOther: 0,
      creditSpecialToatal: 20_000 + index * 3500,
      usedAmountLoan: 3000,
      usedAmountSilverTicket: 5200.5 + index * 1200,
      usedAmountToatal: 8200.5 + index * 1200,
      unusedQuotaAllmoney: 21_799.5 + index * 2800,
      unusedQuotaSpecialLoan: 2000,
      unusedQuotaSpecialSilverTicket: 3799.5 + index * 2300,
      unusedQuotaSpecialInternationalCard: 2000,
      unusedQuotaSpecialDomesticCard: 3000,
      unusedQuotaSpecialBackletter: 1000,
      unusedQuotaSpecialToatal: 11_799.5 + index * 2300,
      singleVarietyLoan: 5000,
      singleVarietySilverTicket: 12_000,
      singleVarietyInternationalCard: 3000,
      singleVarietyDomesticCard: 6000,
      singleVarietyBackletter: 1500,
      singleVarietyOther: 0,
      guaranteetype: index % 2 ? '信用' : '担保',
      guaranteeorg: '岚衡供应链集团有限公司',
      begindate: '2026-01-01',
      enddate: '2026-12-31',
      costSilverTicket: '手续费万分之五',
      costInternationalCard: '开证费 0.1%',
      costDomesticCard: '开证费 0.08%',
      costBackletter: '年化 0.5%',
      costOther: '',
    })),
}
