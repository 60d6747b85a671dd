/*
 * Derives a customer's cooperation with the group from its ladings and credits. `tradesOf` turns
 * ladings into trades, `requestedTrades` narrows them by the request, and `trendOf` sums them per
 * month and per group. Credit lines take another path: the credit type picks a list, which is
 * grouped by office or department and added up. Nothing is stored, so each request computes its
 * answer again from `data`.
 */
import type { CooperationRow, CreditLineRow, Trend, TrendRow } from '@/api/business-network'
import { formatDate } from '@/common/dates'
import { creditsOf, customerOf, recordsOf } from './customer'
import type { Data } from './data'
import type { Customer } from './data/customers'
import { granted as grantedBy } from './finance-credit'
import type { Ask, Operations } from './operation'

/** Purchases of a department from a customer and sales to it in a month, in tons and ten thousand yuan. */
interface Trade {
  /**
   * Six digits without a hyphen: '2024-03' becomes '202403'. Months in this form sort correctly as
   * strings, which the filters rely on.
   */
  month: string
  officeId: number
  officeName: string
  depId: number
  depName: string
  productType: string
  purchase: { weight: number; money: number }
  sale: { weight: number; money: number }
}

/**
 * A department's id modulo the length picks its entry: with five entries, department 7 gets index
 * 2, the third one.
 */
const products = ['热轧卷板、冷轧卷板、镀锌卷板', '螺纹钢、线材', '中厚板', '废钢、生铁', '镀锌板']
interface Granted {
  depName?: string
  approveMoney?: number | string
  usedMoney?: number | string
}

/**
 * Missing amounts count as 0 and numeric strings are converted, so ['1.5', undefined, 2] gives
 * 3.5. Rounding to two decimals removes floating-point remainders from the sums.
 */
const total = (amounts: (number | string | undefined)[]) =>
  Number(amounts.reduce<number>((sum, amount) => sum + Number(amount ?? 0), 0).toFixed(2))

/** Groups rows by name. */
const groupsOf = <Row>(rows: Row[], nameOf: (row: Row) => string): [name: string, rows: Row[]][] =>
  [...new Set(rows.map(nameOf))].map((name) => [name, rows.filter((row) => nameOf(row) === name)])

/**
 * The name must belong to a department. `officeOf` reads `officeId` from the result and would
 * throw on undefined.
 */
const departmentNamed = ({ departments }: Data, name?: string) =>
  departments.find(({ depName }) => depName === name)!
const officeOf = (data: Data, depName?: string) =>
  data.offices.find(({ id }) => id === departmentNamed(data, depName).officeId)!

/** Trades with a customer. The group buys nothing from pure customers (type 1). */
function tradesOf(data: Data, customer?: Customer): Trade[] {
  return recordsOf(data.ladings, customer).map(({ month, depName, weight, money }) => {
    const { id: depId } = departmentNamed(data, depName)
    const { id: officeId, officeName } = officeOf(data, depName)
    // Purchases are derived from the sale: a lading of 100 tons also counts as 45 tons purchased,
    // or as 0 for a customer of type 1.
    const share = customer!.customerType === 1 ? 0 : 0.45
    return {
      month: month.replace('-', ''),
      officeId,
      officeName: officeName!,
      depId,
      depName,
      productType: products[depId % products.length]!,
      purchase: { weight: weight * share, money: money * share },
      sale: { weight, money },
    }
  })
}

/** Trades that match the fields of the request. */
function requestedTrades({ data, fields }: Ask): Trade[] {
  // Both ends of the period are included. A missing start sets no lower limit, but a missing end
  // matches no month, since no month is <= ''. An empty office or department doesn't filter.
  const { customerName, startDate = '', endDate = '', officeId, depId } = fields
  const customer = data.customers.find((each) => each.customerName === customerName)
  return tradesOf(data, customer).filter(
    (trade) =>
      trade.month >= startDate &&
      trade.month <= endDate &&
      (!officeId || String(trade.officeId) === officeId) &&
      (!depId || String(trade.depId) === depId),
  )
}

/**
 * Includes both ends and crosses years: '202311' to '202402' gives 202311, 202312, 202401 and
 * 202402. A start after the end gives an empty list. The date stays on the first of the month, so
 * that adding a month can't skip a short one.
 */
function monthsBetween(start: string, end: string): string[] {
  const months: string[] = []
  for (
    let month = new Date(Number(start.slice(0, 4)), Number(start.slice(4)) - 1, 1);
    formatDate(month, 'yyyyMM') <= end;
    month.setMonth(month.getMonth() + 1)
  )
    months.push(formatDate(month, 'yyyyMM'))
  return months
}

/** Trades month by month, one line per name, with their sums. */
function trendOf(ask: Ask, nameOf: (trade: Trade) => string): Trend {
  const { startDate = '', endDate = '', transactionType, searchSource } = ask.fields
  const trades = requestedTrades(ask)
  const measure = searchSource === '2' ? 'weight' : 'money'
  // Transaction type '1' leaves only purchases and '2' only sales. Anything else adds both. The
  // side left out is 0, so its column in the table stays but shows 0.
  const purchase = (each: Trade) => (transactionType === '2' ? 0 : each.purchase[measure])
  const sale = (each: Trade) => (transactionType === '1' ? 0 : each.sale[measure])
  const both = (each: Trade) => purchase(each) + sale(each)

  // Months without trades are listed too, so each line's `total` has one value per entry of
  // `dataX`, with 0 for the gaps.
  const dataX = monthsBetween(startDate, endDate)
  const groups = groupsOf(trades, nameOf)
  return {
    dataX,
    dataY: groups.map(([name, trades]) => ({
      name,
      total: dataX.map((month) => total(trades.filter((trade) => trade.month === month).map(both))),
    })),
    tableList: groups.map(([, trades]): TrendRow => {
      // A group has at least one trade, because its name was taken from a row.
      const { officeName, depName } = trades[0]!
      return {
        officeName,
        depName,
        productType: [...new Set(trades.map(({ productType }) => productType))].join('、'),
        totalPurchase: total(trades.map(purchase)),
        totalSale: total(trades.map(sale)),
        total: total(trades.map(both)),
      }
    }),
  }
}

/** Units that occur in the trades, each once. */
const unitsOf = <Row extends { id: number }>(trades: Trade[], unit: (trade: Trade) => Row) => ({
  success: true,
  data: [...new Map(trades.map((trade) => [unit(trade).id, unit(trade)])).values()],
})

/** Cooperation between a customer and all parts of the group. */
export const businessNetwork: Operations = {
  findCstmrCooByCstmr({ data, fields }): CooperationRow[] {
    const trades = tradesOf(data, customerOf(data, fields.customerId))
    // The example values depend on the position of the group: even positions list all three kinds
    // of business, odd ones the last two. The years run from 2 to 8, for example 2 + 9 % 7 = 4 at
    // index 3.
    return groupsOf(trades, ({ depName }) => depName).map(([depName, [trade]], index) => ({
      depName,
      businessList: ['赊销', '预付款采购', '仓储监管'].slice(index % 2).map((enumName) => ({ enumName })),
      cooperationCategory: trade!.productType,
      cooperationYear: 2 + ((index * 3) % 7),
    }))
  },

  findCreditLineAndOccupy({ data, fields }): CreditLineRow[] {
    const customer = data.customers.find(({ customerName }) => customerName === fields.customerName)
    // The keys are the values that `creditType` can have, and another value gives an empty answer.
    // Only the first list can bring `usedMoney`. In the other two it isn't set, so their used and
    // expired amounts are 0.
    const credits: Record<string, Granted[]> = {
      非厂库: creditsOf(data, customer),
      物流金融: recordsOf(data.financeCredits, customer).map((credit) => ({
        depName: credit.depName,
        approveMoney: grantedBy(credit),
      })),
      厂库: recordsOf(data.supplyChainCredits, customer).map(({ depName, approveTotalMoney }) => ({
        depName,
        approveMoney: approveTotalMoney,
      })),
    }
    // Returns an object with a single field, which serves twice: its value is the name to group
    // by, and the object itself is spread into the row.
    const unitOf = ({ depName }: Granted) =>
      fields.orgType === '1' ? { officeName: officeOf(data, depName).officeName } : { depName }
    const granted = groupsOf(credits[fields.creditType!] ?? [], (credit) => Object.values(unitOf(credit))[0]!)
    return granted.map(([, credits]) => {
      const used = total(credits.map(({ usedMoney }) => usedMoney))
      // Splits the used money by fixed parts: 1000 gives 60, 30, 0 and 10, and `expireMoney0` is
      // their sum, 100. Each part is rounded first, so that the sum fits the parts shown.
      const late = [0.06, 0.03, 0, 0.01].map((part) => total([used * part]))
      return {
        ...unitOf(credits[0]!),
        creditMoney: total(credits.map(({ approveMoney }) => approveMoney)),
        totalUseMoney0: used,
        expireMoney0: total(late),
        expireMoney30: late[0],
        expireMoney31: late[1],
        expireMoney61: late[2],
        expireMoney91: late[3],
      }
    })
  },

  getCooperationTrendSummaryByCondition: (ask) =>
    trendOf(ask, ({ officeName, depName }) => (ask.fields.searchType === '2' ? depName : officeName)),
  getProductTypeSummaryByCondition: (ask) => trendOf(ask, ({ productType }) => productType),
  // The units come from the trades that match the request, so an office without trades in the
  // period is not offered.
  getOfficeByCondition: (ask) =>
    unitsOf(requestedTrades(ask), ({ officeId, officeName }) => ({ id: officeId, officeName })),
  getDepByCondition: (ask) => unitsOf(requestedTrades(ask), ({ depId, depName }) => ({ id: depId, depName })),
}
