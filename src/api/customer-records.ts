import { http, listOf, pageOf } from '@/common/http'
import type { Code, Id, PageQuery } from '@/common/types'
import type { CreditRow } from './credit-lists'
import type { CreditInvestigationForm } from './invest'

const ofCustomer = { stamp: true, needs: 'customerId' }
const withToken = { ...ofCustomer, token: true }

interface InvestigationQuery {
  customerId: Id
  /** Codes joined by ",". */
  investStatusList: string
}

export const getCustProCstmrInvestInfoList = (query: InvestigationQuery & { investYearForMB?: string }) =>
  listOf<CreditInvestigationForm>(
    http.get('api/crm/customer/getCustProCstmrInvestInfoList', { ...query }, withToken),
  )

export const getCustProCstmrInvestInfoPage = (
  query: InvestigationQuery & {
    investigatorName: string
    investStartTime: string
    investEndTime: string
  } & PageQuery,
) =>
  pageOf<CreditInvestigationForm>(
    http.post('api/crm/customer/getCustProCstmrInvestInfoPage', { ...query }, ofCustomer),
  )

/** An investigation that has looked at a steel mill. */
export interface SteelListRow extends Omit<CreditInvestigationForm, 'investCode'> {
  proCstmrSteel: { id: Id; steelCode?: string }
}

export const getProCstmrSteelList = (query: InvestigationQuery) =>
  listOf<SteelListRow>(http.post('api/crm/customer/getProCstmrSteelList', { ...query }, withToken)).then(
    (rows) => rows.filter(({ proCstmrSteel: mill }) => !!mill),
  )

/** A credit line of the customer. */
export type CustomerCreditRow = CreditRow & { sysDep?: { depName?: string } }

/** What a customer's credit lines are narrowed by; an empty value sets no condition. */
export interface CustomerCreditFilter {
  queryYearForMB: string
  /** 1 in use, 2 still to be decided, 4 used beyond their amount. */
  statusForMb: Code
  depId: Id
  customerType: Code
}

export const getCustomerCreditManualList = (query: { customerId: Id } & Partial<CustomerCreditFilter>) =>
  listOf<CustomerCreditRow>(
    http.get('api/crm/customer/getCustomerCreditManualList', { ...query }, ofCustomer),
  )

/** The customer vouches for another one's credit line. Money is in ten thousand yuan. */
export interface CreditGuaranteeRow {
  /** The credit line. */
  creditId: Id
  proCreditBasicInfo: { id: Id; creditCode?: string; depName?: string; customerName?: string }
  guaranteeMoney?: number | string
  guaranteeExpiryDate?: string
  /** 1: without a limit. */
  guaranteeType?: Code
  /** What the line is: 1 a customer's credit, 3 a logistics credit, 4 one from banks. */
  type?: Code
  /** Each 1 where there is one. */
  creditLogisticsInfo?: { hasPledge?: Code; hasMortgage?: Code }
}

/** `creditVariety` 0: for credit lines of customers; 1: for logistics credits. */
export const getCustomerCreditGrtList = (customerId: Id, creditVariety: 0 | 1) =>
  listOf<CreditGuaranteeRow>(
    http.post('api/crm/customer/getCustomerCreditGrtList', { customerId, creditVariety }, ofCustomer),
  ).then((rows) =>
    // Of some lines the server knows no more than the id.
    rows.map((row) => ({
      ...row,
      proCreditBasicInfo: row.proCreditBasicInfo ?? { id: row.creditId, creditCode: '--' },
    })),
  )

/** The visits that a department has made to the customer. */
export interface VisitCollectionRow {
  id: Id
  createDepName?: string
  /** On logistics visits. */
  warehouseName?: string
  interviewCount?: number
}

const visitCollections = (family: string) => (query: { customerId: Id; statusList: string; year?: string }) =>
  listOf<VisitCollectionRow>(
    http.post(`api/crm/${family}/findInterviewParentListByCstmrId`, { ...query }, withToken),
  )
export const findTradeVisits = visitCollections('interviewParent')
export const findLogisticsVisits = visitCollections('logistics/interview')

/** A visit in the list of its customer. */
export interface CustomerVisitRow {
  id: Id
  interviewCode?: string
  /** 10: it answers a task. */
  interviewType: Code
  interviewTypeDesc?: string
  interviewStatusDesc?: string
  createDepName?: string
  createDate?: string
  /** Who went, by name. */
  interviewUserIds?: string
  /** "1" where a leader may open it. */
  authType?: Code
}

/** What the visits to a customer are narrowed by: one of these at most. */
export interface CustomerVisitFilter {
  interviewType: Code
  createDepId: Id
  year: string
}

export const findInterviewDetailListByCstmr = (
  query: { customerId: Id; grade?: Code } & CustomerVisitFilter,
) =>
  listOf<CustomerVisitRow>(
    http.get('api/crm/interviewParent/findInterviewDetailListByCstmr', { ...query }, ofCustomer),
  )

export interface VisitCounts {
  typeList?: { name?: string; type: Code; num?: number }[]
  depList?: { name?: string; id: Id; num?: number }[]
  yearList?: { year?: Code; num?: number }[]
}

export const findInterviewCountByCstmr = (customerId: Id) =>
  http.get<VisitCounts>('api/crm/interviewParent/findInterviewCountByCstmr', { customerId }, ofCustomer)
