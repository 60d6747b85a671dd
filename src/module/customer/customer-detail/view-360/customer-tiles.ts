/*
 * Describes the tiles of the customer page as data: the figure and unit that each one shows, when
 * it is visible and which page a tap opens. Every function gets the same reactive customer and
 * reads it afresh, so a tile follows the record and the later counts as they arrive. Figures come
 * mostly from `counts`, through the helpers in `./tile`, and pages mostly get `ref`, which has the
 * customer's id and name. A customer can have a trade side and a logistics side, and some tiles
 * need the id or data of just one of them.
 */
import type { Page } from '@/host/pages'
import { openPage } from '@/host/windows'
import { fixed, plain, wan, weight } from '@/common/amounts'
import { app } from '@/common/app'
import { same } from '@/common/types'
import {
  logisticsCustomerCreditList,
  logisticsCustomerInterviewList,
  logisticsCustomerInventoryList,
  logisticsCustomerInvestList,
} from '@/module/customer/logistics-customer/pages'
import { interviewSuperviseList } from '@/module/itinerary/interview-supervise-list/pages'
import {
  IconActivity,
  IconBinoculars,
  IconBuilding,
  IconBuildingBank,
  IconBuildingFactory2,
  IconBuildingWarehouse,
  IconClipboardCheck,
  IconClipboardList,
  IconCoinYuan,
  IconEyeCheck,
  IconFileSearch,
  IconFileText,
  IconFlask,
  IconLink,
  IconMapPin,
  IconPackages,
  IconReceiptYuan,
  IconRoute,
  IconShieldCheck,
  IconTruckDelivery,
  IconUser,
} from '@/ui/icons'
import * as pages from '../pages'
import { count, countIfAny, stockTone, timesAndMoney } from './tile'
import type { FigureTile } from '@/ui/figure-tile'
import type { Customer360 } from './use-customer-360'

/** Opens a page about the customer in a new window. */
const section =
  (page: Page<pages.CustomerRef>) =>
  ({ ref }: Customer360) =>
    openPage(page, ref, { fresh: true })

/**
 * Shared by the tiles 昨日库存 and 仓库, which open the same page on tab 0 and tab 1.
 */
const openStock =
  (tabIndex: number) =>
  ({ logistics, ref, warehouses }: Customer360) => {
    // The page is opened with the id of the logistics side, so a tap does nothing for a customer
    // without one.
    if (!logistics) return
    // Every id is followed by a comma, the last one too: warehouses 7 and 8 give "7,8,". Without
    // warehouses the text is empty.
    const warehouseIds = warehouses.map(({ id }) => `${id},`).join('')
    // `custId` must come after `...ref`, or the merged id from there would replace the logistics
    // id.
    openPage(pages.custDetailStock, { ...ref, custId: logistics.id, warehouseIds, tabIndex }, { fresh: true })
  }

/** Tiles of a customer, in the order of the screen. */
export const customerTiles: FigureTile<Customer360>[] = [
  {
    title: '基本信息',
    icon: IconUser,
    // Shown even without contacts: the tile also opens the customer's own data.
    count: ({ contactCount }) => (contactCount ? [contactCount, '个联系人'] : ['', '0个联系人']),
    // Hands over the whole record with both sides, while 工商信息 below passes the trade side only.
    open: ({ ref, record, bankUnitList }) =>
      openPage(pages.customerBasicInfo, { ...ref, proCstmrBasicInfo: record, bankUnitList, index: 0 }),
  },
  {
    title: '工商信息',
    icon: IconBuilding,
    // Customers whose first class is 11 have no such tile.
    shown: ({ trade }) => !same(trade?.classifyFirst, 11),
    count: () => ['', '股东信息'],
    open: ({ ref, trade }) =>
      openPage(pages.customerOtherBasicInfo, { ...ref, proCstmrBasicInfo: trade, index: 2 }),
  },
  {
    title: '生产信息',
    icon: IconBuildingFactory2,
    ...countIfAny('cstmrSteelCount', '条'),
    open: section(pages.customerSteelList),
  },
  {
    title: '财务数据',
    icon: IconReceiptYuan,
    ...count('financialBusinessCount', '条'),
    // Until the record has loaded, the tax code is `undefined`, and the page opens without it.
    open: ({ ref, trade }) =>
      openPage(pages.customerFinancialList, { ...ref, taxpayerCode: trade?.taxpayerCode }, { fresh: true }),
  },
  {
    title: '督办事项',
    icon: IconClipboardCheck,
    ...countIfAny('superviseCount', '项'),
    // Uses the id of the trade side instead of the merged ids in `ref`. Before the record is
    // there, a tap does nothing.
    open: ({ ref, trade }) => trade && openPage(interviewSuperviseList, { ...ref, custId: trade.id }),
  },
  {
    title: '供应链授信',
    icon: IconLink,
    // A missing count shows as 0, so this tile stays visible without credits, unlike those made
    // with `countIfAny`.
    count: ({ counts }) => [counts.supplyChainCount ?? 0, `项 / ${wan(counts.supplyChainTotal, plain)}`],
    // Gives the loaded counts to the next page along with the trade id. As above, there is no page
    // to open without a trade side.
    open: ({ ref, trade, counts }) =>
      trade && openPage(pages.supplyChainCList, { ...ref, custId: trade.id, countInfo: counts }),
  },
  {
    title: '物流金融授信',
    icon: IconBuildingBank,
    ...countIfAny('lgsFncCreditCount', '项'),
    open: section(pages.logisticsFinanceList),
  },
  {
    title: '客户授信',
    icon: IconCoinYuan,
    // Shows an amount instead of a number of credits, with the unit 万 beside it.
    count: ({ counts }) => [fixed(counts.availableMoneys), '万'],
    open: section(pages.customerCreditListNew),
  },
  {
    title: '物流授信',
    icon: IconTruckDelivery,
    // Either figure is enough. A customer with 0 credits but an amount still has the tile; it is
    // hidden only if both are 0 or missing.
    shown: ({ counts }) => counts.lgstCreditTimes || counts.lgstCreditMoneys,
    count: timesAndMoney('lgstCreditTimes', 'lgstCreditMoneys'),
    open: section(logisticsCustomerCreditList),
  },
  {
    title: '授信担保',
    icon: IconShieldCheck,
    count: timesAndMoney('guaranteeTimes', 'guaranteeMoneys'),
    open: section(pages.customerGuaranteeList),
  },
  {
    title: '客户走访',
    icon: IconMapPin,
    ...count('interviewTimes', '次'),
    open: section(pages.customerInterviewList),
  },
  {
    title: '客户资信表',
    icon: IconFileText,
    ...countIfAny('investTimes', '次'),
    open: section(pages.customerInvestList),
  },
  {
    title: '调查报告',
    icon: IconFileSearch,
    // The outside register has three reports about every company that it knows.
    count: ({ counts, trade }) => [(counts.thirdReportCount ?? 0) + (trade?.qichaCompanyId ? 3 : 0), '份'],
    // The same company key that adds three reports to the count also goes to the page. It is
    // `undefined` for a company that the register doesn't know.
    open: ({ ref, trade }) =>
      openPage(pages.customerReportList, { ...ref, corpKeyNo: trade?.qichaCompanyId }),
  },
  {
    title: '物流走访',
    icon: IconRoute,
    ...countIfAny('lgstInterviewTimes', '次'),
    open: section(logisticsCustomerInterviewList),
  },
  {
    title: '储运资信表',
    icon: IconClipboardList,
    ...countIfAny('lgstInvestTimes', '次'),
    open: section(logisticsCustomerInvestList),
  },
  {
    title: '考察申请',
    icon: IconBinoculars,
    ...count('investApplyCount', '次'),
    open: section(pages.lgcustomerInvestApplyList),
  },
  {
    title: '物流考察',
    icon: IconBinoculars,
    ...count('lgstInvestReportTimes', '次'),
    // Visible if the trade side has type 2. Otherwise the logistics side must have type 2 and also
    // a first class of 3, 4 or 12. The class goes through `Number` because `includes` compares
    // strictly and would not find the text "3".
    shown: ({ trade, logistics }) =>
      same(trade?.customerType, 2) ||
      (same(logistics?.customerType, 2) && [3, 4, 12].includes(Number(logistics?.classifyFirst))),
    open: section(pages.lgcustomerInvestigateList),
  },
  {
    title: '盘点报告',
    icon: IconPackages,
    ...countIfAny('inventoryTimes', '次'),
    open: section(logisticsCustomerInventoryList),
  },
  {
    title: '昨日库存',
    icon: IconBuildingWarehouse,
    // A stock of 0 hides the tile, just as a missing one does.
    shown: ({ counts }) => counts.dayActualWeight,
    count: ({ counts }) => [weight(counts.dayActualWeight), '吨'],
    // The stock is in tons and the credit in ten thousand tons. With a credit of 2, a stock of
    // 25,000 is above 20,000 and gives "bad", while 15,000 gives "within". With no credit, any
    // stock above 0 is "bad".
    tone: ({ counts }) => stockTone(counts.dayActualWeight, counts.lgstCreditWeights),
    open: openStock(0),
  },
  {
    title: '仓库',
    icon: IconBuildingWarehouse,
    // The warehouses come from a request of their own, after the record, so this tile can appear
    // later than its neighbours.
    shown: ({ warehouses }) => warehouses.length,
    count: ({ warehouses }) => [warehouses.length, '家'],
    open: openStock(1),
  },
  {
    title: '运营质量',
    icon: IconFlask,
    // Both conditions must hold: the user has the privilege for the report, and there is at least
    // one entry to show.
    shown: ({ counts }) =>
      app.getUser().isPrivilege('customer-operation-quality-report') && counts.qualityTimes,
    count: ({ counts }) => [counts.qualityTimes ?? 0, '次 / 本年'],
    open: section(pages.customerQualityDetails),
  },
  {
    title: '实时动态',
    icon: IconActivity,
    // Shows "--" until all parts have loaded.
    count: ({ labels, posts, counts }) =>
      labels.count === undefined || posts === undefined
        ? ['--', '次']
        : [labels.count + posts + (counts.mayiEvaluate?.evaluationTags?.length ?? 0), '次'],
    // `currIndex` is what this page needs beyond the customer; the figure above adds up labels,
    // posts and evaluation tags, for example 2 + 5 + 1 = 8.
    open: ({ ref }) => openPage(pages.customerLabel, { ...ref, currIndex: 0 }),
  },
  {
    title: '监控记录',
    icon: IconEyeCheck,
    ...count('focuseNum', '次'),
    // Needs a company key, and a customer marked `isSubCstmr` doesn't have the tile even with a
    // key.
    shown: ({ trade, counts }) => trade?.qichaCompanyId && !counts.isSubCstmr,
    open: ({ ref }) => openPage(pages.monitorCustomerList, { ...ref, idx: 2 }),
  },
]
