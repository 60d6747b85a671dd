/*
 * Keeps the visit records in `data.olderVisits`: one request saves them, two decide on them and
 * two read them. A save merges the request's fields into a new or existing record, derives names
 * and phone numbers from its ids and then moves it through the workflow. Both decisions hand the
 * record to `decide` with the same workflow.
 */
import { now } from './data'
import { codeOf } from './data/days'
import { olderVisitWorkflow, type OlderRecord } from './data/older-visits'
import { writtenBy } from './data/people'
import { moveTo } from './data/workflows'
import { decide, type Verdict } from './decide'
import { byId, is, numberIn, refuse, select, type Ask, type Operations } from './operation'

const decideAs = (verdict: Verdict) => (ask: Ask) =>
  decide(ask, olderVisitWorkflow, byId(ask.data.olderVisits, ask.fields.interviewId), verdict)

/** Saves the head or the texts of a visit. The first save creates the record, status 1 submits it. */
function save(ask: Ask) {
  const { data, user, fields } = ask
  // Status and type are taken out here so that the merge below can't store them as texts. The type
  // is set only on creation, the status goes to `moveTo`.
  const { step: _, id, interviewStatus, interviewType, ...entries } = fields
  const existing = byId(data.olderVisits, id)
  if (id && !existing) return refuse('没有找到这条记录')
  // Only the user who created the record may change it, and only in status 0 or 2.
  if (existing && (existing.createBy.id !== user.id || ![0, 2].includes(existing.interviewStatus)))
    return refuse('该走访表已提交，不能再修改')
  const newId = Math.max(...data.olderVisits.map((each) => each.id)) + 1
  const found: OlderRecord = existing ?? {
    id: newId,
    interviewCode: codeOf('LZ', newId, now()),
    interviewType: Number(interviewType),
    interviewStatus: 0,
    ...writtenBy(user),
    updateDate: now(),
  }
  Object.assign(found, entries)
  const leader = byId(data.people, String(found.interviewLeader))
  const recorder = byId(data.people, String(found.recorder))
  // Must follow the merge, so that names match the ids just saved. An unknown id overwrites the
  // old name with `undefined`.
  Object.assign(found, {
    customerId: numberIn(String(found.customerId ?? '')),
    customerName: byId(data.customers, String(found.customerId))?.customerName,
    createCompanyName: byId(data.companies, String(found.createCompanyId))?.companyName,
    createDepName: byId(data.departments, String(found.createDepId))?.depName,
    interviewLeaderName: leader?.userName,
    leaderMobile: leader?.mobile,
    recorderName: recorder?.userName,
    recorderMobile: recorder?.mobile,
  })
  if (!existing) data.olderVisits.unshift(found)
  moveTo(olderVisitWorkflow, found, Number(interviewStatus))
  return { id: found.id }
}

export const olderVisit: Operations = {
  saveInterviewInfo: save,
  interviewReviewThrough: decideAs('pass'),
  intviewReviewRejected: decideAs('reject'),
}

/** Requests of the customers' pages. */
export const olderVisits: Operations = {
  getCustInterviewInfoById: ({ data, fields }) => byId(data.olderVisits, fields.id),
  getCustInterviewInfoList: ({ data, fields }) =>
    select(data.olderVisits, fields, {
      customerId: is(({ customerId }) => customerId),
      interviewYearForMB: is(({ interviewDate }) => interviewDate?.slice(0, 4)),
    }),
}
