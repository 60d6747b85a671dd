import { http, listOf, recordOf } from '@/common/http'
import type { Code, Id } from '@/common/types'
import type { Department } from './user'

type Figure = number | string

/** Whose trade of which month, "202503"; empty fields mean all. */
export interface StructureQuery {
  officeId: Id
  beginDate: string
}
export interface TradeQuery extends StructureQuery {
  /** In words: purchases from suppliers, or sales to customers. */
  ztype: '' | '采购' | '销售'
}
const ask = <Answer extends object>(name: string, query: object) =>
  recordOf(http.post<Answer | null>(`api/crm/credit/purchaseOverdue/${name}`, { ...query }, { stamp: true }))

/** A row of a division, or of a second-level department once a division is chosen. */
export interface OfUnit {
  officeId?: Id
  officeName?: string
  depId?: Id
  depName?: string
}

/** How many customers (1) and suppliers (2) a unit has traded with, and how many of them are new within a year. */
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

/** A class of industries, by two codes and their names. */
export interface IndustryClass {
  classifyFirst?: Code
  classifyFirstName?: string
  classifySecond?: Code
  classifySecondName?: string
}
/** What a class comes to: how many trade with us, and for how many ten thousand yuan. Shares and changes are in percent. */
export interface IndustryRow extends IndustryClass {
  merchantCount?: number
  percentageMerchant?: Figure
  chainRatioMerchant?: Figure
  tradingMoney?: Figure
  percentageMoney?: Figure
  chainRatioMoney?: Figure
}
/** What is asked for: 1 how many, 2 how much, 3 who. */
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
/** Where the counted customers are. */
export const getProvice = async (query: IndustryQuery) =>
  (await ask<{ provinceList?: Place[] }>('getProvice', query)).provinceList ?? []
export const getCity = async (query: IndustryQuery & { province: Id }) =>
  (await ask<{ cityList?: Place[] }>('getCity', query)).cityList ?? []

/** What customers hold and owe, in units of ten thousand yuan: in all, and by how long it is overdue. */
export interface OverdueRow extends OfUnit {
  customerId?: Id
  customerName?: string
  occupyMoney?: Figure
  expireMoney?: Figure
  /** Against the month before, in percent. */
  chainRatioExpire?: Figure
  /** Up to 30, 60 and 90 days, and longer. */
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
/** The same by the customers of a department. */
export const getMerchantExpireDepList = async (query: UnitQuery) =>
  (await ask<{ merchantExpireDepList?: OverdueRow[] }>('getMerchantExpireDepList', query))
    .merchantExpireDepList ?? []

/** What somebody has traded, in ten thousand tons and yuan. */
export interface Traded extends OfUnit {
  customerName?: string
  /** The unit's code; some trade in other measures than tons. */
  zejdy?: string
  tradingVolume?: Figure
  tradingMoney?: Figure
}
export interface TradeChange extends Traded {
  /** 1 buys, 2 supplies, 3 both. */
  customerType?: Code
  tradeChangeNum?: Figure
  /** Against the month before, in percent. */
  tradeChangeChainRatio?: Figure
}
export const getMerchantTradeChangeList = async (query: UnitQuery) =>
  (await ask<{ merchantTradeChangeList?: TradeChange[] }>('getMerchantTradeChangeList', query))
    .merchantTradeChangeList ?? []

export type Merchant = Traded & IndustryClass & { customerId: Id }
/** Those behind a figure: the new ones, or with the measure 3 those of a class. */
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
    /** The same by first-level classes. */
    merchantJYMX?: { classifyFirstName?: string; tradingMoney?: Figure; classifyFirstCount?: number }[]
  }>('getMerchantDetailList', query)

/** A class by second-level departments. */
export const getJykshyfbDepList = async (
  query: StructureQuery & { classifyFirst: Code; classifySecond: Code; searchType: Measure },
) => (await ask<{ hyxfDepList?: (OfUnit & IndustryRow)[] }>('getJykshyfbDepList', query)).hyxfDepList ?? []

/** The second-level departments of a division. */
export const getDepsByCompanyIdNew = (officeId: Id) =>
  listOf<Department>(
    http.post('api/crm/user/getDepsByCompanyIdNew', { officeId, companyId: '' }, { stamp: true }),
  )
