import { app } from '@/common/app'
import { sixDigits } from '@/common/dates'
import { http, listOf } from '@/common/http'
import type { Code, Id } from '@/common/types'

type Figure = number | string

const reading = { token: true, timeout: 60_000 }

/** What a department's report says of a month. Amounts are in yuan, shares in percent. */
export interface OverdueSummary {
  depId?: Id
  depName?: string
  overdueReportName?: string
  /** "1": the total of the others, which has no details. */
  flage?: Figure
  riskDegreeAssess?: string
  overdueCustomerNum?: Figure
  haveReturnMoney?: Figure
  noReturnMoney?: Figure
}

export interface ReceivablesSummary extends OverdueSummary {
  overdueTotal?: Figure
  overdue060day?: Figure
  overdue6190day?: Figure
  overdue90day?: Figure
  budgetReceivable?: Figure
  monthEndReceivable?: Figure
  receivaProp?: Figure
  o60dayUpProp?: Figure
  o90dayUpProp?: Figure
  planReturnMoney?: Figure
  planYieldCoef?: Figure
  haveYieldCoef?: Figure
  haveProgress?: Figure
}

export interface AdvancePaymentSummary extends OverdueSummary {
  overdueMoney?: Figure
}

/** Whose reports of which month, "202503". The unit goes in the field of its level, also when all of that level are meant. */
export interface OverdueQuery {
  overdueDate: string
  officeId?: Id
  companyId?: Id
  depId?: Id
}

const ask = <Answer>(name: string, fields: object) =>
  http.post<Answer | null>(`api/crm/overdue/${name}`, { ...fields }, reading)
const reports =
  <Row>(name: string) =>
  (query: OverdueQuery) =>
    listOf<Row>(ask(name, query))

export const getOverdueReceivableSummary = reports<ReceivablesSummary>('getOverdueReceivableSummary')
export const getOverduePrepaymentsSummary = reports<AdvancePaymentSummary>('getOverduePrepaymentsSummary')

/** How many reports of a type there are, and what is overdue by them, in units of ten thousand yuan. */
export interface OverdueType {
  /** 1 receivables, 2 advance payments, 3 stock, 4 goods sent, 5 estimates. */
  overdueReportType?: Code
  reportNum?: Figure
  overdueTotal?: Figure
}
export const getOverdueMain = reports<OverdueType>('getOverdueMain')

/** Goods that have lain too long with a department, in tons and yuan. */
export interface OverdueGoods {
  depName?: string
  overdueReportName?: string
  quantity?: Figure
  money?: Figure
}
/** The same by age, such as `quantity6090Day` and `money6090Day`. */
export type OverdueStock = OverdueGoods & Partial<Record<`${'quantity' | 'money'}${StockAge}`, Figure>>
type StockAge = '6090Day' | '90120Day' | '120180Day' | '180360Day' | 'More1Year'
/** Goods sent come with their report's name in another field. */
export type OverdueShipments = Omit<OverdueGoods, 'overdueReportName'> & { reportName?: string }

export const getOverdueDepStockSummary = reports<OverdueStock>('getOverdueDepStockSummary')
export const getOverdueDetailShipmentsSummary = reports<OverdueShipments>('getOverdueDetailShipmentsSummary')
export const getOverdueProvisionalSummary = reports<OverdueGoods>('getOverdueProvisionalSummary')

/** What is overdue with a customer of a department, in yuan. */
export interface OverdueCustomer {
  customerName?: string
  riskDegree?: string
  /** For how many months at most. */
  overdueMonth?: Figure
  leader?: string
  planReturnMoney?: Figure
  haveReturnMoney?: Figure
  noReturnMoney?: Figure
}
/** What the customer has to pay, by its age. */
export interface ReceivableAges {
  overdueTotal?: Figure
  overdue060day?: Figure
  overdue6190day?: Figure
  overdue90day?: Figure
  receivableTotal?: Figure
  receivable030day?: Figure
  receivable3060day?: Figure
  receivable6090day?: Figure
  receivable90180day?: Figure
  receivable180360day?: Figure
  receivable12year?: Figure
  receivable23year?: Figure
  receivable3year?: Figure
}
export type ReceivablesDetail = OverdueCustomer & ReceivableAges
export interface AdvancePaymentDetail extends OverdueCustomer {
  overdueMoney?: Figure
  prepayTotal?: Figure
  prepay030Day?: Figure
  prepay3060Day?: Figure
  prepay6090Day?: Figure
  prepay90180Day?: Figure
  prepay180360Day?: Figure
  prepay12Year?: Figure
  prepay23Year?: Figure
  prepay3Year?: Figure
}

interface OfDepartment {
  /** "202503" */
  overdueDate: string
  depId?: Id
}
const customers =
  <Row>(name: string) =>
  ({ overdueDate, depId = '' }: OfDepartment) =>
    listOf<Row>(ask(name, { overdueDate, depId }))
export const getOverdueReceivableDetails = customers<ReceivablesDetail>('getOverdueReceivableDetails')
export const getOverduePrepaymentsDetails = customers<AdvancePaymentDetail>('getOverduePrepaymentsDetails')

/** The same customers in the ledger of a month. */
export interface LedgerCustomer extends ReceivableAges {
  customerName?: string
  /** By the dictionary. */
  riskDegree?: Code
  overdueMonth?: Figure
  leaderName?: string
  planReturnMoney?: Figure
  haveReturnMoney?: Figure
  arrears?: Figure
}
export const findOverdueByMonth = ({ overdueDate, depId = '' }: OfDepartment) =>
  listOf<LedgerCustomer>(
    http.get('api/crm/overdue/findOverdueByMonth', { overdueDate, depId }, { token: true }),
  )

/** A department's report of a month with its shares, in yuan and percent. */
export interface OverdueReport {
  depId?: Id
  depName?: string
  overdueReportName?: string
  overdueStatusDesc?: string
  overdueCustomerNum?: Figure
  overdueTotalSum?: Figure
  overdue060DaySum?: Figure
  overdue6190DaySum?: Figure
  overdue90DaySum?: Figure
  budgetReceivable?: Figure
  monthEndReceivable?: Figure
  overdueReceivaProp?: Figure
  overdue60dayUpProp?: Figure
  overdue90dayUpProp?: Figure
  haveReturnMoneySum?: Figure
  haveNotReturnMoneySum?: Figure
  planYieldCoef?: Figure
  haveYieldCoef?: Figure
  haveProgress?: Figure
}
export interface OverdueCollect {
  overduePage?: { list?: OverdueReport[] }
  /** Above which percentage a share warns; the lowest type is that of all that is overdue, then of 60 and 90 days. */
  warningList?: { percentType: number; percent: number }[]
}
/** The server reads all of it from the address. */
export function findOverdueCollect(of: { searchType: Code; searchId: Id; year: string }) {
  const month = sixDigits(of.year)
  const query = new URLSearchParams({
    searchType: String(of.searchType),
    searchId: String(of.searchId),
    beginDate: month,
    endDate: month,
    token: app.getToken(),
  })
  return http.post<OverdueCollect | null>(
    `api/crm/overdue/findOverdueCollect?${query}`,
    {},
    { timeout: 5_000 },
  )
}

/** What customers of a company have to pay on a day, in yuan. Rows with `countRow` sum up those before them. */
export interface DailyReceivables {
  countRow?: Figure
  officeId?: Id
  officeName?: string
  companyId?: Id
  companyName?: string
  sumReceivableMoneyTotal?: Figure
  sumOverdueTotal?: Figure
}
export interface DailyCustomer {
  /** Of the customer's report. */
  id?: Id
  countRow?: Figure
  customerName?: string
  receivableMoneyTotal?: Figure
  overdueTotal?: Figure
  riskDegree?: string
}
export interface DailyQuery {
  officeId: Id
  companyId: Id
  reportDate: string
}
export const getDailyReportSummary = (query: DailyQuery) =>
  ask<{
    /** What the server has answered, also where the query left the day open. */
    condition?: { reportDate?: string }
    list?: DailyReceivables[]
  }>('getDailyReportSummary', query)
export const getDailyReportSummaryForCompany = (
  query: DailyQuery & { depId: Id; customerId: Id; riskDegree: string },
) => ask<{ list?: DailyCustomer[] }>('getDailyReportSummaryForCompany', query)

export interface DailyReport extends DailyCustomer {
  leader?: string
  /** How the matter stands, in words. */
  condition?: string
}
export const getDailyReportDetail = (id: Id) => ask<DailyReport>('getDailyReportDetail', { id })
