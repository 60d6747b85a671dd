/*
 * Builds the tiles of a logistics customer's view as plain data with functions that take a
 * `LogisticsCustomer`. Figures, colours and grey states are worked out from what has loaded when a
 * function is called, so each must cope with an empty `counts` and an undefined `record` or
 * `part`. The business tiles take most figures from `counts`, and their lists open with `own`, the
 * id and name in the loaded record. The company tiles show no figure; they open one of two
 * information pages at a tab number and hand over data that is already loaded.
 */
import { openPage } from '@/host/windows'
import type { CustomerCounts, LogisticsCustomerRecord } from '@/api/customer'
import { fixed, ownDecimals, wan, wanTons, weight } from '@/common/amounts'
import { dailyReportList } from '@/module/logistics/logistics-warehouse-list-new/pages'
import {
  IconActivity,
  IconAffiliate,
  IconBinoculars,
  IconBuilding,
  IconBuildingBank,
  IconBuildingSkyscraper,
  IconBuildingWarehouse,
  IconChartLine,
  IconClipboardList,
  IconCoinYuan,
  IconFileText,
  IconPackages,
  IconRoute,
  IconShieldCheck,
  IconUser,
  IconUsers,
} from '@/ui/icons'
import { customerBasicInfo, customerOtherBasicInfo } from '../customer-detail/pages'
import { stockTone } from '../customer-detail/view-360/tile'
import type { FigureTile } from '@/ui/figure-tile'
import * as pages from './pages'
import type { LogisticsCustomer } from './use-logistics-customer'

type Count = FigureTile<LogisticsCustomer>['count']

/** Shows no figure if the server doesn't send this count, which doesn't mean 0. */
const ifCounted =
  (name: keyof CustomerCounts, figure: (counts: CustomerCounts) => ReturnType<Count>): Count =>
  ({ counts }) =>
    counts[name] === undefined ? ['', ''] : figure(counts)
/**
 * A count of 0 shows as "0次", while a count that is absent stays blank through `ifCounted`.
 */
const times = (name: keyof CustomerCounts) => ifCounted(name, (counts) => [Number(counts[name]), '次'])

/**
 * The type of the credit list stands for all the record pages here, since `records` in pages.ts
 * builds them with the same parameters.
 */
const openList =
  (page: typeof pages.logisticsCustomerCreditList) =>
  ({ own }: LogisticsCustomer) =>
    openPage(page, own)

/** Business of the group with the customer. */
export const businessTiles: FigureTile<LogisticsCustomer>[] = [
  {
    title: '授信',
    icon: IconCoinYuan,
    count: ifCounted('creditMoneys', ({ creditMoneys, creditWeights }) => [
      fixed(creditMoneys),
      `万 / ${wanTons(creditWeights, ownDecimals)}`,
    ]),
    open: openList(pages.logisticsCustomerCreditList),
  },
  {
    title: '担保',
    icon: IconShieldCheck,
    count: ifCounted('guaranteeTimes', ({ guaranteeTimes = 0, guaranteeMoneys }) => [
      guaranteeTimes,
      `笔 / ${wan(guaranteeMoneys)}`,
    ]),
    open: openList(pages.logisticsCustomerGuaranteeList),
  },
  {
    title: '资信调查',
    icon: IconClipboardList,
    count: times('investTimes'),
    open: openList(pages.logisticsCustomerInvestList),
  },
  {
    title: '盘点报告',
    icon: IconPackages,
    count: times('inventoryTimes'),
    open: openList(pages.logisticsCustomerInventoryList),
  },
  {
    title: '考察报告',
    icon: IconBinoculars,
    count: times('reportTimes'),
    open: openList(pages.logisticsCustomerReportList),
  },
  {
    title: '物流走访',
    icon: IconRoute,
    count: times('lgstInterviewTimes'),
    open: openList(pages.logisticsCustomerInterviewList),
  },
  {
    title: '日库存',
    icon: IconBuildingWarehouse,
    // A length of 0 hides the tile. The warehouses start as an empty list, so the tile is absent
    // until their request has answered, and stays so if there is no answer.
    shown: ({ warehouses }) => warehouses.length,
    count: ifCounted('dayActualWeight', ({ dayActualWeight }) => [weight(dayActualWeight), '吨']),
    // Both values can be undefined here, because `counts` is an empty object until the record has
    // loaded.
    tone: ({ counts }) => stockTone(counts.dayActualWeight, counts.creditWeights),
    // Puts a comma after each id, the last one too: warehouses 3 and 8 give "3,8,".
    open: ({ own, warehouses }) =>
      openPage(dailyReportList, {
        name: own.custName,
        warehouseIds: warehouses.map(({ id }) => `${id},`).join(''),
      }),
  },
  {
    title: '签到动态',
    icon: IconActivity,
    // The number of posts comes from a request of its own and not from `counts`, so it needs its
    // own check for undefined. 0 is a real figure and shows.
    count: ({ posts }) => (posts === undefined ? ['', ''] : [posts, '次']),
    // Uses `ref` because the posts are counted under the id that the page was opened with.
    open: ({ ref }) => openPage(pages.logisticsComment, ref),
  },
]

/**
 * Limits a register tile to counts that exist in `eciCount`, which itself can be absent from the
 * record.
 */
type RegisterCount = keyof NonNullable<LogisticsCustomerRecord['eciCount']>

/** Opens the basic information at the tab with this index. */
const openBasics =
  (index: number) =>
  ({ ref: { custId }, record }: LogisticsCustomer) =>
    openPage(customerBasicInfo, { custId, proCstmrBasicInfo: record, index })
/** Tile of data from the outside register. `index` is the tab that it opens; without a `count` it is never grey. */
const registerTile = (title: string, icon: typeof IconUser, index: number, count?: RegisterCount) => ({
  title,
  icon,
  // An absent `eciCount` or an absent count is taken as 0, so a tile with a `count` is also grey
  // while the record loads. With a `partnerCount` of 3 the tile is not grey.
  isNone: ({ record }: LogisticsCustomer) => !!count && !Number(record?.eciCount?.[count] ?? 0),
  // These tab numbers belong to `customerOtherBasicInfo`: 2 is the company registration here, but
  // the contacts in `openBasics`. This page is also given `part`, where the other one gets the
  // whole record.
  open: ({ ref: { custId }, part }: LogisticsCustomer) =>
    openPage(customerOtherBasicInfo, { custId, proCstmrBasicInfo: part, index }),
})

/** Data about the company itself. */
export const companyTiles = [
  { title: '基本信息', icon: IconUser, isNone: () => false, open: openBasics(0) },
  {
    title: '联系人',
    icon: IconUsers,
    // Grey only if there is neither a counted contact nor a phone number in the basic information,
    // so a phone number alone is enough to keep the tile active.
    isNone: ({ counts, part }: LogisticsCustomer) => !counts.contactCount && !part?.customerContactPhone,
    open: openBasics(2),
  },
  registerTile('工商信息', IconBuilding, 2),
  registerTile('股东信息', IconBuildingBank, 3, 'partnerCount'),
  registerTile('受益人', IconUser, 4),
  registerTile('对外投资', IconChartLine, 5, 'investinfoCount'),
  registerTile('控股企业', IconBuildingSkyscraper, 6, 'holdingCompanyCount'),
  registerTile('主要人员', IconUsers, 7, 'employeeCount'),
  registerTile('分支机构', IconAffiliate, 8, 'branchCount'),
  registerTile('变更记录', IconFileText, 9, 'changeCount'),
]
