/*
 * Declares the lists of warehouses, daily stock, stocktaking reports and supervised matters, as
 * descriptions that `listKind` turns into something a page can show. In each, `load` asks the
 * server with the query, small functions turn a row of the answer into texts and tones, and an
 * `open` leads from the row to a page about it. The two warehouse kinds share their filter fields
 * through `whole` and `having`, so a change there reaches both. Nothing here holds state between
 * calls; what the user has chosen arrives in the query.
 */
import { openPage } from '@/host/windows'
import { findInventoryReports } from '@/api/logistics-inventory'
import { findStockDays } from '@/api/stock-report'
import { getLogisticsSupervisions } from '@/api/supervision'
import { findWarehouseForMb, type WarehouseQuery } from '@/api/warehouse'
import { blankIfMissing, tons, weight } from '@/common/amounts'
import { app } from '@/common/app'
import { day } from '@/common/dates'
import { withErrorNumber } from '@/common/http'
import type { Id, PageQuery } from '@/common/types'
import { customerDetailNew } from '@/module/customer/customer-detail/pages'
import { logisticsInventoryDetails } from '@/module/logistics-investigate/logistics-investigate-details/pages'
import { logisticsSuperviseDetail } from '@/module/logistics/interview-supervise-detail/pages'
import { warehouseReport } from '@/module/warehouse-report/pages'
import { findCustomers, LOGISTICS } from '@/records/customer/customer-field'
import { findWarehouseNames } from '@/records/warehouse/warehouse-field'
import { orDashes, type Tone } from '@/ui/field-rows'
import { hiddenField, textOptions, type QueryField } from '@/ui/input/fields'
import { listKind } from '@/ui/list/list-kind'
import { logisticsWarehouseDetail, warehouseDetail } from './pages'

/**
 * Spread first in the kinds below, so that a kind can still override one of these settings.
 * `warehouseTable` doesn't use it.
 */
const common = { wait: '', empty: '没有查询到相关数据', keepsRows: true }

/**
 * Split at single spaces to get the options, so a name must not contain a space itself. The text
 * of an option is also the value that the query sends.
 */
const PROVINCES =
  '北京 天津 上海 重庆 河北 山西 辽宁 吉林 黑龙江 江苏 浙江 安徽 福建 江西 山东 河南 湖北 湖南 广东 海南 四川 贵州 云南 陕西 甘肃 青海 内蒙古 广西 西藏 宁夏 新疆 香港特别行政区 澳门特别行政区 台湾'

/**
 * The two extra fields belong to the search controls below, which name them in `text` next to the
 * field that they search for. They stay in the query when it is sent.
 */
interface Filter extends WarehouseQuery {
  warehouseText?: string
  customerName?: string
}
/**
 * The generic type ties each `field` and `text` to a key of `Filter`, so a misspelt key fails to
 * compile. `warehouseTable` removes two of these fields by their name; renaming one means changing
 * its filter too.
 */
const whole: QueryField<Filter>[] = [
  {
    label: '仓库名称',
    field: 'warehouseName',
    control: 'search',
    find: findWarehouseNames,
    text: 'warehouseText',
  },
  {
    label: '客户名称',
    field: 'customerId',
    control: 'search',
    find: findCustomers(LOGISTICS),
    text: 'customerName',
  },
  { label: '省份', field: 'provinceName', control: 'choice', options: textOptions(PROVINCES.split(' ')) },
  {
    label: '仓库类型',
    field: 'warehouseType',
    control: 'choice',
    options: textOptions(['岚衡物流自管库', '第三方仓库']),
  },
  { label: '品种', field: 'fitStoreVariety', control: 'text', placeholder: '请输入关键字' },
]
/**
 * There is one option, with value 1. Not choosing it leaves the field without a value, which means
 * that the warehouse may or may not have the thing.
 */
const tick = (label: string, field: 'systemFlag' | 'collectFlag'): QueryField<Filter> => ({
  label,
  field,
  control: 'choice',
  options: [{ value: 1, text: '有' }],
})
/** Find only warehouses that have stock software, or a completed information form. */
const having = [tick('信息系统', 'systemFlag'), tick('仓库信息收集表', 'collectFlag')]

export const warehouses = listKind({
  ...common,
  title: '仓库管理',
  filter: {
    title: '仓库查询',
    fields: [...whole, ...having],
  },
  // The flags are taken out and put back as 1 or 0, so the server gets both in each request. With
  // only 信息系统 ticked, the query has systemFlag 1 and collectFlag 0.
  load: ({ collectFlag, systemFlag, ...query }: Filter & PageQuery) =>
    findWarehouseForMb({ ...query, collectFlag: collectFlag ? 1 : 0, systemFlag: systemFlag ? 1 : 0 }),
  name: ({ warehouseName }) => warehouseName ?? '',
  // Grade "A" becomes the tag "A级". A warehouse without a grade gets no tag rather than a bare
  // "级".
  tags: ({ warehouseGrade }) => (warehouseGrade ? [`${warehouseGrade}级`] : []),
  rows: [
    { label: '所属供应商', value: 'customerName' },
    { label: '合同有效期', value: ({ contractValidityDate }) => orDashes(day(contractValidityDate)) },
  ],
  open: ({ id }) => openPage(warehouseDetail, { warehouseId: id }),
})

/** All warehouses in one table, for the older page. */
export const warehouseTable = listKind({
  title: '仓库列表',
  wait: '',
  filter: {
    title: '仓库查询',
    fields: [
      ...whole.filter(({ field }) => !['provinceName', 'fitStoreVariety'].includes(field)),
      ...having,
      hiddenField('bigArea', '区域'),
    ],
  },
  // The page number and size are dropped from the query, because the table wants all rows in one
  // answer. For the same reason only `list` is returned, not the paged answer around it.
  load: async ({ pageNo: _, pageSize: __, ...query }: Filter & PageQuery) =>
    (await withErrorNumber('1', findWarehouseForMb(query))).list,
  columns: [
    {
      label: '仓库名称',
      value: 'warehouseName',
      text: true,
      // The page opened below shows the form that the information was collected with, so a row
      // without `collectId` can't be opened.
      canOpen: ({ collectId }) => !!collectId,
      open: ({ id, collectId }) =>
        openPage(
          logisticsWarehouseDetail,
          { collectId, warehouseId: id, index: 3 },
          { id: 'logistics-warehouse-detail' },
        ),
    },
    {
      label: '所属供应商',
      value: 'customerName',
      text: true,
      // This check is what justifies the `!` in `open`: a supplier without an id has no page to go
      // to.
      canOpen: ({ customerId }) => !!customerId,
      open: ({ customerId, customerName }) =>
        openPage(customerDetailNew, { custId: customerId!, custName: customerName }),
    },
    { label: '仓库类型', value: 'warehouseType', text: true },
    { label: '信息系统', value: 'system', text: true },
    { label: '所属省份', value: 'provinceName', text: true },
  ],
})

/**
 * Shared by both weight rows below, so that they treat a missing weight alike.
 */
const stored = blankIfMissing(weight)
export const stockDays = listKind({
  ...common,
  title: '库存日报',
  load: findStockDays,
  head: () => '重量单位：吨',
  // Without a date the result is the empty date itself, not a title that reads "undefined库存日报".
  name: ({ reportDate }) => reportDate && `${reportDate}库存日报`,
  rows: [
    { label: '二级部门', value: 'depQuantity' },
    { label: '涉及仓库', value: ({ warehouseQuantity }) => `${warehouseQuantity ?? 0}家` },
    { label: '仓库可用', value: ({ availableWeight }) => stored(availableWeight) },
    { label: '总实物量', value: ({ actualWeight }) => stored(actualWeight) },
  ],
  open: ({ reportDate }) => openPage(warehouseReport, { reportDate }),
})

/** Red if more was counted than booked, otherwise green. */
const surplusTone = (difference = 0): Tone => (Number(difference) > 0 ? 'bad' : 'good')
export const inventoryReports = listKind({
  ...common,
  title: '盘点报告',
  load: findInventoryReports,
  // Only the first three characters of the type's label are put before the name. A report without
  // a name gets no title, even if its type is known.
  name: ({ inventoryType, inventoryName }) =>
    inventoryName &&
    `${app.getCrmDictDataLabel('inventory_type', inventoryType).slice(0, 3)} ${inventoryName}`,
  rows: [
    { label: '盘点仓库', value: ({ warehouseNum }) => `${warehouseNum ?? 0}家` },
    { label: '涉及部门', value: 'totalDep' },
    {
      label: '差异件数',
      value: 'totalDifferenceNum',
      // Gets the number itself. Zero, a negative number and a missing one all count as good; 3 or
      // "3" is bad, since the value goes through `Number`.
      tone: ({ totalDifferenceNum }) => surplusTone(totalDifferenceNum),
    },
    {
      label: '差异吨数',
      value: ({ totalDifferenceWeight }) => blankIfMissing(tons)(totalDifferenceWeight),
      // The tone is taken from the raw weight, not from the formatted text above, which may not be
      // readable as a number.
      tone: ({ totalDifferenceWeight }) => surplusTone(totalDifferenceWeight),
    },
  ],
  open: ({ id }) => openPage(logisticsInventoryDetails, { investId: id }),
})

export const supervisions = listKind({
  ...common,
  title: '物流督办',
  // `isOwn` is required, so the page has to say whether it wants the user's own matters or all.
  load: (query: PageQuery & { isOwn: boolean }) => getLogisticsSupervisions(query),
  name: ({ superviseCode }) => superviseCode,
  rows: [
    { label: '涉及供应商', value: 'supplierNames', as: orDashes },
    { label: '督办主题', value: 'theme', as: orDashes },
    { label: '督办等级', value: 'superviseLevel', as: orDashes },
    { label: '跟踪人', value: 'followerNames', as: orDashes },
    { label: '督办人员', value: 'superviserNames', as: orDashes },
    {
      label: '创建人/时间',
      // Each half gets its own dashes, so a missing name doesn't hide the date.
      value: ({ createBy, createDate }) => `${orDashes(createBy?.userName)} / ${orDashes(createDate)}`,
    },
    {
      label: '最后更新',
      // Without any follow-up it still reads 跟进0次.
      value: ({ updateDate, tracksCount }) => `${orDashes(updateDate)} / 跟进${tracksCount || 0}次`,
    },
    { label: '状态', value: 'superviseStatusName', as: orDashes, tone: 'state' },
  ],
  open: ({ id }: { id: Id }) => openPage(logisticsSuperviseDetail, { superviseId: id }),
})
