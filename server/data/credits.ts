/*
 * Creates 48 sample credits whose contents follow from their position in the list. `createCredits`
 * first builds the rows, drawing owners from `people` and linking customers to their visits and
 * investigations. A second pass runs each row through `creditWorkflow` and ties raised or lowered
 * credits to a former one. That pass has to wait until the list is complete, because it searches
 * entries further down.
 */
import type { CreditApplication, CreditCustomer } from '@/api/credit'
import type { CreditRow } from '@/api/credit-lists'
import { creditWorkflow } from './credit-workflows'
import type { Customer } from './customers'
import { codeOf, daysAgo } from './days'
import type { Investigation } from './investigations'
import { leadersOf, type Person } from './people'
import type { OlderRecord } from './older-visits'
import type { Visit } from './visits'
import { moveTo, type Stored } from './workflows'

export interface Credit extends Stored<CreditApplication & CreditRow> {
  createDate: string
  creditCode: string
  creditStatus: number
  useStatus: string
  depId: number
  depName: string
  sysDep: { depName: string }
  officeId: number
  customerId: number
  /**
   * Names of all customers in `creditList` joined into one text, whereas `customerId` is that of
   * the first customer alone.
   */
  customerName: string
  creditList: (CreditCustomer & { customerId: number; customerName: string })[]
  creditType: string
  riskCtrlLevel: string
  applyMoney: number
  /**
   * Set just for credits in legal review (19), as 80% of `applyMoney`.
   */
  adviceMoney?: number
  /** Current review step of the main contract: 10, 20 or 30; 0 without a review. */
  mainContractStatus: number
}

/** Texts of `quotaType`: 0, 1 and 2. */
export const quotaTypes = ['赊销', '预付', '共用']

/** Statuses of the sample credits in turn. All of them occur, and every account has something to decide. */
const states = [10, 3, 10, 2, 4, 10, 6, 1, 12, 17, 10, 5, 13, 18, 10, 14, 11, 10, 16, 19, 10, 15]

/** Risk-control level of credits that use the quota pool. */
const POOLED = '5'

/** Levels of the sample credits in turn. Levels 3, 4 and 6 have short workflows. */
function riskLevelOf(index: number, isShort: boolean): string {
  // Uses `index % 3` just as the status choice in `createCredits` does, so the status is the first
  // step of the level: index 40 gives level 4 and status 60. Reordering one list requires
  // reordering the other.
  if (isShort) return ['3', '4', '6'][index % 3]!
  // Indexes 17 and 39 are pooled, and `states` gives both of them 10, so these credits are in
  // force. The others alternate between levels 1 and 2.
  return index % 22 === 17 ? POOLED : `${(index % 2) + 1}`
}

/** Owner of the sample credit number `index`. */
export function ownerOf(people: Person[], index: number): Person {
  // Managers without a department are left out because `createCredits` reads the owner's `sysDep`
  // unchecked. `people[0]`, who owns every third credit, needs a department for the same reason.
  const managers = people.filter(({ role, sysDep }) => role === 'manager' && sysDep)
  return index % 3 ? managers[index % managers.length]! : people[0]!
}

/** Sample credits, latest first. */
export function createCredits(
  people: Person[],
  customers: Customer[],
  { visits, olderVisits }: { visits: Visit[]; olderVisits: OlderRecord[] },
  investigations: Investigation[],
): Credit[] {
  // Throws when the login name is missing, so the four accounts below are required.
  const account = (name: string) => people.find(({ loginName }) => loginName === name)!.id
  const [leader, risk, logistics, boss] = [
    account('leader'),
    account('risk'),
    account('logistics'),
    account('boss'),
  ]

  function creditCustomer({ id: customerId, customerName }: Customer, isOld: boolean) {
    const visit = visits.find((each) => each.customerId === customerId)
    // An older record takes precedence over the visit for interview id and code, and turns
    // `historyFlg` to 0. Where nothing matches, the link fields stay undefined.
    const older = isOld ? olderVisits.find((each) => each.customerId === customerId) : undefined
    const investigation = investigations.find((each) => each.customerId === customerId)
    return {
      customerId,
      customerName,
      investId: investigation?.id,
      investCode: investigation?.investCode,
      steelCode: investigation?.cstmrSteel?.steelCode,
      interviewId: older?.id ?? visit?.parentId,
      interviewCode: older?.interviewCode ?? visit?.proCstmrInterviewDetail.interviewCode,
      historyFlg: older ? 0 : 1,
    }
  }

  const credits = Array.from({ length: 48 }, (_, index): Credit => {
    const id = 3001 + index
    const owner = ownerOf(people, index)
    // The general leader steps in when the owner has no `companyLeader`. A missing
    // `twoLevelPerson` is dropped later, when the two ids are joined into one string.
    const { companyLeader = leader, twoLevelPerson } = leadersOf(people, owner)
    const isShort = index >= 40
    const riskCtrlLevel = riskLevelOf(index, isShort)
    const creditStatus = isShort ? [30, 60, 74][index % 3]! : states[index % states.length]!
    const applyMoney = [3000, 800, 1500, 1200.5, 12000, 650][index % 6]!
    // Approved and used amounts, an expiry date and a main contract depend on this, so credits in
    // other statuses lack them.
    const inForce = creditStatus === 10
    const hadMeeting = [9, 10, 19].includes(creditStatus) && !isShort
    const createDate = daysAgo(index * 6 + 1)
    const hasGuarantee = index % 3 === 0 ? '1' : '0'
    // Indexes 4, 12, 20 and so on get two neighbouring customers, and the modulo wraps round at
    // the end of `customers`. Index 36 is one of these, so both of its customers are looked up in
    // the older records.
    const creditList = Array.from({ length: index % 8 === 4 ? 2 : 1 }, (__, customerIndex) =>
      creditCustomer(customers[(index + customerIndex) % customers.length]!, index === 36),
    )
    // Order matters: the first customer is spread in before `customerName`, which then replaces
    // the single name with the joined ones. A credit in force expires 365 days after its creation:
    // index 0 was created 1 day ago and has 364 days left. The same credit shows overuse: of 3000
    // applied for, 2400 is approved and 2592.6 used.
    return {
      id,
      creditCode: codeOf('SX', id, createDate),
      creditType: `${(index % 3) + 1}`,
      creditStatus,
      riskCtrlLevel,
      quotaType: index % 3,
      useStatus: creditStatus === 12 ? '3' : '1',
      createBy: { id: owner.id, userName: owner.userName },
      createDate,
      // Old credits also have recent changes, because their review is still going on.
      updateDate: daysAgo(1 + ((index * 3) % 9), 15),
      depId: owner.sysDep!.id as number,
      depName: owner.sysDep!.depName,
      sysDep: { depName: owner.sysDep!.depName },
      officeId: owner.officeidforapp as number,
      creditList,
      ...creditList[0]!,
      customerName: creditList.map(({ customerName }) => customerName).join('、'),
      result: 1,
      remarks: index % 2 ? '' : '苏州地铁配套钢结构订单增加，预计下半年月均采购 1800 吨，申请提额。',
      remarkList: [],

      applyMoney,
      // Risk control has advised a lower amount before the legal review (19).
      adviceMoney: creditStatus === 19 ? applyMoney * 0.8 : undefined,
      approveMoney: inForce ? applyMoney * 0.8 : undefined,
      // Every twelfth credit is overused: 80% of the amount was granted, 86% is in use.
      usedMoney: inForce ? Math.round(applyMoney * (index % 12 ? 43.21 : 86.42)) / 100 : undefined,
      creditOccupyMoney: inForce ? 300 : undefined,
      expiryDate: inForce ? daysAgo(index * 6 - 364).slice(0, 10) : undefined,
      hasTemporary: inForce && index % 4 === 0,
      hasGuarantee,
      hasPerGuarantee: hasGuarantee,

      firstUserId: owner.id,
      secondUserId: companyLeader,
      twoLevelResPerson: [companyLeader, twoLevelPerson].filter(Boolean).join(),
      officeAssistantId: boss,
      officeLeaderId: boss,
      cLogisticsDirector: logistics,
      cFinancer: risk,
      oCommercialDirector: leader,
      oLogisticsDirector: logistics,
      oFinancer: risk,

      mainContractAudit1: leader,
      mainContractStatus: inForce && index % 7 === 2 ? 20 : 0,
      creditMainContractList: inForce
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
      riskReq: riskCtrlLevel === '1' ? { id: 15_500 + index, riskRequisitionCode: `FK${id}` } : undefined,
      riskCtrlList: hadMeeting
        ? [
            {
              id: 16_500 + index,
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
    }
  })
  for (const credit of credits) {
    moveTo(creditWorkflow, credit, credit.creditStatus)
    // Type 1 falls on every third credit, starting with the first, and refers to no former credit.
    if (credit.creditType === '1') continue
    // A raised or lowered credit refers to a former one, if possible of the same customer.
    const isLowered = credit.creditType === '3'
    // A lowered credit needs a former grant more than 200 above its own request; 200 is also the
    // `quotaPool` it gets below.
    const fits = (granted: number) =>
      isLowered ? granted > credit.applyMoney + 200 : granted < credit.applyMoney
    // Higher ids are older credits, so this finds the nearest older one in force whose grant fits.
    // Credit 3002 is a raise to 800: 3003 with 1200 granted is too high, so it gets 3006 with 520.
    // If none fits, the first credit of the list is used.
    const former =
      credits.find(
        ({ id, creditStatus, approveMoney }) =>
          id > credit.id && creditStatus === 10 && fits(Number(approveMoney)),
      ) ?? credits[0]!
    credit.creditId = former.id
    credit.originalCreditCode = former.creditCode
    credit.originalApproveMoney = former.approveMoney
    credit.quotaPool = isLowered ? 200 : undefined
  }
  return credits
}
