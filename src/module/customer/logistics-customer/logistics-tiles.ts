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

/** Empty if the server doesn't send the count: that doesn't mean 0. */
const ifCounted =
  (name: keyof CustomerCounts, words: (counts: CustomerCounts) => ReturnType<Count>): Count =>
  ({ counts }) =>
    counts[name] === undefined ? ['', ''] : words(counts)
const times = (name: keyof CustomerCounts) => ifCounted(name, (counts) => [Number(counts[name]), '次'])

const list =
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
    open: list(pages.logisticsCustomerCreditList),
  },
  {
    title: '担保',
    icon: IconShieldCheck,
    count: ifCounted('guaranteeTimes', ({ guaranteeTimes = 0, guaranteeMoneys }) => [
      guaranteeTimes,
      `笔 / ${wan(guaranteeMoneys)}`,
    ]),
    open: list(pages.logisticsCustomerGuaranteeList),
  },
  {
    title: '资信调查',
    icon: IconClipboardList,
    count: times('investTimes'),
    open: list(pages.logisticsCustomerInvestList),
  },
  {
    title: '盘点报告',
    icon: IconPackages,
    count: times('inventoryTimes'),
    open: list(pages.logisticsCustomerInventoryList),
  },
  {
    title: '考察报告',
    icon: IconBinoculars,
    count: times('reportTimes'),
    open: list(pages.logisticsCustomerReportList),
  },
  {
    title: '物流走访',
    icon: IconRoute,
    count: times('lgstInterviewTimes'),
    open: list(pages.logisticsCustomerInterviewList),
  },
  {
    title: '日库存',
    icon: IconBuildingWarehouse,
    shown: ({ warehouses }) => warehouses.length,
    count: ifCounted('dayActualWeight', ({ dayActualWeight }) => [weight(dayActualWeight), '吨']),
    tone: ({ counts }) => stockTone(counts.dayActualWeight, counts.creditWeights),
    open: ({ own, warehouses }) =>
      openPage(dailyReportList, {
        name: own.custName,
        warehouseIds: warehouses.map(({ id }) => `${id},`).join(''),
      }),
  },
  {
    title: '签到动态',
    icon: IconActivity,
    count: ({ posts }) => (posts === undefined ? ['', ''] : [posts, '次']),
    open: ({ ref }) => openPage(pages.logisticsComment, ref),
  },
]

type Registered = keyof NonNullable<LogisticsCustomerRecord['eciCount']>

const sheet =
  (index: number) =>
  ({ ref: { custId }, record }: LogisticsCustomer) =>
    openPage(customerBasicInfo, { custId, proCstmrBasicInfo: record, index })
const registration = (title: string, icon: typeof IconUser, index: number, counter?: Registered) => ({
  title,
  icon,
  isNone: ({ record }: LogisticsCustomer) => !!counter && !Number(record?.eciCount?.[counter] ?? 0),
  open: ({ ref: { custId }, part }: LogisticsCustomer) =>
    openPage(customerOtherBasicInfo, { custId, proCstmrBasicInfo: part, index }),
})

/** Data about the company itself. */
export const companyTiles = [
  { title: '基本信息', icon: IconUser, isNone: () => false, open: sheet(0) },
  {
    title: '联系人',
    icon: IconUsers,
    isNone: ({ counts, part }: LogisticsCustomer) => !counts.contactCount && !part?.customerContactPhone,
    open: sheet(2),
  },
  registration('工商信息', IconBuilding, 2),
  registration('股东信息', IconBuildingBank, 3, 'partnerCount'),
  registration('受益人', IconUser, 4),
  registration('对外投资', IconChartLine, 5, 'investinfoCount'),
  registration('控股企业', IconBuildingSkyscraper, 6, 'holdingCompanyCount'),
  registration('主要人员', IconUsers, 7, 'employeeCount'),
  registration('分支机构', IconAffiliate, 8, 'branchCount'),
  registration('变更记录', IconFileText, 9, 'changeCount'),
]
