/*
 * Declares the warning lists: guarantees that expire, and customers whose stock exceeds their
 * credit. Two small factories, `guarantees` and `latest`, hold what pairs of lists have in common;
 * the caller gives the title and whatever differs, such as the request, the rows or the page to
 * open. The guarantee lists lead to the credit, while the stock lists lead through `openStock` to
 * the daily stock report of that customer's warehouses.
 */
import type { Page } from '@/host/pages'
import { openPage } from '@/host/windows'
import {
  findWarningList4Cstmr,
  findWarningList4Lgst,
  type GuaranteeQuery,
  type GuaranteeWarning,
} from '@/api/credit-report'
import { getWarehouseDailyWarning, type WarehouseWarningRow } from '@/api/warehouse'
import { firstGiven, fixed, dashIfZero, ownDecimals, plain, tonsInWan, wan, wanTons } from '@/common/amounts'
import { day } from '@/common/dates'
import { same, type Id, type PagedAnswer, type PageQuery } from '@/common/types'
import { creditDetailNew } from '@/module/credit/pages'
import { logisticsCreditDetailNew } from '@/module/logistics-credit/logistics-credit-details/pages'
import { excessRows, stockWarningRows } from '@/records/warehouse/stock-warning-rows'
import { orDashes, type FieldRow } from '@/ui/field-rows'
import { listKind } from '@/ui/list/list-kind'
import { dailyReportList } from './pages'

/**
 * For the guarantee lists and `stockExcess`. The lists made by `latest` have their own texts.
 */
const common = { wait: '加载中', empty: '暂无数据!', keepsRows: true }

/**
 * Values of `expiryStatus`, which decide how the number of days is worded.
 */
const EXPIRED = 1
const EXPIRES_SOON = 2

/** The credit that the guarantee is for. */
const creditOf = ({ proCreditBasicInfo, creditLogisticsInfo }: GuaranteeWarning) =>
  proCreditBasicInfo ?? creditLogisticsInfo ?? {}

/**
 * `load` and `credit` must belong together: the `creditId` of a loaded row is handed to that page.
 */
const guarantees = (
  title: string,
  load: (query: GuaranteeQuery) => Promise<PagedAnswer<GuaranteeWarning>>,
  credit: Page<{ creditId: Id }>,
) =>
  listKind({
    ...common,
    title,
    load,
    name: ({ customerName }) => customerName,
    rows: [
      { label: '被担保方', value: 'byCustomerName' },
      { label: '授信部门', value: (row) => creditOf(row).depName },
      {
        label: '授信额度',
        // The approved amount is preferred; the amount applied for is the fallback while there is
        // none.
        value: (row) => wan(firstGiven(creditOf(row).approveMoney, creditOf(row).applyMoney), ownDecimals),
      },
      { label: '担保额度', value: ({ guaranteeMoney }) => wan(guaranteeMoney, dashIfZero(fixed)) },
      { label: '担保期限', value: ({ guaranteeExpiryDate }) => orDashes(day(guaranteeExpiryDate)) },
      {
        label: '超期天数',
        // `dateDiff` has no direction of its own, the status gives it. With 5 days, status 2 reads
        // "5天后到期" and status 1 "已到期5天". Any other status leaves the field blank.
        value: ({ expiryStatus, dateDiff = 0 }) =>
          same(expiryStatus, EXPIRES_SOON)
            ? `${dateDiff}天后到期`
            : same(expiryStatus, EXPIRED)
              ? `已到期${dateDiff}天`
              : '',
        tone: 'bad',
      },
    ],
    open: ({ creditId }) => openPage(credit, { creditId }),
  })

/** Guarantees of credits that expire soon, or have expired. */
export const customerGuarantees = guarantees('客户担保', findWarningList4Cstmr, creditDetailNew)
/**
 * The same list for logistics credits, with its own request and details page.
 */
export const logisticsGuarantees = guarantees('物流担保', findWarningList4Lgst, logisticsCreditDetailNew)

/**
 * The ids are passed on as the row has them, "11,12,", which is the form that the stock page
 * expects. The time is cut from the date, and the customer's name goes into the title of the page.
 */
const openStock = ({ warnDate, warehouseIds, customerName }: WarehouseWarningRow) =>
  openPage(dailyReportList, { reportDate: day(warnDate), warehouseIds, name: customerName })

/** Customers whose stock on a day is larger than their credit allows. */
export const stockExcess = listKind({
  ...common,
  title: '库存超额',
  // Here the caller chooses the day. The lists made by `latest` send no day.
  load: (query: { warnDate: string } & PageQuery) => getWarehouseDailyWarning(query),
  name: ({ customerName }) => customerName,
  rows: [
    { label: '授信额度', value: ({ creditMoney }) => wan(creditMoney, plain) },
    { label: '授信重量', value: ({ creditTon }) => wanTons(creditTon, plain) },
    {
      label: '总实物量',
      value: ({ actualWeight }) => dashIfZero((tons) => wanTons(tons, tonsInWan), '')(actualWeight),
    },
    {
      label: '占用金额',
      // Despite its name, `excessWeight` is shown as an amount of money.
      value: ({ excessWeight }) => dashIfZero((money) => wan(money, plain), '')(excessWeight),
      tone: 'bad',
    },
    {
      label: '库存仓库',
      value: ({ warehouseQuantity }) => (warehouseQuantity ? `${warehouseQuantity} 个` : ''),
    },
  ],
  // Without warehouses there is no stock to show. `Number` makes "0" count as none too; as text it
  // would be truthy.
  canOpen: ({ warehouseQuantity }) => Number(warehouseQuantity) > 0,
  open: openStock,
})

/** Customers whose stock exceeds their credit on the latest day. Both lists show the same rows, with different fields. */
const latest = (title: string, rows: FieldRow<WarehouseWarningRow>[]) =>
  listKind({
    wait: '',
    empty: '没有查询到相关数据',
    keepsRows: true,
    title,
    load: (query: PageQuery) => getWarehouseDailyWarning(query),
    name: ({ customerName }) => customerName,
    rows: [{ label: '预警日期', value: 'warnDate', as: (time) => day(String(time ?? '')) }, ...rows],
    open: openStock,
  })
/**
 * The date row added by `latest` comes first, then the rows given here.
 */
export const excessByCredit = latest('授信额度', stockWarningRows)
export const excessByGuarantor = latest('担保方', [{ label: '担保方', value: 'customerName' }, ...excessRows])
