/*
 * Reports on the customers who traded in one month: how many there are, their classes and regions,
 * their overdue money and the change against the month before. `tradeOf` joins the sales of a
 * month with departments and customers and applies the filters of the request; `tradedBefore` does
 * the same for the previous month. The handlers group these rows and pass each group to helpers
 * such as `countsOf` and `overdueOf`. Nothing is stored, so every report is worked out afresh.
 */
import type {
  IndustryRow,
  Merchant,
  MerchantCounts,
  OfUnit,
  OverdueRow,
  TradeChange,
} from '@/api/customer-structure'
import { sum } from './customer'
import type { Data } from './data'
import type { Customer } from './data/customers'
import { groupBy, is, select, type Ask, type Operations } from './operation'

/** Trade of a customer with a department in a month such as "2026-03", in ten thousand tons and ten thousand yuan. */
interface Trade extends OfUnit {
  /**
   * The customer object from the data itself, not a copy. The comparisons with the month before
   * use `===` and depend on this.
   */
  customer: Customer
  volume: number
  money: number
}

const monthBefore = (month: string) => {
  // Starting on the first day keeps `setMonth` from spilling over: one month back from the 31st
  // could land in the wrong month.
  const date = new Date(`${month}-01T12:00`)
  // January works too: month -1 rolls back to December, so `2026-01` becomes `2025-12`.
  date.setMonth(date.getMonth() - 1)
  // The Swedish locale writes dates as year-month-day, so the first seven characters are the month
  // in local time.
  return date.toLocaleDateString('sv').slice(0, 7)
}
/**
 * Requests send the month without a hyphen: `202603` becomes `2026-03`, the form used in
 * `ladings`.
 */
const monthOf = ({ beginDate = '' }: Ask['fields']) => beginDate.replace(/^(\d{4})/, '$1-')

function tradeOf({ data, fields }: Ask, month = monthOf(fields)): Trade[] {
  const all = data.ladings
    .filter((lading) => lading.month === month)
    .map((lading) => {
      // A sale names its department only by `depName`, so this name must exist among the
      // departments; otherwise the next line throws.
      const department = data.departments.find(({ depName }) => depName === lading.depName)!
      const { id: depId, officeId, companyId, depName } = department
      const { officeName } = data.offices.find(({ id }) => id === officeId)!
      return {
        depId,
        depName,
        officeId,
        officeName,
        companyId,
        customer: data.customers.find(({ id }) => id === lading.customerId)!,
        volume: lading.weight / 10_000,
        money: lading.money,
      }
    })
  // Type 3 belongs to both kinds, so such customers appear under sales and under purchases. An
  // unknown `ztype` leaves no rows, while an empty one keeps all.
  const kinds: Record<string, number[]> = { 销售: [1, 3], 采购: [2, 3] }
  return select(all, fields, {
    officeId: is(({ officeId }) => officeId),
    depId: is(({ depId }) => depId),
    classifyFirst: is(({ customer }) => customer.classifyFirst),
    classifySecond: is(({ customer }) => customer.classifySecond),
    province: is(({ customer }) => placeOf(data, customer).province),
    city: is(({ customer }) => placeOf(data, customer).city),
  }).filter(({ customer }) => !fields.ztype || kinds[fields.ztype]?.includes(customer.customerType))
}

/** Provinces with their cities. The name of a customer begins with its city. */
const provinces: Record<string, [province: string, cities: string[]]> = {
  '320000': [
    '江苏省',
    [
      '江苏',
      '苏州',
      '南京',
      '无锡',
      '常州',
      '太仓',
      '南通',
      '泰州',
      '镇江',
      '扬州',
      '盐城',
      '徐州',
      '连云港',
    ],
  ],
  '330000': ['浙江省', ['浙江', '宁波', '杭州', '绍兴', '嘉兴', '舟山', '湖州', '台州', '温州', '金华']],
  '340000': ['安徽省', ['安徽', '芜湖', '马鞍山', '铜陵', '合肥']],
  '310000': ['上海市', ['上海']],
}
function placeOf(_: Data, { customerName }: Customer) {
  for (const [province, [, cities]] of Object.entries(provinces)) {
    const cityIndex = cities.findIndex((city) => customerName.startsWith(city))
    // The code is built from the position in the list: 宁波 has index 1 under 330000, which gives
    // 330200. `getCity` reverses this calculation, so both must change together, and a changed
    // order of the names changes the codes.
    if (cityIndex >= 0) return { province, city: String(Number(province) + (cityIndex + 1) * 100) }
  }
  // Empty codes mark a customer whose name begins with no known city; `places` drops them.
  return { province: '', city: '' }
}

/** Rows by division or, if the request names a division, by its departments. */
function byUnits<Row>(ask: Ask, trade: Trade[], make: (own: Trade[]) => Row): (OfUnit & Row)[] {
  // The groups come from the trade itself, so a unit without trade in the month has no row, and
  // `own[0]` below always exists.
  const key = ask.fields.officeId ? 'depId' : 'officeId'
  const groups = groupBy(trade, (row) => row[key])
  return groups.map(([, own]) => {
    const { depId, depName, officeId, officeName } = own[0]!
    return { ...(ask.fields.officeId ? { depId, depName } : { officeId, officeName }), ...make(own) }
  })
}
/**
 * The set counts each customer once, however many sales it has.
 */
const customersOf = (trade: Trade[], ...types: number[]) =>
  new Set(
    trade.filter(({ customer }) => types.includes(customer.customerType)).map(({ customer }) => customer.id),
  ).size
/** Customers created this year count as new. */
const isNew = ({ customer }: Trade) => customer.createDate >= `${new Date().getFullYear()}`

/**
 * Customers of type 3 are in both counts, so the two must not be added to get the number of
 * customers. New means created in the current calendar year, whatever month the report is about.
 */
const countsOf = (trade: Trade[]): MerchantCounts => ({
  merchantCount1: customersOf(trade, 1, 3),
  merchantCount2: customersOf(trade, 2, 3),
  addMerchant1: customersOf(trade.filter(isNew), 1, 3),
  addMerchant2: customersOf(trade.filter(isNew), 2, 3),
})

const moneyOf = (trade: Trade[]) => sum(trade.map(({ money }) => money))
/**
 * Percent with two decimals: 1 of 3 gives 33.33. A whole of 0 gives 0 instead of a division by
 * zero. `changeOf` builds on this: 120 after 80 gives 50.
 */
const share = (part: number, whole: number) => (whole ? Math.round((part / whole) * 10_000) / 100 : 0)
/** Change against the month before, in percent. `undefined` if there was no trade in that month. */
const changeOf = (now: number, before: number) => (before ? share(now - before, before) : undefined)

const labelOf = ({ dictionary }: Data, type: string, value: string) =>
  dictionary.find((entry) => entry.type === type && entry.value === value)?.label ?? ''
const classOf = (data: Data, { classifyFirst, classifySecond }: Customer) => ({
  classifyFirst,
  classifySecond,
  classifyFirstName: labelOf(data, 'custom_supplier_first', classifyFirst),
  classifySecondName: labelOf(data, 'custom_supplier_second', classifySecond),
})

/** Money that the customers of a department occupy, and the overdue part, in ten thousand yuan. */
const overdueOf = (trade: Trade[], before: Trade[]): OverdueRow => {
  // Overdue money is derived, not stored: customers whose id is divisible by 3 owe 12 percent of
  // their trade, the others nothing. For 250 that is 30.
  const late = (rows: Trade[]) =>
    rows.map(({ customer, money }) => (customer.id % 3 ? 0 : Math.round(money * 12) / 100))
  const [now, then] = [sum(late(trade)), sum(late(before))]
  // An overdue sum of 30 splits into 18, 7.5 and 3. The last part, `zyqjecny091`, is what remains,
  // here 1.5, so the four parts still add up to the total after rounding.
  const ages = [0.6, 0.25, 0.1].map((part) => Math.round(now * part * 100) / 100)
  return {
    occupyMoney: moneyOf(trade),
    expireMoney: now,
    chainRatioExpire: changeOf(now, then),
    zyqjecny030: ages[0],
    zyqjecny060: ages[1],
    zyqjecny090: ages[2],
    zyqjecny091: sum([now, ...ages.map((age) => -age)]),
  }
}
const tradedBefore = (ask: Ask) => tradeOf(ask, monthBefore(monthOf(ask.fields)))
/**
 * The map keeps each id once, at the place where it first appeared.
 */
const places = (found: [id: string, text: string][]) =>
  [...new Map(found.filter(([id]) => id))].map(([id, text]) => ({ id, text }))

/** Reports on the customers of a month: their number, classes, regions and overdue money. */
export const customerStructure: Operations = {
  getMerchantMonthList(ask) {
    const trade = tradeOf(ask)
    // Counted over the whole trade and not added up from the rows, since a customer who trades
    // with two units would then count twice.
    const total = countsOf(trade)
    return {
      merchantMonthList: byUnits(ask, trade, countsOf),
      merchantTotal1: total.merchantCount1,
      merchantTotal2: total.merchantCount2,
      addTotal1: total.addMerchant1,
      addTotal2: total.addMerchant2,
    }
  },
  getJykshyfbList(ask) {
    const [trade, before] = [tradeOf(ask), tradedBefore(ask)]
    const countOf = (rows: Trade[]) => customersOf(rows, 1, 2, 3)
    const groups = groupBy(trade, ({ customer }) => customer.classifySecond)
    const purchaseOverdueList = groups.map(([code, own]): IndustryRow => {
      // The groups come from the current month, so a class that traded only in the month before is
      // not listed.
      const then = before.filter(({ customer }) => customer.classifySecond === code)
      return {
        ...classOf(ask.data, own[0]!.customer),
        merchantCount: countOf(own),
        percentageMerchant: share(countOf(own), countOf(trade)),
        chainRatioMerchant: changeOf(countOf(own), countOf(then)),
        tradingMoney: moneyOf(own),
        percentageMoney: share(moneyOf(own), moneyOf(trade)),
        chainRatioMoney: changeOf(moneyOf(own), moneyOf(then)),
      }
    })
    return {
      sybMerchant: { purchaseOverdueList, merchantCount: countOf(trade), tradingMoney: moneyOf(trade) },
    }
  },
  getProvice: (ask) => ({
    provinceList: places(
      tradeOf(ask).map(({ customer }) => {
        const { province } = placeOf(ask.data, customer)
        return [province, provinces[province]?.[0] ?? '']
      }),
    ),
  }),
  getCity: (ask) => ({
    cityList: places(
      tradeOf(ask).map(({ customer }) => {
        const { province, city } = placeOf(ask.data, customer)
        // Turns the code back into a position: (330200 - 330000) / 100 - 1 is 1, which is 宁波.
        return [city, provinces[province]?.[1][(Number(city) - Number(province)) / 100 - 1] ?? '']
      }),
    ),
  }),
  getMerchantExpireList(ask) {
    const [trade, before] = [tradeOf(ask), tradedBefore(ask)]
    const purchaseOverdueList = byUnits(ask, trade, (own) => {
      // Must choose the same field as `byUnits`, or a unit would be compared with the trade of
      // another.
      const unit = (row: Trade) => (ask.fields.officeId ? row.depId : row.officeId)
      return overdueOf(
        own,
        before.filter((row) => unit(row) === unit(own[0]!)),
      )
    })
    return { merchantExpire: { ...overdueOf(trade, before), purchaseOverdueList } }
  },
  getMerchantExpireDepList(ask) {
    // Read once, before the rows are made. Each row is then compared with the earlier trade of its
    // customer in any department, unlike in `getMerchantTradeChangeList`.
    const before = tradedBefore(ask)
    return {
      merchantExpireDepList: tradeOf(ask).map((row): OverdueRow => ({
        customerId: row.customer.id,
        customerName: row.customer.customerName,
        ...overdueOf(
          [row],
          before.filter(({ customer }) => customer === row.customer),
        ),
      })),
    }
  },
  getMerchantTradeChangeList(ask) {
    const before = tradedBefore(ask)
    const list = tradeOf(ask).map((row): TradeChange => {
      // Customer and department must both match, so a customer who moved to another department
      // counts as having had no trade before.
      const then = before.filter(({ customer, depId }) => customer === row.customer && depId === row.depId)
      const volume = (rows: Trade[]) => sum(rows.map((each) => each.volume))
      return {
        ...tradedOf(ask.data, row),
        customerType: String(row.customer.customerType),
        tradeChangeNum: sum([volume([row]), -volume(then)]),
        tradeChangeChainRatio: changeOf(volume([row]), volume(then)),
      }
    })
    // Keeps changes of more than 30 percent either way: from 100 to 131 or to 60 is listed, to 130
    // is not. Without trade in the month before there is no ratio, and the row is dropped.
    return {
      merchantTradeChangeList: list.filter(
        ({ tradeChangeChainRatio: change }) => change !== undefined && Math.abs(Number(change)) > 30,
      ),
    }
  },
  getMerchantDetailList(ask) {
    // Without a `searchType` only new customers are listed. The totals and the groups by class
    // below use the same narrowed rows.
    const trade = tradeOf(ask).filter((row) => ask.fields.searchType || isNew(row))
    const groups = groupBy(trade, ({ customer }) => customer.classifyFirst)
    return {
      merchantDetailList: trade.map((row): Merchant => ({
        ...tradedOf(ask.data, row),
        ...classOf(ask.data, row.customer),
        customerId: row.customer.id,
      })),
      tradingVolume: sum(trade.map(({ volume }) => volume)),
      tradingMoney: moneyOf(trade),
      merchantJYMX: groups.map(([, own]) => ({
        classifyFirstName: classOf(ask.data, own[0]!.customer).classifyFirstName,
        tradingMoney: moneyOf(own),
        classifyFirstCount: customersOf(own, 1, 2, 3),
      })),
    }
  },
  getJykshyfbDepList(ask) {
    const groups = groupBy(tradeOf(ask), ({ depId }) => depId)
    return {
      hyxfDepList: groups.map(([, own]) => ({
        depName: own[0]!.depName,
        merchantCount: customersOf(own, 1, 2, 3),
        tradingMoney: moneyOf(own),
      })),
    }
  },
}

function tradedOf({ departments, companies }: Data, row: Trade) {
  const { companyId } = departments.find(({ id }) => id === row.depId)!
  return {
    officeName: row.officeName,
    depName: row.depName,
    customerName: row.customer.customerName,
    zejdy: companies.find(({ id }) => id === companyId)!.companyCode,
    tradingVolume: row.volume,
    tradingMoney: row.money,
  }
}
