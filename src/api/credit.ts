import { http, listOf, withTokenAndTime, recordOf, type Fields } from '@/common/http'
import type { Code, Id, OperationResult, ProcessStep } from '@/common/types'
import type { TemporaryCreditLine } from './credit-risk'
import type { AttachFile } from './file'
import type { RiskMeeting } from './risk-meeting'

/** Records that support a customer's credit: the investigation, its sheet about a steel mill, and a visit. */
export interface CustomerEvidence {
  investId?: Id
  investCode?: string
  steelCode?: string
  interviewId?: Id
  interviewCode?: string
}

export interface CreditCustomer extends CustomerEvidence {
  customerId: Id
  customerName?: string
  historyFlg?: Code
}

/** Summary of a risk-control meeting. Its long texts are HTML. */
export interface RiskSummary {
  id: Id
  recordCode?: string
  meetingDate?: string
  userNames?: string
  otherUserNames?: string
  summaryTitle?: string
  items?: string
  summaryContent?: string
  remarks?: string
}

/** A credit's online risk-control meeting. `result` and `summary` may be HTML. */
export interface HeldMeeting extends Pick<
  RiskMeeting,
  'id' | 'meetingCode' | 'level' | 'meetingDate' | 'result' | 'title' | 'summary'
> {
  attendParticipantsNames?: string
  participantsNames?: string
}

/** The online meeting about a credit, and the amount that it has granted. */
export interface CreditMeeting {
  proRiskMeetingOnline?: HeldMeeting
  proRiskMeetingOnlineCredit?: { approveMoney?: number | string; expiryDate?: string }
  proRiskMeetingOnlineatachFileList?: AttachFile[]
}

export interface MainContract {
  mainContractNo?: string
  mainContractName?: string
  mainContractValidityStart?: string
  mainContractValidityEnd?: string
  /** 0 mortgage, 1 pledge, 2 guarantee. */
  guaranteeCreditType?: Code
  dzyContractNo?: string
  pledgeStart?: string
  pledgeEnd?: string
  /** "1" if the pledge is registered. */
  pledgeRegister?: Code
  guarantyPeriod?: string
  remarks?: string
}

/** A customer's credit application. Amounts are in ten thousand yuan. */
export interface CreditApplication extends CustomerEvidence {
  id: Id
  creditCode?: string
  /** 1 new, 2 increase, 3 decrease. */
  creditType?: Code
  creditStatus: Code
  creditStatusName?: string
  /** "1" to "6". Levels 3, 4 and 6 have shorter workflows. */
  riskCtrlLevel?: Code
  quotaType?: Code
  expiryDate?: string
  remarks?: string
  hasGuarantee?: Code
  hasPerGuarantee?: Code
  historyFlg?: Code
  result?: Code
  /** Sent back unchanged with a decision, which the server refuses if the application has changed since. */
  updateDate?: string
  customerId?: Id
  customerName?: string
  /** 1 customer, 3 customer and supplier, else supplier. */
  customerType?: Code
  creditList: CreditCustomer[]
  sysDep?: { depName?: string }
  depId?: Id
  officeId?: Id
  riskReq?: { id: Id; riskRequisitionCode?: string }
  applyMoney?: number | string
  approveMoney?: number | string
  adviceMoney?: number | string
  usedMoney?: number | string
  creditOccupyMoney?: number | string
  originalApproveMoney?: number | string
  quotaPool?: number | string
  /** The credit that this application changes. */
  creditId?: Id
  originalCreditCode?: string
  firstUserId?: Id
  secondUserId?: Id
  /** Id of the user who has to act at the current step. */
  operater?: Id
  officeAssistantId?: Id
  officeLeaderId?: Id
  /** Ids joined by ",". */
  twoLevelResPerson?: string
  cLogisticsDirector?: Id
  cFinancer?: Id
  oCommercialDirector?: Id
  oLogisticsDirector?: Id
  oFinancer?: Id
  mainContractAudit1?: Id
  mainContractStatus?: Code
  creditMainContractList?: MainContract[]
  creditMainContractAttachFile?: AttachFile[]
  riskCtrlList?: RiskSummary[]
  map?: CreditMeeting
  processList?: ProcessStep[]
  proCreditTemporaryList?: TemporaryCreditLine[]
  remarkList?: {
    createBy?: { userName?: string }
    createDate?: string
    remarks?: string
    attachFiles?: AttachFile[]
  }[]
}

/** If there are no customers, the server may leave out `creditList`: it is [] then. */
export async function findApplyInfo(id: Id): Promise<CreditApplication | null> {
  const found = await http.post<CreditApplication | null>(
    'api/crm/credit/findApplyInfo',
    { id },
    { stamp: true },
  )
  return found && { ...found, creditList: found.creditList ?? [] }
}

/* Approval */

/** Earlier steps that an application can be sent back to. */
export const getRejectNodes = ({ id, creditStatus, depId }: CreditApplication) =>
  listOf<{ status: Code; creditName?: string }>(
    http.post('api/crm/credit/getRejectNodes', { id, creditStatus, depId }, { stamp: true }),
  )

export interface RejectableVisit {
  id: Id
  interviewType?: Code
  interviewDate?: string
  interviewCode?: string
}

/** Visits that can be sent back together with an application. */
export const findCanInjectDetaiList = (interviewId: Id, creditStatus: Code) =>
  listOf<RejectableVisit>(
    http.post(
      'api/crm/credit/findCanInjectDetaiList',
      { interviewId, creditStatus },
      { stamp: true, needs: 'interviewId' },
    ),
  )

/** Sends a decision. Each step has its own operation and fields. */
export const decideCredit = (operation: string, fields: Fields) =>
  http.post<OperationResult>(`api/crm/credit/${operation}`, fields, { stamp: true })

/* Guarantees, files and risk requests of an application */

/** A guarantee for a credit, given by a company or a person. */
export interface Guarantee extends CustomerEvidence {
  customerId?: Id
  customerName?: string
  guaranteeMoney?: number | string
  /** 1: no limit. */
  guaranteeType?: Code
  guaranteeExpiryDate?: string
  guaranteeRemarks?: string
  attachFileList?: AttachFile[]
}

export interface CreditGuarantees {
  guarantees?: Guarantee[]
  perGuarantees?: Guarantee[]
}

export const findGuarantees4Credit = (creditId: Id) =>
  http.post<CreditGuarantees>(
    'api/crm/credit/findGuarantees4Credit',
    { creditId },
    { stamp: true, needs: 'creditId' },
  )

/** The guarantees of companies; with `creditVariety` 3 those of persons. */
export const findGuaranteeListInfo = (creditId: Id, creditVariety?: 3) =>
  listOf<Guarantee & { id: Id }>(
    http.post(
      'api/crm/credit/findGuaranteeListInfo',
      { creditId, ...(creditVariety && { creditVariety }) },
      { stamp: true, needs: 'creditId' },
    ),
  )

/** Files of a credit. The server returns them in four groups. */
export async function getAttachFileByCreditId(creditId: Id): Promise<AttachFile[]> {
  const groups = await recordOf(
    http.post<Record<string, AttachFile[] | undefined>>(
      'api/crm/credit/getAttachFileByCreditId',
      { creditId },
      { stamp: true, needs: 'creditId' },
    ),
  )
  return [1, 2, 3, 4].flatMap((group) => groups[`attachFileList${group}`] ?? [])
}

/** A request for the opinion of risk control. Its long texts are HTML. */
export interface RiskRequisition {
  id: Id
  /** The application. Its amount is in ten thousand yuan. */
  proCreditBasicInfo?: {
    customerName?: string
    depName?: string
    applyMoney?: number | string
    expiryDate?: string
  }
  createDate?: string
  basicIntroduce?: string
  customerBasicInfo?: string
  modelIntroduce?: string
  lawOpinion?: string
  riskAnalysis?: string
  modelJudge?: Code
  /** 0 for a credit of the trade side. */
  creditVariety?: Code
}

export const getRiskRequisition = (id: Id) =>
  http.get<RiskRequisition>('api/crm/credit/getRiskRequisition', { id }, withTokenAndTime)
