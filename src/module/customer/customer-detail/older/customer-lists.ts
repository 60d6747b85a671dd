/*
 * Defines the lists for credit checks, credits, guarantees and visits on the older customer page.
 * An entry in `customerLists` joins a list kind with the text around its total and, where it
 * applies, a choice of years and a link to older records. A load function gets the customer and
 * the year and returns either plain rows or an answer with its own `count`, which is the number
 * for the total. Rows open their details through `openPage`.
 */
import { openPage } from '@/host/windows'
import {
  findLogisticsVisits,
  findTradeVisits,
  getCustomerCreditGrtList,
  getCustomerCreditManualList,
  getCustProCstmrInvestInfoList,
  type CreditGuaranteeRow,
  type VisitCollectionRow,
} from '@/api/customer-records'
import { plain, sum, wan, type Amount } from '@/common/amounts'
import { dayInWords } from '@/common/dates'
import { same, type Code, type Id } from '@/common/types'
import { creditDetailNew } from '@/module/credit/pages'
import { customerCreditHistoryList } from '@/module/customer/customer-credit-history-list/pages'
import { customerZoufangHistoryList } from '@/module/customer/customer-zoufang-history-list/pages'
import { customerZoufangList } from '@/module/customer/customer-zoufang-list/pages'
import { inspectDetail2 } from '@/module/customer/inspect-detail/pages'
import { logisticsZoufangList } from '@/module/customer/logistics-zoufang-list/pages'
import { logisticsCreditDetailNew } from '@/module/logistics-credit/logistics-credit-details/pages'
import { listKind, type CardList, type ListKind } from '@/ui/list/list-kind'

/**
 * Without `customerType` and `classifyFirst` the customer doesn't count as a supplier of
 * logistics: the visits tab then lists trade visits alone and offers the link to older ones.
 */
export interface ListedCustomer {
  custId: Id
  custName?: string
  customerType?: Code
  classifyFirst?: Code
}

/** Customer and year of a list. An empty year means all years. */
interface Asked {
  customer: ListedCustomer
  year: string
}

/** List on a tab of the older customer page. */
interface CustomerList {
  kind: ListKind<Asked>
  /** Texts around the number above the list: "共走访：" 5 "次". */
  total: [before: string, unit: string]
  /** The user can choose a year. */
  hasYears?: boolean
  /** Link to a list of older records. */
  history?: { text: string; open(customer: ListedCustomer): void; shown?(customer: ListedCustomer): boolean }
}

/** 3 reviewed, 5 approved. */
const reviewed = '3,5'
const money = (amount: Amount) => wan(amount, plain)
const none = '暂无数据！'
const wait = '加载中...'
/**
 * Tells the list that an answer holds all rows. Here `count` isn't always their number: for credits it is the sum of their amounts.
 * The list would take it for the number of rows, and load the same ones again as its next page.
 */
const singlePage = { totalPage: 1 }

/**
 * `Number` lets '03', '3' and 3 count as the same class. A missing class becomes NaN and gives
 * false.
 */
const isLogisticsSupplier = ({ customerType, classifyFirst }: ListedCustomer) =>
  same(customerType, 2) && Number(classifyFirst) === 3

/** Counts trade and logistics visits, but lists the logistics visits only for suppliers of logistics. */
async function findVisits({ customer, year }: Asked) {
  // An empty year adds no key to the query, because spreading an empty text adds nothing; '2025'
  // adds { year: '2025' }.
  const query = { customerId: customer.custId, statusList: reviewed, ...(year && { year }) }
  // Both are needed for the total, so if one request fails, the whole list fails instead of
  // showing too low a number.
  const [trade, logistics] = await Promise.all([findTradeVisits(query), findLogisticsVisits(query)])
  // `open` gets nothing but the row, so the row has to carry the customer, the year and its kind.
  // If no year was chosen, it carries the current one.
  const rowsOf = (rows: VisitCollectionRow[], isLogistics: boolean) =>
    rows.map((row) => ({ ...row, isLogistics, customer, year: year || String(new Date().getFullYear()) }))
  // With 3 trade and 2 logistics visits, `count` is 5 for any customer, while `list` has 5 rows
  // for a supplier of logistics and 3 for others. Logistics rows come first and stay together, as
  // they share a group heading.
  return {
    ...singlePage,
    count: trade.length + logistics.length,
    list: [...(isLogisticsSupplier(customer) ? rowsOf(logistics, true) : []), ...rowsOf(trade, false)],
  }
}

/** Guarantees that the customer gives for credits of other companies. */
export const guaranteeCards: Pick<CardList<CreditGuaranteeRow>, 'name' | 'rows' | 'open'> = {
  // Without a credit code there is no name, rather than the label followed by "undefined".
  name: ({ proCreditBasicInfo }) =>
    proCreditBasicInfo.creditCode && `授信单号 ${proCreditBasicInfo.creditCode}`,
  rows: [
    { label: '业务单位', value: ({ proCreditBasicInfo }) => proCreditBasicInfo.depName },
    { label: '被担保方', value: ({ proCreditBasicInfo }) => proCreditBasicInfo.customerName },
    { label: '担保金额', value: 'guaranteeMoney', as: money },
    { label: '担保期限', value: ({ guaranteeExpiryDate }) => guaranteeExpiryDate?.slice(0, 7) },
  ],
  // The card stands for a guarantee, but a tap opens the credit it belongs to. Type 3 has its
  // details on the logistics page, which gets the id alone.
  open({ type, proCreditBasicInfo: { id, creditCode } }) {
    if (same(type, 3)) openPage(logisticsCreditDetailNew, { creditId: id })
    else openPage(creditDetailNew, { creditId: id, creditCode })
  },
}

/**
 * The leading space in two of the totals separates them from a chosen year: "2022年 共考察：0次". Lists
 * with `hasYears` have to pass `year` on in their `load`; the other two ignore it.
 */
export const customerLists: Record<string, CustomerList> = {
  invests: {
    total: [' 共考察：', '次'],
    hasYears: true,
    kind: listKind({
      title: '资信',
      empty: none,
      wait,
      // Returns the rows without a `count`, unlike credits and guarantees. The year goes out as
      // `investYearForMB`, and is left out when all years are wanted.
      load: ({ customer, year }: Asked) =>
        getCustProCstmrInvestInfoList({
          customerId: customer.custId,
          investStatusList: reviewed,
          ...(year && { investYearForMB: year }),
        }),
      name: ({ investCode }) => investCode && `考察单号 ${investCode}`,
      rows: [
        { label: '创建单位', value: 'createCompanyName' },
        {
          label: '考察时间',
          value: ({ investDate }) => dayInWords(investDate),
        },
        { label: '调查人', value: 'investigatorName' },
      ],
      open: ({ id }) => openPage(inspectDetail2, { investId: id }),
    }),
  },
  credits: {
    total: ['授信总金额：', '万'],
    history: {
      text: '查看历史授信>>',
      open: ({ custId, custName }) => openPage(customerCreditHistoryList, { custId, custName }),
    },
    kind: listKind({
      title: '授信',
      empty: none,
      wait,
      // The total above this list is money, not a number of rows: two credits can give
      // 授信总金额：2400万. `singlePage` is needed because of that.
      async load({ customer }: Asked) {
        const list = await getCustomerCreditManualList({ customerId: customer.custId })
        return { ...singlePage, count: sum(list.map(({ approveMoney }) => approveMoney)), list }
      },
      name: ({ creditCode }) => creditCode && `授信单号 ${creditCode}`,
      rows: [
        { label: '授信单位', value: ({ sysDep }) => sysDep?.depName },
        { label: '授信金额', value: 'approveMoney', as: money },
        { label: '已使用授信', value: 'usedMoney', as: money },
        { label: '授信有效期', value: 'expiryDate' },
      ],
      tags: ({ hasGuarantee }) => (same(hasGuarantee, 1) ? ['担保'] : []),
      open: ({ id, creditCode }) => openPage(creditDetailNew, { creditId: id, creditCode }),
    }),
  },
  guarantees: {
    total: ['担保总金额：', '万'],
    kind: listKind({
      title: '担保',
      empty: none,
      wait,
      async load({ customer }: Asked) {
        // As with credits, `count` is the sum of the guaranteed amounts and not the number of
        // guarantees.
        const list = await getCustomerCreditGrtList(customer.custId, 0)
        return { ...singlePage, count: sum(list.map(({ guaranteeMoney }) => guaranteeMoney)), list }
      },
      ...guaranteeCards,
    }),
  },
  visits: {
    total: [' 共走访：', '次'],
    hasYears: true,
    history: {
      text: '查看历史走访>>',
      open: ({ custId, custName }) => openPage(customerZoufangHistoryList, { custId, custName }),
      // Uses the same condition as `findVisits`, so the link is there exactly when logistics
      // visits aren't listed.
      shown: (customer) => !isLogisticsSupplier(customer),
    },
    kind: listKind({
      title: '走访',
      empty: none,
      wait,
      load: findVisits,
      // Trade visits have no group and so no heading of their own.
      group: ({ isLogistics }) => (isLogistics ? '物流走访' : undefined),
      name: ({ createDepName }) => createDepName && `创建单位 ${createDepName}`,
      rows: [
        { label: '仓库名称', value: 'warehouseName', when: ({ warehouseName }) => !!warehouseName },
        { label: '走访次数', value: 'interviewCount' },
      ],
      // The row's kind picks the page, since a trade and a logistics visit can have the same id.
      // `year` is never empty here, as `findVisits` has filled in the current year.
      open: ({ id, isLogistics, customer: { custName }, year }) =>
        openPage(isLogistics ? logisticsZoufangList : customerZoufangList, { parentId: id, custName, year }),
    }),
  },
}
