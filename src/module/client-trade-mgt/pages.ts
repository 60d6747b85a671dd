import { page } from '@/host/pages'
import type { Code, Id, TableState } from '@/common/types'

export const tradeNavigation = page('client-trade-mgt/trade-navigation')

/** Sales of a year, month by month, of one division or of all. `willShow` has no effect. */
interface OfOffice {
  officeId?: Id
  officeName?: string
  year?: Code
  willShow?: boolean
}
const ofOffice = (address: string, more = {}) =>
  page<OfOffice & { table?: TableState }>(`client-trade-mgt/${address}`, {
    key: ['officeId', 'year'],
    file: 'client-trade-mgt/client-trade-mgt',
    setting: 'office',
    ...more,
  })
/** Sales by department. */
export const clientTradeMgt = ofOffice('client-trade-mgt')
/** Sales by company. */
export const clientTradeMgt1 = ofOffice('client-trade-mgt-1', { setting: 'companies' })
/** Landscape page of `clientTradeMgt`. */
export const clientTradeMgtH = ofOffice('client-trade-mgt-h', { landscape: true, fresh: true })

const file = 'client-trade-mgt/client-trade-mgt'
/** Monthly sales of a company, by department. */
export const clientTradeMgt2 = page<{ companyId: Id; companyName?: string; year?: Code }>(
  'client-trade-mgt/client-trade-mgt-2',
  { key: ['companyId', 'year'], file, setting: 'company' },
)
/** Monthly sales of a department, by customer. */
export const clientTradeMgt3 = page<{ depId: Id; depName?: string; year?: Code }>(
  'client-trade-mgt/client-trade-mgt-3',
  { key: ['depId', 'year'], file, setting: 'department' },
)

/**
 * Customers of a unit, with the sales of a period. `statisticDate` is "2025-03-05", "2025-03" or "2025"; an empty year
 * means the last twelve months.
 */
export interface CustomersOf {
  /** Name of the unit. */
  name?: string
  statisticDate?: string
  officeId?: Id
  companyId?: Id
  depId?: Id
}
const customers = (name: string) =>
  page<CustomersOf>(`client-trade-mgt/${name}`, {
    key: ['statisticDate', 'officeId', 'companyId', 'depId'],
    file: 'client-trade-mgt/client-trade-day',
    setting: name,
  })
export const clientTradeDay = customers('client-trade-day')
export const clientTradeMonth = customers('client-trade-month')
export const clientTradeYear = customers('client-trade-year')
/** Landscape page of `clientTradeYear`, with the same rows. */
export const showYearHp = page<{ name?: string; yearShow?: string; yearList?: TableState }>(
  'client-trade-mgt/show-year-hp',
  { key: ['yearList'], landscape: true },
)
/** Landscape page of a year's sales by the units of one level. */
export const tradeYearLandscape = page<{
  flag?: Code
  name?: string
  year?: Code
  officeId?: Id
  companyId?: Id
  depId?: Id
  table?: TableState
}>('client-trade-mgt/showYearList-hp', {
  key: ['flag', 'year', 'officeId', 'companyId', 'depId'],
  landscape: true,
  fresh: true,
})

/** Sales by month, day and year; `currIndex` is the tab to show first. */
export const clientTradeMgtCollect = page<{ currIndex?: Code }>('client-trade-mgt/client-trade-mgt-collect', {
  id: 'client-trade-mgt',
  key: [],
})
