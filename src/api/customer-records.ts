import { http, listOf, lookup } from '@/common/http'
import type { Code, Id } from '@/common/types'
import type { CreditRow } from './credit-lists'
import type { CreditInvestigationForm } from './invest'

const stamped = { stamp: true }

export const getCustProCstmrInvestInfoList = (query: {
  customerId: Id
  /** Codes joined by ",". */
  investStatusList: string
  investYearForMB?: string
}) =>
  listOf<CreditInvestigationForm>(
    http.get('api/crm/customer/getCustProCstmrInvestInfoList', { ...query }, lookup),
  )

/** A credit line of the customer. */
export type CustomerCreditRow = CreditRow & { sysDep?: { depName: string } }

export const getCustomerCreditManualList = (customerId: Id) =>
  listOf<CustomerCreditRow>(http.get('api/crm/customer/getCustomerCreditManualList', { customerId }, stamped))

/** The customer vouches for another one's credit line. Money is in ten thousand yuan. */
export interface CreditGuaranteeRow {
  proCreditBasicInfo: { id: Id; creditCode: string; depName?: string; customerName?: string }
  guaranteeMoney?: number | string
  guaranteeExpiryDate?: string
  /** "3" where the line is a logistics credit. */
  type?: Code
}

/** `creditVariety` 0: for credit lines of customers; 1: for logistics credits. */
export const getCustomerCreditGrtList = (customerId: Id, creditVariety: 0 | 1) =>
  listOf<CreditGuaranteeRow>(
    http.post('api/crm/customer/getCustomerCreditGrtList', { customerId, creditVariety }, stamped),
  )

/** The visits that a department has made to the customer. */
export interface VisitCollectionRow {
  id: Id
  createDepName: string
  /** On logistics visits. */
  warehouseName?: string
  interviewCount: number
}

const visitCollections = (family: string) => (query: { customerId: Id; statusList: string; year?: string }) =>
  listOf<VisitCollectionRow>(
    http.post(`api/crm/${family}/findInterviewParentListByCstmrId`, { ...query }, lookup),
  )
export const findTradeVisits = visitCollections('interviewParent')
export const findLogisticsVisits = visitCollections('logistics/interview')
