/*
 * Answers requests about logistics records of several kinds, from form to review.
 * `logisticsReviews` groups listing and review by kind, while `logisticsInvestigate` holds the
 * form requests under flat names. A form goes through `keep`, which finds or creates the row, or
 * through `settle`, which completes a stored row and moves it on; a verdict goes from reviewOf to
 * decide. They change the rows in `data` in place, so the row that `keep` returns is the stored
 * one. Refusals are told from rows by their `success` key.
 */
import type { Code, OperationResult } from '@/common/types'
import { customerOf } from './customer'
import { now, type Data, type Person } from './data'
import type { Customer } from './data/customers'
import { codeOf } from './data/days'
import { beginInventory, inventoryWay } from './data/inventories'
import {
  beginRecord,
  investReportWay,
  logisticsInvestWay,
  logisticsVisitWay,
  storer,
  subjectOf,
  warehouseFormWay,
  type DailyTrack,
  type InvestReport,
  type LogisticsInvest,
  type LogisticsVisit,
  type Written,
} from './data/logistics-records'
import { leadersOf } from './data/people'
import type { Warehouse } from './data/warehouses'
import { moveTo, type Decided, type Way } from './data/ways'
import { decide, tellNext, type Verdict } from './decide'
import { bindFiles, filesOf } from './file'
import { recordFilters } from './logistics-records'
import {
  byId,
  done,
  has,
  is,
  paged,
  refuse,
  select,
  since,
  until,
  type Ask,
  type Filters,
  type Operations,
} from './operation'

const sought =
  <Row extends Decided>(rowsOf: (data: Data) => Row[]) =>
  ({ data, fields: { id } }: Ask) =>
    byId(rowsOf(data), id)

/** The review of a kind, whose operations begin alike. */
function reviewOf<Row extends Decided>(
  name: string,
  way: Way<Row>,
  rowsOf: (data: Data) => Row[],
): Operations {
  // Hands on whatever the lookup gives, even no row, so an unknown id is left for decide to
  // answer.
  const by = (verdict: Verdict) => (ask: Ask) =>
    decide(ask, way, sought(rowsOf)(ask), verdict, { opinion: ask.fields.refuseRemarks })
  return {
    [`${name}ToReview`]: by('pass'),
    [`${name}ReviewThrough`]: by('pass'),
    [`${name}RefuseAudit`]: by('reject'),
  }
}

/** A page of a kind. Daily tracks are in no status. */
const pageOf =
  <Row extends Written & Decided>(
    rowsOf: (data: Data) => Row[],
    way?: Way<Row>,
    filters: Filters<Row> = {},
  ) =>
  ({ data, fields }: Ask) =>
    paged(
      select(rowsOf(data), fields, {
        ...recordFilters,
        ...(way && { statusList: is(way.statusOf) }),
        ...filters,
      }),
      fields,
    )
const ofClass = { classifySecond: is(({ classifySecond }: { classifySecond?: Code }) => classifySecond) }

const visitOf = sought(({ logisticsVisits }) => logisticsVisits)

/** The unit that a form names, if it is for a new record. */
function unitOf({ data, fields }: Ask, side: 'create' | 'require') {
  // With side 'create' this reads createCompanyId and createDepId and returns four keys beginning
  // with 'create'. The names come from the stored company and department, not from the form.
  const company = byId(data.companies, fields[`${side}CompanyId`])
  const department = byId(data.departments, fields[`${side}DepId`])
  return {
    [`${side}CompanyId`]: company?.id,
    [`${side}CompanyName`]: company?.companyName,
    [`${side}DepId`]: department?.id,
    [`${side}DepName`]: department?.depName,
  }
}

/**
 * Builds a complete new row without storing it; `keep` calls it only once the customer is known
 * and adds the row to the list itself. The warehouse may be missing.
 */
type Begin<Row> = (
  writer: Person,
  made: Pick<Written, 'id' | 'createDate'>,
  customer: Customer,
  warehouse?: Warehouse,
) => Row

/** Takes a form into its stored record, which only its writer may change, or into a new one. */
function keep<Row extends Written & Decided>(
  { data, fields, user }: Ask,
  rows: Row[],
  begin: Begin<Row>,
  changes: Partial<Row>,
): Row | OperationResult {
  let row = byId(rows, fields.id)
  if (row && row.createBy.id !== user.id) return refuse('只有创建人可以修改')
  if (!row) {
    const customer = customerOf(data, fields.customerId)
    if (!customer) return refuse('客户不存在')
    // One above the highest id, wherever that stands in the list: 401, 407 and 403 give 408.
    const made = { id: Math.max(...rows.map(({ id }) => id)) + 1, createDate: now() }
    row = begin(user, made, customer, byId(data.warehouses, fields.warehouseId))
    rows.unshift(row)
  }
  // Has to wait until a new row has its id, which is part of the key: row 408 gets '408#1'.
  // getLogisticsImagePage reads its pictures under a key of the same form.
  bindFiles(data, fields.attacheFileIds_1, `${row.id}#1`)
  // Object.assign also copies undefined, so a key listed in `changes` is replaced even if the form
  // left its field out. It returns the stored row itself, which callers go on changing.
  return Object.assign(row, changes)
}
/**
 * Works as long as no kind of row has a `success` field.
 */
const told = (kept: Written | OperationResult) => ('success' in kept ? kept : done)

function cancel<Row extends Written & Decided>(ask: Ask, way: Way<Row>, rows: Row[]): OperationResult {
  const row = byId(rows, ask.fields.id)
  // An unknown id gives undefined here and gets the same refusal as another person's record.
  if (row?.createBy.id !== ask.user.id) return refuse('只有创建人可以作废')
  moveTo(way, row, CANCELLED)
  return done
}
const CANCELLED = 6

/** Who wrote a record may change it until it has been reviewed: as a draft, before its review, and when it was sent back. */
const isReviewed = <Row extends Decided>(way: Way<Row>, row: Row) =>
  ![0, 1, 4].includes(Number(way.statusOf(row)))
/**
 * One object shared by the operations that refuse for this reason, so it must not be changed after
 * it is returned.
 */
const REVIEWED = refuse('该记录已复核，不能再修改')

/** The second step of a form: what was found goes into the record, which stays a draft or goes to its review. */
function settle<Row extends Decided>(
  ask: Ask,
  way: Way<Row>,
  row: Row | undefined,
  status = '0',
  change: (row: Row) => void,
): OperationResult {
  // Also catches a missing row, so `row` is certain to exist below.
  if (row?.createBy.id !== ask.user.id) return refuse('只有创建人可以修改')
  if (isReviewed(way, row)) return REVIEWED
  change(row)
  bindFiles(ask.data, ask.fields.attacheFileIds_1, `${row.id}#1`)
  // Without a status from the form this is Number('0'), and the record stays a draft.
  moveTo(way, row, Number(status))
  // Comes after the move, so tellNext gets the row in its new status.
  tellNext(ask.data, way, row)
  return done
}

function saveTexts(ask: Ask): OperationResult {
  const { id, interviewStatus, ...fields } = ask.fields
  // Keeps the pairs whose name begins with 'field': field1 is kept, attacheFileIds_1 is not, and
  // `settle` reads that one from the request itself.
  const texts = Object.entries(fields).filter(([name]) => name.startsWith('field'))
  return settle(ask, logisticsVisitWay, byId(ask.data.logisticsVisits, id), interviewStatus, (visit) =>
    Object.assign(visit.proLogisticsInterviewDetail, Object.fromEntries(texts)),
  )
}

/** What can be done with the records of each kind, below its own path. */
export const logisticsReviews = {
  invest: {
    ...reviewOf('invest', logisticsInvestWay, ({ logisticsInvests }) => logisticsInvests),
    getLogisticsInvestPage: pageOf(({ logisticsInvests }) => logisticsInvests, logisticsInvestWay, ofClass),
  },
  investReport: {
    ...reviewOf('investReport', investReportWay, ({ investReports }) => investReports),
    getInvestReportPage: pageOf(({ investReports }) => investReports, investReportWay, {
      ...ofClass,
      requireCompanyId: is(({ requireCompanyId }) => requireCompanyId),
      requireDepId: is(({ requireDepId }) => requireDepId),
    }),
  },
  inventory: {
    ...reviewOf('inventory', inventoryWay, ({ inventories }) => inventories),
    // Filters run on the stored reports, and only then is each cut down to the fields for
    // pictures. A report without a jpg stays, with an empty attachFileList.
    getLogisticsImagePage: ({ data, fields }) =>
      paged(
        select(data.inventories, fields, {
          'warehouse.id': is(({ warehouseId }) => warehouseId),
          createStartTime: since(({ createDate }) => createDate),
          createEndTime: until(({ createDate }) => createDate),
        }).map(({ id, inventoryCode, createDate, warehouse }) => ({
          id,
          code: inventoryCode,
          createDate,
          warehouse,
          attachFileList: filesOf(data, inventoryWay.busiType, `${id}#1`).filter(
            ({ fileExt }) => fileExt === 'jpg',
          ),
        })),
        fields,
      ),
  },
  warehouse: {
    ...reviewOf('warehouse', warehouseFormWay, ({ warehouseForms }) => warehouseForms),
    getDetail: sought(({ warehouseForms }) => warehouseForms),
    getLogisticsWarehousePage: pageOf(({ warehouseForms }) => warehouseForms, warehouseFormWay),
  },
  interview: {
    ...reviewOf('interview', logisticsVisitWay, ({ logisticsVisits }) => logisticsVisits),
    getLogisticsInterviewDetails: visitOf,
    getLogisticsInterviewParentPage: pageOf(({ logisticsVisits }) => logisticsVisits, logisticsVisitWay),
  },
  dailyTrack: {
    getDetail: sought(({ dailyTracks }) => dailyTracks),
    getLogisticsDailyTrackPage: pageOf(({ dailyTracks }) => dailyTracks, undefined, {
      'riskCtrl.recordCode': has(({ riskCtrl }) => riskCtrl?.recordCode),
    }),
    // No move follows, since tracks have no status. riskCtrl holds the risk summary itself rather
    // than its id, which the filter on riskCtrl.recordCode relies on.
    saveDailyTrackNew: (ask) =>
      told(
        keep<DailyTrack>(
          ask,
          ask.data.dailyTracks,
          (writer, made, ...about) => ({
            ...beginRecord(writer, made, ...about),
            ...unitOf(ask, 'create'),
            trackCode: codeOf('GZ', made.id, made.createDate),
          }),
          {
            trackDetail: ask.fields.trackDetail,
            riskCtrl: byId(ask.data.riskSummaries, ask.fields.riskId),
          },
        ),
      ),
  },
} satisfies Record<string, Operations>

export const logisticsInvestigate: Operations = {
  getLogisticsInvestDetials: ({ data, fields }) => byId(data.logisticsInvests, fields.logisticsInvestId),
  getLogisticsInvestReportDetials: sought(({ investReports }) => investReports),
  getLogisticsInventoryDetials: sought(({ inventories }) => inventories),
  getLogisticsInventoryDetialsAndList: sought(({ inventories }) => inventories),

  saveLogisticsInvest(ask) {
    const { classifySecond, templateType, mainTalkContent, otherRemarks } = ask.fields
    // `keep` calls this for a new record only: code, unit and company leader are set once, and an
    // edit touches just the four fields in `changes`.
    const begin: Begin<LogisticsInvest> = (writer, made, ...about) =>
      moveTo(
        logisticsInvestWay,
        {
          ...beginRecord(writer, made, ...about),
          ...unitOf(ask, 'create'),
          investCode: codeOf('CY', made.id, made.createDate),
          ...storer,
          classifyFirst: '03',
          companyLeader: leadersOf(ask.data.people, writer).companyLeader,
          investStatus: 0,
        },
        0,
      )
    const changes = { classifySecond, templateType, mainTalkContent, otherRemarks }
    return told(keep(ask, ask.data.logisticsInvests, begin, changes))
  },
  cancelLogisticsInvest: (ask) => cancel(ask, logisticsInvestWay, ask.data.logisticsInvests),

  saveLogisticsInventory(ask) {
    const { inventoryDate, existProblems } = ask.fields
    // New reports start at status 0 inside the begin function; an edit does not go through moveTo
    // and leaves the status alone.
    return told(
      keep(
        ask,
        ask.data.inventories,
        (writer, made, customer, warehouse) =>
          moveTo(
            inventoryWay,
            { ...beginInventory(writer, made, customer, warehouse!), ...unitOf(ask, 'require') },
            0,
          ),
        { inventoryDate, inventoryDateBegin: inventoryDate, inventoryDateEnd: inventoryDate, existProblems },
      ),
    )
  },
  cancelLogisticsInventory: (ask) => cancel(ask, inventoryWay, ask.data.inventories),

  addLogisticsInvestReportForWarehouse(ask) {
    const { classifySecond, investDate, reportStatus } = ask.fields
    const begin: Begin<InvestReport> = (writer, made, ...about) => ({
      ...beginRecord(writer, made, ...about),
      reportCode: codeOf('KC', made.id, made.createDate),
      investType: 1,
      customerTypeName: '供应商',
      classifyFirst: '03',
      reportStatus: 0,
    })
    const customer = customerOf(ask.data, ask.fields.customerId)
    const stored = byId(ask.data.investReports, ask.fields.id)
    // `keep` looks at the author only, so the status has to be checked before it writes.
    if (stored && isReviewed(investReportWay, stored)) return REVIEWED
    const kept = keep(ask, ask.data.investReports, begin, {
      ...unitOf(ask, 'require'),
      ...(customer && subjectOf(customer, byId(ask.data.warehouses, ask.fields.warehouseId))),
      classifySecond,
      investDate,
    })
    // A refusal goes back as it is; a saved row moves to the status the form sent, with '1' turned
    // into 1.
    return 'success' in kept ? kept : moveTo(investReportWay, kept, Number(reportStatus))
  },
  saveLogisticsInvestReport(ask) {
    const { investUserName, contactName, address, investInfo, reportStatus } = ask.fields
    const changes = { investUserName, contactName, address, investInfo }
    return settle(ask, investReportWay, byId(ask.data.investReports, ask.fields.id), reportStatus, (report) =>
      Object.assign(report, changes),
    )
  },

  getLogisticsInterviewDetails: ({ data, fields }) => byId(data.logisticsVisits, fields.interviewId),
  saveLogisticsInterview(ask) {
    const { interviewType, customerType, ...fields } = ask.fields
    // parentId joins customer and department: customer 7 and department 214 give 7 * 100 + 14 =
    // 714, the same for each later visit of that pair. The detail shares the id and date of the
    // visit.
    const begin: Begin<LogisticsVisit> = (writer, made, customer, warehouse) => ({
      ...beginRecord(writer, made, customer, warehouse),
      ...unitOf(ask, 'create'),
      customerType,
      parentId: customer.id * 100 + (Number(fields.createDepId) % 100),
      proLogisticsInterviewDetail: {
        id: made.id,
        interviewCode: codeOf('WF', made.id, made.createDate),
        interviewType,
        interviewStatus: 0,
        createDate: made.createDate,
        createBy: { id: writer.id, userName: writer.userName },
      },
    })
    // `changes` is empty because Object.assign in `keep` would replace the whole nested detail and
    // lose its code and type.
    const kept = keep(ask, ask.data.logisticsVisits, begin, {})
    if ('success' in kept) return kept
    Object.assign(kept.proLogisticsInterviewDetail, {
      interviewUserIds: fields['proLogisticsInterviewDetail.interviewUserIds'],
      interviewUserNames: fields['proLogisticsInterviewDetail.interviewUserNames'],
      interviewDate: fields['proLogisticsInterviewDetail.interviewDate'],
    })
    // Sets status 0 after an edit too; the saveInterviewFor requests carry the visit further. The
    // answer is the visit, whose id those requests need.
    return moveTo(logisticsVisitWay, kept, 0)
  },
  saveInterviewForAgreement: saveTexts,
  saveInterviewForUsual: saveTexts,
  saveInterviewForRisk: saveTexts,
}
