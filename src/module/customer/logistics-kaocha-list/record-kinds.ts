/*
 * Describes the six kinds of records about a logistics company and the panel that filters them.
 * All lists receive the same filter, shaped like `emptyFilter`, and each `load` translates it into
 * the parameter names of its own request. A kind is known by its `index`: the panel stores that
 * number in `investType`, and `ofKinds` uses it to decide which fields to show. A new kind
 * therefore needs a free index, an entry in `recordKinds` and a place in the conditions of
 * `filterFields`.
 */
import { openPage } from '@/host/windows'
import { getCustProCstmrInvestInfoPage } from '@/api/customer-records'
import { findDailyTracks } from '@/api/logistics-daily-track'
import { findInventoriesByCustomerId } from '@/api/logistics-inventory'
import { findLogisticsInvests } from '@/api/logistics-invest'
import { findInvestReports } from '@/api/logistics-invest-report'
import { findWarehouseForms } from '@/api/logistics-warehouse-form'
import { day, dayInWords } from '@/common/dates'
import { same, type Code, type Id, type PageQuery } from '@/common/types'
import { inspectDetail2 } from '@/module/customer/inspect-detail/pages'
import {
  creditInvestigateDetails,
  investigateReportDetails,
  logisticsDailyTrackDetails,
  logisticsInventoryDetails,
  warehouseInfoCollectDetails,
} from '@/module/logistics-investigate/logistics-investigate-details/pages'
import { unitFilter, warehouseFilter } from '@/records/logistics-record/filter-fields'
import { type Option, type QueryField } from '@/ui/input/fields'
import { listKind } from '@/ui/list/list-kind'

/** Filter shared by all lists. Each list uses the fields that its request knows. */
export const emptyFilter = {
  companyId: '' as Id,
  depId: '' as Id,
  createName: '',
  investigatorName: '',
  startDate: '',
  endDate: '',
  warehouseId: '' as Id,
  warehouseName: '',
}
/**
 * What each `load` receives: the whole shared filter, the customer and the paging.
 */
type Query = typeof emptyFilter & { customerId: Id } & PageQuery

/**
 * Picks the three parameters that all requests share, so that filter fields a request doesn't use
 * are not sent along.
 */
const asked = ({ customerId, pageNo, pageSize }: Query) => ({ customerId, pageNo, pageSize })
/**
 * Fits the four requests that use these names. Stocktaking and daily tracking name their dates
 * differently and set them themselves.
 */
const investDays = ({ startDate, endDate }: Query) => ({ investStartTime: startDate, investEndTime: endDate })
/**
 * Status codes joined by a comma, as the requests take them. Stocktaking sends only "3", and daily
 * tracking sends no status.
 */
const PASSED = '3,5'

/**
 * Settings shared by all kinds. `index` is the number of the kind, not its position: trade
 * investigations have 5 but stand second in `recordKinds`. Looking up a kind by its place in the
 * array would therefore give the wrong one.
 */
const kind = (index: number, title: string) => ({
  index,
  title,
  size: 4,
  wait: '加载中...',
  empty: '无记录！',
  // With 2 records of the first kind this gives "共有2个的储运资信调查表", the text that the test waits for.
  head: (count: number) => `共有${count}个的${title}`,
})
/**
 * A row used by several kinds. It asks only for an optional `createDate`, so it fits any record
 * that has one.
 */
const created = {
  label: '创建时间',
  value: ({ createDate }: { createDate?: string }) => day(createDate),
}

/** Investigations of the customer as a trading partner. Hidden if there are none. */
export const tradeInvestigations = listKind({
  ...kind(5, '购销资信调查表'),
  // The only request that filters by `investigatorName`, and so the panel shows that field for
  // kind 5 alone. The status goes under `investStatusList` here, not `statusList`.
  load: (query: Query) =>
    getCustProCstmrInvestInfoPage({
      ...asked(query),
      ...investDays(query),
      investigatorName: query.investigatorName,
      investStatusList: PASSED,
    }),
  name: ({ investCode }) => investCode,
  rows: [
    { label: '创建单位', value: 'createCompanyName' },
    { label: '考察时间', value: 'investDate', as: dayInWords },
    { label: '调查人', value: 'investigatorName' },
  ],
  open: ({ id }) => openPage(inspectDetail2, { investId: id }),
})

/**
 * Trade investigations are included as the same object that is exported above, so code that hides
 * them can find them by comparing with that constant.
 */
export const recordKinds = [
  listKind({
    ...kind(0, '储运资信调查表'),
    // The only request that takes company and department, which is why `filterFields` shows the
    // unit fields for kind 0 alone.
    load: (query: Query) =>
      findLogisticsInvests({
        ...asked(query),
        ...investDays(query),
        createCompanyId: query.companyId,
        createDepId: query.depId,
        createName: query.createName,
        classifySecond: '',
        warehouseName: query.warehouseName,
        statusList: PASSED,
      }),
    name: ({ investCode }) => investCode,
    rows: [{ label: '二级部门', value: 'createDepName' }, created, { label: '创建人', value: 'createName' }],
    // The `index` passed on equals the number of this kind; the other logistics kinds below do the
    // same with theirs.
    open: ({ id }) => openPage(creditInvestigateDetails, { investId: id, index: 0 }),
  }),
  tradeInvestigations,
  listKind({
    ...kind(1, '考察报告'),
    // The warehouse name goes under a dotted key, which has to be quoted. Warehouse forms use the
    // same key, while the other requests use plain `warehouseName`.
    load: (query: Query) =>
      findInvestReports({
        ...asked(query),
        ...investDays(query),
        createName: query.createName,
        classifySecond: '',
        'warehouse.warehouseName': query.warehouseName,
        statusList: PASSED,
      }),
    name: ({ reportCode }) => reportCode,
    rows: [
      { label: '创建单位', value: 'requireDepName' },
      { label: '仓库名称', value: ({ warehouse }) => warehouse?.warehouseName },
      created,
      { label: '创建人', value: ({ createBy }) => createBy?.userName },
    ],
    open: ({ id }) => openPage(investigateReportDetails, { investId: id, index: 1 }),
  }),
  listKind({
    ...kind(2, '盘点报告'),
    // The shared dates become `createStartTime` and `createEndTime` for this request.
    load: (query: Query) =>
      findInventoriesByCustomerId({
        ...asked(query),
        createStartTime: query.startDate,
        createEndTime: query.endDate,
        createName: query.createName,
        warehouseName: query.warehouseName,
        statusList: '3',
      }),
    name: ({ inventoryCode }) => inventoryCode ?? '',
    rows: [{ label: '仓库名称', value: 'warehouseName' }, created, { label: '创建人', value: 'createName' }],
    open: ({ id }) => openPage(logisticsInventoryDetails, { investId: id, index: 2 }),
  }),
  listKind({
    ...kind(3, '仓库信息收集表'),
    load: (query: Query) =>
      findWarehouseForms({
        ...asked(query),
        ...investDays(query),
        createName: query.createName,
        'warehouse.warehouseName': query.warehouseName,
        statusList: PASSED,
      }),
    name: ({ warehouseCode }) => warehouseCode,
    rows: [
      { label: '创建单位', value: 'createDepName' },
      { label: '仓库名称', value: ({ warehouse }) => warehouse?.warehouseName },
      created,
      { label: '创建人', value: 'createName' },
    ],
    open: ({ id }) => openPage(warehouseInfoCollectDetails, { investId: id, index: 3 }),
  }),
  listKind({
    ...kind(4, '日常跟踪'),
    // Dates have names of their own here, and without a status the request doesn't narrow the
    // records by it.
    load: (query: Query) =>
      findDailyTracks({
        ...asked(query),
        dailyTrackStartTime: query.startDate,
        dailyTrackEndTime: query.endDate,
        createName: query.createName,
        warehouseName: query.warehouseName,
      }),
    name: ({ trackCode }) => trackCode,
    rows: [
      { label: '二级部门', value: 'createDepName' },
      { label: '仓库名称', value: 'warehouseName' },
      created,
      { label: '创建人', value: 'createName' },
    ],
    open: ({ id }) => openPage(logisticsDailyTrackDetails, { investId: id, index: 4 }),
  }),
]

/** Values of the filter panel. `investType` chooses the kind of record. */
type Entry = typeof emptyFilter & { investType: Code }
/**
 * Makes the condition for showing a field. `ofKinds(1, 2, 3, 4)` is true for an `investType` of 2
 * and false for 5. The chosen value can be text, like the start value '0', so it is compared
 * through `same` and not with `===`.
 */
const ofKinds =
  (...kinds: number[]) =>
  ({ investType }: Entry) =>
    kinds.some((each) => same(each, investType))

/**
 * `kinds` is a function so that the options can change after the fields are built, for example
 * when trade investigations turn out to be empty. The type starts at kind 0 and is kept on reset.
 * The dates have no condition because every kind can be filtered by them.
 */
export const filterFields = (kinds: () => Option[]): QueryField<Entry>[] => [
  ...unitFilter(ofKinds(0)),
  {
    label: '表单类型',
    field: 'investType',
    control: 'choice',
    start: '0',
    keptOnReset: true,
    options: kinds,
  },
  warehouseFilter(ofKinds(1, 2, 3, 4)),
  { label: '创建人', field: 'createName', control: 'text', when: ofKinds(0, 1, 2, 3, 4) },
  { label: '调查人', field: 'investigatorName', control: 'text', when: ofKinds(5) },
  { label: '创建日期', field: 'startDate', until: 'endDate', control: 'days' },
]
