/*
 * Creates sample logistics credits and defines two workflows over the same record. One reviews the
 * credit itself through creditStatus, the other a changed cloud warehouse quota through
 * cloudWarehouseLimitStatus, so a credit in force can still await a decision on its quota.
 * createLogisticsCredits picks the status first and lets level, advised and approved amounts,
 * expiry and risk meeting follow from it. moveTo comes last, when the record already holds the
 * riskCtrlLevel and twoLevelPerson by which the steps are chosen.
 */
import type { LogisticsCreditApplication } from '@/api/logistics-credit'
import { ownerOf } from './credits'
import { typeText, type Customer } from './customers'
import { codeOf, daysAgo, meetingIdOf } from './days'
import { leadersOf, type Person } from './people'
import type { Warehouse } from './warehouses'
import { moveTo, step, type Stored, type Workflow } from './workflows'

export interface LogisticsCredit extends Stored<LogisticsCreditApplication> {
  createDate: string
  customerId: number
  customerName: string
  applyMoney: number
  creditType: string
  creditStatus: number
  useStatus: string
  depId: number
  /** Id of the reviewer in the department. */
  twoLevelPerson?: number
}

/** Steps of ordinary credits. Credits of scrap bases stay inside the group's logistics company: `scrapSteps`. */
const steps = [
  step<LogisticsCredit>(2, '二级部门责任人审核', 'twoLevelPerson'),
  step<LogisticsCredit>(3, '一级部门责任人审核', 'companyLeader', 'person-liable-auditing'),
  step<LogisticsCredit>(13, '事业部分管总审核', 'officeLeader', 'business-unit-general-auditing'),
  step<LogisticsCredit>(19, '事业部总经理确认', 'assistantLeader'),
  step<LogisticsCredit>(4, '物流部审核', undefined, 'logistics-department-auditing'),
  step<LogisticsCredit>(5, '物流部经理审核', undefined, 'logistics-department-manager-auditing'),
  step<LogisticsCredit>(14, '风控小组长审核', undefined, 'first-risk-leader-auditing'),
  step<LogisticsCredit>(17, '总经理审核', undefined, 'logistics-general-manager-auditing'),
]
/**
 * Value of riskCtrlLevel that switches a credit to scrapSteps. It is a string, and the comparison
 * is strict, so the number 7 would not match.
 */
export const SCRAP = '7'
/**
 * These statuses do not overlap with those of the ordinary steps, which lets
 * createLogisticsCredits tell from the status alone that a credit belongs here.
 */
const scrapSteps = [
  step<LogisticsCredit>(25, '业务经办确认', undefined, 'logistics-toInside-auditing'),
  step<LogisticsCredit>(20, '岚衡物流责任人审核', undefined, 'logistics-lhLgst-auditing'),
  step<LogisticsCredit>(21, '资源拓展部专家审核', undefined, 'logistics-resource-auditing'),
  step<LogisticsCredit>(22, '事业部商务主管审核', undefined, 'logistics-office-business-auditing'),
  step<LogisticsCredit>(23, '事业部物流主管审核', undefined, 'logistics-office-lgstSup-auditing'),
  step<LogisticsCredit>(24, '事业部运管中心负责人审核', undefined, 'logistics-office-manger-auditing'),
  step<LogisticsCredit>(26, '岚衡物流风控专员审核', undefined, 'lh-lgst-risk-auditing'),
]

/**
 * Status numbers do not rise along the steps: 19 is followed by 4, and 5 by 14. Comparing them by
 * size says nothing about progress.
 */
export const logisticsCreditWorkflow: Workflow<LogisticsCredit> = {
  busiType: 'pro_credit_logistics_info',
  busiName: '物流授信',
  // The scrap level takes precedence. An ordinary credit without a twoLevelPerson starts at status
  // 3, which relies on the step for that person being first in the list.
  steps: ({ riskCtrlLevel, twoLevelPerson }) =>
    riskCtrlLevel === SCRAP ? scrapSteps : twoLevelPerson ? steps : steps.slice(1),
  otherStatuses: { 1: '草稿', 6: '已驳回', 10: '已生效', 11: '已拒绝', 12: '已失效', 77: '风控中' },
  passed: 10,
  refused: 11,
  statusOf: ({ creditStatus }) => creditStatus,
  setStatus: (credit, creditStatus, creditStatusName) =>
    Object.assign(credit, { creditStatus, creditStatusName }),
  message: ({ customerId, customerName, applyWeight }) => ({
    customerId,
    content: `${customerName}，库存额度 ${applyWeight} 万吨。`,
  }),
}

const PENDING = 1
/**
 * Built once and shared, since the single step is the same for each credit.
 */
const quotaSteps = [step<LogisticsCredit>(PENDING, '云仓额度变更审核', 'companyLeader')]
/** Workflow of a changed quota in the cloud warehouse: only the company's leader decides. */
export const cloudQuotaWorkflow: Workflow<LogisticsCredit> = {
  busiType: 'pro_credit_logistics_info',
  busiName: '云仓额度',
  // The busiType equals that of logisticsCreditWorkflow, so only busiName tells the two apart.
  steps: () => quotaSteps,
  otherStatuses: {},
  passed: 2,
  rejected: 3,
  // A credit without a quota change has no status and reads as 0, which is neither pending, passed
  // nor rejected.
  statusOf: ({ cloudWarehouseLimitStatus }) => Number(cloudWarehouseLimitStatus ?? 0),
  // The record keeps this status as a string, so it is converted here and back again in statusOf.
  // No description is stored with it.
  setStatus: (credit, status) => (credit.cloudWarehouseLimitStatus = String(status)),
  message: ({ customerId, customerName, cloudWarehouseLimitUpdate }) => ({
    customerId,
    content: `${customerName}，云仓额度变更为 ${cloudWarehouseLimitUpdate} 万元。`,
  }),
}

/**
 * Twelve statuses for 17 credits, so the last five start over. Indexes 0, 2, 12 and 14 end up in
 * force.
 */
const states = [10, 4, 10, 3, 77, 13, 5, 14, 25, 2, 17, 19]

/** Statuses at which the logistics department has already advised an amount. */
const afterAdvice = [5, 14, 17]

/** Credits for goods in the warehouses of storage companies, latest first. */
export function createLogisticsCredits(
  people: Person[],
  customers: Customer[],
  warehouses: Warehouse[],
): LogisticsCredit[] {
  return Array.from({ length: 17 }, (_, index) => {
    const id = 3501 + index
    const owner = ownerOf(people, index)
    // Takes every second warehouse and wraps around at the end of the list.
    const { customerId, warehouseName } = warehouses[(index * 2) % warehouses.length]!
    // Each warehouse used must belong to a customer in the list; otherwise reading the name on the
    // next line throws.
    const customer = customers.find((each) => each.id === customerId)!
    const { customerName } = customer
    const creditStatus = states[index % states.length]!
    const inForce = creditStatus === 10
    const createDate = daysAgo(index * 6 + 1)
    // Uses the same index as the weights below, so the pairs stay together: 2600 with 1.2, 900
    // with 0.45, 4800 with 2.
    const applyMoney = [2600, 900, 4800][index % 3]!
    const applyWeight = [1.2, 0.45, 2][index % 3]!
    // Only status 25, at index 8, occurs in scrapSteps. The other credits rotate through four
    // levels, and levels 1 and 2 add a risk requisition below, plus a meeting once the credit is
    // in force.
    const level = scrapSteps.some(({ status }) => status === creditStatus)
      ? SCRAP
      : ['0', '6', '1', '2'][index % 4]!
    // Order matters: assistantLeader follows the spread of leadersOf and so overrides any value
    // from it. Spreading false adds nothing, which leaves optional groups out entirely. An expiry
    // lies 365 days after creation: index 2 was created 13 days ago and expires in 352. Of the
    // credits with a cloud quota change, 2 and 14 are in force and still pending, while 8 has
    // passed.
    const credit: LogisticsCredit = {
      id,
      creditCode: codeOf('WL', id, createDate),
      creditType: index === 13 ? '4' : `${(index % 3) + 1}`,
      creditStatus,
      useStatus: '1',
      riskCtrlLevel: level,
      createBy: { id: owner.id, userName: owner.userName },
      createDate,
      updateDate: createDate,
      depId: owner.sysDep!.id as number,
      depName: owner.sysDep!.depName,
      ...leadersOf(people, owner),
      assistantLeader: leadersOf(people, owner).officeLeader,
      customerId,
      customerName,
      customerTypeName: typeText(customer),
      warehouse: warehouseName,
      variety: ['热轧卷板', '螺纹钢', '废钢'][index % 3],
      hasGuarantee: index % 4 === 1 ? '1' : '0',
      applyMoney,
      applyWeight,
      ...(afterAdvice.includes(creditStatus) && { adviceMoney: applyMoney, adviceWeight: applyWeight }),
      approveMoney: inForce ? applyMoney : undefined,
      approveWeight: inForce ? applyWeight : undefined,
      ...(index % 6 === 2 && { temporaryStatus: 0, temporaryMoney: 300, temporaryWeight: 0.1 }),
      expiryDate: inForce ? daysAgo(index * 6 - 364) : undefined,
      creditClassify: '1',
      remarks: index % 2 ? '' : '新租库位启用，预计月均在库 1.2 万吨，申请相应额度。',
      ...(inForce && { creditoccupy: applyMoney / 4, occupyWeight: applyWeight / 4 }),
      ...(index === 0 && {
        hasSubOccupy: '1',
        sysWarehouseList: [
          {
            customerName,
            warehouseName,
            provinceName: '江苏省',
            cityName: '苏州市',
            creditMoney: 450,
            creditTon: 0.2,
          },
          { customerName: '苏州启航仓储服务有限公司', warehouseName: '启航二号库', creditMoney: 200 },
        ],
        hasPledge: '1',
        pledgeLimit: 800,
        pledgeExpiryDate: daysAgo(-300),
        pledgeRemarks: '以在库热轧卷板质押，按周盘点。',
        hasMortgage: '1',
        mortgageLimit: 1200,
      }),
      ...(index % 6 === 2 && {
        cloudWarehouseLimit: 300,
        registeredCapital: 5000,
        cloudWarehouseLimitUpdate: 500,
        cloudWarehouseLimitRemarks: '云仓业务增长，原额度不足。',
        cloudWarehouseLimitStatus: inForce ? '1' : '2',
        updateBy: { userName: owner.userName },
      }),
      ...(['1', '2'].includes(level) && {
        riskReq: { id: 15_900 + index, riskRequisitionCode: `FK${id}` },
        ...(inForce && {
          riskCtrlList: [{ id: 16_900 + index, recordCode: `JY${id}` }],
          map: {
            proRiskMeetingOnline: {
              id: meetingIdOf(id),
              meetingCode: `HY${id}`,
              level,
              meetingDate: daysAgo(index * 6 + 3),
              result: '通过',
              title: '物流授信风控会',
              attendParticipantsNames: '岳启铭、蓝亦辰',
              participantsNames: '陆静宜',
              summary: '同意在担保落实后生效，按月核对库存。',
            },
            proRiskMeetingOnlineCredit: { approveMoney: applyMoney, expiryDate: daysAgo(index * 6 - 364) },
            proRiskMeetingOnlineatachFileList: [],
          },
        }),
      }),
    }
    return moveTo(logisticsCreditWorkflow, credit, creditStatus)
  })
}
