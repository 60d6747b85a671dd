/*
 * Builds the tiles of a unit's page from one list that serves companies, departments and offices
 * alike. Each tile works on a `UnitView`: `shown`, where present, decides whether the user gets
 * it, `count` turns a loaded figure into an amount and a unit text, and `open` leads to the page
 * behind it. The level picks the set of pages, the prefix of the privileges and the name, mostly
 * through `unitLevels`. Nothing is loaded here: a tile stays blank while its figure is missing
 * from `known.countInfo`.
 */
import { openPage } from '@/host/windows'
import type { Unit360, UnitCounts } from '@/api/unit-360'
import { fixed, wan, weight } from '@/common/amounts'
import { app } from '@/common/app'
import type { Privilege } from '@/common/privileges'
import type { UnitRef } from '@/common/types'
import { operationQualityList } from '@/module/client-trade-mgt/operation_quality/pages'
import { clientTradeMgt, clientTradeMgt2, clientTradeMgt3 } from '@/module/client-trade-mgt/pages'
import { receivableReportLrzx } from '@/module/client-trade-mgt/receivable-report/pages'
import { dailyReportList } from '@/module/logistics/logistics-warehouse-list-new/pages'
import type { FigureTile } from '@/ui/figure-tile'
import {
  IconBuildingWarehouse,
  IconChartLine,
  IconClipboardCheck,
  IconClipboardList,
  IconCoinYuan,
  IconFileSearch,
  IconMapPin,
  IconPackages,
  IconReceiptYuan,
  IconRoute,
  IconTruckDelivery,
} from '@/ui/icons'
import { companyPages, departmentPages, officePages } from './pages'

/** Pages, privileges and code of each level of the organisation. */
export const unitLevels = {
  company: { pages: companyPages, rights: 'company', kind: 2 },
  department: { pages: departmentPages, rights: '', kind: 3 },
  office: { pages: officePages, rights: 'office', kind: 1 },
} as const
/**
 * Follows the keys above, so a new level needs no second list. `nameOf` must then get its name,
 * and `openTrade` its own branch, or it is treated like an office.
 */
export type Level = keyof typeof unitLevels

/** A unit. Until its figures have loaded, `known` has only its name. */
export interface UnitView {
  level: Level
  unit: UnitRef
  known: Unit360
}

/**
 * Parts of the business that only users with a privilege see, such as `company-customer-credit`. Departments show them
 * to everybody.
 */
type Business =
  | 'transaction-report'
  | 'customer-interview'
  | 'customer-credit'
  | 'customer-invest'
  | 'logistics-credit'
  | 'logistics-invest'
  | 'logistics-interview'
  | 'receivable-report'
  | 'operation-quality'
/**
 * An empty `rights` ends the check at once, before the user is asked for. Otherwise prefix and
 * business are joined: an office and `customer-credit` need `office-customer-credit`. With
 * `satisfies`, the type checker rejects a combination that isn't a known privilege.
 */
export const maySee =
  (business: Business) =>
  ({ level }: Pick<UnitView, 'level'>) => {
    const { rights } = unitLevels[level]
    return !rights || app.getUser().isPrivilege(`${rights}-${business}` satisfies Privilege)
  }

/** Count of a unit, empty until it has loaded. */
const figure =
  (name: keyof UnitCounts, unit = '', write: (amount: number) => number | string = (count) => count) =>
  ({ known: { countInfo = {} } }: UnitView): [number | string, string] => {
    // Compared with `undefined` and not by truth, so a loaded count of 0 is written as 0 and not
    // left blank.
    const amount = countInfo[name] as number | undefined
    return amount === undefined ? ['', ''] : [write(amount), unit]
  }
/**
 * A tile has one amount, so the money becomes part of the unit text: 3 credits give 3 and `笔 / `
 * followed by the money. Before loading, `wan` receives `undefined`, but `figure` drops the whole
 * text while the count is missing.
 */
const credits =
  (count: 'cstmrCredit' | 'lgstCredit', money: 'cstmrCreditMoney' | 'lgstCreditMoney') => (view: UnitView) =>
    figure(count, `笔 / ${wan(view.known.countInfo?.[money])}`)(view)

/**
 * Each level has its own trade page with its own id and name fields. The `!` relies on a company's
 * unit carrying `companyId` and a department's carrying `depId`. The default year is worked out at
 * each call, so it follows the clock past New Year.
 */
export function openTrade(
  { level, unit, known: { companyName, depName, officeName } }: UnitView,
  year = new Date().getFullYear(),
) {
  if (level === 'company') openPage(clientTradeMgt2, { companyId: unit.companyId!, companyName, year })
  else if (level === 'department') openPage(clientTradeMgt3, { depId: unit.depId!, depName, year })
  else openPage(clientTradeMgt, { officeId: unit.officeId, officeName, year, willShow: true })
}
const pagesOf = ({ level }: UnitView) => unitLevels[level].pages
const nameOf = ({ level, known }: UnitView) =>
  ({ company: known.companyName, department: known.depName, office: known.officeName })[level]
const hasWarehouses = ({ level }: UnitView) => level !== 'department'

export const unitTiles: FigureTile<UnitView>[] = [
  {
    title: '客户授信',
    icon: IconCoinYuan,
    shown: maySee('customer-credit'),
    count: credits('cstmrCredit', 'cstmrCreditMoney'),
    // Spreading `false` adds nothing, so an extra field goes out for its own level alone: a
    // company adds `useStatus`, an office `quotaPool`, a department neither.
    open: (view) =>
      openPage(pagesOf(view).credits, {
        ...view.unit,
        staConditionFlag: 1,
        ...(view.level === 'company' && { useStatus: 1 }),
        ...(view.level === 'office' && { quotaPool: view.known.quotaPool }),
      }),
  },
  {
    title: '物流授信',
    icon: IconTruckDelivery,
    shown: maySee('logistics-credit'),
    count: credits('lgstCredit', 'lgstCreditMoney'),
    open: (view) => openPage(pagesOf(view).logisticsCredits, view.unit),
  },
  {
    title: '本年交易',
    icon: IconChartLine,
    shown: maySee('transaction-report'),
    count: figure('yearLadingWeight', '吨', weight),
    // Passes the view alone, so the page opens for the current year.
    open: (view) => openTrade(view),
  },
  {
    title: '应收款',
    icon: IconReceiptYuan,
    shown: maySee('receivable-report'),
    count: figure('receivableMoneys', '元', fixed),
    // The company's id comes after the spread unit and so wins over one already in it. `name` is
    // the name of the level on view, not that of the company above it.
    open: (view) =>
      openPage(receivableReportLrzx, {
        ...view.unit,
        ...(view.level === 'department' && { companyId: view.known.companyId }),
        name: nameOf(view),
      }),
  },
  {
    title: '客户资信调查',
    icon: IconFileSearch,
    shown: maySee('customer-invest'),
    count: figure('cstmrInvest', '次'),
    open: (view) => openPage(pagesOf(view).investigations, view.unit),
  },
  {
    title: '客户走访',
    icon: IconMapPin,
    shown: maySee('customer-interview'),
    count: figure('cstmrInterview', '次'),
    open: (view) => openPage(pagesOf(view).visits, view.unit),
  },
  {
    title: '储运资信调查',
    icon: IconClipboardList,
    shown: maySee('logistics-invest'),
    count: figure('lgstInvest', '次'),
    open: (view) => openPage(pagesOf(view).storageInvestigations, view.unit),
  },
  {
    title: '物流走访',
    icon: IconRoute,
    shown: maySee('logistics-interview'),
    count: figure('lgstInterview', '次'),
    open: (view) => openPage(pagesOf(view).logisticsVisits, view.unit),
  },
  {
    title: '运营质量',
    icon: IconClipboardCheck,
    // The level has to be tested too: `maySee` alone would let departments through, because they
    // need no privilege.
    shown: (view) => hasWarehouses(view) && maySee('operation-quality')(view),
    count: figure('qualityTimes', '次 / 本年'),
    open: (view) => openPage(operationQualityList, { ...view.unit, name: nameOf(view) }),
  },
  {
    title: '盘点报告',
    icon: IconPackages,
    shown: hasWarehouses,
    count: figure('lgstInventory'),
    open: (view) => openPage(pagesOf(view).inventories, view.unit),
  },
  {
    title: '日库存',
    icon: IconBuildingWarehouse,
    count: figure('dayActualWeight', '吨', weight),
    // As for receivables, a department also hands over the id of its company.
    open: (view) =>
      openPage(dailyReportList, {
        ...view.unit,
        ...(view.level === 'department' && { companyId: view.known.companyId }),
        name: nameOf(view),
      }),
  },
]
