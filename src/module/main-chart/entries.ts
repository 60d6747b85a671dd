/*
 * Describes the home page's tiles and the two menus behind some of them as plain data, so an entry
 * is added or moved without touching the page. `tiles` holds the grid; a tile whose `open` is a
 * string leads to the menu under that key in `sheets`, while the others run a function, mostly
 * `openPage` with a page and its extras. Visibility is decided by `shown`, from the signed-in
 * user's privileges, from the home counts, or from both. The functions keep no state, so their
 * result follows the user and counts they are given.
 */
import { openPage } from '@/host/windows'
import type { HomeCounts } from '@/api/message'
import type { User } from '@/common/app'
import type { Privilege } from '@/common/privileges'
import { creditRiskList, creditStatisticsReport } from '@/module/credit/pages'
import {
  cardCreate,
  customerStructuralAnalysis,
  industryDatabase,
} from '@/module/customer/customer-detail/pages'
import {
  customerCollectList,
  customerStatistics,
  relateTransList,
  whiteList,
} from '@/module/customer/customer-list/pages'
import { interviewSummaryCollect } from '@/module/customer/interview-summary/pages'
import { gradeList } from '@/module/grade-manage/pages'
import { createInterviewParent } from '@/module/interview/create-interview/pages'
import { itineraryList } from '@/module/itinerary/itinerary-list/pages'
import { leaderInterviewEdit } from '@/module/itinerary/leader-interview/pages'
import { superviseList } from '@/module/itinerary/supervise-list/pages'
import { inventoryImagesCreate } from '@/module/logistics-investigate/logistics-investigate-create/pages'
import {
  logisticsWarehouseList,
  warehouseWarningList,
} from '@/module/logistics/logistics-warehouse-list-new/pages'
import { followList } from '@/module/manage/follow/pages'
import { createLocationRecord } from '@/module/manage/location/pages'
import { loginLogList } from '@/module/manage/log/pages'
import { warehouseReport } from '@/module/warehouse-report/pages'
import { capurteImage } from '@/ui/camera/camera'
import {
  IconAward,
  IconCalendarEvent,
  IconCamera,
  IconChartLine,
  IconClipboardCheck,
  IconCoinYuan,
  IconGavel,
  IconLayoutGridAdd,
  IconReportAnalytics,
  IconShieldExclamation,
  IconTruckDelivery,
  IconUsers,
} from '@/ui/icons'

/** A tile or a menu entry of the home page. */
interface Entry {
  title: string
  /** Without this function everybody sees the entry. */
  shown?(user: User, counts: HomeCounts): boolean
}

/**
 * `open` returns `unknown`, so a function with any result fits, and `capurteImage` can be given
 * directly. `badge` must be a key of `HomeCounts`, which lets the type checker reject a count that
 * doesn't exist.
 */
export interface Tile extends Entry {
  icon: typeof IconAward
  /** The count that it shows. A new count also needs an initial value in `records/message/message-counts.ts`. */
  badge?: keyof HomeCounts
  /** Called by a tap. "reports" and "operations" open the menu of this name. */
  open: (() => unknown) | 'reports' | 'operations'
}

/**
 * `open` can only be a function here, unlike in `Tile`, so an entry of a menu can't lead to
 * another menu by name.
 */
export interface SheetEntry extends Entry {
  subtitle?: string
  open(): unknown
}

/**
 * Turns a privilege into a function that fits `shown`. The privilege is looked up when `shown` is
 * called, not when this module loads, so the lists can be built before anybody has signed in. The
 * counts are passed too, but ignored.
 */
const may = (permission: Privilege) => (user: User) => user.isPrivilege(permission)
/**
 * Shared by two entries of the reports, so that they appear and disappear together.
 */
const merchant = may('merchant-proPurchaseSale-view')
/**
 * One of the three privileges is enough. It isn't used as `shown` directly, because the tile has a
 * second way to become visible through its counts.
 */
const supervises = (user: User) =>
  user.isPrivilege('supervise-list') ||
  user.isPrivilege('cstmr:itviewSpecial:readOnly') ||
  user.isPrivilege('cstmr:itviewSpecial:admin')

/**
 * The order matters: home.test.ts expects the first entry to be the first tile of the grid when
 * the user may see it.
 */
export const tiles: Tile[] = [
  {
    title: '风控会管理',
    icon: IconGavel,
    // Depends on the counts alone, whatever the privileges. The sum decides, but the badge names
    // only `meetingCount`: with 0 and 2 the sum is 2, so the tile is shown although the count of
    // its badge is 0.
    shown: (_, { meetingCount, meetingCCount }) => meetingCount + meetingCCount > 0,
    badge: 'meetingCount',
    open: () => openPage(creditRiskList),
  },
  {
    title: '督办管理',
    icon: IconClipboardCheck,
    // Without any of the privileges, a user still gets the tile as long as something is counted.
    // Finished items count as well: 0 open and 1 finished give 1, which is above 0.
    shown: (user, { itviewSuperviseCount, superviseCountFinished }) =>
      supervises(user) || itviewSuperviseCount + superviseCountFinished > 0,
    badge: 'itviewSuperviseCount',
    open: () => openPage(superviseList, { willShow: true }),
  },
  {
    title: '日程管理',
    icon: IconCalendarEvent,
    shown: may('customer'),
    badge: 'scheduleToDosCount',
    open: () => openPage(itineraryList, { isFromRemind: '0' }),
  },
  {
    title: '行业数据',
    icon: IconChartLine,
    shown: may('industry-database-view'),
    open: () => openPage(industryDatabase),
  },
  { title: '评分管理', icon: IconAward, open: () => openPage(gradeList) },
  {
    title: '物流管理',
    icon: IconTruckDelivery,
    shown: may('warehouse'),
    open: () => openPage(logisticsWarehouseList),
  },
  {
    title: '授信管理',
    icon: IconCoinYuan,
    shown: may('customer-credit'),
    open: () => openPage(creditStatisticsReport),
  },
  { title: '风险管理', icon: IconShieldExclamation, open: () => openPage(warehouseWarningList) },
  { title: '我的客户', icon: IconUsers, open: () => openPage(followList) },
  { title: '报表中心', icon: IconReportAnalytics, open: 'reports' },
  { title: '常用操作', icon: IconLayoutGridAdd, open: 'operations' },
  { title: '定位拍照', icon: IconCamera, open: capurteImage },
]

/**
 * The keys are the strings that `open` of a tile may hold. A further menu needs its name in both
 * unions, and the type checker then demands its entries here.
 */
export const sheets: Record<'reports' | 'operations', { title: string; entries: SheetEntry[] }> = {
  reports: {
    title: '报表中心',
    entries: [
      {
        title: '岚衡客商列表',
        shown: merchant,
        open: () => openPage(customerCollectList, { isGetCurrMonth: false, currIndex: 0 }),
      },
      {
        title: '客商结构分析',
        shown: merchant,
        open: () => openPage(customerStructuralAnalysis),
      },
      { title: '关联交易额度一览表', open: () => openPage(relateTransList) },
      { title: '白名单额度一览表', subtitle: '额度及使用情况汇总', open: () => openPage(whiteList) },
      {
        title: '客户统计报表',
        subtitle: '多维度统计客户分布',
        open: () => openPage(customerStatistics, { currIndex: 0 }),
      },
      {
        title: '客户走访统计表',
        subtitle: '来自SAP，按组织统计',
        shown: may('customer-interview'),
        open: () => openPage(interviewSummaryCollect),
      },
      {
        title: '库存日报表',
        subtitle: '来自SAP及手工提报，多维度统计',
        open: () => openPage(warehouseReport),
      },
    ],
  },
  operations: {
    title: '常用操作',
    entries: [
      { title: '提交领导走访申请', subtitle: '快速记录情况', open: () => openPage(leaderInterviewEdit) },
      { title: '用户管理', shown: may('user-management'), open: () => openPage(loginLogList) },
      {
        title: '发布客户动态',
        subtitle: '有一手的客户信息？记录下来',
        open: () => openPage(createLocationRecord),
      },
      { title: '智能名片', subtitle: '保存客户联系方式，随时查询', open: () => openPage(cardCreate) },
      {
        title: '上传盘点图片',
        shown: may('logistics-invest'),
        open: () => openPage(inventoryImagesCreate),
      },
      {
        title: '创建客户走访表',
        shown: may('create-visitor'),
        open: () => openPage(createInterviewParent, { interviewId: '', customerId: '', customerName: '' }),
      },
    ],
  },
}
