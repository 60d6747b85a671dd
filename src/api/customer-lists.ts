import { http, listOf, withTokenAndTime, pageOf } from '@/common/http'
import type { Code, Id, PageQuery } from '@/common/types'
import type { CommentType } from './comment'
import type { Company } from './user'

const stamped = { stamp: true }

/** A label on a customer. `aboveQuota` if the customer exceeds the quota that the label names ("授信超额"). */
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
  /** Number of the customer's credit lines. */
  creditCount?: number
  creatorDate?: string
  grade?: string
  /** Category of the customer, as a text. */
  cstmrSpliType?: string
  organiserName?: string
  commentList?: CustomerFlag[]
}

export interface CustomerFilter {
  customerName: string
  customerType: Code
  /** Id of the company of the group that has created the customer. */
  createCompanyId: Id
  cityName: string
  filterBy: string
}

/** Companies for the filters of customer lists. */
export const getCompanyList = () =>
  listOf<Company>(http.get('api/crm/customer/getCompanyList', {}, withTokenAndTime))

export const getCustomerPage = (query: CustomerFilter) =>
  pageOf<CustomerListRow>(http.post('api/crm/customer/getCustomerPage', { ...query }, stamped))

/** Customers that the user follows, or has looked at. */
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
  /** Labels that a customer must have, joined by ",". */
  comments?: string
  /** 1 only customers with a trade side, 2 only with a logistics side. */
  customerMobileType?: number
  /** 1 for customers with a grade only. */
  hasGrade?: number
  /** Only customers that were added in the month of this day. */
  createDate?: Date
}

export const getCustomerNewPage = (query: CustomerNewQuery) =>
  pageOf<CustomerListRow>(http.post('api/crm/customer/getCustomerNewPage', { ...query }, stamped))

/** Customers that store, transport or process goods. */
export const getLogisticsCustomerNewPage = (query: CustomerNewQuery) =>
  pageOf<CustomerListRow>(http.post('api/crm/customer/getLogisticsCustomerNewPage', { ...query }, stamped))

/** Trade customers, searched by a part of their name. */
export const findCstmrSearchList4Mb = (query: CustomerNewFilter & { customerMobileType: number }) =>
  pageOf<CustomerListRow>(http.post('api/crm/customer/findCstmrSearchList4Mb', { ...query }, stamped))

/** All labels that are in use. */
export const findCommentsSearchList4Mb = () =>
  listOf<{ comments?: string }>(http.post('api/crm/customer/findCommentsSearchList4Mb', {}, stamped))

/** A parent customer, for example of several branches. */
export interface ParentCustomerRow extends CustomerListRow {
  subCstmrNum?: number
  /** Ids of departments that have granted credit, joined by ",". */
  creditDepIds?: string
}

export interface ParentFilter {
  /** Kind of `sapOrTaxValue`: 1 a SAP number, 2 a tax number, 3 a part of the name. */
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

/** Limits the customers that a field offers. */
export interface CustomerKind {
  /** 1 trade, 2 logistics. */
  crmAttr: 1 | 2
  customerType?: Code
  classifyFirst?: string
}

/** Customers for fields that choose one, searched by a part of their name. */
export const getCustomerPageByName = (query: CustomerNameQuery & CustomerKind) =>
  pageOf<{ id: Id; customerName?: string; classifySecond?: string }>(
    http.get('api/crm/customer/getCustomerPageByName', { ...query }, { token: true }),
  )

/** Like `getCustomerPageByName`, but from the list for visits and investigations. */
export const getViewCstmrJson = (query: CustomerNameQuery & Partial<CustomerKind>) =>
  pageOf<{ id: Id; text?: string; classifySecond?: string }>(
    http.get('api/crm/customer/getViewCstmrJson', { ...query }, { token: true }),
  )

/* Companies of the outside register */

export interface OutsideCompany {
  /** Id of the company as our customer, if it is one. */
  id?: Id
  /** 1 a registered customer, 2 a company that a user has looked at before, 3 another company. */
  type?: Code
  crmCustomerStatus?: Code
  crmQichaCompanyId?: string
  /** The company's key in the outside register. */
  qichaCompanyId?: string
  /** Address of the company's page in the outside register. */
  qichaUrl?: string
  comment?: string
  /** Both `keyNo` and `companyId` are keys of the company; only records of views (查询记录) have `companyId`. */
  company?: {
    companyName?: string
    operName?: string
    startDate?: string
    keyNo?: string
    companyId?: string
  }
}

/** A user's view of a company. */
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

/** A registered customer that the user can put under risk monitoring. */
export interface MonitorCandidate {
  id: Id
  /** Id of the customer itself. */
  ids: Id
  name?: string
  /** Classification of the customer. */
  type?: string
  /** Set if the user monitors the customer already. */
  idx?: Id
}

export const findListByTmonitorCustomer = (query: { name: string }) =>
  pageOf<MonitorCandidate>(
    http.post('api/crm/customer/findListByTmonitorCustomer', { ...query, searchType: 1 }, stamped),
  )

export const getBrowseList = (query: { 'createBy.userName': string }) =>
  pageOf<CompanyBrowseRecord>(http.post('api/crm/customer/getBrowseList', { ...query }, stamped))

/** Saves that the user has looked at a company. */
export const viewInit = (qichaCompanyId: string) =>
  http.post<CompanyBrowseRecord>('api/crm/customer/viewInit', { qichaCompanyId }, stamped)

/* Statistics */

/** Number of customers by province, class, department or month of creation. */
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
/** Newest month first. */
export const getCstmrListByMonthForMb = counts('getCstmrListByMonthForMb')
