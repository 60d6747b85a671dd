import { page, versionOf } from '@/host/pages'
import type { MessageRef } from '@/common/process-back-for-message'
import type { Code, Id } from '@/common/types'

/** The credit applications of a unit, beginning with those in force or those under way. */
export const creditList = page<
  { officeId?: Id; companyId?: Id; pending?: boolean },
  { reloadSuspendingList: object }
>('credit/credit-list', { key: ['officeId', 'companyId', 'pending'] })
export const creditNew = page('credit/creditNew', { id: 'credit' })
export const creditDetailList = page<{ companyId: Id; companyName: string }>('credit/credit-detail-list', {
  key: ['companyId'],
})
export const creditDetailNew = page<
  { creditId: Id; creditCode?: string; idx?: number } & MessageRef,
  { refreshStatus: object; refreshSummaryStatus: object }
>('credit/credit-detail-new', {
  key: ['creditId'],
})
/** The room in which a meeting of risk control is held. */
export const creditRiskMeeting = page<{ meetingId: Id } & MessageRef, { refreshMeeting: object }>(
  'credit/credit-risk-meeting',
  { key: ['meetingId'] },
)
/** How the room fares with a report. */
export interface ReportStatus {
  isSaid?: boolean
  isWaiting?: boolean
  /** The text stands in the room's "自由沟通" now. */
  isMoved?: boolean
  /** Tells the user what hinders it. */
  note?: string
}
/** Writes the report, which the room then sends. */
export const meetingToReport = page<
  { meetingId: Id; about?: string },
  { reportStatus: { meetingId: Id } & ReportStatus },
  { reportMsg: { content: string } }
>('credit/meeting-to-report', { key: ['meetingId'], fresh: true })
const byMeeting = ({ meetingInfo }: { meetingInfo: object }) => (meetingInfo as { id?: Id }).id
export const meetingMember = page<{ meetingInfo: object }>('credit/meeting-member', { key: byMeeting })
export const meetingToSummary = page<{ meetingInfo: object }>('credit/meeting-to-summary', { key: byMeeting })
/** The document of a summary that is still to be saved. */
export const readMeetingDoc = page<{
  fileId: Id
  meetingId: Id
  summary: string
  result: string
  basicInfo: string
  businessModel: string
}>('credit/read-meeting-doc', { id: 'read-document', key: ['fileId'] })
/** A temporary credit line, and the step at which it is decided. */
export const creditTempDetail = page<{ bussId: Id }, { refreshStatus: object }>('credit/credit-temp-detail', {
  key: ['bussId'],
})
export const creditTempAudit = page<{ detail: object }>('credit/credit-temp-audit', {
  key: ({ detail }) => versionOf(detail),
})
/** The monthly reports on a customer; `crmAttr` is 1 for its trade and 2 for its logistics side. */
export const creditReportList = page<{ crmAttr: Code; customerId: Id; customerName?: string }>(
  'credit/credit-report-list',
  { key: ['crmAttr', 'customerId'] },
)
export const creditPdfView = page<{
  crmAttr: Code
  customerId: Id
  customerName?: string
  reportTime: Code
}>('credit/credit_pdf_view', { key: ['crmAttr', 'customerId', 'reportTime'] })
export const creditStatisticsReport = page('credit/credit-statistics-report')
/** Meetings as the statistics count them: those under way (`tabIndex` 0) or held (1). `month` is "202603". */
export interface CountedMeetings {
  tabIndex: number
  level?: Code
  officeId?: Id
  creditType?: Code
  result?: string
  month?: string
}
export const creditRiskList = page<
  Partial<CountedMeetings>,
  { freshMeetingList: object; refresh: CountedMeetings }
>('credit/credit-risk-list', { key: [] })
export const creditRiskMeetingStatistics = page<{ tabIndex?: number }>(
  'credit/credit-risk-meeting-statistics',
  { key: [] },
)
export const creditRiskRequisition = page<{ riskId: Id; riskRequisitionCode?: string }>(
  'credit/credit-risk-requisition',
  { key: ['riskId'] },
)

/** The steps at which a credit application is decided, all on one page. */
const step = (name: string, setting: string) =>
  page<{ creditDetails: object }>(`credit/${name}`, {
    file: 'credit/credit-step',
    setting,
    key: ({ creditDetails }) => versionOf(creditDetails),
  })
export const creditStep = step('credit-operation-control', 'operation')
export const creditCustomerManage = step('credit-customer-manage', 'firstLevel')
export const creditCustomerTwoLevelManage = step('credit-customer-two-level-manage', 'secondLevel')
export const creditCustomerThreeLevelOperate = step('credit-customer-three-level-operate', 'customerPost')
export const creditCustomerManagerAuditing = step('credit-customer-manager-auditing', 'management')
export const creditManagerAuditing = step('credit-manager-auditing', 'managementLeader')
export const creditBusinessUnitDeputyLeader = step('credit-business-unit-deputy-leader', 'deputy')
export const creditBusinessUnitLeader = step('credit-business-unit-leader', 'divisionLeader')
export const creditRiskManagementLeader = step('credit-risk-management-leader', 'riskLeader')
export const generalManagerAuditing = step('general-manager-auditing', 'generalManager')
export const lawAuditing = step('law-auditing', 'law')
export const creditNewApprove = step('credit-new-approve', 'short')
export const contractApprove = page<{ creditDetails: object }>('credit/contract-approve', {
  key: ({ creditDetails }) => versionOf(creditDetails),
})

/*
 * Older pages that nothing opens any more; they open by their addresses.
 */

const olderDetail = (name: string, setting?: string) =>
  page<{ creditId: Id } & MessageRef>(`credit/${name}`, {
    file: 'credit/credit-details',
    setting,
    key: ['creditId'],
  })
export const creditDetails = olderDetail('credit-details')
export const creditDetailsGuarantee = olderDetail('credit-details-guarantee', 'guarantee')
/** A customer's credit that is taken back. */
export const creditRetrieveOrder = page<{ creditId: Id }>('credit/credit-retrieve-detail', {
  key: ['creditId'],
})
/** What the guarantee of a person rests on. */
export const preGrtDialog = page<{ preGrtId: Id }>('credit/pre-grt-dialog')
/** Rejects an application; `overruleType` says at which step, and `remarks` why. */
export const commonOverruleDialog = page<{
  creditDetails: object
  overruleType: Code
  remarks?: string
  adviceMoney?: Code
  riskCtrlLevel?: Code
}>('credit/common-overrule-dialog')
/** Rejects an application together with its investigation or its visit. */
export const personLiableOverruleSelectionDialog = page<{ creditDetails: object }>(
  'credit/person-liable-overrule-selection-dialog',
)
