import { http, listing, read, type Fields } from '@/common/http'
import type { Code, Id, OperationResult, PagedAnswer } from '@/common/types'
import type { AttachFile } from './file'

/** A customer's credit application in a list. Amounts are in units of ten thousand yuan. */
export interface CreditRow {
  id: Id
  creditCode: string
  /** "1": a guarantee belongs to it. */
  hasGuarantee?: Code
  /** It has a temporary credit line. */
  hasTemporary?: boolean
  creditList?: { customerId: Id; customerName: string }[]
  approveMoney?: number | string
  applyMoney?: number | string
  usedMoney?: number | string
  expiryDate?: string
  /** 0 open account, 1 prepayment, 2 both. */
  quotaType?: Code
  depName?: string
  riskCtrlLevel?: Code
  creditStatusName?: string
}

/** What a list of credits is narrowed by; an empty text sets no condition. */
export interface CreditFilter {
  depId: Id
  creditType: Code
  /** A status, or a group of them written without a separator, "2317". */
  creditStatus: Code
  beginDate: string
  endDate: string
  customerName: string
  useStatus: Code
  riskCtrlLevel: Code
  /** 1 adds the conditions of the organisation's statistics. */
  staConditionFlag: Code
}

/** What all credits of a query come to. */
export interface CreditSums {
  totalCount?: number
  totalMoney?: number | string
  totalEffectiveCount?: number
  totalEffectiveMoney?: number | string
  totalAuditsCount?: number
  totalAuditsMoney?: number | string
}

/** The applications that a user has decided about. */
export const findAuditedCreditPage = (query: CreditFilter) =>
  http.post<PagedAnswer<CreditRow>>('api/crm/credit/findAuditedCreditPage', { ...query }, listing)

export const getAuditedCreditStatics = (query: CreditFilter) =>
  http.post<CreditSums>('api/crm/credit/getAuditedCreditStatics', { ...query }, listing)

/* Lists and sums over the organisation */

/** An application in the list of a unit. */
export interface CreditStanding extends CreditApplication {
  customerName: string
  depName?: string
  createBy?: { id?: Id }
}

export interface CreditStandingFilter {
  officeId: Id
  companyId: Id
  depId: Id
  customerName: string
  /** No status: "1" finds the credits in force, "2" what is still to be decided. */
  creditStatus: string
  /** "true" finds only those with a guarantee. */
  hasGuaranteeCond: string
}

const tenSeconds = { stamp: true, timeout: 10_000 }

export const findCreditStandingBookPage = (
  query: CreditStandingFilter & { pageNo: number; pageSize: number },
) =>
  http.post<PagedAnswer<CreditStanding>>(
    'api/crm/credit/findCreditStandingBookPage',
    { ...query },
    tenSeconds,
  )

/** What the credits of a division, a company or a department come to. */
export interface CreditUnit {
  officeId?: Id
  officeName?: string
  companyId?: Id
  companyName?: string
  depId?: Id
  depName?: string
  approveMoneySum?: number | string
  customerCount?: number
  creditPendingCount?: number
}

/** The units, each by its `companyName`. One of the three orders is set: "1" descending, "2" ascending. */
export const getCreditList = (query: {
  /** 1 divisions, 2 companies; empty for all. */
  searchType: Code
  /** One unit of that type. */
  searchId: Id
  creditMoneySort: string
  creditCustomerSort: string
  creditPendingCountSort: string
}) =>
  http.post<CreditUnit[] | null>(
    'api/crm/credit/getCreditList',
    { ...query, hasGuarantee: false },
    tenSeconds,
  )

export const getOfficeCreditList = () =>
  http.post<CreditUnit[] | null>('api/crm/credit/getOfficeCreditList', {}, { stamp: true })

/** All companies, or those of a division, or one. */
export const getCompanyCreditList = (unit: { officeId?: Id; companyId?: Id } = {}) =>
  http.post<CreditUnit[] | null>('api/crm/credit/getCompanyCreditList', { ...unit }, { stamp: true })

/** All departments, or those of a division or a company. */
export const getDepCreditList = (parent: { officeId: Id; companyId: Id }) =>
  http.post<CreditUnit[] | null>('api/crm/credit/getDepCreditList', { ...parent }, { stamp: true })

/** The applications of a unit in a month, and how many of them were rejected. */
export interface CreditRejections extends Omit<
  CreditUnit,
  'approveMoneySum' | 'customerCount' | 'creditPendingCount'
> {
  creditAmount?: number
  fallbackAmount?: number
  /** In words, "12.50%". */
  fallbackRatio?: string
}

const rejections = (level: string) => (query: { queryDate: string; officeId?: Id; companyId?: Id }) =>
  http.post<CreditRejections[] | null>(
    `api/crm/credit/get${level}CreditFallbackList`,
    { ...query },
    { stamp: true },
  )
/** Months are written "202503". */
export const getOfficeCreditFallbackList = rejections('Office')
export const getCompanyCreditFallbackList = rejections('Company')
export const getDepCreditFallbackList = rejections('Dep')

/** A customer's credit in the ledger of a company. */
export interface CustomerCredit {
  id: Id
  customerName: string
  approveMoney?: number | string
  /** 1 buys, 2 supplies, 3 both. */
  customerType?: Code
  creditType?: Code
}

export interface CustomerCreditFilter {
  companyId: Id
  depId: Id
  customerType: Code
  customerName: string
  /** "true" finds only those with a guarantee. */
  hasGuaranteeCond: string
}

export const getCustomerCreditList = (query: CustomerCreditFilter) =>
  http.post<CustomerCredit[] | null>('api/crm/credit/getCustomerCreditList', { ...query }, { stamp: true })

/* One application */

export interface CreditCustomer {
  customerId: Id
  customerName: string
  investId?: Id
  investCode?: string
  interviewId?: Id
  interviewCode?: string
  steelId?: Id
  steelCode?: string
  historyFlg?: number
}

/** A summary of a risk-control meeting; its long texts are formatted. */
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

/** The online meeting about an application. */
export interface RiskMeeting {
  proRiskMeetingOnline?: {
    id: Id
    meetingCode?: string
    level?: Code
    meetingDate?: string
    result?: string
    title?: string
    attendParticipantsNames?: string
    participantsNames?: string
    summary?: string
  }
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
  /** "1" registered. */
  pledgeRegister?: Code
  guarantyPeriod?: string
  remarks?: string
}

export interface TemporaryLine {
  id: Id
  temporaryCode?: string
  creditId?: Id
  creditCode?: string
  creditMoney?: number | string
  temporaryMoney?: number | string
  quotaSource?: Code
  outborrowCreditId?: Id
  outborrowCreditCode?: string
  outborrowCreditMoney?: number | string
  expireDate?: string
  temporaryStatusDesc?: string
}

/** A step of a record's way through its approval. */
export interface ProcessStep {
  status: Code
  statusDesc: string
  userName?: string
  /** 1: part of the guide. */
  isShow?: Code
}

/** A customer's credit application. Amounts are in units of ten thousand yuan. */
export interface CreditApplication {
  id: Id
  creditCode: string
  /** 1 new, 2 increase, 3 decrease. */
  creditType?: Code
  creditStatus: number
  creditStatusName?: string
  /** "1" to "6"; levels 3, 4 and 6 have short ways of their own. */
  riskCtrlLevel?: string
  quotaType?: Code
  expiryDate?: string
  remarks?: string
  hasGuarantee?: Code
  hasPerGuarantee?: Code
  historyFlg?: number
  result?: Code
  /** The state of the record that a decision is about; it goes back as it came. */
  updateDate?: string
  customerId?: Id
  customerName?: string
  /** 1 customer, 3 customer and supplier, else supplier. */
  customerType?: Code
  creditList: CreditCustomer[]
  sysDep?: { depName?: string }
  depId?: Id
  officeId?: Id
  investId?: Id
  investCode?: string
  interviewId?: Id
  interviewCode?: string
  steelId?: Id
  steelCode?: string
  riskReq?: { id: Id; riskRequisitionCode?: string }
  applyMoney?: number | string
  approveMoney?: number | string
  adviceMoney?: number | string
  usedMoney?: number | string
  creditOccupyMoney?: number | string
  originalApproveMoney?: number | string
  quotaPool?: number | string
  /** The credit that this application adjusts. */
  creditId?: Id
  originalCreditCode?: string
  firstUserId?: Id
  secondUserId?: Id
  /** Who holds the pending step. */
  operater?: Id
  officeAssistantId?: Id
  officeLeaderId?: Id
  /** Ids with commas between them. */
  twoLevelResPerson?: string
  cLogisticsDirector?: Id
  cFinancer?: Id
  oCommercialDirector?: Id
  oLogisticsDirector?: Id
  oFinancer?: Id
  mainContractAudit1?: Id
  mainContractStatus?: number
  creditMainContractList?: MainContract[]
  creditMainContractAttachFile?: AttachFile[]
  riskCtrlList?: RiskSummary[]
  map?: RiskMeeting
  processList?: ProcessStep[]
  proCreditTemporaryList?: TemporaryLine[]
  remarkList?: {
    createBy?: { userName?: string }
    createDate?: string
    remarks?: string
    attachFiles?: AttachFile[]
  }[]
}

/** An application without customers may come without their list. */
export async function findApplyInfo(id: Id): Promise<CreditApplication | null> {
  const found = await http.post<CreditApplication | null>(
    'api/crm/credit/findApplyInfo',
    { id },
    { stamp: true },
  )
  return found && { ...found, creditList: found.creditList ?? [] }
}

/* Its approval */

/** The earlier steps that an application can be sent back to. */
export const getRejectNodes = ({ id, creditStatus, depId }: CreditApplication) =>
  read(() =>
    http.post<{ status: Code; creditName: string }[] | null>(
      'api/crm/credit/getRejectNodes',
      { id, creditStatus, depId },
      { stamp: true },
    ),
  )

export interface RejectableVisit {
  id: Id
  interviewType?: Code
  interviewDate?: string
  interviewCode?: string
}

/** The visits that can be sent back together with an application. */
export const findCanInjectDetaiList = (interviewId: Id | undefined, creditStatus: Code) =>
  http.post<RejectableVisit[] | null>(
    'api/crm/credit/findCanInjectDetaiList',
    { interviewId, creditStatus },
    { stamp: true },
  )

/** Sends a decision. Each step has an operation and fields of its own. */
export const decideCredit = (operation: string, fields: Fields) =>
  http.post<OperationResult>(`api/crm/credit/${operation}`, fields, { stamp: true })

/* What belongs to an application */

/** Who stands in for it: a company or a person. */
export interface Guarantee {
  customerId?: Id
  customerName: string
  guaranteeMoney?: number | string
  /** 1: without a limit. */
  guaranteeType?: Code
  guaranteeExpiryDate?: string
  guaranteeRemarks?: string
  investId?: Id
  investCode?: string
  interviewId?: Id
  interviewCode?: string
  steelId?: Id
  steelCode?: string
  attachFileList?: AttachFile[]
}

export const findGuarantees4Credit = (creditId: Id) =>
  http.post<{ guarantees?: Guarantee[]; perGuarantees?: Guarantee[] }>(
    'api/crm/credit/findGuarantees4Credit',
    { creditId },
    { stamp: true },
  )

/** The same for the pages that ask for companies and persons apart; variety 3 is a person. */
export const findGuaranteeListInfo = (creditId: Id, creditVariety?: 3) =>
  http.post<(Guarantee & { id: Id })[] | null>(
    'api/crm/credit/findGuaranteeListInfo',
    { creditId, ...(creditVariety && { creditVariety }) },
    { stamp: true },
  )

/** The credit materials, which the server keeps in four groups. */
export async function getAttachFileByCreditId(creditId: Id): Promise<AttachFile[]> {
  const groups = await read(() =>
    http.post<Record<string, AttachFile[] | undefined>>(
      'api/crm/credit/getAttachFileByCreditId',
      { creditId },
      { stamp: true },
    ),
  )
  return [1, 2, 3, 4].flatMap((group) => groups[`attachFileList${group}`] ?? [])
}

/** What risk control is asked about; the long texts are formatted. */
export interface RiskRequisition {
  id: Id
  basicIntroduce?: string
  customerBasicInfo?: string
  modelIntroduce?: string
  lawOpinion?: string
  riskAnalysis?: string
  modelJudge?: Code
  /** 0: a credit of the trade side. */
  creditVariety?: Code
}

export const getRiskRequisition = (id: Id) =>
  http.get<RiskRequisition>('api/crm/credit/getRiskRequisition', { id }, { stamp: true })
