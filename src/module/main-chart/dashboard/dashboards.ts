/*
 * Describes the two start pages as data: their tiles, the buttons for creating something, and the
 * cards with charts. The page is expected to load the figures within `timeout` and pass them to
 * `cards`, which computes titles, amounts and charts from them. Privileges are only listed here,
 * in `may`; nothing in this code checks them. The two pages share the functions that open a target
 * and those that draw a chart, so changing one of these usually affects both.
 */
import type { Component } from 'vue'
import { openPage } from '@/host/windows'
import type { MainPageInfo } from '@/api/main-page'
import { fixed, plain, sum, tons, toNumber, wanYuan, type Amount } from '@/common/amounts'
import type { Privilege } from '@/common/privileges'
import { clientOverdueSum } from '@/module/client-overdue-mgt/client-overdue-sum/pages'
import { overdueNavigation } from '@/module/client-overdue-mgt/pages'
import { clientTradeMgt, tradeNavigation } from '@/module/client-trade-mgt/pages'
import { createInterviewParent } from '@/module/interview/create-interview/pages'
import { createUpdateTask } from '@/module/interview/create-update-task/pages'
import { interviewList } from '@/module/interview/interview-list/pages'
import {
  createDynamicInterviewRecord1,
  createInterviewRecord,
  createStaticInterviewRecord1,
} from '@/module/interview/older-visit/pages'
import { createInvestRecord } from '@/module/invest/create-invest-record/pages'
import { investList } from '@/module/invest/invest-list/pages'
import { logisticsCreditTab } from '@/module/logistics-credit/logistics-credit-tab/pages'
import { logisticsInvestigateList } from '@/module/logistics-investigate/logistics-investigate-list/pages'
import { riskControlManagementList } from '@/module/risk-control-management/pages'
import type { ChartOption } from '@/ui/charts/echarts'
import { labelledBarChart, labelledPieChart } from '@/ui/charts/options'
import {
  IconBuildingWarehouse,
  IconChartLine,
  IconClipboardCheck,
  IconClipboardList,
  IconCoinYuan,
  IconFileSearch,
  IconMapPin,
  IconPlus,
  IconReceiptYuan,
  IconShieldExclamation,
  IconTruckDelivery,
  IconUsers,
} from '@/ui/icons'
import { firstNine, growth, suppliersByClass } from './figures'
import { openCredits, openCustomerList, openCustomers } from './open-tab'

/**
 * What tiles and cards have in common, so that one check of privileges can serve both.
 */
interface Entry {
  title: string
  /** One of these privileges is enough. Without any, everybody sees the entry. */
  may?: Privilege[]
  open(): void
}
export interface Tile extends Entry {
  icon: Component
}
/**
 * `amount` decides whether the card is shown; the figure that the user reads is already part of
 * `title`.
 */
export interface Card extends Entry {
  /** Without an amount the card is hidden. */
  amount: Amount
  chart: ChartOption
}

/**
 * Tiles and creates are fixed, while the cards depend on the loaded figures and are built anew by
 * each call.
 */
interface Dashboard {
  tiles: Tile[]
  creates: Tile[]
  cards(info: MainPageInfo): Card[]
  /** Timeout of the request for the figures, in ms. */
  timeout: number
}

/**
 * Used by both the tile and the card of the subject, so that a user who sees one is entitled to
 * the other. The same goes for `overdue`.
 */
const trade: Privilege[] = ['business', 'operation-quality', 'trade-statistics-day']
const overdue: Privilege[] = ['customer-overdue', 'overdue-receivables-daily']

/**
 * These openers are named because more than one entry needs them, or to keep the tables below
 * short.
 */
const openOverdue = () => openPage(overdueNavigation)
const openOverdueSum = () => openPage(clientOverdueSum)
const openLogisticsCredits = () => openPage(logisticsCreditTab)
const openSales = () => openPage(clientTradeMgt, { willShow: true })
const openGrowth = () => openCustomerList({ query: false })

/**
 * The list may be missing from the answer, so it defaults to an empty one. Labels and values come
 * from the same list in the same order, which keeps each bar at its date.
 */
const salesChart = ({ statisticsList = [] }: MainPageInfo) =>
  labelledBarChart(
    statisticsList.map(({ statisticDate }) => String(statisticDate)),
    [{ name: '交易量', values: statisticsList.map(({ ladingWeight }) => toNumber(ladingWeight)) }],
  )
/**
 * `share` is a fraction: 0.25 is multiplied by 100 and labelled as 25 percent, with the given
 * number of decimals. `firstNine` limits the chart to nine units plus one part for the others.
 */
const unitsChart = (units: { name?: string; amount: Amount }[], decimals: number) =>
  labelledPieChart(firstNine(units), (name, _, share) => `${name} ${fixed(share * 100, decimals)}%`)
/**
 * The default of 3 decimals is for `current`; `test` asks for 2. `creditChart` works the same way.
 */
const overdueChart = ({ overdueList = [] }: MainPageInfo, decimals = 3) =>
  unitsChart(
    overdueList.map(({ sapGcdmCode, overdueTotal }) => ({ name: sapGcdmCode, amount: overdueTotal })),
    decimals,
  )
const creditChart = ({ creditList = [] }: MainPageInfo, decimals = 3) =>
  unitsChart(
    creditList.map(({ sapGcdmCode, approveMoney }) => ({ name: sapGcdmCode, amount: approveMoney })),
    decimals,
  )
/**
 * The position of a name gives its customer type, counted from 1, so the order of `names` matters.
 * With three names, types 1 to 3 are counted; with two, customers of type 3 are left out of the
 * chart.
 */
function growthChart({ customerList }: MainPageInfo, names: string[]) {
  const { months, bars } = growth(
    customerList,
    names.map((name, index) => ({ code: index + 1, name })),
  )
  return labelledBarChart(months, bars)
}

/**
 * The `Record` type demands both keys, and a page picks its dashboard by one of them.
 */
export const dashboards: Record<'current' | 'test', Dashboard> = {
  current: {
    timeout: 50_000,
    tiles: [
      { title: '客户', icon: IconUsers, may: ['customer'], open: () => openCustomers('') },
      {
        title: '客户资信',
        icon: IconFileSearch,
        may: ['customer-inspect'],
        open: () => openPage(investList),
      },
      {
        title: '客户走访',
        icon: IconMapPin,
        may: ['customer-interview'],
        open: () => openPage(interviewList),
      },
      { title: '交易', icon: IconChartLine, may: trade, open: () => openPage(tradeNavigation) },
      { title: '客户授信', icon: IconCoinYuan, may: ['customer-credit'], open: openCredits },
      { title: '客户逾期', icon: IconReceiptYuan, may: overdue, open: openOverdue },
      {
        title: '物流考察',
        icon: IconBuildingWarehouse,
        may: ['logistics-invest'],
        open: () => openPage(logisticsInvestigateList),
      },
      {
        title: '物流授信',
        icon: IconTruckDelivery,
        may: ['logistics-credit'],
        open: openLogisticsCredits,
      },
      {
        title: '风控管理',
        icon: IconShieldExclamation,
        may: ['risk-control-management'],
        open: () => openPage(riskControlManagementList),
      },
    ],
    creates: [
      {
        title: '创建走访表',
        icon: IconPlus,
        may: ['create-visitor'],
        // The three parameters are given as empty texts, so that no earlier visit or customer is
        // named.
        open: () => openPage(createInterviewParent, { interviewId: '', customerId: '', customerName: '' }),
      },
      {
        title: '下达走访任务',
        icon: IconClipboardCheck,
        may: ['create-visitor-mission'],
        open: () => openPage(createUpdateTask),
      },
      {
        title: '创建资信调查表',
        icon: IconClipboardList,
        may: ['create-inspect'],
        open: () => openPage(createInvestRecord),
      },
    ],
    // The order of the array is the order of the cards. Each card is returned whether it has an
    // amount or not; leaving out the ones without is up to the page.
    cards(info) {
      // `logisticsCreditList` gets a default because it is mapped twice right below, and again for
      // its chart.
      const { weightSum, overdueSum, moneySum, customerSum, logisticsCreditList = [] } = info
      // Rounded after adding up, so that the fractions of single classes aren't lost: 10.4 and
      // 10.4 give 21, not 20.
      const credit = Math.round(sum(logisticsCreditList.map(({ approveMoneySum }) => approveMoneySum)))
      // Also decides about the card: `suppliers && credit` is 0 if there are no suppliers,
      // whatever the credit adds up to.
      const suppliers = sum(logisticsCreditList.map(({ customerCount }) => customerCount))
      return [
        {
          title: `近半年交易增长：${tons(weightSum, plain)}`,
          amount: weightSum,
          may: trade,
          open: openSales,
          chart: salesChart(info),
        },
        {
          title: `本月应收账款逾期：${plain(overdueSum)}元`,
          amount: overdueSum,
          may: overdue,
          open: openOverdue,
          chart: overdueChart(info),
        },
        {
          title: `客户授信：${wanYuan(moneySum, plain)}`,
          amount: moneySum,
          may: ['customer-credit'],
          open: openCredits,
          chart: creditChart(info),
        },
        {
          title: `物流授信：${wanYuan(credit, plain)}　授信供应商合计：${suppliers}家`,
          amount: suppliers && credit,
          may: ['logistics-credit'],
          open: openLogisticsCredits,
          chart: labelledPieChart(
            suppliersByClass(logisticsCreditList),
            (name, count, share) => `${name} ${count} (${fixed(share * 100, 3)}%)`,
          ),
        },
        {
          title: `客户增长：${plain(customerSum)}家`,
          amount: customerSum,
          may: ['customer'],
          open: openGrowth,
          chart: growthChart(info, ['客户', '贸易类供应商', '储运类供应商']),
        },
      ]
    },
  },
  test: {
    timeout: 10_000,
    tiles: [
      { title: '客户', icon: IconUsers, open: () => openCustomers(1) },
      { title: '供应商', icon: IconTruckDelivery, open: () => openCustomers(2) },
      { title: '走访', icon: IconMapPin, open: () => openPage(interviewList) },
      { title: '交易', icon: IconChartLine, open: openSales },
      { title: '授信', icon: IconCoinYuan, open: openCredits },
      { title: '逾期', icon: IconReceiptYuan, open: openOverdueSum },
    ],
    creates: [
      { title: '动态走访', icon: IconPlus, open: () => openPage(createDynamicInterviewRecord1) },
      { title: '静态走访', icon: IconPlus, open: () => openPage(createStaticInterviewRecord1) },
      { title: '走访任务', icon: IconClipboardCheck, open: () => openPage(createInterviewRecord) },
    ],
    // Without `may` these cards are open to everybody. They use the same figures as the cards
    // above, but there is none for logistics credit, and the growth chart has two customer types
    // instead of three.
    cards: (info) => [
      {
        title: `交易增长：${tons(info.weightSum, plain)}`,
        amount: info.weightSum,
        open: openSales,
        chart: salesChart(info),
      },
      {
        title: `本月逾期（${plain(info.overdueSum)}元）`,
        amount: info.overdueSum,
        open: openOverdueSum,
        chart: overdueChart(info, 2),
      },
      {
        title: `当前授信（${wanYuan(info.moneySum, plain)}）`,
        amount: info.moneySum,
        open: openCredits,
        chart: creditChart(info, 2),
      },
      {
        title: `客户增长（${plain(info.customerSum)}家）`,
        amount: info.customerSum,
        open: openGrowth,
        chart: growthChart(info, ['用户', '供应商']),
      },
    ],
  },
}
