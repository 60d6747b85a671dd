import { http, lookup } from '@/common/http'
import type { Code, Id, OperationResult, PagedAnswer } from '@/common/types'
import type { CreditRow } from './credit'
import type { AttachFile } from './file'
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

export interface CustomerNewFilter extends Omit<CustomerFilter, 'filterBy'> {
  classifyFirst: Code
  classifySecond: Code
}

type CustomerNewQuery = CustomerNewFilter & {
  provinceName?: string
  organiserName?: string
  grade?: Code
  /** The labels that a customer must have, joined by ",". */
  comments?: string
  /** 1 for the trade side of the register only. */
  customerMobileType?: number
  /** 1 for customers with a grade only. */
  hasGrade?: number
  /** Only customers that came in the month of this day. */
  createDate?: Date
}

export const getCustomerNewPage = (query: CustomerNewQuery) =>
  http.post<PagedAnswer<CustomerListRow>>('api/crm/customer/getCustomerNewPage', { ...query }, stamped)

/** Trade customers by a part of their name. */
export const findCstmrSearchList4Mb = (query: CustomerNewFilter & { customerMobileType: number }) =>
  http.post<PagedAnswer<CustomerListRow>>('api/crm/customer/findCstmrSearchList4Mb', { ...query }, stamped)

/** The labels that customers have. */
export const findCommentsSearchList4Mb = () =>
  http.post<{ comments: string }[]>('api/crm/customer/findCommentsSearchList4Mb', {}, stamped)

/** A customer with others below it, such as its branches. */
export interface ParentCustomerRow extends CustomerListRow {
  subCstmrNum?: number
  /** The departments that gave credit, joined by ",". */
  creditDepIds?: string
}

export interface ParentFilter {
  /** What `sapOrTaxValue` is: 1 a SAP number, 2 a tax number, 3 a part of the name. */
  sapOrTaxType: Code
  sapOrTaxValue: string
  relation: Code
  officeId: Id
  createDepId: Id
}

export const getPaternityPage = (query: ParentFilter) =>
  http.post<PagedAnswer<ParentCustomerRow>>('api/crm/customer/getPaternityPage', { ...query }, stamped)

/** Credit at one department, in ten thousand yuan. */
export interface SubCustomerCredit {
  depName: string
  mainCstmrCreditMoney?: number | string
  creditMoney?: number | string
  usedMoney?: number | string
}

export interface SubCustomerRow extends CustomerListRow {
  relation?: string
  subList?: SubCustomerCredit[]
}

export const getSubCustomerList = (query: { id: Id; creditDepIds?: string }) =>
  http.get<SubCustomerRow[]>('api/crm/customer/getSubCustomerList', { ...query }, stamped)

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

/**
 * The same from another list of the register, whose filters may all be left out: those who visit or investigate choose
 * from it.
 */
export const getViewCstmrJson = (query: {
  customerName: string
  pageNo: number
  pageSize: number
  crmAttr?: 1 | 2
  customerType?: Code
  classifyFirst?: string
}) =>
  http.get<PagedAnswer<{ id: Id; text: string }>>(
    'api/crm/customer/getViewCstmrJson',
    { ...query },
    { token: true },
  )

/* Companies at the outside company-data service */

export interface OutsideCompany {
  /** The customer that the company is in our register. */
  id?: Id
  /** 1 a registered customer, 2 a company that somebody has looked at before, 3 another one. */
  type?: Code
  crmCustomerStatus?: Code
  crmQichaCompanyId?: string
  /** The company's key at the service. */
  qichaCompanyId?: string
  /** The company's page there. */
  qichaUrl?: string
  comment?: string
  /** `companyId` is the key again, where a view is recorded. */
  company: { companyName: string; operName?: string; startDate?: string; keyNo?: string; companyId?: string }
}

/** That somebody has looked at a company. */
export interface CompanyBrowseRecord extends OutsideCompany {
  createBy?: { userName: string }
  origin?: string
  createDate?: string
}

const searchCustList =
  <Row>(searchType: 1 | 2) =>
  (query: { 'company.companyName': string }) =>
    http.post<PagedAnswer<Row>>('api/crm/customer/searchCustList', { ...query, searchType }, stamped)

export const searchCustomers = searchCustList<CustomerListRow>(1)
export const searchOutsideCompanies = searchCustList<OutsideCompany>(2)

export const getBrowseList = (query: { 'createBy.userName': string }) =>
  http.post<PagedAnswer<CompanyBrowseRecord>>('api/crm/customer/getBrowseList', { ...query }, stamped)

/** Records that the user looks at a company. */
export const viewInit = (qichaCompanyId: string) =>
  http.post<CompanyBrowseRecord>('api/crm/customer/viewInit', { qichaCompanyId }, stamped)

/* Statistics */

/** How many customers share a province, a class, a department or a month of creation. */
export interface CustomerCountRow {
  provinceName?: string
  classifyFirst?: Code
  createCompanyName?: string
  yearMonth?: string
  customerCount: number
  tradeCusCount?: number
  logisticsCusCount?: number
}

const counts = (path: string) => () => http.get<CustomerCountRow[]>(`api/crm/customer/${path}`, {}, stamped)

export const getCstmrListByProvinceForMb = counts('getCstmrListByProvinceForMb')
export const getCstmrListByCustomerTypeForMb = counts('getCstmrListByCustomerTypeForMb')
export const getCstmrListByCompanyForMb = counts('getCstmrListByCompanyForMb')
/** The newest month comes first. */
export const getCstmrListByMonthForMb = counts('getCstmrListByMonthForMb')

/* One customer */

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
  cstmrRelations?: { relation?: string; main: Id; mainName: string }[]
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
  bankList?: CustomerBankAccount[]
  stockholders?: { stockholderName: string; insto?: number | string }[]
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

type QuotaKind = 'Loan' | 'SilverTicket' | 'InternationalCard' | 'DomesticCard' | 'Backletter' | 'Other'

/** How much credit a first-level unit has at the bank, and what it costs. Amounts are in ten thousand yuan. */
export type UnitQuotaRow = { orgName: string } & {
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
  http.get<UnitQuotaRow[]>('api/crm/customer/findbankUnitAmountTab', { banklocationcode }, stamped)

/* What has been written about a customer */

/** A form on which somebody has looked into the customer's standing. */
export interface CreditInvestigationForm {
  id: Id
  investCode: string
  investDate?: string
  investigatorName?: string
  createCompanyName?: string
}

export const getCustProCstmrInvestInfoList = (query: {
  customerId: Id
  /** Codes joined by ",". */
  investStatusList: string
  investYearForMB?: string
}) =>
  http.get<CreditInvestigationForm[]>('api/crm/customer/getCustProCstmrInvestInfoList', { ...query }, lookup)

/** A credit line of the customer. */
export type CustomerCreditRow = CreditRow & { sysDep?: { depName: string } }

export const getCustomerCreditManualList = (customerId: Id) =>
  http.get<CustomerCreditRow[]>('api/crm/customer/getCustomerCreditManualList', { customerId }, stamped)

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
  http.post<CreditGuaranteeRow[]>(
    'api/crm/customer/getCustomerCreditGrtList',
    { customerId, creditVariety },
    stamped,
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
  http.post<VisitCollectionRow[]>(`api/crm/${family}/findInterviewParentListByCstmrId`, { ...query }, lookup)
export const findTradeVisits = visitCollections('interviewParent')
export const findLogisticsVisits = visitCollections('logistics/interview')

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
  http.get<AuditableCustomerAnswer | null>('api/crm/customer/auditableCustomer', { customerId }, stamped)

export const customerThrough = (customerId: Id) =>
  http.post<OperationResult>('api/crm/customer/customerThrough', { customerId }, stamped)

export const customerRejected = (customerId: Id, refuseRemarks: string) =>
  http.post<OperationResult>('api/crm/customer/customerRejected', { customerId, refuseRemarks }, stamped)
