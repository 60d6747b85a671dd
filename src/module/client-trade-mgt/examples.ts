/*
 * Lists the trade pages as examples, all opened as 'boss'. The daily, monthly and yearly reports
 * share one sample company, while `clientTradeMgt2` and `clientTradeMgt3` get a company and a
 * department of their own.
 */
import { examples } from '@/host/examples'
import {
  clientTradeDay,
  clientTradeMgt,
  clientTradeMgt1,
  clientTradeMgt2,
  clientTradeMgt3,
  clientTradeMgtCollect,
  clientTradeMgtH,
  clientTradeMonth,
  clientTradeYear,
  showYearHp,
  tradeNavigation,
  tradeYearLandscape,
} from './pages'

/**
 * These reports take the unit's name as `name` at any level, unlike `clientTradeMgt2`, which wants
 * `companyName`.
 */
const company = { companyId: 101, name: '苏南建材部' }

export default examples(
  [tradeNavigation, {}, 'boss'],
  [clientTradeMgt, {}, 'boss'],
  [clientTradeMgtH, {}, 'boss'],
  [clientTradeMgt1, {}, 'boss'],
  [clientTradeMgt2, { companyId: 101, companyName: '苏南建材部' }, 'boss'],
  [clientTradeMgt3, { depId: 1001, depName: '钢结构一部' }, 'boss'],
  [clientTradeMgtCollect, {}, 'boss'],
  [tradeYearLandscape, {}, 'boss'],
  [clientTradeDay, company, 'boss'],
  [clientTradeMonth, company, 'boss'],
  [clientTradeYear, company, 'boss'],
  [showYearHp, {}, 'boss'],
)
