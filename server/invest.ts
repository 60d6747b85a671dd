/*
 * Handles credit investigation forms from saving through review to cancellation. `saveInvestInfo`
 * creates or updates a form, puts it at status 0 and sends out to-dos; the review operations then
 * pass or reject it through `decide`. The form is found by `id` when saving but by `investId` in
 * the later operations. The filters and the page function are exported for use elsewhere.
 */
import { formatDate } from '@/common/dates'
import { customerOf } from './customer'
import { now } from './data'
import { beginInvestigation, investigationWorkflow, type Investigation } from './data/investigations'
import { moveTo } from './data/workflows'
import { decide, endToDos, sendToDos, type Verdict } from './decide'
import { bindFiles } from './file'
import {
  byId,
  done,
  has,
  is,
  numberIn,
  paged,
  refuse,
  select,
  since,
  until,
  type Ask,
  type Filters,
  type Operations,
} from './operation'

export const investigationFilters: Filters<Investigation> = {
  officeId: is(({ officeId }) => officeId),
  createCompanyId: is(({ createCompanyId }) => createCompanyId),
  createDepId: is(({ createDepId }) => createDepId),
  customerId: is(({ customerId }) => customerId),
  customerName: has(({ customerName }) => customerName),
  investType: is(({ investType }) => investType),
  investStatus: is(({ investStatus }) => investStatus),
  statusList: is(({ investStatus }) => investStatus),
  investStatusList: is(({ investStatus }) => investStatus),
  // Compares the start of the date, so '2024' finds '2024-05-01 00:00:00'.
  investYearForMB: ({ investDate }, year) => investDate.startsWith(year),
  investigatorName: has(({ investigatorName }) => investigatorName),
  investStartTime: since(({ investDate }) => investDate),
  investEndTime: until(({ investDate }) => investDate),
}
export const investigationPage = ({ data, fields }: Ask) =>
  paged(select(data.investigations, fields, investigationFilters), fields)

const requestedInvestigation = ({ data, fields }: Ask) => byId(data.investigations, fields.investId)
/**
 * Builds a handler for one verdict, which looks up the form anew on each request. Both passing
 * operations share it and differ in name only.
 */
const decideAs = (verdict: Verdict) => (ask: Ask) =>
  decide(ask, investigationWorkflow, requestedInvestigation(ask), verdict, {
    opinion: ask.fields.reviewRefuseRemarks,
  })

export const invest: Operations = {
  getInvestPage: investigationPage,

  saveInvestInfo({ data, fields, user }) {
    // Drops the time of day, so each saved date has the same form and ends in midnight.
    const investDate = `${formatDate(new Date(fields.investDate!), 'yyyy-MM-dd')} 00:00:00`
    const department = byId(data.departments, fields.createDepId)
    const head = {
      investDate,
      createCompanyId: numberIn(fields.createCompanyId),
      createDepId: department?.id,
      createDepName: department?.depName,
    }
    let form = byId(data.investigations, fields.id)
    // Only the creator may change an existing form, and not while it is at status 2, 3 or 5.
    if (form && (form.createBy.id !== user.id || [2, 3, 5].includes(form.investStatus)))
      return refuse('该资信调查表已不能修改，请刷新后再试')
    // An id that finds no form leads here too, and a new form is created.
    if (!form) {
      const customer = customerOf(data, fields.customerId)
      if (!customer) return refuse('客户不存在')
      // One above the highest id in use: 4 and 9 give 10. The list's order doesn't matter for
      // this.
      const id = Math.max(...data.investigations.map((each) => each.id)) + 1
      form = beginInvestigation(data.people, user, { id, investDate, createDate: now() }, customer)
      form.investType = fields.investType
      data.investigations.unshift(form)
    }
    // `Object.assign` changes the stored form itself and returns it, so new and edited forms share
    // these steps. The status is set before the to-dos go out.
    moveTo(investigationWorkflow, Object.assign(form, head), 0)
    sendToDos(data, investigationWorkflow, form)
    // Needs the form's id, so it must come after a new form has been created.
    bindFiles(data, fields.attacheFileIds_1, `${form.id}#1`)
    return form
  },

  investToReview: decideAs('pass'),
  investReviewThrough: decideAs('pass'),
  investReviewRejected(ask) {
    // The reason is written to the form only after the decision succeeded; a refused request
    // leaves the form's remarks as they were.
    const answer = decideAs('reject')(ask)
    if (answer.success) requestedInvestigation(ask)!.reviewRefuseRemarks = ask.fields.reviewRefuseRemarks
    return answer
  },
  investCancel(ask) {
    const found = requestedInvestigation(ask)
    // A form that isn't found fails this test as well, since its creator is undefined.
    if (found?.createBy.id !== ask.user.id) return refuse('只有创建人可以作废')
    // Puts a new array in place of the old one, so a reference to the earlier array still contains
    // the form.
    ask.data.investigations = ask.data.investigations.filter((each) => each !== found)
    endToDos(ask.data, investigationWorkflow, found)
    return done
  },
}
