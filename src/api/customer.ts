import { countedOf, http, listOf, type RequestFailure } from '@/common/http'
import type { Code, Id, OperationResult } from '@/common/types'
import type { AttachFile } from './file'

const stamped = { stamp: true }

export interface CustomerBankAccount {
  area?: { name?: string }
  bankCode?: string
  bankName?: string
  bankAccount?: string
  accountName?: string
  /** 1 on an account that belongs to another one. */
  isSub?: Code
}

/** How a bank finances logistics together with the group. Amounts are in ten thousand yuan, rates in percent. */
export interface BankCooperation {
  cooperationMode?: Code
  isLogisticFinance?: Code
  syntheticalQuota?: number | string
  logisticFinanceQuota?: number | string
  serivceRate?: number | string
  pledgeRate?: number | string
  limitRule?: Code
  area?: string
  type?: Code
  /** Templates of the contract. */
  proBankCstmrAttachFileList?: AttachFile[]
}

/** A yard where scrap steel is processed. */
interface ScrapYard {
  baseType?: Code
  isPersonalPartner?: Code | boolean
  isCompanyPartner?: Code | boolean
  baseOwnership?: string
  baseUsage?: string
  baseArea?: string
  monthProcessCapacity?: string
  processCapacity?: string
  /** Stands on the ministry's list of admitted processors. */
  isBelongList?: Code | boolean
  /** Ids of dictionary entries. */
  processEquList?: Id[]
  baseRemarks?: string
}

interface GovernmentBody {
  administrativeLevel?: Code
  dockGovernmentDep?: string
  inCharge?: string
  policyAdvantages?: string
}

interface Broker {
  latestRating?: string
  /** 1 when the group trades options with it. */
  counterparties?: Code
}

/** The trade or the logistics side of a customer. */
export interface CustomerPart extends ScrapYard, GovernmentBody, Broker {
  id: Id
  customerName?: string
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
  /** When the outside service's data were taken over, and how that went. */
  qichaUpdateDate?: string
  qichaUpdateStatus?: Code
  monitoring?: Code

  subName?: string
  taxpayerClassify?: Code
  taxpayerLevel?: string
  billingPhone?: string
  billingBankInfo?: string
  industry?: Code
  registeredMoney?: number | string
  actualMoney?: number | string
  currency?: Code
  creditCstmrName?: string
  owner?: string
  sapCustomerCode?: string
  businessCountryName?: string
  businessProvinceName?: string
  businessCityName?: string
  businessStreet?: string
  /** Where invoices go. */
  streetAddress?: string
  cstmrRelations?: { relation?: string; main: Id; mainName?: string }[]
  bankList?: CustomerBankAccount[]
  proBankCstmrList?: BankCooperation[]
  /** The main figures of the last years: the rows of a table, its titles first. */
  proAnnualFinancialBusinessList?: string[][]
  /** How many of these figures have been checked. */
  verifyCount?: number
  createCompanyName?: string
  depName?: string
  createBy?: { userName?: string }
  sapDepList?: string

  parentCustomerName?: string
  parentCompanyName?: string
  distributionChannel?: Code
  productGroup?: Code
  saleOrganDesc?: string
  purchaseOrganDesc?: string
  pricingProcess?: Code
  tradeConditionCode?: Code
  tradeConditionDetail?: string
  salesman?: string
  companyName?: string
  creatorName?: string
  companyEstablishDate?: string
  countryName?: string
  provinceName?: string
  cityName?: string
  legalName?: string
  legalContactPhone?: string
  customerContactName?: string
  businessScope?: string
  relatedEnterprise?: string
  employeeNumber?: number | string
  companyScale?: Code
  companyNature?: Code
  creditRate?: Code
  capacityRes?: Code
  capacityQuantity?: number | string
  capacityUnit?: string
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
  /** The same of a logistics side that is asked for by itself, which counts inspections as reports. */
  creditMoneys?: number
  creditWeights?: number
  reportTimes?: number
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
  classScoreList?: { name?: string; score?: number | string; standardScore?: number | string }[]
  proGradeMainScore?: number
  proGradeMainId?: Id
  /** "1" under risk monitoring. */
  monitoring?: Code
  bankList?: CustomerBankAccount[]
  stockholders?: { stockholderName?: string; insto?: number | string }[]
}

/** `id` may name both sides, "9,12". */
export const getCstmrSubInfoById = (id: Id) =>
  countedOf(http.get<CustomerRecord>('api/crm/customer/getCstmrSubInfoById', { id }, stamped))

/** A customer's logistics side alone, which then stands in the place of the trade side. */
export interface LogisticsCustomerRecord extends CustomerRecord {
  /** What the outside service has registered. */
  eciCount?: Partial<
    Record<
      | 'partnerCount'
      | 'investinfoCount'
      | 'holdingCompanyCount'
      | 'employeeCount'
      | 'branchCount'
      | 'changeCount',
      number
    >
  >
}

export const getLogisticsCustomer = (id: Id) =>
  countedOf(
    http.get<LogisticsCustomerRecord | null>(
      'api/crm/customer/getCstmrSubInfoById',
      { id, crmAttr: 2 },
      stamped,
    ),
  )

/** The address of the customer's page at the outside company-data service, empty when there is none. */
export const getQichaUrlByCstmrId = (cstmrId: Id) =>
  http
    .get<(OperationResult & { requistType?: string }) | null>(
      'api/crm/customer/getQichaUrlByCstmrId',
      { cstmrId },
      { ...stamped, needs: 'cstmrId' },
    )
    .then((answer) => (answer?.success && answer.requistType) || '')
    .catch((failure: RequestFailure) => {
      // So the server says that there is none.
      if (failure.kind === 'refused') return ''
      throw failure
    })

export type BusinessNetwork = Partial<
  Record<
    | 'receivableList'
    | 'investList'
    | 'tradeList'
    | 'lgstCreditList'
    | 'lgstInvestList'
    | 'creditList'
    | 'stockList',
    object[]
  >
>

export const getCstmrBusinessNetwork = (cstmrId: Id) =>
  http.post<BusinessNetwork>(
    'api/crm/customer/getCstmrBusinessNetwork',
    { cstmrId },
    { ...stamped, needs: 'cstmrId' },
  )

type QuotaKind = 'Loan' | 'SilverTicket' | 'InternationalCard' | 'DomesticCard' | 'Backletter' | 'Other'

/** How much credit a first-level unit has at the bank, and what it costs. Amounts are in ten thousand yuan. */
export type UnitQuotaRow = { orgName?: string } & {
  [
    Name in
      | 'creditAllmoney'
      | 'unusedQuotaAllmoney'
      | `${'creditSpecial' | 'usedAmount' | 'unusedQuotaSpecial'}${QuotaKind | 'Toatal'}`
      | `singleVariety${QuotaKind}`
  ]?: number | string
} & {
  [
    Name in 'guaranteetype' | 'guaranteeorg' | 'begindate' | 'enddate' | `cost${Exclude<QuotaKind, 'Loan'>}`
  ]?: string
}

export const findbankUnitAmountTab = (banklocationcode: string) =>
  listOf<UnitQuotaRow>(http.get('api/crm/customer/findbankUnitAmountTab', { banklocationcode }, stamped))

/* Customer applications: a new customer, a change of the record, or a freeze */

/** Whether a record has an application that awaits its review, and by whom. */
export interface AuditableCustomerAnswer {
  /** Set when there is one. */
  msg?: string
  /** 1 new, 2 change, 3 freeze. */
  requistType?: Code
  /** The user who is to review it. */
  auditByLg?: Id
}

/** `customerId` names one side of the customer, never both. */
export const auditableCustomer = (customerId: Id) =>
  http.get<AuditableCustomerAnswer | null>(
    'api/crm/customer/auditableCustomer',
    { customerId },
    { ...stamped, needs: 'customerId' },
  )

export const customerThrough = (customerId: Id) =>
  http.post<OperationResult>(
    'api/crm/customer/customerThrough',
    { customerId },
    { ...stamped, needs: 'customerId' },
  )

export const customerRejected = (customerId: Id, refuseRemarks: string) =>
  http.post<OperationResult>(
    'api/crm/customer/customerRejected',
    { customerId, refuseRemarks },
    { ...stamped, needs: 'customerId' },
  )
