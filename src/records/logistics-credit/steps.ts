import type { LogisticsCreditApplication } from '@/api/logistics-credit'
import type { User } from '@/common/app'
import type { Privilege } from '@/common/privileges'
import { same } from '@/common/types'
import type { logisticsStepPages } from '@/module/logistics-credit/logistics-credit-details/pages'

export type LogisticsStepName = keyof typeof logisticsStepPages

/** A step in the approval of a logistics credit: who decides, and how the decision is sent. */
export interface LogisticsStep {
  status: number
  title: string
  /** Field of the application with the id of the user who decides. */
  user?: 'companyLeader' | 'officeLeader' | 'assistantLeader'
  /** Only users for whom the server sets `twoLevelLeader` may decide. */
  marked?: boolean
  privilege?: Privilege
  operation: string
  /** Field in which the opinion is sent. */
  opinion: string
  /** Opinion that is sent with a pass if the user writes none. */
  passes?: string
  /** Sending it back always turns the application into a draft; the user can't choose another step. */
  toDraft?: boolean
  /** The user can send back the investigation along with the application. */
  withInvestigation?: boolean
  /** Also sends the risk-control level of the application, when the user refuses or passes it. */
  ownLevel?: boolean
  /**
   * The user proposes amounts. `level`: also the risk-control level. `applied`: the fields begin with the amounts applied
   * for. `notForReductions`: he proposes nothing if the credit is being reduced.
   */
  advice?: { level?: boolean; applied?: boolean; notForReductions?: boolean }
  /** Shows the log below the opinion, and not in a tab of its own. */
  logBelow?: boolean
  /** Parameter of the log request. */
  isFCAudit?: boolean
}

const inside = (status: number, title: string, privilege: Privilege): LogisticsStep => ({
  status,
  title,
  privilege,
  operation: 'toInsideAudit',
  opinion: 'riskOpinion',
})

/** Steps by the names of their pages. */
export const logisticsSteps: Record<LogisticsStepName, LogisticsStep> = {
  'logistics-credit-depld-auditing': {
    status: 2,
    title: '二级部门责任人审核',
    marked: true,
    operation: 'depidAudit',
    opinion: 'depOpinion',
    passes: '同意。',
    toDraft: true,
  },
  'logistics-credit-person-liable': {
    status: 3,
    title: '一级部门责任人审核',
    user: 'companyLeader',
    privilege: 'person-liable-auditing',
    operation: 'personliableAudit',
    opinion: 'companyOpinion',
    withInvestigation: true,
  },
  'logistics-credit-department': {
    status: 4,
    title: '物流部审核',
    privilege: 'logistics-department-auditing',
    operation: 'logisticsDepartmentAudit',
    opinion: 'logisticsOpinion',
    withInvestigation: true,
    advice: { level: true, applied: true },
  },
  'logistics-credit-manager-auditing': {
    status: 5,
    title: '物流部经理审核',
    privilege: 'logistics-department-manager-auditing',
    operation: 'logisticsDepartmentManagerAudit',
    opinion: 'logisticsLeaderOpinion',
    advice: { level: true, notForReductions: true },
  },
  'logistics-credit-business-unit-leader': {
    status: 13,
    title: '事业部分管领导审核',
    user: 'officeLeader',
    privilege: 'business-unit-general-auditing',
    operation: 'businessUnitGeneralAudit',
    opinion: 'officeOpinion',
    logBelow: true,
  },
  'logistics-credit-risk-management-leader': {
    status: 14,
    title: '风控小组长审核',
    privilege: 'first-risk-leader-auditing',
    operation: 'riskLeaderAudit',
    opinion: 'riskOpinion',
    advice: {},
    isFCAudit: true,
  },
  'logistics-credit-general-manager': {
    status: 17,
    title: '总经理审核',
    privilege: 'logistics-general-manager-auditing',
    operation: 'riskLeaderAudit',
    opinion: 'riskOpinion',
    advice: {},
    isFCAudit: true,
  },
  'logistics-credit-assistantLeader-auditing': {
    status: 19,
    title: '事业部总经理审核',
    user: 'assistantLeader',
    operation: 'logisticsAssistantLeaderAudit',
    opinion: 'assistantOpinion',
    ownLevel: true,
  },
  'logistics-lhLgst': inside(20, '岚衡物流责任人审核', 'logistics-lhLgst-auditing'),
  'logistics-resource': inside(21, '资源拓展部专家审核', 'logistics-resource-auditing'),
  'logistics-office-business': inside(22, '事业部商务主管审核', 'logistics-office-business-auditing'),
  'logistics-office-lgstSup': inside(23, '事业部物流主管审核', 'logistics-office-lgstSup-auditing'),
  'logistics-office-manger': inside(24, '事业部运管中心负责人审核', 'logistics-office-manger-auditing'),
  'logistics-toInside': inside(25, '业务经办审核', 'logistics-toInside-auditing'),
  'lh-lgst-risk-auditing': inside(26, '岚衡物流风控专员审核', 'lh-lgst-risk-auditing'),
}

/** Page for a changed quota in the cloud warehouse. It must be decided before any other step. */
export const QUOTA_CHANGE = 'yuncang-approve'

/** Status codes of the steps that lists and the older page offer. */
const listed = [3, 4, 5, 13, 14, 17]
export const listedStepFor = (record: LogisticsCreditApplication, user: User) =>
  listed.includes(Number(record.creditStatus)) ? stepFor(record, user) : undefined

/** Returns the page on which the user may decide about an application now. */
export function stepFor(
  record: LogisticsCreditApplication,
  user: User,
): LogisticsStepName | typeof QUOTA_CHANGE | undefined {
  if (same(record.cloudWarehouseLimitStatus, 1)) {
    return same(record.companyLeader, user.crmUserId) ? QUOTA_CHANGE : undefined
  }
  const found = Object.entries(logisticsSteps).find(
    ([, { status, user: field, marked, privilege }]) =>
      same(record.creditStatus, status) &&
      (!field || same(record[field], user.crmUserId)) &&
      (!marked || same(record.twoLevelLeader, 1)) &&
      (!privilege || user.isPrivilege(privilege)),
  )
  return found?.[0] as LogisticsStepName | undefined
}
