/*
 * Describes the approval of credits as data for the workflow helpers: steps, names of the other
 * statuses, outcomes, and how to read and write a status. A step names the credit field that holds
 * its user, a permission, or both. The risk-control level selects the step list, and the rest is
 * the same for all levels.
 */
import type { Credit } from './credits'
import { step, type Workflow } from './workflows'

/**
 * The field names must match those that `createCredits` fills, such as `officeLeaderId`. Steps
 * with undefined in that place rest on a permission alone.
 */
const ordinary = [
  step<Credit>(2, '业务经办确认', 'firstUserId', 'business-confirm'),
  step<Credit>(17, '二级部门责任人确认', 'twoLevelResPerson'),
  step<Credit>(3, '一级部门责任人确认', 'secondUserId', 'person-liable-confirm'),
  step<Credit>(18, '客户岗初审', undefined, 'person-threeLevel-liable-confirm'),
  step<Credit>(13, '事业部分管总确认', 'officeLeaderId', 'business-unit-leader-auditing'),
  step<Credit>(15, '事业部总经理确认', 'officeAssistantId', 'business-unit-assist-auditing'),
  step<Credit>(4, '客户管理部审核', undefined, 'customer-management-auditing'),
  step<Credit>(5, '客户管理部经理审核', undefined, 'customer-management-manager-auditing'),
  step<Credit>(14, '风控小组长审核', undefined, 'risk-management-leader-auditing'),
  step<Credit>(16, '总经理审核', undefined, 'general-manager-auditing'),
  step<Credit>(19, '待法务审核', undefined, 'law-auditing'),
]

/** Steps of the risk-control levels that have fewer of them, by level. */
const shorter: Record<string, typeof ordinary> = {
  3: [
    step(30, '物流主管确认', 'cLogisticsDirector'),
    step(35, '财务主管确认', 'cFinancer'),
    step(40, '商务主管审核', 'oCommercialDirector'),
    step(50, '客户部确认', undefined, 'person-threeLevel-liable-confirm'),
    step(55, '一级责任人确认', 'secondUserId'),
  ],
  4: [
    step(60, '一级责任人确认', 'secondUserId'),
    step(62, '事业部商务主管确认', 'oCommercialDirector'),
    step(70, '事业部总经理确认', 'officeAssistantId'),
    step(72, '客户管理部确认', undefined, 'person-threeLevel-liable-confirm'),
  ],
  6: [
    step(74, '二级责任人确认', 'twoLevelResPerson'),
    step(60, '一级责任人确认', 'secondUserId'),
    step(70, '事业部总经理确认', 'officeAssistantId'),
    step(72, '客户管理部确认', undefined, 'person-threeLevel-liable-confirm'),
  ],
}

/**
 * The outcomes 10 and 11 have their names in `otherStatuses`, since no step carries these numbers.
 */
export const creditWorkflow: Workflow<Credit> = {
  busiType: 'pro_credit_basic_info',
  busiName: '客户授信',
  // Level 5 has no entry, so it takes the ordinary steps, as levels 1 and 2 do.
  steps: ({ riskCtrlLevel }) => shorter[riskCtrlLevel] ?? ordinary,
  otherStatuses: {
    1: '草稿',
    6: '已驳回',
    7: '一级风控中',
    9: '风控已完成',
    10: '已生效',
    11: '已拒绝',
    12: '已失效',
  },
  passed: 10,
  refused: 11,
  statusOf: ({ creditStatus }) => creditStatus,
  // Changes the given credit itself, and sets number and name together so that they stay in
  // agreement.
  setStatus: (credit, creditStatus, creditStatusName) =>
    Object.assign(credit, { creditStatus, creditStatusName }),
  message: ({ customerName, customerId, applyMoney }) => ({
    customerId,
    content: `${customerName}提交授信申请，金额 ${applyMoney} 万元，请您处理。`,
  }),
}
