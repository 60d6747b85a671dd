/*
 * Answers requests about customers and handles the approval of changes to them. A handler takes
 * ids from the request fields, finds the customer through `customerOf` and collects related
 * records by the customer's own `id`. The page answer joins the counts from `countsOf` with both
 * sides, on which waiting changes are laid as a copy, so the stored sides stay as they are. Of the
 * code here, only `customerThrough` writes to a customer: it lets `decide` rule on the application
 * first and copies the changes into the stored side after success.
 */
import type { CustomerCounts, CustomerPart, CustomerRecord, LogisticsCustomerRecord } from '@/api/customer'
import type { Data } from './data'
import { applicationWorkflow } from './data/applications'
import { mainSideOf, type Customer } from './data/customers'
import type { Investigation } from './data/investigations'
import { gradeWorkflow } from './data/score-sheets'
import { dayAgo, weightOn } from './data/stock'
import { stepOf } from './data/workflows'
import { decide } from './decide'
import { attachments } from './file'
import { byId, done, type Ask, type Operations } from './operation'

/**
 * Ids are compared as text, because request fields and `businessId` are strings. A missing side
 * adds no entry, so the empty default in `customerOf` matches nobody: splitting '' gives [''], and
 * no id in this list is empty.
 */
const idsOf = ({ trade, logistics }: Customer) => [trade?.id, logistics?.id].filter(Boolean).map(String)

/** Finds a customer by the id of one side or the ids of both: "303,503". */
export const customerOf = ({ customers }: Data, ids: string | number = '') =>
  customers.find((customer) => idsOf(customer).some((id) => String(ids).split(',').includes(id)))

/** Records of one kind about a customer. */
export const recordsOf = <Row extends { customerId: number }>(rows: Row[], customer?: Customer) =>
  rows.filter(({ customerId }) => customerId === customer?.id)

/**
 * A credit can name several customers, and one matching row in `creditList` is enough. A credit
 * shared by two customers therefore appears for both of them.
 */
export const creditsOf = ({ credits }: Data, customer?: Customer) =>
  credits.filter(({ creditList }) => creditList.some(({ customerId }) => customerId === customer?.id))

/** Credits of other customers for which this customer is a guarantor. */
export const guaranteedBy = ({ credits, logisticsCredits, guarantees }: Data, customer?: Customer) =>
  guarantees
    .filter(({ customerId }) => customerId && customerId === customer?.id)
    .map((guarantee) => {
      const id = String(guarantee.creditId)
      // The order of the two lookups decides the type: an id found in `credits` gives '1', and
      // only otherwise is `logisticsCredits` searched and '3' set. `logisticsSide` filters on this
      // `type`.
      const credit = byId(credits, id)
      return credit
        ? { ...guarantee, type: '1', credit }
        : { ...guarantee, type: '3', credit: byId(logisticsCredits, id)! }
    })

/** Leaves out drafts and rejected investigations, as lists of a customer do. */
const submitted = (investigations: Investigation[]) =>
  investigations.filter(({ investStatus }) => [1, 3, 5].includes(investStatus))

/**
 * Text amounts are converted, so '12.5' adds 12.5, while undefined adds 0 and an empty list gives
 * 0. Rounding to six decimals removes binary noise: 0.1 + 0.2 comes out as 0.3, not
 * 0.30000000000000004.
 */
export const sum = (amounts: (number | string | undefined)[]) =>
  Number(amounts.reduce<number>((total, amount) => total + Number(amount ?? 0), 0).toFixed(6))

/**
 * Computed twice for a logistics answer: once in `countsOf` over the whole list, and again over
 * the guarantees of type '3'.
 */
const guaranteeCounts = (guaranteed: ReturnType<typeof guaranteedBy>) => ({
  guaranteeTimes: guaranteed.length,
  guaranteeMoneys: sum(guaranteed.map(({ guaranteeMoney }) => guaranteeMoney)),
})

/** Counts on the page of a customer. Each equals the length of the list that it opens. */
function countsOf(data: Data, customer: Customer, userId: number): CustomerCounts {
  const lgst = recordsOf(data.logisticsCredits, customer)
  const supplyChain = recordsOf(data.supplyChainCredits, customer)
  const investigations = submitted(recordsOf(data.investigations, customer))
  // Comments and contacts point to the id of one side, not to `customer.id`, so `recordsOf` can't
  // be used for them.
  const isAbout = ({ businessId }: { businessId: string }) => idsOf(customer).includes(businessId)
  const followers = data.comments.filter(
    (comment) => comment.commentType === 'cstmr_follow' && isAbout(comment),
  )
  // `financialBusinessCount` is the length of the first row less one: a row of four cells gives 3.
  // Without a list the difference would be -1, which `Math.max` lifts to 0. `qualityTimes` takes
  // in only reports of the current calendar year.
  return {
    follow: followers.some(({ createBy }) => createBy.id === userId),
    focuseNum: recordsOf(data.monitors, customer).length,
    contactCount: data.contacts.filter(isAbout).length,
    cstmrSteelCount: investigations.filter(({ cstmrSteel }) => cstmrSteel).length,
    availableMoneys: sum(creditsOf(data, customer).map(({ approveMoney }) => approveMoney)),
    lgstCreditTimes: lgst.length,
    lgstCreditMoneys: sum(lgst.map(({ approveMoney }) => approveMoney)),
    lgstCreditWeights: sum(lgst.map(({ approveWeight }) => approveWeight)),
    ...guaranteeCounts(guaranteedBy(data, customer)),
    interviewTimes: recordsOf(data.visits, customer).length,
    investTimes: investigations.length,
    lgstInterviewTimes: recordsOf(data.logisticsVisits, customer).length,
    lgstInvestTimes: recordsOf(data.logisticsInvests, customer).length,
    lgstInvestReportTimes: recordsOf(data.investReports, customer).length,
    investApplyCount: recordsOf(data.investApplications, customer).length,
    inventoryTimes: recordsOf(data.inventories, customer).length,
    dayActualWeight: weightOn(dayAgo(1), recordsOf(data.goods, customer)),
    thirdReportCount: data.announcements.filter(
      ({ announceType, customerId }) => announceType === 7 && customerId === customer.id,
    ).length,
    financialBusinessCount: Math.max(
      0,
      (mainSideOf(customer).proAnnualFinancialBusinessList?.[0]?.length ?? 0) - 1,
    ),
    lgsFncCreditCount: recordsOf(data.financeCredits, customer).length,
    supplyChainCount: supplyChain.length,
    supplyChainTotal: sum(supplyChain.map(({ approveTotalMoney }) => approveTotalMoney)),
    qualityTimes: recordsOf(data.qualities, customer).filter(
      ({ reportYear }) => reportYear === new Date().getFullYear(),
    ).length,
    isSubCstmr: false,

    superviseCount: data.supervisions.filter(({ customerId }) => customerId === customer.id).length,
  }
}

/**
 * Reads `customerId` from the request fields, so a caller whose request lacks it has to put it
 * there, as `currentAndOld` does. Applications without a current step are passed over, and if
 * several wait, the first in the list wins.
 */
const waitingFor = ({ data, fields }: Ask) =>
  data.applications.find(
    (each) => String(each.custId) === fields.customerId && stepOf(applicationWorkflow, each) !== undefined,
  )

/** One side of a customer, first with the changes that wait for approval, then as it is now. */
const currentAndOld = (ask: Ask, side?: CustomerPart) =>
  side ? [{ ...side, ...waitingFor({ ...ask, fields: { customerId: String(side.id) } })?.changes }, side] : []

/** Answers for customers that are opened from the logistics side. */
function logisticsSide(ask: Ask, customer: Customer): LogisticsCustomerRecord | null {
  // Without a logistics side the helper returns an empty list, both names are undefined, and the
  // answer is null before anything is counted.
  const [proCstmrBasicInfo, oldBasicInfo] = currentAndOld(ask, customer.logistics)
  if (!proCstmrBasicInfo) return null
  const counts = countsOf(ask.data, customer, ask.user.id)
  // The spread of `counts` must come first, because the entries after it replace general figures
  // with logistics ones, for instance `investTimes` with `lgstInvestTimes`. `crmAttr` is 3 for a
  // customer with both sides and 2 for one with logistics only.
  return {
    proCstmrBasicInfo: { ...proCstmrBasicInfo, crmAttr: customer.trade ? 3 : 2 },
    oldBasicInfo,
    bankList: proCstmrBasicInfo.bankList,
    stockholders,
    countInfo: {
      ...counts,
      creditMoneys: counts.lgstCreditMoneys,
      creditWeights: counts.lgstCreditWeights,
      ...guaranteeCounts(guaranteedBy(ask.data, customer).filter(({ type }) => type === '3')),
      investTimes: counts.lgstInvestTimes,
      reportTimes: counts.lgstInvestReportTimes,
    },
    eciCount: {
      partnerCount: stockholders.length,
      investinfoCount: 3,
      holdingCompanyCount: 0,
      employeeCount: 4,
      branchCount: 0,
      changeCount: 6,
    },
  }
}

/**
 * The shares add up to 100, and `partnerCount` follows the length of this list.
 */
const stockholders = [
  { stockholderName: '尹怀川', insto: 62.5 },
  { stockholderName: '江东产业投资有限公司', insto: 37.5 },
]

/**
 * The standard scores add up to 100 and the offsets in `classScores` to 0, so the parts add up to
 * the total again. A total of 80 gives 27, 7, 13.5, 14 and 18.5. A new part needs an offset at the
 * same index, and both sums must hold.
 */
const scores: [name: string, standardScore: number][] = [
  ['企业资质', 30],
  ['行业地位', 10],
  ['履约情况', 15],
  ['合作情况', 20],
  ['经营状况', 25],
]
/** Splits a total score into its five parts, some above the average and some below. */
const classScores = (total: number) =>
  scores.map(([name, standardScore], index) => ({
    name,
    standardScore,
    score: (standardScore * total) / 100 + [3, -1, 1.5, -2, -1.5][index]!,
  }))

export const customer: Operations = {
  getAttachFilesByBusi: attachments,
  getCstmrSubInfoById(ask): CustomerRecord | null {
    const { data, user, fields } = ask
    const found = customerOf(data, fields.id)
    if (!found) return null
    if (fields.crmAttr === '2') return logisticsSide(ask, found)
    // A side that the customer lacks leaves its pair undefined, so the answer can hold one side or
    // both.
    const [proCstmrBasicInfo, oldBasicInfo] = currentAndOld(ask, found.trade)
    const [proLgstBasicInfo, oldLgstBasicInfo] = currentAndOld(ask, found.logistics)
    const sheet = data.scoreSheets.find(
      ({ customerId, gradeStatus }) => customerId === found.id && gradeStatus === gradeWorkflow.passed,
    )
    // The parts need both a grade on the customer and a passed sheet. The total and the id of the
    // sheet below are sent whenever such a sheet exists, even without a grade.
    const classScoreList = found.grade && sheet ? classScores(sheet.totalScore) : []
    // `bankList` comes from the trade side if there is one. The assertion holds because
    // `customerOf` matches on side ids, so a customer found here has at least one side.
    return {
      proCstmrBasicInfo,
      proLgstBasicInfo,
      oldBasicInfo,
      oldLgstBasicInfo,
      bankList: (proCstmrBasicInfo ?? proLgstBasicInfo)!.bankList,
      stockholders,
      countInfo: countsOf(data, found, user.id),
      classScoreList,
      proGradeMainScore: sheet?.totalScore,
      proGradeMainId: sheet?.id,
      monitoring: recordsOf(data.monitors, found).some(({ userId }) => userId === user.id) ? '1' : '',
    }
  },

  // Answers an empty object when nothing waits. The message is filled only for the user who has to
  // audit; others get the same record with an empty `msg`.
  auditableCustomer(ask) {
    const application = waitingFor(ask)
    if (!application) return {}
    const { requistType, auditByLg } = application
    return { msg: auditByLg === ask.user.id ? '待审核' : '', requistType, auditByLg }
  },
  // The application is looked up before `decide`, since the search skips applications without a
  // current step. A refusal, or a missing application, returns the answer of `decide` and leaves
  // the customer unchanged.
  customerThrough(ask) {
    const application = waitingFor(ask)
    const answer = decide(ask, applicationWorkflow, application, 'pass')
    if (!application || !answer.success) return answer
    const { trade, logistics } = customerOf(ask.data, application.custId)!
    // `custId` names one side, so only that side takes the changes, even if the customer has both.
    const side = [trade, logistics].find((each) => each?.id === application.custId)
    // Changes the stored object in place. From here on the new values are the customer's own, no
    // longer laid over it by `currentAndOld`.
    Object.assign(side!, application.changes)
    return { ...done, msg: '审核通过，客商信息已生效' }
  },
  // The proposed values are not copied anywhere, so the customer stays as it was.
  customerRejected: (ask) =>
    decide(ask, applicationWorkflow, waitingFor(ask), 'reject', { opinion: ask.fields.refuseRemarks }),

  getQichaUrlByCstmrId({ data, origin, fields: { cstmrId } }) {
    const found = customerOf(data, cstmrId)
    // The key only decides whether there is a page; the address itself is built from the encoded
    // name. It travels in `requistType`, where a caller has to look for it.
    const key = found && mainSideOf(found).qichaCompanyId
    return key
      ? {
          success: true,
          requistType: `${origin}/sample/picture/${encodeURIComponent(found.customerName)}?page`,
        }
      : { success: false, msg: '没有企查查数据' }
  },

  // An unknown customer doesn't fail: the helpers then compare with undefined, which matches no
  // numeric id, and the lists come back empty.
  getCstmrBusinessNetwork({ data, fields: { cstmrId } }) {
    const found = customerOf(data, cstmrId)
    return {
      receivableList: [],
      investList: recordsOf(data.investigations, found),
      tradeList: [],
      lgstCreditList: recordsOf(data.logisticsCredits, found),
      lgstInvestList: [],
      creditList: creditsOf(data, found),
      stockList: [],
    }
  },

  // The figures depend on each other, so change them together. Unused is credit less used: for
  // index 1, `creditAllmoney` 34,000 less `usedAmountToatal` 9,400.5 leaves `unusedQuotaAllmoney`
  // 24,599.5. The special credits likewise add up to `creditSpecialToatal`, 20,000 for index 0.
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
