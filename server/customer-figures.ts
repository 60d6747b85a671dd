/*
 * Answers requests for the figures of a customer: annual accounts, monthly sales, quality reports
 * and receivables. The annual accounts are found by taxpayer code, the rest by customer id through
 * `requestedCustomer`. Only `getFinancialData` writes; the other handlers select and add up what
 * is stored.
 */
import type { QualityDetail, TradeMonthRow, TradeStatistics } from '@/api/customer-figures'
import { customerOf, recordsOf, sum } from './customer'
import { latestFigures } from './data/customer-sides'
import { mainSideOf } from './data/customers'
import { is, select, type Ask, type Operations } from './operation'

const requestedCustomer = ({ data, fields }: Ask) => customerOf(data, fields.customerId)

/**
 * Looks only at the main side of each customer, so a code that stands only on the other side is
 * not found.
 */
const taxpayer = ({ data, fields: { taxpayerCode } }: Ask) =>
  data.customers.map(mainSideOf).find((side) => side.taxpayerCode === taxpayerCode)

export const annualFigures: Operations = {
  getLastThreeYearsList: (ask) => taxpayer(ask)?.proAnnualFinancialBusinessList ?? [],
  // Only reads. The stored figures are renewed by `getFinancialData`.
  resourceModify(ask) {
    const found = taxpayer(ask)
    return found
      ? { status: true, proAnnualFinancialBusiness: found }
      : { status: false, message: '未匹配到该税号的财务数据' }
  },
  getFinancialData(ask) {
    const found = taxpayer(ask)
    // Replaces the whole list of years and does not merge it with the old one.
    if (found) found.proAnnualFinancialBusinessList = latestFigures()
    return { status: !!found, message: found ? '' : '未匹配到该税号的财务数据' }
  },
}

/** Sales to a customer. The paths of the requests begin with `crm/customer/`. */
export const tradeFigures: Operations = {
  findCstmrTradeStaticsListAllInOne(ask): TradeStatistics {
    const { year } = ask.fields
    const all = recordsOf(ask.data.ladings, requestedCustomer(ask))
    // The months come from the sales to all customers, so the window is the same for everyone, and
    // a customer without recent trade gets an empty list. Sorting must come before `slice(-12)`,
    // and sorting as text works because the year stands first.
    const months = [...new Set(ask.data.ladings.map(({ month }) => month))].sort()
    const latestMonths = months.slice(-12)
    // A given year replaces the window of twelve months.
    const ladings = all.filter(({ month }) => (year ? month.startsWith(year) : latestMonths.includes(month)))
    const total = (rows: typeof ladings) => ({
      ladingWeight: sum(rows.map(({ weight }) => weight)),
      ladingMoney: sum(rows.map(({ money }) => money)),
    })
    // Each month lists its sales and then a subtotal row: sales of 100 and 50 give three rows, the
    // last with 150. `count` is computed from the sales themselves, so the subtotals are not
    // counted twice.
    return {
      count: total(ladings),
      list: [...new Set(ladings.map(({ month }) => month))].flatMap((statisticDate) => {
        const rows = ladings.filter(({ month }) => month === statisticDate)
        return [
          ...rows.map((row) => ({ statisticDate, companyName: row.depName, ...total([row]) })),
          { statisticDate, companyName: '小计', ...total(rows) },
        ]
      }),
    }
  },
  // Money is multiplied by 10,000 here, unlike in the statistics above: a stored 1.5 is sent as
  // 15000.
  findCstmrTradeDetailList: (ask): TradeMonthRow[] =>
    recordsOf(ask.data.ladings, requestedCustomer(ask))
      .filter(({ month }) => month === ask.fields.statisticDate)
      .map(({ depName, weight, money }) => ({
        depName,
        ladingWeight: weight,
        ladingMoney: sum([money * 10_000]),
      })),
}

export const tradeQuality: Operations = {
  findCstmrQualityDetail(ask): QualityDetail {
    const all = recordsOf(ask.data.qualities, requestedCustomer(ask)).filter(
      ({ reportYear }) => String(reportYear) === ask.fields.reportYear,
    )
    if (!all.length) return {}
    // The companies are collected before the filter by `companyId`, so the choice of companies
    // stays complete after one has been picked.
    const sideOf = (type: 1 | 2) => {
      const rows = all.filter(({ customerType }) => customerType === type)
      const companies = ask.data.companies.filter(({ id }) => rows.some(({ companyId }) => companyId === id))
      return { companies, rows: select(rows, ask.fields, { companyId: is(({ companyId }) => companyId) }) }
    }
    // The fallback in `qualityList` also applies when the company filter leaves no trade rows.
    const [trade, logistics] = [sideOf(1), sideOf(2)]
    return {
      companyList: trade.companies,
      companyLists: logistics.companies,
      // The page reads the type of customer from the first row of this list.
      qualityList: trade.rows.length ? trade.rows : logistics.rows,
      qualityLists: logistics.rows,
    }
  },
}

export const receivableReport: Operations = {
  getReceivableReportsByCstmr: (ask) => recordsOf(ask.data.receivables, requestedCustomer(ask)),
}
