import { http, listing, listOf, pageOf, type Fields } from '@/common/http'
import type { Code, Id, OfPerson, OperationResult, PageQuery } from '@/common/types'
import type { CreditMeeting } from './credit'
import type { CreditSums } from './credit-lists'
import type { AttachFile } from './file'
import type { ApprovalLogEntry } from './user'

/** A logistics credit application in a list. Amounts are in ten thousand yuan, weights in ten thousand tons. */
export interface LogisticsCreditRow {
  id: Id
  creditCode?: string
  hasGuarantee?: Code
  customerName?: string
  approveMoney?: number | string
  applyMoney?: number | string
  temporaryMoney?: number | string
  approveWeight?: number | string
  applyWeight?: number | string
  temporaryWeight?: number | string
  /** 0: it carries a temporary line. */
  temporaryStatus?: Code
  expiryDate?: string
  variety?: string
  warehouse?: string
  depName?: string
  riskCtrlLevel?: Code
  creditStatus?: Code
  creditStatusName?: string
}

/** The whole application. */
export interface LogisticsCreditApplication extends LogisticsCreditRow {
  customerId?: Id
  customerTypeName?: string
  /** 1 new, 2 raised, 3 reduced, 4 with a temporary amount. */
  creditType?: Code
  creditClassify?: Code
  classifySecond?: Code
  /** The state that a decision is about. */
  updateDate?: string
  updateBy?: { userName?: string }
  createBy?: { id: Id; userName?: string }
  companyLeader?: Id
  officeLeader?: Id
  assistantLeader?: Id
  /** "1": the second-level department's turn is the signed-in user's. */
  twoLevelLeader?: Code
  adviceMoney?: number | string
  adviceWeight?: number | string
  creditoccupy?: number | string
  occupyWeight?: number | string
  /** "1": what is used is split among `sysWarehouseList`. */
  hasSubOccupy?: Code
  sysWarehouseList?: {
    customerName?: string
    warehouseName?: string
    provinceName?: string
    cityName?: string
    creditMoney?: number | string
    creditTon?: number | string
  }[]
  remarks?: string
  /** "1": another quota in the cloud warehouse awaits its audit. Quotas are in ten thousand yuan. */
  cloudWarehouseLimitStatus?: Code
  cloudWarehouseLimit?: number | string
  cloudWarehouseLimitUpdate?: number | string
  cloudWarehouseLimitRemarks?: string
  registeredCapital?: number | string
  attachFileList?: AttachFile[]
  investId?: Id
  investCode?: string
  investReportId?: Id
  investReportCode?: string
  logisticsWarehouseList?: { id: Id; code?: string }[]
  riskReq?: { id: Id; riskRequisitionCode?: string }
  riskCtrlList?: { id: Id; recordCode?: string }[]
  map?: CreditMeeting
  guaranteeList?: {
    id: Id
    customerId?: Id
    customerName?: string
    guaranteeType?: Code
    guaranteeMoney?: number | string
    guaranteeExpiryDate?: string
    remarks?: string
    /** The application for its contract, and where that stands. */
    contractEip?: string
    contractStatusName?: string
  }[]
  hasPledge?: Code
  pledgeLimit?: number | string
  pledgeExpiryDate?: string
  pledgeRemarks?: string
  hasMortgage?: Code
  mortgageLimit?: number | string
  mortgageExpiryDate?: string
  mortgageRemarks?: string
}

/** A contract of a credit, with what its review has found. */
export interface LogisticsContract {
  id: Id
  contractNo?: string
  logisticsContractType?: Code
  /** The end of its term. */
  pledgeExpiryDate?: string
  contactPhone?: string
  /** Who has applied for it. */
  customerName?: string
  chargeStandard?: string
  remarks?: string
  contractStatusName?: string
  /** 0: the sealed paper, else a copy. */
  sealFile?: Code
  auditRemarks?: string
}

/** What a list of logistics credits is narrowed by; an empty text sets no condition. */
export interface LogisticsCreditFilter extends OfPerson {
  depId: Id
  creditType: Code
  creditStatus: Code
  customerName: string
  useStatus: Code
  applyStartTime: string
  applyEndTime: string
  riskCtrlLevel: Code
}

export interface UnitLogisticsCreditFilter extends LogisticsCreditFilter {
  officeId?: Id
  companyId?: Id
  /** What is credited, by the dictionary. */
  creditClassify: Code
}

/** The applications that a user has decided about. */
export const findAuditedLogisticsCreditPage = (query: LogisticsCreditFilter) =>
  pageOf<LogisticsCreditRow>(
    http.post('api/crm/logistics/credit/findAuditedLogisticsCreditPage', { ...query }, listing),
  )

export const getAuditedLogisticsCreditStatics = (query: LogisticsCreditFilter) =>
  http.post<CreditSums>('api/crm/logistics/credit/getAuditedLogisticsCreditStatics', { ...query }, listing)

/** The logistics credits of a customer, of all years without one. */
export const getCustomerLogisticsManualPage = (
  query: { customerId: Id; queryYearForMB?: string } & PageQuery,
) =>
  pageOf<LogisticsCreditRow>(
    http.get(
      'api/crm/logistics/credit/getCustomerLogisticsManualPage',
      { ...query },
      { stamp: true, needs: 'customerId' },
    ),
  )

const stamped = { stamp: true }

export const getLogisticsCreditDetails = (id: Id) =>
  http.post<LogisticsCreditApplication | null>(
    'api/crm/logistics/credit/getLogisticsCreditDetails',
    { id },
    stamped,
  )

export const getContractBycontractUnitList = (creditCode: string) =>
  listOf<LogisticsContract>(
    http.get(
      'api/crm/logistics/credit/getContractBycontractUnitList',
      { creditCode },
      { ...stamped, needs: 'creditCode' },
    ),
  )

/** What has happened to an application, in the order in which steps show it. */
export const findCreditLogById = (creditId: Id, isFCAudit: boolean) =>
  listOf<ApprovalLogEntry>(
    http.post(
      'api/crm/logistics/credit/findCreditLogById',
      { creditId, isFCAudit },
      { ...stamped, needs: 'creditId' },
    ),
  )

/** The steps that an application can go back to. */
export const getProcessList = (id: Id) =>
  listOf<{ status: Code; statusDesc?: string }>(
    http.post('api/crm/logistics/credit/getProcessList', { id }, stamped),
  )

/** Each step decides by an operation of its own, about the state that the application shows. */
export const decideLogisticsCredit = (operation: string, fields: Fields) =>
  http.post<OperationResult>(`api/crm/logistics/credit/${operation}`, fields, stamped)
