import { http, lookup } from '@/common/http'
import type { Code, Id, OperationResult, PagedAnswer } from '@/common/types'
import type { Company } from './user'

const stamped = { stamp: true }

/** The companies that the filters of customer lists offer. */
export const getCompanyList = () => http.get<Company[]>('api/crm/customer/getCompanyList', {}, lookup)

/* Lists */

/** A label on a customer; `aboveQuota` when the customer stands above the quota that the label is about. */
export interface CustomerFlag {
  comments: string
  aboveQuota?: boolean
}

/** A customer in a list. */
export interface CustomerListRow {
  id: Id
  customerName: string
  /** 1 customer, 2 supplier, 3 both. */
  customerType?: number
  classifyFirst?: string
  classifySecond?: string
  /** How many credit lines the customer has. */
  creditCount?: number
  creatorDate?: string
  grade?: string
  /** The category as the server writes it. */
  cstmrSpliType?: string
  organiserName?: string
  commentList?: CustomerFlag[]
}

export interface CustomerFilter {
  customerName: string
  customerType: Code
  /** The first-level department. */
  createCompanyId: Id
  cityName: string
  filterBy: string
}

export const getCustomerPage = (query: CustomerFilter) =>
  http.post<PagedAnswer<CustomerListRow>>('api/crm/customer/getCustomerPage', { ...query }, stamped)

/** Customers by a part of their name, for fields that choose one. */
export const getCustomerPageByName = (query: {
  customerName: string
  pageNo: number
  pageSize: number
  /** 1 the trade side of the register, 2 the logistics side. */
  crmAttr: 1 | 2
  customerType?: Code
  classifyFirst?: string
}) =>
  http.get<PagedAnswer<{ id: Id; customerName: string; classifySecond?: string }>>(
    'api/crm/customer/getCustomerPageByName',
    { ...query },
    { token: true },
  )

/* One customer */

/** The trade or the logistics side of a customer. */
export interface CustomerPart {
  id: Id
  customerName: string
  customerType?: Code
  crmAttr?: Code
  classifyFirst?: Code
  classifySecond?: Code
  classifyThird?: Code
  grade?: string
  blackFlag?: string
  createDate?: string
  company?: { companyShortname?: string }
  organiserName?: string
  accountGroup?: Code
  enterpriseNature?: Code
  registerCountryName?: string
  registerProvinceName?: string
  registerCityName?: string
  registerStreet?: string
  /** The company's key at the outside company-data service; empty when it isn't known there. */
  qichaCompanyId?: string
  taxpayerCode?: string
  customerContactPhone?: string
  /** The place of the company's bank. */
  paymentlines?: string
  monitoring?: Code
}

export interface CustomerCounts {
  follow?: boolean
  contactCount?: number
  cstmrSteelCount?: number
  financialBusinessCount?: number
  superviseCount?: number
  supplyChainCount?: number
  supplyChainTotal?: number
  lgsFncCreditCount?: number
  availableMoneys?: number
  lgstCreditTimes?: number
  lgstCreditMoneys?: number
  /** In ten thousand tons. */
  lgstCreditWeights?: number
  guaranteeTimes?: number
  guaranteeMoneys?: number
  interviewTimes?: number
  investTimes?: number
  thirdReportCount?: number
  lgstInterviewTimes?: number
  lgstInvestTimes?: number
  investApplyCount?: number
  lgstInvestReportTimes?: number
  inventoryTimes?: number
  /** Yesterday's stock, in tons. */
  dayActualWeight?: number
  qualityTimes?: number
  focuseNum?: number
  isSubCstmr?: boolean
  mayiEvaluate?: { evaluationTags?: unknown[] }
}

/** All that is known of a customer, who may have a trade side, a logistics side or both. */
export interface CustomerRecord {
  proCstmrBasicInfo?: CustomerPart
  proLgstBasicInfo?: CustomerPart
  /** The sides as they were last approved; the others may hold a change that awaits its review. */
  oldBasicInfo?: CustomerPart
  oldLgstBasicInfo?: CustomerPart
  countInfo?: CustomerCounts
  classScoreList?: { name: string; score: number; standardScore: number }[]
  proGradeMainScore?: number
  proGradeMainId?: Id
  /** "1" under risk monitoring. */
  monitoring?: Code
}

/** `id` may name both sides, "9,12". */
export const getCstmrSubInfoById = (id: Id) =>
  http.get<CustomerRecord>('api/crm/customer/getCstmrSubInfoById', { id }, stamped)

/** The address of the customer's page at the outside company-data service, empty when there is none. */
export const getQichaUrlByCstmrId = (cstmrId: Id) =>
  http
    .get<OperationResult & { requistType?: string }>(
      'api/crm/customer/getQichaUrlByCstmrId',
      { cstmrId },
      stamped,
    )
    .then(({ success, requistType }) => (success && requistType) || '')

export type BusinessNetwork = Record<
  | 'receivableList'
  | 'investList'
  | 'tradeList'
  | 'lgstCreditList'
  | 'lgstInvestList'
  | 'creditList'
  | 'stockList',
  object[]
>

export const getCstmrBusinessNetwork = (cstmrId: Id) =>
  http.post<BusinessNetwork>('api/crm/customer/getCstmrBusinessNetwork', { cstmrId }, stamped)

/** How much credit a first-level unit has at the bank, and what it costs. Amounts are in ten thousand yuan. */
export interface UnitQuotaRow {
  orgName: string
  creditSpecialToatal?: number | string
  usedAmountToatal?: number | string
  unusedQuotaSpecialToatal?: number | string
  singleVarietyLoan?: number | string
  singleVarietySilverTicket?: number | string
  singleVarietyInternationalCard?: number | string
  singleVarietyDomesticCard?: number | string
  singleVarietyBackletter?: number | string
  singleVarietyOther?: number | string
  guaranteetype?: string
  guaranteeorg?: string
  begindate?: string
  enddate?: string
  costSilverTicket?: string
  costInternationalCard?: string
  costDomesticCard?: string
  costBackletter?: string
  costOther?: string
}

export const findbankUnitAmountTab = (banklocationcode: string) =>
  http.get<UnitQuotaRow[]>('api/crm/customer/findbankUnitAmountTab', { banklocationcode }, stamped)
