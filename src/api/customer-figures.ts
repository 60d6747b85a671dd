import { http, listOf, withTokenAndTime, recordOf } from '@/common/http'
import type { Code, Id, OperationResult } from '@/common/types'

// Business figures of a customer

const ofCustomer = { stamp: true, needs: 'customerId' }

/* Main figures of its annual accounts, found by tax number */

const ofTaxpayer = { ...withTokenAndTime, needs: 'taxpayerCode' }

/** The last three years as rows of a table: titles first, then a second line of titles ("已审计"), then the figures. */
export const getLastThreeYearsList = (taxpayerCode: string) =>
  listOf<(string | number)[]>(
    http.post('api/proAnnualFinancialBusiness/getLastThreeYearsList', { taxpayerCode }, ofTaxpayer),
  )

interface FinancialDataResult {
  status?: unknown
  message?: string
  proAnnualFinancialBusiness?: { customerName?: string; taxpayerCode?: string }
}

/** These requests return `status` and `message` instead of `success` and `msg`. */
async function askFigures(name: string, taxpayerCode: string) {
  const { status, message, ...answer } = await http.post<FinancialDataResult & Partial<OperationResult>>(
    `api/proAnnualFinancialBusiness/${name}`,
    { taxpayerCode },
    ofTaxpayer,
  )
  return { msg: message, ...answer, success: !!status }
}

/** Looks for newer figures, and returns the company that they belong to. */
export const findNewestFigures = (taxpayerCode: string) => askFigures('resourceModify', taxpayerCode)
/** Replaces the stored figures with the newest ones. */
export const takeNewestFigures = (taxpayerCode: string) => askFigures('getFinancialData', taxpayerCode)

/* Goods that the customer has bought. Weights are in tons. */

/** Sales of a department in a month; the row "小计" is their total. Money is in ten thousand yuan. */
export interface TradeStatisticsRow {
  statisticDate: string
  companyName?: string
  ladingWeight?: number
  ladingMoney?: number
}

export interface TradeStatistics {
  count?: { ladingWeight?: number; ladingMoney?: number }
  list?: TradeStatisticsRow[]
}

/** Without a `year`: the last twelve months. */
export const findCstmrTradeStaticsListAllInOne = (customerId: Id, year: string) =>
  recordOf(
    http.get<TradeStatistics>(
      'api/crm/customer/findCstmrTradeStaticsListAllInOne',
      { customerId, year },
      ofCustomer,
    ),
  )

/** Money is in yuan here. */
export interface TradeMonthRow {
  depName?: string
  ladingWeight?: number
  ladingMoney?: number
}

export const findCstmrTradeDetailList = (customerId: Id, statisticDate: string) =>
  listOf<TradeMonthRow>(
    http.get('api/crm/customer/findCstmrTradeDetailList', { customerId, statisticDate }, ofCustomer),
  )

/* Quality of the business */

export interface QualityQuarterRow {
  /** 1 trade, 2 logistics. */
  customerType?: Code
  reportYear?: Code
  reportQuarterMonth?: Code
  businessType?: string
  /** In ten thousand yuan. */
  creditMoney?: number | string
  planTurnoverDay?: number | string
  /** In percent. */
  planReturnRate?: number | string
  realTurnoverDay?: number | string
  realReturnRate?: number | string
  riskDegree?: string
  condition?: string
}

interface QualityCompany {
  id: Id
  companyName?: string
}

/**
 * `companyLists` and `qualityLists` are those of logistics. All lists are missing if the server has no data about the
 * customer.
 */
export interface QualityDetail {
  companyList?: QualityCompany[]
  companyLists?: QualityCompany[]
  qualityList?: QualityQuarterRow[]
  qualityLists?: QualityQuarterRow[]
}

export const findCstmrQualityDetail = (query: { reportYear: string; customerId: Id; companyId: Id }) =>
  recordOf(http.get<QualityDetail>('api/crm/trade/findCstmrQualityDetail', { ...query }, ofCustomer))

/* Receivables */

/** Amount that the customer owes a profit centre: for up to 60 days, up to 120 days, and longer. */
export interface ReceivableRow {
  sapLrzxName?: string
  receivableMoney1?: number | string
  receivableMoney2?: number | string
  receivableMoney3?: number | string
}

export const getReceivableReportsByCstmr = (customerId: Id) =>
  listOf<ReceivableRow>(
    http.get('api/crm/receivableReport/getReceivableReportsByCstmr', { customerId }, ofCustomer),
  )
