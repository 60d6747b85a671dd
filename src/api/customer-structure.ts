import { http, listOf, recordOf } from '@/common/http'
import type { Code, Id } from '@/common/types'
import type { Department } from './user'

type Figure = number | string

/** A division and a month, "202503". Empty fields mean all. */
export interface StructureQuery {
  officeId: Id
  beginDate: string
}
export interface TradeQuery extends StructureQuery {
  /** "采购" purchases from suppliers, "销售" sales to customers. */
  ztype: '' | '采购' | '销售'
}
const ask = <Answer extends object>(name: string, query: object) =>
  recordOf(http.post<Answer | null>(`api/crm/credit/purchaseOverdue/${name}`, { ...query }, { stamp: true }))

/** The unit of a row: a division, or a department if the user has chosen a division. */
export interface OfUnit {
  officeId?: Id
  officeName?: string
  depId?: Id
  depName?: string
}

/** Number of customers (1) and suppliers (2) that a unit trades with, and of those that are new within a year. */
export interface MerchantCounts extends OfUnit {
  merchantCount1?: number
  merchantCount2?: number
  addMerchant1?: number
  addMerchant2?: number
}
export const getMerchantMonthList = (query: StructureQuery) =>
  ask<{
    merchantMonthList?: MerchantCounts[]
    merchantTotal1?: number
    merchantTotal2?: number
    addTotal1?: number
    addTotal2?: number
  }>('getMerchantMonthList', query)

/** An industry class, in two levels. */
export interface IndustryClass {
  classifyFirst?: Code
  classifyFirstName?: string
  classifySecond?: Code
  classifySecondName?: string
}
/** Number of customers of a class, and their trade in ten thousand yuan. Shares and changes are in percent. */
export interface IndustryRow extends IndustryClass {
  merchantCount?: number
  percentageMerchant?: Figure
  chainRatioMerchant?: Figure
  tradingMoney?: Figure
  percentageMoney?: Figure
  chainRatioMoney?: Figure
}
/** 1 number of customers, 2 trade, 3 the customers themselves. */
export type Measure = 1 | 2 | 3
export interface IndustryQuery extends TradeQuery {
  searchType: Measure
}
export const getJykshyfbList = async (query: IndustryQuery & { province: Id; city: Id }) =>
  (
    await ask<{ sybMerchant?: IndustryRow & { purchaseOverdueList?: IndustryRow[] } }>(
      'getJykshyfbList',
      query,
    )
  ).sybMerchant

/** A province or a city. */
interface Place {
  id: Id
  text: string
}
/** Provinces, and then cities, of the counted customers. */
export const getProvice = async (query: IndustryQuery) =>
  (await ask<{ provinceList?: Place[] }>('getProvice', query)).provinceList ?? []
export const getCity = async (query: IndustryQuery & { province: Id }) =>
  (await ask<{ cityList?: Place[] }>('getCity', query)).cityList ?? []

/** Open and overdue amounts, in ten thousand yuan. */
export interface OverdueRow extends OfUnit {
  customerId?: Id
  customerName?: string
  occupyMoney?: Figure
  expireMoney?: Figure
  /** Change from the month before, in percent. */
  chainRatioExpire?: Figure
  /** Overdue for up to 30, 60 and 90 days, and longer. */
  zyqjecny030?: Figure
  zyqjecny060?: Figure
  zyqjecny090?: Figure
  zyqjecny091?: Figure
}
type UnitQuery = TradeQuery & { depId: Id }
export const getMerchantExpireList = async (query: UnitQuery) =>
  (
    await ask<{ merchantExpire?: OverdueRow & { purchaseOverdueList?: OverdueRow[] } }>(
      'getMerchantExpireList',
      query,
    )
  ).merchantExpire
/** Overdue amounts by customer, for a department. */
export const getMerchantExpireDepList = async (query: UnitQuery) =>
  (await ask<{ merchantExpireDepList?: OverdueRow[] }>('getMerchantExpireDepList', query))
    .merchantExpireDepList ?? []

/** Trade of a unit or a customer, in ten thousand tons and ten thousand yuan. */
export interface Traded extends OfUnit {
  customerName?: string
  /** Code of the unit. Some units don't trade in tons. */
  zejdy?: string
  tradingVolume?: Figure
  tradingMoney?: Figure
}
export interface TradeChange extends Traded {
  /** 1 customer, 2 supplier, 3 both. */
  customerType?: Code
  tradeChangeNum?: Figure
  /** Change from the month before, in percent. */
  tradeChangeChainRatio?: Figure
}
export const getMerchantTradeChangeList = async (query: UnitQuery) =>
  (await ask<{ merchantTradeChangeList?: TradeChange[] }>('getMerchantTradeChangeList', query))
    .merchantTradeChangeList ?? []

export type Merchant = Traded & IndustryClass & { customerId: Id }
/** Customers behind a figure: the new ones, or with `searchType` 3 those of a class. */
export const getMerchantDetailList = (
  query: UnitQuery & {
    classifyFirst: Code
    classifySecond: Code
    province: Id
    city: Id
    searchType: Measure | ''
  },
) =>
  ask<{
    merchantDetailList?: Merchant[]
    tradingVolume?: Figure
    tradingMoney?: Figure
    /** Totals by first-level class. */
    merchantJYMX?: { classifyFirstName?: string; tradingMoney?: Figure; classifyFirstCount?: number }[]
  }>('getMerchantDetailList', query)

/** Figures of a class by second-level department. */
export const getJykshyfbDepList = async (
  query: StructureQuery & { classifyFirst: Code; classifySecond: Code; searchType: Measure },
) => (await ask<{ hyxfDepList?: (OfUnit & IndustryRow)[] }>('getJykshyfbDepList', query)).hyxfDepList ?? []

/** Departments of a division. */
export const getDepsByCompanyIdNew = (officeId: Id) =>
  listOf<Department>(
    http.post('api/crm/user/getDepsByCompanyIdNew', { officeId, companyId: '' }, { stamp: true }),
  )
