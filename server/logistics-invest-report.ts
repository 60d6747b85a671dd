/*
 * Lists investigation reports with coordinates, pages and reviews them, and saves their form in
 * two steps. addLogisticsInvestReportForWarehouse creates a report or changes its subject and
 * date, then saveLogisticsInvestReport fills in the findings; both refuse once the report has been
 * reviewed. A draft may lack findings, but investReportToReview refuses it until the needed fields
 * are filled.
 */
import { customerOf } from './customer'
import { codeOf } from './data/days'
import { beginRecord, investReportWorkflow, subjectOf, type InvestReport } from './data/logistics-records'
import { moveTo } from './data/workflows'
import {
  findByCustomerId,
  isReviewed,
  saveForm,
  ofClass,
  pageOf,
  REVIEWED,
  reviewOf,
  saveSecondStep,
  requestedRecord,
  unitOf,
  type Begin,
} from './logistics-record'
import { byId, is, refuse, select, type Operations } from './operation'

/** Longitude and latitude of the warehouses' cities */
const positions: Record<string, [number, number]> = {
  太仓: [121.1, 31.5],
  嘉兴: [120.8, 30.8],
  舟山: [122.1, 30],
  天津: [117.2, 39.1],
  武汉: [114.3, 30.6],
}

/** Fields that may be empty in a draft, but not in a submitted report. */
const needed = {
  investUserName: '考察人员',
  contactName: '接触人员',
  address: '地址',
  investInfo: '考察情况',
} as const
/**
 * Gives the labels of the empty fields, in the order of `needed`: a report with only address and
 * investInfo gives 考察人员 and 接触人员. An unknown report counts as empty and gives all four.
 */
const missingIn = (report: Partial<InvestReport> = {}) =>
  Object.entries(needed).flatMap(([name, label]) => (report[name as keyof typeof needed] ? [] : label))

const review = reviewOf('investReport', investReportWorkflow, ({ investReports }) => investReports)

export const investReports: Operations = {
  // The region is worked out before select runs, since the filter needs it: '华东区' becomes '华东'.
  getInvestReportList: ({ data, fields }) =>
    select(
      data.investReports.map(({ id, warehouse, address }) => {
        // A city that is not in `positions` leaves both coordinates undefined; the report is still
        // mapped.
        const [longitude, latitude] = positions[warehouse?.cityName ?? ''] ?? []
        return { id, longitude, latitude, warehouse, address, region: warehouse?.bigArea.replace('区', '') }
      }),
      fields,
      { region: is(({ region }) => region) },
    ),
  ...findByCustomerId(
    ({ investReports }) => investReports,
    ({ reportStatus }) => reportStatus,
  ),
  ...review,
  // Has to follow `...review`, whose operation of the same name it replaces and calls once nothing
  // is missing.
  investReportToReview(ask) {
    const missing = missingIn(byId(ask.data.investReports, ask.fields.id))
    return missing.length
      ? refuse(`请先修改报告，填写${missing.join('、')}`)
      : review.investReportToReview!(ask)
  },
  getInvestReportPage: pageOf(({ investReports }) => investReports, investReportWorkflow, {
    ...ofClass,
    requireCompanyId: is(({ requireCompanyId }) => requireCompanyId),
    requireDepId: is(({ requireDepId }) => requireDepId),
  }),
}

export const investReportForm: Operations = {
  getLogisticsInvestReportDetials: requestedRecord(({ investReports }) => investReports),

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
    // saveForm checks the author but not the status, so a reviewed report has to be stopped here,
    // before anything is written.
    if (stored && isReviewed(investReportWorkflow, stored)) return REVIEWED
    // If no customer is found, the subject is left out of the changes and a stored report keeps
    // its own.
    const saved = saveForm(ask, ask.data.investReports, begin, {
      ...unitOf(ask, 'require'),
      ...(customer && subjectOf(customer, byId(ask.data.warehouses, ask.fields.warehouseId))),
      classifySecond,
      investDate,
    })
    return 'success' in saved ? saved : moveTo(investReportWorkflow, saved, Number(reportStatus))
  },
  saveLogisticsInvestReport(ask) {
    const { investUserName, contactName, address, investInfo, reportStatus } = ask.fields
    const changes = { investUserName, contactName, address, investInfo }
    return saveSecondStep(
      ask,
      investReportWorkflow,
      byId(ask.data.investReports, ask.fields.id),
      reportStatus,
      (report) => Object.assign(report, changes),
    )
  },
}
