/*
 * Lists visits to customers and warehouses, sends them to review and saves their form, working on
 * the rows of `data.logisticsVisits` in place. The form has two steps: saveLogisticsInterview
 * creates a visit or changes its head and sets status 0, then saveTexts adds the texts and moves
 * the visit to the status the form sends. Before the review, interviewToReview checks for pictures
 * and then hands over to the shared review operation.
 */
import type { VisitCollectionRow } from '@/api/customer-records'
import { same, type OperationResult } from '@/common/types'
import { codeOf } from './data/days'
import { beginRecord, logisticsVisitWorkflow, type LogisticsVisit } from './data/logistics-records'
import { moveTo } from './data/workflows'
import { filesOf } from './file'
import {
  saveForm,
  ofDays,
  onWarehouseOrCustomer,
  pageOf,
  reviewOf,
  saveSecondStep,
  requestedRecord,
  unitOf,
  type Begin,
} from './logistics-record'
import { byId, has, is, refuse, select, type Ask, type Filters, type Operations } from './operation'

const visitsTo = ({ data, fields }: Ask) => onWarehouseOrCustomer(data, data.logisticsVisits, fields)

const visitFilters: Filters<LogisticsVisit> = {
  parentId: is(({ parentId }) => parentId),
  createCompanyId: is(({ createCompanyId }) => createCompanyId),
  customerName: has(({ customerName }) => customerName),
  interviewType: is(({ proLogisticsInterviewDetail: { interviewType } }) => interviewType),
  statusList: is(({ proLogisticsInterviewDetail: { interviewStatus } }) => interviewStatus),
  ...ofDays('interview'),
  // A prefix test, so createDate has to begin with the year: '2023' matches '2023-05-04'.
  interviewYearForMB: ({ createDate }, value) => createDate.startsWith(value),
  year: ({ createDate }, value) => createDate.startsWith(value),
}

const review = reviewOf('interview', logisticsVisitWorkflow, ({ logisticsVisits }) => logisticsVisits)
/**
 * Interview type that may go to review without pictures.
 */
const RISK_WARNING = 8

export const logisticsVisits: Operations = {
  getInterviewDetailListByCustId: (ask) => select(visitsTo(ask), ask.fields, visitFilters),

  findInterviewParentListByCstmrId(ask): VisitCollectionRow[] {
    const { statusList = '', year = '' } = ask.fields
    const visits = select(visitsTo(ask), { statusList, year }, visitFilters)
    // A Set keeps first-seen order, so parentIds 1205, 1207, 1205 give two rows, with counts 2 and
    // 1. Each id comes from `visits`, so `own` has at least one entry.
    return [...new Set(visits.map(({ parentId }) => parentId))].map((id) => {
      const own = visits.filter(({ parentId }) => parentId === id)
      const { createDepName = '', warehouseName } = own[0]!
      return { id, createDepName, warehouseName, interviewCount: own.length }
    })
  },

  findCollectInterviewByCstmrId({ data, fields: { parentId = '', year = '' } }) {
    const visits = select(data.logisticsVisits, { parentId, year }, visitFilters)
    // Answers an entry for each of the three types, with an empty list where no visit matches.
    return [3, 4, 8].map((interviewType) => ({
      interviewType,
      proLogisticsInterviewParentList: visits.filter(
        ({ proLogisticsInterviewDetail: detail }) => detail.interviewType === interviewType,
      ),
    }))
  },

  ...review,
  // Stands after `...review` so that it replaces the shared operation of that name, which it still
  // calls. An unknown id passes the picture check, leaving the answer to that operation.
  interviewToReview(ask) {
    const visit = byId(ask.data.logisticsVisits, ask.fields.id)
    const isProved =
      !visit ||
      same(visit.proLogisticsInterviewDetail.interviewType, RISK_WARNING) ||
      filesOf(ask.data, logisticsVisitWorkflow.busiType, `${visit.id}#1`).length
    return isProved ? review.interviewToReview!(ask) : refuse('请先修改走访表，上传走访图片')
  },
  getLogisticsInterviewDetails: requestedRecord(({ logisticsVisits }) => logisticsVisits),
  getLogisticsInterviewParentPage: pageOf(({ logisticsVisits }) => logisticsVisits, logisticsVisitWorkflow),
}

function saveTexts(ask: Ask): OperationResult {
  const { id, interviewStatus, ...fields } = ask.fields
  // Only names beginning with 'field' go into the visit; other form values, such as
  // attacheFileIds_1, stay out of it.
  const texts = Object.entries(fields).filter(([name]) => name.startsWith('field'))
  return saveSecondStep(
    ask,
    logisticsVisitWorkflow,
    byId(ask.data.logisticsVisits, id),
    interviewStatus,
    (visit) => Object.assign(visit.proLogisticsInterviewDetail, Object.fromEntries(texts)),
  )
}

export const logisticsVisitForm: Operations = {
  getLogisticsInterviewDetails: ({ data, fields }) => byId(data.logisticsVisits, fields.interviewId),
  saveLogisticsInterview(ask) {
    const { interviewType, customerType, ...fields } = ask.fields
    // Visits of one customer and department share a parentId, on which the parent list groups:
    // customer 12 and department 305 give 12 * 100 + 5 = 1205.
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
    // saveForm merges only the top level, so `changes` is empty and the nested detail is filled in
    // afterwards.
    const saved = saveForm(ask, ask.data.logisticsVisits, begin, {})
    if ('success' in saved) return saved
    Object.assign(saved.proLogisticsInterviewDetail, {
      interviewUserIds: fields['proLogisticsInterviewDetail.interviewUserIds'],
      interviewUserNames: fields['proLogisticsInterviewDetail.interviewUserNames'],
      interviewDate: fields['proLogisticsInterviewDetail.interviewDate'],
    })
    return moveTo(logisticsVisitWorkflow, saved, 0)
  },
  saveInterviewForAgreement: saveTexts,
  saveInterviewForUsual: saveTexts,
  saveInterviewForRisk: saveTexts,
}
