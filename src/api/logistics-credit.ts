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
  /** 0 if the credit has a temporary line. */
  temporaryStatus?: Code
  expiryDate?: string
  variety?: string
  warehouse?: string
  depName?: string
  riskCtrlLevel?: Code
  creditStatus?: Code
  creditStatusName?: string
}

/** An application with all its fields. */
export interface LogisticsCreditApplication extends LogisticsCreditRow {
  customerId?: Id
  customerTypeName?: string
  /** 1 new, 2 increase, 3 decrease, 4 with a temporary amount. */
  creditType?: Code
  creditClassify?: Code
  classifySecond?: Code
  /** Sent along with a decision, which the server refuses if the application has changed since. */
  updateDate?: string
  updateBy?: { userName?: string }
  createBy?: { id: Id; userName?: string }
  companyLeader?: Id
  officeLeader?: Id
  assistantLeader?: Id
  /** "1" if the signed-in user has to act for the department. */
  twoLevelLeader?: Code
  adviceMoney?: number | string
  adviceWeight?: number | string
  creditoccupy?: number | string
  occupyWeight?: number | string
  /** "1" if the used amount is split among the warehouses of `sysWarehouseList`. */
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
  /** "1" if a new quota for the cloud warehouse waits for approval. Quotas are in ten thousand yuan. */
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
    /** Number of the application for its contract, and the status of the contract. */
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

/** A contract of a credit, and the result of its review. */
export interface LogisticsContract {
  id: Id
  contractNo?: string
  logisticsContractType?: Code
  /** End of the contract. */
  pledgeExpiryDate?: string
  contactPhone?: string
  /** Name of the applicant. */
  customerName?: string
  chargeStandard?: string
  remarks?: string
  contractStatusName?: string
  /** 0 the sealed original, otherwise a scan. */
  sealFile?: Code
  auditRemarks?: string
}

/** Filter of a list of logistics credits. Empty fields don't filter. */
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
  /** Type of the credit, a code of the dictionary (`credit_classify`). */
  creditClassify: Code
}

/** Applications that a user has decided about. */
export const findAuditedLogisticsCreditPage = (query: LogisticsCreditFilter) =>
  pageOf<LogisticsCreditRow>(
    http.post('api/crm/logistics/credit/findAuditedLogisticsCreditPage', { ...query }, listing),
  )

export const getAuditedLogisticsCreditStatics = (query: LogisticsCreditFilter) =>
  http.post<CreditSums>('api/crm/logistics/credit/getAuditedLogisticsCreditStatics', { ...query }, listing)

/** Logistics credits of a customer, of one year or of all. */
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

/** Approval log of an application, in the order in which the page shows it. */
export const findCreditLogById = (creditId: Id, isFCAudit: boolean) =>
  listOf<ApprovalLogEntry>(
    http.post(
      'api/crm/logistics/credit/findCreditLogById',
      { creditId, isFCAudit },
      { ...stamped, needs: 'creditId' },
    ),
  )

/** Steps that an application can be sent back to. */
export const getProcessList = (id: Id) =>
  listOf<{ status: Code; statusDesc?: string }>(
    http.post('api/crm/logistics/credit/getProcessList', { id }, stamped),
  )

/** Sends a decision. Each step has its own operation. */
export const decideLogisticsCredit = (operation: string, fields: Fields) =>
  http.post<OperationResult>(`api/crm/logistics/credit/${operation}`, fields, stamped)
