import { http, listOf, recordOf } from '@/common/http'
import type { Code, Id } from '@/common/types'

// Business between one customer and the units of the group. Amounts are in ten thousand yuan.

const stamped = { stamp: true }
const byName = { ...stamped, needs: 'customerName' }

/** A department that does business with the customer. */
export interface CooperationRow {
  depName?: string
  businessList?: { enumName?: string }[]
  /** Categories of goods, as one text. */
  cooperationCategory?: string
  cooperationYear?: number | string
}

export const findCstmrCooByCstmr = (customerId: Id) =>
  listOf<CooperationRow>(
    http.post('api/crm/customer/findCstmrCooByCstmr', { customerId }, { ...stamped, needs: 'customerId' }),
  )

/** Credit that a unit has granted the customer. */
export interface CreditLineRow {
  officeName?: string
  depName?: string
  creditMoney?: number | string
  totalUseMoney0?: number | string
  /** Overdue: the total, then 0 to 30 days, 31 to 60, 61 to 90, and longer. */
  expireMoney0?: number | string
  expireMoney30?: number | string
  expireMoney31?: number | string
  expireMoney61?: number | string
  expireMoney91?: number | string
}

export const findCreditLineAndOccupy = (query: {
  customerName: string
  /** 1 divisions, 2 departments. */
  orgType: Code
  /** "非厂库", "物流金融" or "厂库". */
  creditType: Code
}) => listOf<CreditLineRow>(http.post('api/crm/customer/findCreditLineAndOccupy', { ...query }, byName))

/** A customer's trade between two months, written "202503". */
export interface OfMonths {
  customerName: string
  startDate: string
  endDate: string
}

export interface TrendFilter extends OfMonths {
  /** 1 purchase, 2 sale; empty for both. */
  transactionType: Code
  /** 1 amounts, 2 quantities in tons; empty means amounts. */
  searchSource: Code
  /** `grade` of the signed-in user. */
  grade: Code
}

export interface TrendRow {
  officeName?: string
  depName?: string
  productType?: string
  totalPurchase?: number | string
  totalSale?: number | string
  total?: number | string
}

/** Trade by month for the chart (`dataX`, `dataY`), and its totals for the table. */
export interface Trend {
  dataX?: string[]
  dataY?: { name?: string; total?: (number | string)[] }[]
  tableList?: TrendRow[]
}

const trend = (path: string, query: TrendFilter) => recordOf(http.post<Trend>(path, { ...query }, byName))

/** Trade by unit. `searchType`: 1 divisions, 2 departments. */
export const getCooperationTrendSummaryByCondition = (query: TrendFilter & { searchType: Code }) =>
  trend('api/crm/customer/getCooperationTrendSummaryByCondition', query)

/** Trade by category of goods. */
export const getProductTypeSummaryByCondition = (query: TrendFilter & { officeId: Code; depId: Code }) =>
  trend('api/crm/customer/getProductTypeSummaryByCondition', query)

const units = async <Row>(path: string, query: OfMonths & { officeId?: Code }) =>
  (await recordOf(http.post<{ data?: Row[] }>(path, { ...query }, byName))).data ?? []

/** Divisions that traded with the customer, and departments of one of them. */
export const getOfficeByCondition = (query: OfMonths) =>
  units<{ id: Id; officeName?: string }>('api/crm/customer/getOfficeByCondition', query)
export const getDepByCondition = (query: OfMonths & { officeId: Code }) =>
  units<{ id: Id; depName?: string }>('api/crm/customer/getDepByCondition', query)
