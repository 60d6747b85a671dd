import { app } from '@/common/app'
import { sixDigits } from '@/common/dates'
import { http, listOf } from '@/common/http'
import type { Code, Id } from '@/common/types'

type Figure = number | string

const reading = { token: true, timeout: 60_000 }

/** A department's report for a month. Amounts are in yuan, shares in percent. */
export interface OverdueSummary {
  depId?: Id
  depName?: string
  overdueReportName?: string
  /** "1" for the total of all departments, which has no details. */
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

/**
 * A month, "202503", and the unit. Set the field of the unit's level (`officeId`, `companyId` or `depId`); empty, it
 * means all units of this level.
 */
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

/** Number of reports of one type, and the overdue amount in ten thousand yuan. */
export interface OverdueType {
  /** 1 receivables, 2 advance payments, 3 stock, 4 goods sent, 5 estimates. */
  overdueReportType?: Code
  reportNum?: Figure
  overdueTotal?: Figure
}
export const getOverdueMain = reports<OverdueType>('getOverdueMain')

/** Goods that a department has stored for too long, in tons and yuan. */
export interface OverdueGoods {
  depName?: string
  overdueReportName?: string
  quantity?: Figure
  money?: Figure
}
/** Overdue goods by age, such as `quantity6090Day` and `money6090Day` for 60 to 90 days. */
export type OverdueStock = OverdueGoods & Partial<Record<`${'quantity' | 'money'}${StockAge}`, Figure>>
type StockAge = '6090Day' | '90120Day' | '120180Day' | '180360Day' | 'More1Year'
/** Reports on goods sent have their name in `reportName`. */
export type OverdueShipments = Omit<OverdueGoods, 'overdueReportName'> & { reportName?: string }

export const getOverdueDepStockSummary = reports<OverdueStock>('getOverdueDepStockSummary')
export const getOverdueDetailShipmentsSummary = reports<OverdueShipments>('getOverdueDetailShipmentsSummary')
export const getOverdueProvisionalSummary = reports<OverdueGoods>('getOverdueProvisionalSummary')

/** Overdue amounts of a department's customer, in yuan. */
export interface OverdueCustomer {
  customerName?: string
  riskDegree?: string
  /** Age of the oldest overdue amount, in months. */
  overdueMonth?: Figure
  leader?: string
  planReturnMoney?: Figure
  haveReturnMoney?: Figure
  noReturnMoney?: Figure
}
/** Receivables from a customer by age: overdue ones, then all. */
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

/** Overdue customers in the ledger of a month. */
export interface LedgerCustomer extends ReceivableAges {
  customerName?: string
  /** Code of the dictionary. */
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

/** A department's report for a month, with shares. Amounts are in yuan, shares in percent. */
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
  /**
   * Limits above which a share is shown as a warning. In the order of `percentType`: all overdue amounts, over 60
   * days, over 90 days.
   */
  warningList?: { percentType: number; percent: number }[]
}
/** The server reads the query from the address, not from the form fields. */
export function findOverdueCollect(scope: { searchType: Code; searchId: Id; year: string }) {
  const month = sixDigits(scope.year)
  const query = new URLSearchParams({
    searchType: String(scope.searchType),
    searchId: String(scope.searchId),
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

/** Receivables of a company on a day, in yuan. Rows with `countRow` are totals of the rows before them. */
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
  /** Id of the customer's report. */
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
    /** The query that the server has used. If the day was empty, it has set one. */
    condition?: { reportDate?: string }
    list?: DailyReceivables[]
  }>('getDailyReportSummary', query)
export const getDailyReportSummaryForCompany = (
  query: DailyQuery & { depId: Id; customerId: Id; riskDegree: string },
) => ask<{ list?: DailyCustomer[] }>('getDailyReportSummaryForCompany', query)

export interface DailyReport extends DailyCustomer {
  leader?: string
  /** Current situation, as a text. */
  condition?: string
}
export const getDailyReportDetail = (id: Id) => ask<DailyReport>('getDailyReportDetail', { id })
