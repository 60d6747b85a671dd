import { http, listOf, withTokenAndTime, recordOf } from '@/common/http'
import type { Code, Id, OperationResult } from '@/common/types'

// What business with the customer has come to.

const ofCustomer = { stamp: true, needs: 'customerId' }

/* The main figures of its books. They are found by its tax number. */

const ofTaxpayer = { ...withTokenAndTime, needs: 'taxpayerCode' }

/** Those of the last three years, as the rows of a table: its titles, a line below them, then the figures. */
export const getLastThreeYearsList = (taxpayerCode: string) =>
  listOf<(string | number)[]>(
    http.post('api/proAnnualFinancialBusiness/getLastThreeYearsList', { taxpayerCode }, ofTaxpayer),
  )

interface FinancialDataResult {
  status?: unknown
  message?: string
  proAnnualFinancialBusiness?: { customerName?: string; taxpayerCode?: string }
}

/** These operations say in words of their own whether they have succeeded. */
async function askFigures(name: string, taxpayerCode: string) {
  const { status, message, ...answer } = await http.post<FinancialDataResult & Partial<OperationResult>>(
    `api/proAnnualFinancialBusiness/${name}`,
    { taxpayerCode },
    ofTaxpayer,
  )
  return { msg: message, ...answer, success: !!status }
}

/** Looks for newer figures, and finds whose they are. */
export const findNewestFigures = (taxpayerCode: string) => askFigures('resourceModify', taxpayerCode)
/** Takes the newest figures over. */
export const takeNewestFigures = (taxpayerCode: string) => askFigures('getFinancialData', taxpayerCode)

/* Trade: what the customer has taken. Weights are in tons. */

/** What a department has sold in a month, or with the name "小计" all of them. Money is in ten thousand yuan. */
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

/** Without a year it is the last twelve months. */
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

/* How well the business goes */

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

/** The lists with an "s" are those of logistics. Nothing is in it when there is nothing on the customer. */
export interface QualityDetail {
  companyList?: QualityCompany[]
  companyLists?: QualityCompany[]
  qualityList?: QualityQuarterRow[]
  qualityLists?: QualityQuarterRow[]
}

export const findCstmrQualityDetail = (query: { reportYear: string; customerId: Id; companyId: Id }) =>
  recordOf(http.get<QualityDetail>('api/crm/trade/findCstmrQualityDetail', { ...query }, ofCustomer))

/* What the customer owes */

/** What it owes a profit centre: for up to 60 days, up to 120, and longer. */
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
