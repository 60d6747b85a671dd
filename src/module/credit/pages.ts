import { page, stepKey } from '@/host/pages'
import type { MessageRef } from '@/common/process-back-for-message'
import type { Code, Id } from '@/common/types'

/** Credit applications of a unit. Opens on 已生效, with `pending` on 待处理. */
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
/** The room of a live risk-control meeting (风控会). */
export const creditRiskMeeting = page<{ meetingId: Id } & MessageRef, { refreshMeeting: object }>(
  'credit/credit-risk-meeting',
  { key: ['meetingId'] },
)
/** Progress of a report. The room sends it to the page on which the user has written the report. */
export interface ReportStatus {
  isSaid?: boolean
  isWaiting?: boolean
  /** The text was moved to "自由沟通" of the room. */
  isMoved?: boolean
  /** Message for the user, e.g. why the report can't be sent. */
  note?: string
}
/** The user writes a report here, and the room sends it. */
export const meetingToReport = page<
  { meetingId: Id; about?: string },
  { reportStatus: { meetingId: Id } & ReportStatus },
  { reportMsg: { content: string } }
>('credit/meeting-to-report', { key: ['meetingId'], fresh: true })
const byMeeting = ({ meetingInfo }: { meetingInfo: object }) => (meetingInfo as { id?: Id }).id
export const meetingMember = page<{ meetingInfo: object }>('credit/meeting-member', { key: byMeeting })
export const meetingToSummary = page<{ meetingInfo: object }>('credit/meeting-to-summary', { key: byMeeting })
/** Preview of a summary's document before the summary is saved. */
export const readMeetingDoc = page<{
  fileId: Id
  meetingId: Id
  summary: string
  result: string
  basicInfo: string
  businessModel: string
}>('credit/read-meeting-doc', { id: 'read-document', key: ['fileId'] })
/** A temporary credit line (临额). */
export const creditTempDetail = page<{ bussId: Id }, { refreshStatus: object }>('credit/credit-temp-detail', {
  key: ['bussId'],
})
/** Approval of a temporary credit line, which is passed as `detail`. */
export const creditTempAudit = page<{ detail: object }>('credit/credit-temp-audit', {
  key: ({ detail }) => stepKey(detail, 'temporaryStatus'),
})
/** Monthly reports on a customer. `crmAttr`: 1 for the trade side, 2 for the logistics side. */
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
/** Filter for a tapped count: meetings under way (`tabIndex` 0) or held (1). `month` is "202603". */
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

/** Approval steps of a credit application. They share one page. */
const step = (name: string, setting: string) =>
  page<{ creditDetails: object }>(`credit/${name}`, {
    file: 'credit/credit-step',
    setting,
    key: ({ creditDetails }) => stepKey(creditDetails, 'creditStatus'),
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
  key: ({ creditDetails }) => stepKey(creditDetails, 'mainContractStatus'),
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
/** An order to take back a customer's credit. */
export const creditRetrieveOrder = page<{ creditId: Id }>('credit/credit-retrieve-detail', {
  key: ['creditId'],
})
/** Files of a guarantee. */
export const preGrtDialog = page<{ preGrtId: Id }>('credit/pre-grt-dialog')
/** Rejects an application. `overruleType` is the step (see `overrules.ts`), `remarks` the reason. */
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
