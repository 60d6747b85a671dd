/*
 * Describes the lists of the list page, one group for each kind of record. For kinds with a
 * review, `tabs` turns one set of cards into two lists that differ in title and statuses. `list`
 * adds those statuses to the query, then the kind's own `load` translates the shared filter into
 * the parameter names of its endpoint. Daily tracks have a single list, and pictures bypass `list`
 * altogether because they have neither statuses nor ordinary cards.
 */
import { openPage } from '@/host/windows'
import { getLogisticsDailyTrackPage } from '@/api/logistics-daily-track'
import { getLogisticsInterviewParentPage, interviewReview } from '@/api/logistics-interview'
import {
  getLogisticsImagePage,
  getLogisticsInventoryPage,
  inventoryReview,
  type InventoryReport,
} from '@/api/logistics-inventory'
import { getLogisticsInvestPage, investReview } from '@/api/logistics-invest'
import { getInvestReportPage, reportReview, type InvestigationReport } from '@/api/logistics-invest-report'
import { getLogisticsWarehousePage, warehouseReview } from '@/api/logistics-warehouse-form'
import { app } from '@/common/app'
import { day } from '@/common/dates'
import { same, type Id, type PageQuery } from '@/common/types'
import { meetingSummaryDetails } from '@/module/risk-control-management/pages'
import { interviewId, logisticsKinds, type LogisticsKind } from '@/records/logistics-record/kinds'
import {
  editInventory,
  editReport,
  editTable,
  editTrack,
  idOf,
  IN_REVIEW,
  listedInterview,
  listedReview,
  reviewInterview,
  reviewReport,
  reviewTable,
  reviewWarehouseForm,
  submitReport,
} from '@/records/logistics-record/record-actions'
import type { RecordAction } from '@/ui/actions/record-action'
import type { FieldRow } from '@/ui/field-rows'
import { listKind, type CardList, type ListKind } from '@/ui/list/list-kind'
import type { Filter } from './list-filter'
import PictureCard from './PictureCard.vue'

/**
 * `statusList` isn't entered by the user: `list` fills it in, with the codes separated by commas,
 * such as '3,5'.
 */
type Query = Filter & PageQuery & { statusList: string }

/** Fields of the query that all kinds share. Only the names of the dates differ: `investStartTime`. */
const asked = (
  { pageNo, pageSize, statusList, customerId, createName, startDate, endDate }: Query,
  days: string,
  creator = 'createName',
) => ({
  pageNo,
  pageSize,
  statusList,
  customerId,
  [creator]: createName,
  [`${days}StartTime`]: startDate,
  [`${days}EndTime`]: endDate,
})
/**
 * For endpoints that take the department as `createCompanyId` and `createDepId`. Reports use other
 * names for it, and the inventory query sends no department at all.
 */
const ofUnit = ({ companyId, depId }: Query) => ({ createCompanyId: companyId, createDepId: depId })

/**
 * The parts of a list that differ by kind. `list` supplies everything else, so both tabs of a kind
 * look and act alike.
 */
type Cards<Row> = Pick<CardList<Row, Query>, 'load' | 'rows' | 'actions'>

/**
 * `id` is a parameter because not every row carries the id of its record in the same place, see
 * `interviewId`.
 */
const list = <Row extends { customerName?: string }>(
  { details }: LogisticsKind,
  { load, ...cards }: Cards<Row>,
  title: string,
  statusList: string,
  id: (row: Row) => Id,
) =>
  listKind({
    ...cards,
    title,
    // `statusList` comes after the spread, so the statuses of this list win over any that the
    // query already holds. The rest of the filter passes through unchanged, which is why one
    // filter can serve several lists.
    load: (query: Query) => load({ ...query, statusList }),
    size: 4,
    wait: '加载中...',
    empty: '无记录！',
    keepsRows: true,
    name: ({ customerName }) => customerName ?? '',
    // The id goes out as `investId` for every kind, even where the record is an inventory or an
    // interview.
    open: (row) => openPage(details, { investId: id(row) }),
  })

/** Statuses of records that have passed their review. */
export const PASSED = ['3', '5']
/**
 * `includes` compares strictly and `PASSED` holds texts, so a status that arrives as the number 3
 * must become '3' first.
 */
const isPassed = ({ reportStatus }: InvestigationReport) => PASSED.includes(String(reportStatus))

/** Two lists of a kind: reviewed records (已处理) and pending ones (待处理). */
const tabs = <Row extends { customerName?: string }>(
  kind: LogisticsKind,
  cards: Cards<Row>,
  id: (row: Row) => Id,
  done = PASSED.join(),
) => [list(kind, cards, '已处理', done, id), list(kind, cards, '待处理', '0,1,4', id)]

/** Button that opens the record's page, where the user submits it. */
const toSubmit = <Row>(
  { details }: LogisticsKind,
  { when }: RecordAction<Row>,
  id: (row: Row) => Id,
): RecordAction<Row> => ({
  title: '提交',
  when,
  // Leads to the same page as a tap on the card. Only `when` is taken from the given action, so
  // the button appears under the same condition but doesn't submit by itself.
  open: (row) => openPage(details, { investId: id(row) }),
})

/**
 * Shared by all kinds whose rows have `createDate` at the top level, including interviews, which
 * keep most other fields one level down.
 */
const created: FieldRow<{ createDate?: string }> = {
  label: '创建时间',
  value: ({ createDate }) => day(createDate),
}
/**
 * For rows that hold the warehouse as an object. Kinds with a plain `warehouseName` name that
 * field directly. A row without a warehouse gives undefined.
 */
const hall: FieldRow<{ warehouse?: { warehouseName?: string } }> = {
  label: '仓库名称',
  value: ({ warehouse }) => warehouse?.warehouseName,
}
/**
 * Needs both the status and the privilege. The user is read on each check, not once when the
 * module loads, so the answer follows the user of the moment.
 */
const mayReviewInventory = ({ inventoryStatus }: InventoryReport) =>
  same(inventoryStatus, IN_REVIEW) && app.getUser().isPrivilege('review-inventory')

const { invest, report, inventory, warehouse, interview, track, images } = logisticsKinds

/** Lists by kind, in the order of their `index`. Kinds without a review have one list. */
export const listKinds: ListKind[][] = [
  tabs(
    invest,
    {
      // The prefix 'invest' turns `startDate` into `investStartTime` and `endDate` into
      // `investEndTime`. The customer type of the filter is sent as `classifySecond`.
      load: (query) =>
        getLogisticsInvestPage({
          ...asked(query, 'invest'),
          ...ofUnit(query),
          investType: invest.index,
          classifySecond: query.customerType,
        }),
      rows: [
        { label: '表单编号', value: 'investCode' },
        { label: '二级部门', value: 'createDepName' },
        { label: '客户类型', value: 'customerTypeDesc' },
        created,
        { label: '状态', value: 'investStatusDesc', tone: 'state' },
      ],
      actions: [editTable, listedReview(invest, investReview, reviewTable.when, idOf)],
    },
    idOf,
  ),
  tabs(
    report,
    {
      // Reports take the department as `requireCompanyId` and `requireDepId`, hence no `ofUnit`.
      // The dot in 'warehouse.warehouseName' belongs to the name of the parameter; it is not a
      // nested object.
      load: (query) =>
        getInvestReportPage({
          ...asked(query, 'invest'),
          requireCompanyId: query.companyId,
          requireDepId: query.depId,
          investType: report.index,
          classifySecond: query.customerType,
          'warehouse.warehouseName': query.warehouseName,
        }),
      rows: [
        { label: '考察单号', value: 'reportCode', when: isPassed },
        { label: '表单编号', value: 'reportCode', when: (row) => !isPassed(row) },
        { label: '客户类型', value: 'customerTypeDesc' },
        hall,
        { label: '创建人', value: ({ createBy }) => createBy?.userName },
        created,
        { label: '状态', value: 'reportStatusDesc', tone: 'state' },
      ],
      actions: [
        toSubmit(report, submitReport, idOf),
        editReport,
        listedReview(report, reportReview, reviewReport.when, idOf),
      ],
    },
    idOf,
  ),
  tabs(
    inventory,
    {
      // Department and customer type are left out, and the filter panel hides both for this kind.
      // The dates use the prefix 'create'. The reviewed tab below asks for status 3 alone, where
      // the other kinds ask for '3,5'.
      load: (query) =>
        getLogisticsInventoryPage({ ...asked(query, 'create'), warehouseName: query.warehouseName }),
      rows: [
        { label: '表单编号', value: 'inventoryCode' },
        { label: '仓库名称', value: 'warehouseName' },
        { label: '创建人', value: 'createName' },
        created,
        { label: '状态', value: 'inventoryStatusDesc', tone: 'state' },
      ],
      actions: [editInventory, listedReview(inventory, inventoryReview, mayReviewInventory, idOf)],
    },
    idOf,
    '3',
  ),
  tabs(
    warehouse,
    {
      // The warehouse is sought by name here, under the dotted parameter, although the filter also
      // holds its id.
      load: (query) =>
        getLogisticsWarehousePage({
          ...asked(query, 'invest'),
          ...ofUnit(query),
          investType: warehouse.index,
          'warehouse.warehouseName': query.warehouseName,
        }),
      rows: [
        { label: '表单编号', value: 'warehouseCode' },
        hall,
        { label: '创建人', value: 'createName' },
        created,
        { label: '状态', value: 'warehouseStatusDesc', tone: 'state' },
      ],
      actions: [listedReview(warehouse, warehouseReview, reviewWarehouseForm.when, idOf)],
    },
    idOf,
  ),
  tabs(
    interview,
    {
      // This endpoint expects the creator as `createByName`, so the third argument replaces the
      // default name. With `createName` the filter would go out under a key that differs from the
      // one the test expects.
      load: (query) =>
        getLogisticsInterviewParentPage({
          ...asked(query, 'interview', 'createByName'),
          ...ofUnit(query),
          investType: interview.index,
          warehouseName: query.warehouseName,
        }),
      rows: [
        { label: '表单编号', value: ({ proLogisticsInterviewDetail: visit }) => visit.interviewCode },
        { label: '仓库名称', value: 'warehouseName' },
        { label: '创建人', value: ({ proLogisticsInterviewDetail: visit }) => visit.createBy?.userName },
        created,
        {
          label: '状态',
          // Code, creator and status lie in `proLogisticsInterviewDetail`, while the warehouse and
          // the date lie on the row itself. The id used for opening, submitting and reviewing
          // comes from `interviewId` for all three.
          value: ({ proLogisticsInterviewDetail: visit }) => visit.interviewStatusDesc,
          tone: 'state',
        },
      ],
      actions: [
        toSubmit(interview, listedInterview.submit, interviewId),
        listedInterview.edit,
        listedReview(interview, interviewReview, reviewInterview.when, interviewId),
      ],
    },
    interviewId,
  ),
  [
    list(
      track,
      {
        // No review, so one list titled with the name of the kind. It asks for '0,1,4', the same
        // statuses as the pending tabs, and is the only one to send the code of the minutes.
        load: (query) =>
          getLogisticsDailyTrackPage({
            ...asked(query, 'dailyTrack'),
            ...ofUnit(query),
            investType: track.index,
            'riskCtrl.recordCode': query.recordCode,
            warehouseName: query.warehouseName,
          }),
        rows: [
          { label: '表单编号', value: 'trackCode' },
          { label: '二级部门', value: 'createDepName' },
          { label: '仓库名称', value: 'warehouseName' },
          {
            label: '风控纪要',
            value: ({ riskCtrl }) => riskCtrl?.recordCode,
            // Guards `open` below, where `riskCtrl!.id` would throw for a track without minutes.
            canOpen: ({ riskCtrl }) => !!riskCtrl,
            open: ({ riskCtrl }) => openPage(meetingSummaryDetails, { creditRiskId: riskCtrl!.id }),
          },
          { label: '创建人', value: 'createName' },
          created,
        ],
        actions: [editTrack],
      },
      track.name,
      '0,1,4',
      idOf,
    ),
  ],
  [
    listKind({
      title: images.name,
      // Picks single fields instead of using `asked`, as pictures are sought by page, dates and
      // warehouse id only. Any other filter value, such as a creator entered for another kind, is
      // ignored here.
      load: ({ pageNo, pageSize, startDate, endDate, warehouseId }: Query) =>
        getLogisticsImagePage({
          pageNo,
          pageSize,
          createStartTime: startDate,
          createEndTime: endDate,
          'warehouse.id': warehouseId,
        }),
      size: 4,
      wait: '加载中...',
      empty: '无记录！',
      part: PictureCard,
    }),
  ],
]
