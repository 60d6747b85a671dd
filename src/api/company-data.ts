import { http, listOf, pageOf, read, RequestFailure, type Fields } from '@/common/http'
import { same, type Code, type Id, type PagedAnswer } from '@/common/types'

const stamped = { stamp: true }

/* How the outside company-data service answers */

/** The server passes its answers on, some of them with their names in lower case. */
interface CompanyDataAnswer<Result> {
  Status?: Code
  Message?: string
  Result?: Result
  Paging?: { TotalRecords: number }
  status?: Code
  message?: string
  result?: Result
}

/** What the service has found. Any status but 200 is a failure, explained in the service's own words. */
async function found<Result>(request: Promise<CompanyDataAnswer<Result> | null>) {
  const answer = (await read(() => request)) ?? {}
  const { Status, Message, Result, Paging, status = Status, message = Message, result = Result } = answer
  if (!same(status, 200)) throw new RequestFailure('refused', '', message)
  return { result, paging: Paging }
}

/** A page of one of the service's lists, in the form that the server's own lists have. */
async function foundPage<Result, Row>(
  path: string,
  query: Fields & { pageNo: number; pageSize: number },
  rowsOf: (result: Result) => Row[],
): Promise<PagedAnswer<Row>> {
  const { result, paging } = await found(http.post<CompanyDataAnswer<Result>>(path, query, stamped))
  if (!paging) throw new RequestFailure('parsererror', path)
  const count = Number(paging.TotalRecords)
  return {
    pageNo: query.pageNo,
    count,
    totalPage: Math.ceil(count / query.pageSize),
    list: result ? rowsOf(result) : [],
  }
}

/** What comes at once, as the only page: a list, or a single record. */
async function onlyPage<Row>(request: Promise<Row | Row[] | null | undefined>): Promise<PagedAnswer<Row>> {
  const list = [(await read(() => request)) ?? []].flat() as Row[]
  return { pageNo: 1, count: list.length, totalPage: 1, list }
}

/* Registration: `key` is the company's key at the outside service */

interface PageOf {
  pageNo: number
  pageSize: number
}

export interface CompanyRegistration {
  registCapi?: string
  recCap?: string
  no?: string
  companyattr?: { orgNo?: string; taxNo?: string }
  /** Formatted, like `scope` and the company's `content`. */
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
  stockName: string
  stockType?: string
  stockPercent?: string
  /** In ten thousand yuan. */
  shouldCapi?: string
}

export const getQichaList = (key: string) =>
  onlyPage<Shareholder>(http.get('api/crm/tbzinf/getQichaList', { qichaCompanyId: key }, stamped))

export interface TopHolder {
  holderName: string
  proportion?: string
}

export const findTopTenHolderList = (companyName: string) =>
  onlyPage<TopHolder>(http.get('api/crm/customer/findTopTenHolderList', { companyName }, stamped))

export interface Beneficiary {
  name: string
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

/** A company that another one has invested in. */
export interface Investment {
  Name: string
  OperName?: string
  /** "1000万元人民币". */
  RegistCapi?: string
  FundedRatio?: string
}

export const getInvestmentList = (searchKey: string, page: PageOf) =>
  foundPage('api/crm/tbzinf/getInvestmentList', { searchKey, ...page }, (rows: Investment[]) => rows)

/** A company that another one controls. */
export interface HeldCompany {
  Name: string
  RegistCapi?: string
  PercentTotal?: string
}

export const getEciHoldingCompanys = (key: string, page: PageOf) =>
  foundPage(
    'api/crm/tbzinf/getEciHoldingCompanys',
    { keyWord: key, ...page },
    ({ Names }: { Names: HeldCompany[] }) => Names,
  )

export interface KeyPerson {
  name: string
  job?: string
}

export const getEmployeeList = (keyNo: string) =>
  onlyPage<KeyPerson>(http.post('api/crm/tbzinf/getEmployeeList', { keyNo }, stamped))

export interface Branch {
  name: string
  remarks?: string
}

export const getBranchList = (keyNo: string, page: PageOf) =>
  pageOf<Branch>(http.post('api/crm/tbzinf/getBranchList', { keyNo, ...page }, stamped))

export interface RegistrationChange {
  projectName: string
  changeDate?: string
  /** Formatted, like `afterContent`. */
  beforeContent?: string
  afterContent?: string
}

export const getChangeList = (keyNo: string) =>
  onlyPage<RegistrationChange>(http.post('api/crm/tbzinf/getChangeList', { keyNo }, stamped))

/* What there is on a company, in numbers */

export type CompanyCounts = Record<string, number | string | undefined>

const counts = (path: string) => (searchKey: string) => http.get<CompanyCounts>(path, { searchKey }, stamped)

/* By the key at the outside service */
export const getTEciCountInfo = counts('api/crm/tbzinf/getTEciCountInfo')
export const getBusinessRiskCount = counts('api/crm/qichaRisk/getBusinessRiskCount')
export const getLawsuitCount = counts('api/crm/qichaRisk/getLawsuitCount')
/* By the company's name */
export const getTIntellectualPropertyCount = counts('api/crm/tbzinf/getTIntellectualPropertyCount')
export const getTManageCount = counts('api/crm/tbzinf/getTManageCount')

/** Has the outside company-data service prepare its report on a company. */
export const initReport = (keyNo: string) =>
  http.get<unknown>('api/crm/qichaRisk/initReport', { keyNo }, stamped)

/** A report that the service makes of a company without being paid. */
export interface OutsideReport {
  id: Id
  /** 1 for decisions on credit, 2 the basic facts, 3 about those who lead the company. */
  reportType?: Code
  reportName: string
  createDate?: string
  updateDate?: string
  /** Its pages as pictures; empty while they are being made. */
  baidudocInfo?: string
  reportUrl?: string
  /** How often it has been read, under the name of its type. */
  reportProBrowse?: { baseReportCount?: number; personReportCount?: number; reportCount?: number }
}

export const getBaiduDoc = (keyNo: string) =>
  listOf<OutsideReport>(http.post('api/crm/qichaRisk/getBaiduDoc', { keyNo }, { ...stamped, needs: 'keyNo' }))
