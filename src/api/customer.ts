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
  /** 1 if the account belongs to another account. */
  isSub?: Code
}

/** A bank's cooperation with the group in financing logistics. Amounts are in ten thousand yuan, rates in percent. */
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
  /** Contract templates. */
  proBankCstmrAttachFileList?: AttachFile[]
}

/** A yard that processes scrap steel. */
interface ScrapYard {
  baseType?: Code
  isPersonalPartner?: Code | boolean
  isCompanyPartner?: Code | boolean
  baseOwnership?: string
  baseUsage?: string
  baseArea?: string
  monthProcessCapacity?: string
  processCapacity?: string
  /** True if the ministry's list of approved processors has it. */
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
  /** 1 if the group trades options with the broker. */
  counterparties?: Code
}

/** The trade side or the logistics side of a customer. */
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
  /** The company's key in the outside register. Empty if the register doesn't know the company. */
  qichaCompanyId?: string
  taxpayerCode?: string
  customerContactPhone?: string
  /** Code of the company's bank branch (联行号). */
  paymentlines?: string
  /** Time and result of the last update from the outside register. */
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
  /** Address for invoices. */
  streetAddress?: string
  cstmrRelations?: { relation?: string; main: Id; mainName?: string }[]
  bankList?: CustomerBankAccount[]
  proBankCstmrList?: BankCooperation[]
  /** Main figures of the last years, as rows of a table. The first row has the titles. */
  proAnnualFinancialBusinessList?: string[][]
  /** Number of figures that were checked. */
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
  /** `getLogisticsCustomer` sends the logistics credits and inspection reports under these names. */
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

/** A customer, with a trade side, a logistics side or both. */
export interface CustomerRecord {
  proCstmrBasicInfo?: CustomerPart
  proLgstBasicInfo?: CustomerPart
  /** The sides as last approved. The other two may have changes that are still in review. */
  oldBasicInfo?: CustomerPart
  oldLgstBasicInfo?: CustomerPart
  countInfo?: CustomerCounts
  classScoreList?: { name?: string; score?: number | string; standardScore?: number | string }[]
  proGradeMainScore?: number
  proGradeMainId?: Id
  /** "1" if the customer is under risk monitoring. */
  monitoring?: Code
  bankList?: CustomerBankAccount[]
  stockholders?: { stockholderName?: string; insto?: number | string }[]
}

/** `id` may have the ids of both sides: "9,12". */
export const getCstmrSubInfoById = (id: Id) =>
  countedOf(http.get<CustomerRecord>('api/crm/customer/getCstmrSubInfoById', { id }, stamped))

/** Only the logistics side of a customer. The server returns it in the field of the trade side. */
export interface LogisticsCustomerRecord extends CustomerRecord {
  /** Number of records in the outside register. */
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

/** Address of the customer's page in the outside register, or "" if there is none. */
export const getQichaUrlByCstmrId = (cstmrId: Id) =>
  http
    .get<(OperationResult & { requistType?: string }) | null>(
      'api/crm/customer/getQichaUrlByCstmrId',
      { cstmrId },
      { ...stamped, needs: 'cstmrId' },
    )
    .then((answer) => (answer?.success && answer.requistType) || '')
    .catch((failure: RequestFailure) => {
      // The server refuses the request if there is no page.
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

/** Credit of a company of the group at the bank, and its cost. Amounts are in ten thousand yuan. */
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

/* Applications to add, change or freeze a customer */

/** The open application about a customer, if there is one. */
export interface AuditableCustomerAnswer {
  /** Set if there is an open application. */
  msg?: string
  /** 1 new, 2 change, 3 freeze. */
  requistType?: Code
  /** Id of the user who has to review it. */
  auditByLg?: Id
}

/** `customerId` is the id of one side of the customer, not of both. */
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
