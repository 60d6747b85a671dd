import { http, listOf, pageOf } from '@/common/http'
import type { Code, Id, PageQuery } from '@/common/types'
import type { CreditRow } from './credit-lists'
import type { CreditInvestigationForm } from './invest'

const ofCustomer = { stamp: true, needs: 'customerId' }
const withToken = { ...ofCustomer, token: true }

interface InvestigationQuery {
  customerId: Id
  /** Status codes joined by ",". */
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

/** An investigation with a sheet about a steel mill. */
export interface SteelListRow extends Omit<CreditInvestigationForm, 'investCode'> {
  proCstmrSteel: { id: Id; steelCode?: string }
}

export const getProCstmrSteelList = (query: InvestigationQuery) =>
  listOf<SteelListRow>(http.post('api/crm/customer/getProCstmrSteelList', { ...query }, withToken)).then(
    (rows) => rows.filter(({ proCstmrSteel: mill }) => !!mill),
  )

/** A credit line of the customer. */
export type CustomerCreditRow = CreditRow & { sysDep?: { depName?: string } }

/** Filter for a customer's credit lines. Empty fields don't filter. */
export interface CustomerCreditFilter {
  queryYearForMB: string
  /** 1 in force, 2 still to be decided, 4 used beyond the granted amount. */
  statusForMb: Code
  depId: Id
  customerType: Code
}

export const getCustomerCreditManualList = (query: { customerId: Id } & Partial<CustomerCreditFilter>) =>
  listOf<CustomerCreditRow>(
    http.get('api/crm/customer/getCustomerCreditManualList', { ...query }, ofCustomer),
  )

/** A guarantee that the customer gives for another customer's credit line. Money is in ten thousand yuan. */
export interface CreditGuaranteeRow {
  /** The credit line that it guarantees. */
  creditId: Id
  proCreditBasicInfo: { id: Id; creditCode?: string; depName?: string; customerName?: string }
  guaranteeMoney?: number | string
  guaranteeExpiryDate?: string
  /** 1: no limit. */
  guaranteeType?: Code
  /** Kind of the credit line: 1 a customer's credit, 3 a logistics credit, 4 a bank's finance credit. */
  type?: Code
  /** 1 if the credit has a pledge, or a mortgage. */
  creditLogisticsInfo?: { hasPledge?: Code; hasMortgage?: Code }
}

/** `creditVariety`: 0 guarantees for customers' credits, 1 for logistics credits. */
export const getCustomerCreditGrtList = (customerId: Id, creditVariety: 0 | 1) =>
  listOf<CreditGuaranteeRow>(
    http.post('api/crm/customer/getCustomerCreditGrtList', { customerId, creditVariety }, ofCustomer),
  ).then((rows) =>
    // For some credit lines the server returns only the id.
    rows.map((row) => ({
      ...row,
      proCreditBasicInfo: row.proCreditBasicInfo ?? { id: row.creditId, creditCode: '--' },
    })),
  )

/** Visits of a department to the customer. */
export interface VisitCollectionRow {
  id: Id
  createDepName?: string
  /** Logistics visits only. */
  warehouseName?: string
  interviewCount?: number
}

const visitCollections = (family: string) => (query: { customerId: Id; statusList: string; year?: string }) =>
  listOf<VisitCollectionRow>(
    http.post(`api/crm/${family}/findInterviewParentListByCstmrId`, { ...query }, withToken),
  )
export const findTradeVisits = visitCollections('interviewParent')
export const findLogisticsVisits = visitCollections('logistics/interview')

/** A visit in the list of a customer. */
export interface CustomerVisitRow {
  id: Id
  interviewCode?: string
  /** 10: the answer to a visit task. */
  interviewType: Code
  interviewTypeDesc?: string
  interviewStatusDesc?: string
  createDepName?: string
  createDate?: string
  /** Names of the visitors. */
  interviewUserIds?: string
  /** Users of grade 0 to 2 may open the visit only if this is "1". */
  authType?: Code
}

/** Filter for the visits to a customer. At most one field is set. */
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
