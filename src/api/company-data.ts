import { http, listOf, pageOf, RequestFailure, type Fields } from '@/common/http'
import { same, type Code, type Id, type PagedAnswer, type PageQuery } from '@/common/types'

const stamped = { stamp: true }

/** A company as the outside register knows it. Some of its lists need the key, others the name. */
export interface CompanyRef {
  qichaCompanyId?: string
  customerName?: string
}

/** The company, the page of its list, and any filter fields. */
export type CompanyQuery = CompanyRef & PageQuery & Fields

/* Answers of the outside register */

/** An answer of the register as the CRM server forwards it: with field names in upper or in lower case. */
interface CompanyDataAnswer<Result> {
  Status?: Code
  Message?: string
  Result?: Result
  Paging?: { TotalRecords: number }
  /** Categories to filter the records by. */
  GroupItems?: { Items?: Category[] }[]
  status?: Code
  message?: string
  msg?: string
  result?: Result
}

interface Category {
  Value: string
  Desc?: string
}

/** Shown if the register returns neither a result nor a message. */
const SAYS_NOTHING = '数据服务没有返回结果'

/**
 * Returns the result of a request to the register. Any status but 200 throws "refused" with the register's own message,
 * such as "查询无结果". With `anyStatus` it throws only if the result is empty, too. An error never counts as an empty
 * list: the register may have failed.
 */
export async function found<Result>(
  request: Promise<CompanyDataAnswer<Result> | null>,
  { anyStatus = false } = {},
) {
  const answer = (await request) ?? {}
  const { Status, Message, Result, Paging, GroupItems } = answer
  const { status = Status, message = Message ?? answer.msg, result = Result } = answer
  const isEmpty = !Object.keys(result ?? {}).length
  if (!same(status, 200) && (isEmpty || !anyStatus))
    throw new RequestFailure('refused', '', message || SAYS_NOTHING)
  // The field is there if the result is empty, but its value may be missing.
  if (!('Result' in answer || 'result' in answer)) throw new RequestFailure('parsererror')
  return { result, paging: Paging, categories: GroupItems?.[0]?.Items }
}

interface ListOptions {
  /** Sends the company's key in the outside register instead of its name. */
  byKey?: boolean
  /** Field of the result that holds the rows or the record. */
  part?: string
  stamp?: boolean
}

/**
 * Returns a request for pages of a list in the register, in the same form as lists of our own server. `field` is the
 * request field for the company.
 */
export const companyPages =
  <Row>(path: string, field: string, { byKey, part, stamp = true }: ListOptions = {}) =>
  async ({ customerName, qichaCompanyId, ...query }: CompanyQuery): Promise<CompanyPage<Row>> => {
    const company = byKey ? qichaCompanyId : customerName
    if (!company) return { count: 0, list: [] }
    const request = http.post<CompanyDataAnswer<unknown>>(path, { [field]: company, ...query }, { stamp })
    const { result, paging, categories } = await found(request)
    const rows = part ? (result as Record<string, unknown> | undefined)?.[part] : result
    const count = Number(paging?.TotalRecords)
    if (!(count >= 0) || (count && !Array.isArray(rows))) throw new RequestFailure('parsererror', path)
    const totalPage = Math.ceil(count / query.pageSize)
    return { pageNo: query.pageNo, count, totalPage, list: (rows ?? []) as Row[], categories }
  }

export interface CompanyPage<Row> extends PagedAnswer<Row> {
  categories?: Category[]
}

/** Makes one page of an answer that has no pages: a list, or a single record. Empty records are left out. */
export async function onlyPage<Row extends object>(
  request: Promise<Row | Row[] | null | undefined>,
): Promise<PagedAnswer<Row>> {
  const rows = [(await request) ?? []].flat() as Row[]
  const list = rows.filter((row) => Object.keys(row).length)
  return { pageNo: 1, count: list.length, totalPage: 1, list }
}

/* Registration. `key` is the company's key in the outside register. */

export interface CompanyRegistration {
  registCapi?: string
  recCap?: string
  no?: string
  companyattr?: { orgNo?: string; taxNo?: string }
  /** HTML, like `scope` and the company's `content`. */
  econKind?: string
  industry?: { industry?: string }
  checkDate?: string
  belongOrg?: string
  companyAbstract?: { people?: string; content?: string }
  address?: string
  termStart?: string
  termEnd?: string
  scope?: string
}

export const getTEciCompanyInfo = (key: string) =>
  onlyPage(
    http.get<CompanyRegistration | null>(
      'api/crm/tbzinf/getTEciCompanyInfo',
      { qichaCompanyId: key },
      stamped,
    ),
  )

export interface Shareholder {
  stockName?: string
  stockType?: string
  stockPercent?: string
  /** In ten thousand yuan. */
  shouldCapi?: string
}

export const getQichaList = (key: string) =>
  onlyPage<Shareholder>(http.get('api/crm/tbzinf/getQichaList', { qichaCompanyId: key }, stamped))

export interface TopHolder {
  holderName?: string
  proportion?: string
}

export const findTopTenHolderList = (companyName: string) =>
  onlyPage<TopHolder>(http.get('api/crm/customer/findTopTenHolderList', { companyName }, stamped))

export interface Beneficiary {
  name?: string
  totalStockPercent?: string
}

export const getEciBeneficiary = (companyName: string) =>
  onlyPage(
    found(
      http.get<CompanyDataAnswer<{ breakThroughList: Beneficiary[] }>>(
        'api/crm/tbzinf/getEciBeneficiary',
        { companyName },
        stamped,
      ),
    ).then(({ result }) => result?.breakThroughList),
  )

/** A company in which this one has invested. */
export interface Investment {
  Name?: string
  OperName?: string
  /** "1000万元人民币". */
  RegistCapi?: string
  FundedRatio?: string
}

export const getInvestmentList = companyPages<Investment>('api/crm/tbzinf/getInvestmentList', 'searchKey')

/** A company that this one controls. */
export interface HeldCompany {
  Name?: string
  RegistCapi?: string
  PercentTotal?: string
}

export const getEciHoldingCompanys = companyPages<HeldCompany>(
  'api/crm/tbzinf/getEciHoldingCompanys',
  'keyWord',
  { byKey: true, part: 'Names' },
)

export interface KeyPerson {
  name?: string
  job?: string
}

export const getEmployeeList = (keyNo: string) =>
  onlyPage<KeyPerson>(http.post('api/crm/tbzinf/getEmployeeList', { keyNo }, stamped))

export interface Branch {
  name?: string
  remarks?: string
}

export const getBranchList = (keyNo: string, page: PageQuery) =>
  pageOf<Branch>(http.post('api/crm/tbzinf/getBranchList', { keyNo, ...page }, stamped))

export interface RegistrationChange {
  projectName?: string
  changeDate?: string
  /** HTML, like `afterContent`. */
  beforeContent?: string
  afterContent?: string
}

export const getChangeList = (keyNo: string) =>
  onlyPage<RegistrationChange>(http.post('api/crm/tbzinf/getChangeList', { keyNo }, stamped))

/* Number of records about a company */

export type CompanyCounts = Record<string, number | string | undefined>

const counts = (path: string) => (searchKey: string) => http.get<CompanyCounts>(path, { searchKey }, stamped)

/* By the company's key in the outside register */
export const getTEciCountInfo = counts('api/crm/tbzinf/getTEciCountInfo')
export const getBusinessRiskCount = counts('api/crm/qichaRisk/getBusinessRiskCount')
export const getLawsuitCount = counts('api/crm/qichaRisk/getLawsuitCount')
/* By the company's name */
export const getTIntellectualPropertyCount = counts('api/crm/tbzinf/getTIntellectualPropertyCount')
export const getTManageCount = counts('api/crm/tbzinf/getTManageCount')

/** Tells the outside register to prepare its report about a company. */
export const initReport = (keyNo: string) =>
  http.get<unknown>('api/crm/qichaRisk/initReport', { keyNo }, stamped)

/** A free report of the register about a company. */
export interface OutsideReport {
  id: Id
  /** 1 for credit decisions, 2 basic facts, 3 about the company's leaders. */
  reportType?: Code
  reportName?: string
  createDate?: string
  updateDate?: string
  /** Its pages as pictures. Empty while the register prepares them. */
  baidudocInfo?: string
  reportUrl?: string
  /** Number of views, in the field for its type. */
  reportProBrowse?: { baseReportCount?: number; personReportCount?: number; reportCount?: number }
}

export const getBaiduDoc = (keyNo: string) =>
  listOf<OutsideReport>(http.post('api/crm/qichaRisk/getBaiduDoc', { keyNo }, { ...stamped, needs: 'keyNo' }))
