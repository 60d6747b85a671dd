import { http, listOf, withTokenAndTime, pageOf } from '@/common/http'
import type { Code, Id, PageQuery } from '@/common/types'
import type { CommentType } from './comment'
import type { Company } from './user'

const stamped = { stamp: true }

/** A label on a customer; `aboveQuota` when the customer stands above the quota that the label is about. */
export interface CustomerFlag {
  comments?: string
  aboveQuota?: boolean
}

/** A customer in a list. */
export interface CustomerListRow {
  id: Id
  customerName?: string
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

/** The companies that the filters of customer lists offer. */
export const getCompanyList = () =>
  listOf<Company>(http.get('api/crm/customer/getCompanyList', {}, withTokenAndTime))

export const getCustomerPage = (query: CustomerFilter) =>
  pageOf<CustomerListRow>(http.post('api/crm/customer/getCustomerPage', { ...query }, stamped))

/** The customers at which the user has left something of a kind: that he follows or has looked at them. */
export const getCustomerPageByComment = (query: { commentType: CommentType } & PageQuery) =>
  pageOf<CustomerListRow>(http.post('api/crm/customer/getCustomerPageByComment', { ...query }, stamped))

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
  /** 1 for the trade side of the register only, 2 for the logistics side. */
  customerMobileType?: number
  /** 1 for customers with a grade only. */
  hasGrade?: number
  /** Only customers that came in the month of this day. */
  createDate?: Date
}

export const getCustomerNewPage = (query: CustomerNewQuery) =>
  pageOf<CustomerListRow>(http.post('api/crm/customer/getCustomerNewPage', { ...query }, stamped))

/** The customers who store, transport or process. */
export const getLogisticsCustomerNewPage = (query: CustomerNewQuery) =>
  pageOf<CustomerListRow>(http.post('api/crm/customer/getLogisticsCustomerNewPage', { ...query }, stamped))

/** Trade customers by a part of their name. */
export const findCstmrSearchList4Mb = (query: CustomerNewFilter & { customerMobileType: number }) =>
  pageOf<CustomerListRow>(http.post('api/crm/customer/findCstmrSearchList4Mb', { ...query }, stamped))

/** The labels that customers have. */
export const findCommentsSearchList4Mb = () =>
  listOf<{ comments?: string }>(http.post('api/crm/customer/findCommentsSearchList4Mb', {}, stamped))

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
  pageOf<ParentCustomerRow>(http.post('api/crm/customer/getPaternityPage', { ...query }, stamped))

/** Credit at one department, in ten thousand yuan. */
interface SubCustomerCredit {
  depName?: string
  mainCstmrCreditMoney?: number | string
  creditMoney?: number | string
  usedMoney?: number | string
}

export interface SubCustomerRow extends CustomerListRow {
  relation?: string
  subList?: SubCustomerCredit[]
}

export const getSubCustomerList = (query: { id: Id; creditDepIds?: string }) =>
  listOf<SubCustomerRow>(http.get('api/crm/customer/getSubCustomerList', { ...query }, stamped))

interface CustomerNameQuery {
  customerName: string
  pageNo: number
  pageSize: number
}

/** Which customers are offered to choose from. */
export interface CustomerKind {
  /** 1 the trade side of the register, 2 the logistics side. */
  crmAttr: 1 | 2
  customerType?: Code
  classifyFirst?: string
}

/** Customers by a part of their name, for fields that choose one. */
export const getCustomerPageByName = (query: CustomerNameQuery & CustomerKind) =>
  pageOf<{ id: Id; customerName?: string; classifySecond?: string }>(
    http.get('api/crm/customer/getCustomerPageByName', { ...query }, { token: true }),
  )

/** The same from another list of the register: those who visit or investigate choose from it. */
export const getViewCstmrJson = (query: CustomerNameQuery & Partial<CustomerKind>) =>
  pageOf<{ id: Id; text?: string; classifySecond?: string }>(
    http.get('api/crm/customer/getViewCstmrJson', { ...query }, { token: true }),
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
  company?: {
    companyName?: string
    operName?: string
    startDate?: string
    keyNo?: string
    companyId?: string
  }
}

/** That somebody has looked at a company. */
export interface CompanyBrowseRecord extends OutsideCompany {
  createBy?: { userName?: string }
  origin?: string
  createDate?: string
}

const searchCustList =
  <Row>(searchType: 1 | 2) =>
  (query: { 'company.companyName': string }) =>
    pageOf<Row>(http.post('api/crm/customer/searchCustList', { ...query, searchType }, stamped))

export const searchCustomers = searchCustList<CustomerListRow>(1)
export const searchOutsideCompanies = searchCustList<OutsideCompany>(2)

/** A registered customer that can be put under risk monitoring. */
export interface MonitorCandidate {
  id: Id
  /** The customer's own id. */
  ids: Id
  name?: string
  /** Its classification. */
  type?: string
  /** The user watches it already. */
  idx?: Id
}

export const findListByTmonitorCustomer = (query: { name: string }) =>
  pageOf<MonitorCandidate>(
    http.post('api/crm/customer/findListByTmonitorCustomer', { ...query, searchType: 1 }, stamped),
  )

export const getBrowseList = (query: { 'createBy.userName': string }) =>
  pageOf<CompanyBrowseRecord>(http.post('api/crm/customer/getBrowseList', { ...query }, stamped))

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

const counts = (path: string) => () =>
  listOf<CustomerCountRow>(http.get(`api/crm/customer/${path}`, {}, stamped))

export const getCstmrListByProvinceForMb = counts('getCstmrListByProvinceForMb')
export const getCstmrListByCustomerTypeForMb = counts('getCstmrListByCustomerTypeForMb')
export const getCstmrListByCompanyForMb = counts('getCstmrListByCompanyForMb')
/** The newest month comes first. */
export const getCstmrListByMonthForMb = counts('getCstmrListByMonthForMb')
