import type { Page } from '@/host/pages'
import type { CreditApplication } from '@/api/credit'
import type { User } from '@/common/app'
import type { Privilege } from '@/common/privileges'
import { same } from '@/common/types'
import * as pages from '../pages'

/** Who may handle an application at a status, and on which page. */
export interface ActionRule {
  status: number
  /** Field of the application that contains the ids of these users. */
  user?: keyof CreditApplication
  privilege?: Privilege
  caption: string
  page: Page<{ creditDetails: object }>
}

const confirm = (status: number, user: keyof CreditApplication, page: ActionRule['page']): ActionRule => ({
  status,
  user,
  caption: '确认',
  page,
})
const audit = (status: number, privilege: Privilege, page: ActionRule['page']): ActionRule => ({
  status,
  privilege,
  caption: '处理',
  page,
})
const shortStep = (status: number, user: keyof CreditApplication) =>
  confirm(status, user, pages.creditNewApprove)
const customerPost = (status: number): ActionRule => ({
  ...audit(status, 'person-threeLevel-liable-confirm', pages.creditNewApprove),
  caption: '确认',
})

const smallAmounts: ActionRule[] = [
  shortStep(30, 'cLogisticsDirector'),
  shortStep(35, 'cFinancer'),
  customerPost(50),
  shortStep(55, 'secondUserId'),
  shortStep(60, 'secondUserId'),
  shortStep(62, 'oCommercialDirector'),
  shortStep(64, 'oLogisticsDirector'),
  shortStep(66, 'oFinancer'),
  shortStep(68, 'operater'),
  shortStep(70, 'officeAssistantId'),
  customerPost(72),
  shortStep(40, 'operater'),
]
const whiteList: ActionRule[] = [
  shortStep(60, 'secondUserId'),
  shortStep(70, 'officeAssistantId'),
  customerPost(72),
  shortStep(74, 'twoLevelResPerson'),
  shortStep(40, 'operater'),
]
export const ordinary: ActionRule[] = [
  confirm(40, 'operater', pages.creditStep),
  { ...confirm(2, 'firstUserId', pages.creditStep), privilege: 'business-confirm' },
  { ...confirm(3, 'secondUserId', pages.creditCustomerManage), privilege: 'person-liable-confirm' },
  audit(5, 'customer-management-manager-auditing', pages.creditManagerAuditing),
  {
    ...audit(13, 'business-unit-leader-auditing', pages.creditBusinessUnitDeputyLeader),
    user: 'operater',
  },
  audit(14, 'risk-management-leader-auditing', pages.creditRiskManagementLeader),
  { ...audit(15, 'business-unit-assist-auditing', pages.creditBusinessUnitLeader), user: 'operater' },
  audit(16, 'general-manager-auditing', pages.generalManagerAuditing),
  { ...confirm(17, 'operater', pages.creditCustomerTwoLevelManage), caption: '处理' },
  audit(4, 'customer-management-auditing', pages.creditCustomerManagerAuditing),
  audit(19, 'law-auditing', pages.lawAuditing),
  audit(18, 'person-threeLevel-liable-confirm', pages.creditCustomerThreeLevelOperate),
]

/** Rules of the short workflows, by risk-control level. */
const shortWorkflows: Record<string, ActionRule[]> = { 3: smallAmounts, 4: smallAmounts, 6: whiteList }
const rulesOf = ({ riskCtrlLevel }: CreditApplication) => shortWorkflows[String(riskCtrlLevel)] ?? ordinary

/** Small amounts and the white list have a short workflow without risk control. */
export const isShort = (record: CreditApplication) => rulesOf(record) !== ordinary

/** The field may contain several ids: "7,1". */
const isNamed = (record: CreditApplication, field: keyof CreditApplication, { crmUserId }: User) =>
  String(record[field] ?? '')
    .split(',')
    .some((id) => same(id, crmUserId))

/** The first rule that lets the user act. */
export const ruleFor = (rules: ActionRule[], record: CreditApplication, user: User): ActionRule | undefined =>
  rules.find(
    ({ status, user: field, privilege }) =>
      same(record.creditStatus, status) &&
      (!field || isNamed(record, field, user)) &&
      (!privilege || user.isPrivilege(privilege)),
  )

/** The step of an application that waits for the user, usually `undefined`. */
export const creditAction = (record: CreditApplication, user: User) => ruleFor(rulesOf(record), record, user)

/** True if the main contract of a granted credit waits for the user. */
export function mayReviewContract(record: CreditApplication, user: User): boolean {
  const { creditStatus, mainContractStatus: status, mainContractAudit1 } = record
  return (
    (same(creditStatus, 9) || same(creditStatus, 10)) &&
    ((same(status, 10) && same(mainContractAudit1, user.crmUserId)) ||
      (same(status, 20) && user.isPrivilege('law-auditing')) ||
      (same(status, 30) && user.isPrivilege('customer-management-auditing')))
  )
}
