/*
 * Defines the buttons that edit, submit, review or discuss logistics records, with conditions on
 * status, owner or privilege that decide when they appear. Edit and question buttons open a page
 * with the record's id. Submit and review buttons come from two local factories, which send a
 * request and then report the outcome through logisticsRecordChanged, so that open pages and lists
 * follow. Visits keep their status and the id for requests in a nested detail, so their buttons
 * use interviewId.
 */
import { openPage } from '@/host/windows'
import type { DailyTrackRecord } from '@/api/logistics-daily-track'
import { interviewReview, type LogisticsInterview } from '@/api/logistics-interview'
import { inventoryReview, type InventoryReport } from '@/api/logistics-inventory'
import { investReview, type CreditInvestigationTable } from '@/api/logistics-invest'
import { reportReview, type InvestigationReport } from '@/api/logistics-invest-report'
import { warehouseReview, type WarehouseInfoForm } from '@/api/logistics-warehouse-form'
import { app } from '@/common/app'
import { same, type Code, type Id, type OperationResult } from '@/common/types'
import {
  creditInvestigateCreate,
  investigateReportCreateFirst,
  logisticsDailyTrackCreate,
  logisticsInterviewCreate,
  logisticsInventoryCreate,
} from '@/module/logistics-investigate/logistics-investigate-create/pages'
import {
  replyLogisticsInventory,
  reviewLogisticsInventory,
} from '@/module/logistics-investigate/logistics-investigate-details/pages'
import type { RecordAction } from '@/ui/actions/record-action'
import { reviewAction, submitAction } from '../review/review-actions'
import { interviewId, logisticsKinds, type LogisticsKind } from './kinds'
import { logisticsRecordChanged } from './record-changed'

/**
 * kinds.ts spells DRAFT, IN_REVIEW and REJECTED out as '0,1,4' to find a user's own unfinished
 * records, so a changed number must be changed there too.
 */
export const DRAFT = 0
export const IN_REVIEW = 1
export const PASSED = 3
export const REJECTED = 4
/**
 * Status of a passed investigation report, where the other kinds use PASSED. In inventory reports
 * 5 instead means waiting for the second level of review.
 */
const APPROVED = 5
const QUESTION_OPEN = 7

/**
 * Read anew on each call, so the conditions below test whoever is signed in then, not when the
 * module loaded.
 */
const user = () => app.getUser()
export const isOwn = ({ createBy }: { createBy?: { id: Id } }) => same(createBy?.id, user().crmUserId)
const isOpen = (status?: Code) => same(status, DRAFT) || same(status, REJECTED)

interface Review {
  pass(id: Id): Promise<OperationResult>
  reject(id: Id, reason: string): Promise<OperationResult>
}

/** Button that passes a record or sends it back. `idOf` returns the id that the requests need. */
const review = <Item>(
  kind: LogisticsKind,
  { pass, reject }: Review,
  texts: { title: string; noun: string; toasts?: [passed?: string, rejected?: string]; wait?: string },
  idOf: (item: Item) => Id,
  passed = PASSED,
) =>
  reviewAction<Item>({
    ...texts,
    record: (item) => `${kind.name} ${idOf(item)}`,
    pass: (item) => pass(idOf(item)),
    reject: (item, reason) => reject(idOf(item), reason),
    // Without `done` the page and lists are still refreshed, but no record or status is named. A
    // passed report 12 is announced as investId 12 with status 5, a rejected one with status 4.
    changed: (isPassed, item, done) =>
      logisticsRecordChanged(
        kind,
        done ? { investId: idOf(item), status: isPassed ? passed : REJECTED } : undefined,
      ),
  })

/**
 * Counterpart of `review` for the author's side: success is announced with IN_REVIEW, the status
 * at which the review buttons for reports and visits appear.
 */
const submit = <Item>(
  kind: LogisticsKind,
  send: (id: Id) => Promise<OperationResult>,
  idOf: (item: Item) => Id,
) =>
  submitAction<Item>({
    record: (item) => `${kind.name} ${idOf(item)}`,
    send: (item) => send(idOf(item)),
    done: '提交复核成功',
    changed: (item, done) =>
      logisticsRecordChanged(kind, done ? { investId: idOf(item), status: IN_REVIEW } : undefined),
  })

/** The review button in lists, which names the kind of record: "审核考察报告". */
export const listedReview = <Item>(
  kind: LogisticsKind,
  reviews: Review,
  when: RecordAction<Item>['when'],
  idOf: (item: Item) => Id,
): RecordAction<Item> => ({
  ...review(kind, reviews, { title: `审核${kind.name}`, noun: kind.name }, idOf),
  when,
})

/**
 * For kinds whose requests take the record's own id; visits need interviewId instead.
 */
export const idOf = ({ id }: { id: Id }) => id
const toasts: [string, string] = ['复核成功', '已驳回']

export const editTable: RecordAction<CreditInvestigationTable> = {
  title: '修改',
  // Only a draft or a rejected table can be edited, and only by its creator; while it is in review
  // the button is gone.
  when: (table) => isOpen(table.investStatus) && isOwn(table),
  open: ({ id }) => openPage(creditInvestigateCreate, { investId: id }),
}
/**
 * `when` follows the spread, so it replaces any condition that reviewAction may set. Keep that
 * order in the review buttons below.
 */
export const reviewTable: RecordAction<CreditInvestigationTable> = {
  ...review(logisticsKinds.invest, investReview, { title: '复核考察表', noun: '考察表', toasts }, idOf),
  // Holding the privilege is not enough here: the reviewer must also be the table's companyLeader.
  when: ({ investStatus, companyLeader }) =>
    same(investStatus, IN_REVIEW) &&
    same(companyLeader, user().crmUserId) &&
    user().isPrivilege('review-invest'),
}

export const editReport: RecordAction<InvestigationReport> = {
  title: '修改',
  when: (report) => isOpen(report.reportStatus) && isOwn(report),
  open: ({ id }) => openPage(investigateReportCreateFirst, { investId: id }),
}
export const submitReport: RecordAction<InvestigationReport> = {
  ...submit(logisticsKinds.report, reportReview.submit, idOf),
  // Narrower than editReport: after a rejection (4) the user can edit the report, but this button
  // stays hidden.
  when: (report) => same(report.reportStatus, DRAFT) && isOwn(report),
}
export const reviewReport: RecordAction<InvestigationReport> = {
  ...review(
    logisticsKinds.report,
    reportReview,
    { title: '复核考察报告', noun: '考察报告', toasts: ['复核通过', '已驳回'] },
    idOf,
    APPROVED,
  ),
  when: ({ reportStatus }) =>
    same(reportStatus, IN_REVIEW) && user().isPrivilege('review-investigate-report'),
}

export const editInventory: RecordAction<InventoryReport> = {
  title: '修改',
  when: (report) => isOpen(report.inventoryStatus) && isOwn(report),
  open: ({ id }) => openPage(logisticsInventoryCreate, { investId: id }),
}

/** Status and privilege for the two levels of review on the page of an inventory report. */
const inventoryLevels = [
  { status: 2, privilege: 'logisticsInventory-operatorReview' },
  { status: 5, privilege: 'logisticsInventory-managerReview' },
] as const
/** Returns the level, 1 or 2, at which this user can review a report now, otherwise 0. */
const levelOf = ({ inventoryStatus }: InventoryReport) =>
  1 +
  inventoryLevels.findIndex(
    ({ status, privilege }) => same(inventoryStatus, status) && user().isPrivilege(privilege),
  )

/** Asks colleagues about a report before its review. */
export const askAboutInventory: RecordAction<InventoryReport> = {
  title: '沟通',
  // Status 5 with the manager privilege matches index 1 and gives level 2. Status 2 with only that
  // privilege matches nothing, so findIndex returns -1, the level is 0 and the button is hidden.
  when: (report) => levelOf(report) > 0,
  open: (report) =>
    openPage(reviewLogisticsInventory, {
      inventoryId: report.id,
      communicateRole: levelOf(report),
      about: report.inventoryName,
    }),
}
export const answerAboutInventory: RecordAction<InventoryReport> = {
  title: '回复',
  primary: true,
  // The ids come in one comma-separated value: '12, 34' gives 12 and 34 after trimming. String()
  // also covers a lone id that is a number, which has no split.
  when: ({ inventoryStatus, communicatorIds = '' }) =>
    same(inventoryStatus, QUESTION_OPEN) &&
    String(communicatorIds)
      .split(',')
      .some((id) => same(id.trim(), user().crmUserId)),
  open: ({ id, communicateRole = '', inventoryName }) =>
    openPage(replyLogisticsInventory, { inventoryId: id, communicateRole, about: inventoryName }),
}

export const reviewInventory: RecordAction<InventoryReport> = {
  ...review(
    logisticsKinds.inventory,
    inventoryReview,
    { title: '复核盘点报告', noun: '盘点报告', toasts, wait: '审核中...' },
    idOf,
  ),
  when: (report) => levelOf(report) > 0,
}

export const reviewWarehouseForm: RecordAction<WarehouseInfoForm> = {
  ...review(
    logisticsKinds.warehouse,
    warehouseReview,
    { title: '审核仓库信息收集表报告', noun: '仓库信息收集表' },
    idOf,
  ),
  when: ({ warehouseStatus, companyLeader }) =>
    same(warehouseStatus, IN_REVIEW) &&
    same(companyLeader, user().crmUserId) &&
    user().isPrivilege('review-warehouse-info'),
}

export const submitInterview: RecordAction<LogisticsInterview> = {
  ...submit(logisticsKinds.interview, interviewReview.submit, interviewId),
  when: ({ proLogisticsInterviewDetail: visit }) => same(visit.interviewStatus, DRAFT) && isOwn(visit),
}
export const editInterview: RecordAction<LogisticsInterview> = {
  title: '修改',
  when: ({ proLogisticsInterviewDetail: visit }) => isOpen(visit.interviewStatus) && isOwn(visit),
  open: (visit) => openPage(logisticsInterviewCreate, { investId: interviewId(visit) }),
}
/** Buttons in lists. They are shown to the user who has created the row, not its detail. */
export const listedInterview = {
  submit: {
    ...submitInterview,
    when: (row: LogisticsInterview) =>
      same(row.proLogisticsInterviewDetail.interviewStatus, DRAFT) && isOwn(row),
  },
  edit: {
    ...editInterview,
    when: (row: LogisticsInterview) => isOpen(row.proLogisticsInterviewDetail.interviewStatus) && isOwn(row),
  },
}
export const reviewInterview: RecordAction<LogisticsInterview> = {
  ...review(
    logisticsKinds.interview,
    interviewReview,
    { title: '复核物流走访表', noun: '物流走访表', toasts },
    interviewId,
  ),
  // Any holder of the privilege may review a visit; no leader is compared, unlike tables and
  // warehouse forms.
  when: ({ proLogisticsInterviewDetail: visit }) =>
    same(visit.interviewStatus, IN_REVIEW) && user().isPrivilege('review-logistics-interview'),
}

/**
 * There is no status test here, so the creator keeps this button whatever state the record is in.
 */
export const editTrack: RecordAction<DailyTrackRecord> = {
  title: '变更',
  when: isOwn,
  open: ({ id }) => openPage(logisticsDailyTrackCreate, { investId: id }),
}
