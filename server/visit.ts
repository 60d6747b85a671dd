/*
 * Stores visits to customers and takes them through draft, submission and review. A visit begins
 * either as an answer to a task, saved in two steps, or from the form for its customer and
 * visitors, followed by saves of its texts. Each save checks that the author may still change the
 * visit, writes the fields and puts the visit back to draft; submitting is a separate move after
 * that. To-dos are sent again after each of these moves, so they follow the state of the visit.
 * The filters, the page function and the type label are exported for use elsewhere.
 */
import { same } from '@/common/types'
import { customerOf } from './customer'
import { now, type Data } from './data'
import { taskWorkflow } from './data/visit-tasks'
import { draftVisit, TASK, visitWorkflow, type Visit } from './data/visits'
import { moveTo } from './data/workflows'
import { decide, endToDos, sendToDos, type Verdict } from './decide'
import { filesOf } from './file'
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

/** Filters for lists of visits, by field of the request. */
export const visitFilters: Filters<Visit> = {
  'createBy.id': is(({ createBy }) => createBy.id),
  officeId: is(({ officeId }) => officeId),
  createCompanyId: is(({ createCompanyId }) => createCompanyId),
  createDepId: is(({ createDepId }) => createDepId),
  customerId: is(({ customerId }) => customerId),
  customerName: has(({ customerName }) => customerName),
  createByName: has(({ createBy }) => createBy.userName),
  interviewType: is(({ proCstmrInterviewDetail: { interviewType } }) => interviewType),
  interviewStatus: is(({ proCstmrInterviewDetail: { interviewStatus } }) => interviewStatus),
  statusList: is(({ proCstmrInterviewDetail: { interviewStatus } }) => interviewStatus),
  'proCstmrInterviewDetail.interviewUserIds': ({ proCstmrInterviewDetail: { interviewUserIds } }, value) =>
    (interviewUserIds ?? '').split(',').includes(value),
  interviewStartTime: since(({ createDate }) => createDate),
  interviewEndTime: until(({ createDate }) => createDate),
  // The creation date begins with the year, so a prefix test is enough.
  year: ({ createDate }, value) => createDate.startsWith(value),
}

export const visitPage = ({ data, fields }: Ask) => paged(select(data.visits, fields, visitFilters), fields)

/**
 * Dictionary values are text while the visit holds a number, hence the conversion. A type without
 * an entry gives an empty label.
 */
export const typeName = ({ dictionary }: Data, { proCstmrInterviewDetail: { interviewType } }: Visit) =>
  dictionary.find(({ type, value }) => type === 'interview_type_detail' && value === String(interviewType))
    ?.label ?? ''

/**
 * Review requests name the visit by interviewId, whereas the saving functions below look it up by
 * id.
 */
const requestedVisit = ({ data, fields }: Ask) => byId(data.visits, fields.interviewId)
const decideAs = (verdict: Verdict) => (ask: Ask) =>
  decide(ask, visitWorkflow, requestedVisit(ask), verdict, { opinion: ask.fields.reviewRefuseRemarks })

/** Authors may change a visit until it has been reviewed. */
const REVIEWED = refuse('该走访表已复核，不能再修改')
/**
 * Both conditions must hold: the user is the author and the status is one of these four. Status 1
 * is among them, so a submitted visit can still be changed; status 3, set by finishAnswer, closes
 * it.
 */
const isOpen = ({ createBy, proCstmrInterviewDetail: { interviewStatus } }: Visit, { user }: Ask) =>
  createBy.id === user.id && [0, 1, 4, 7].includes(interviewStatus)

/**
 * Saving takes a visit back to status 0 from whichever open status it had, so an edit after
 * submission withdraws it until it is submitted again. The move comes first because the to-dos
 * depend on the new state.
 */
function redraft({ data }: Ask, found: Visit) {
  moveTo(visitWorkflow, found, 0)
  sendToDos(data, visitWorkflow, found)
}

/** Saves the texts of a visit. Status 1 submits it. */
function saveTexts(ask: Ask) {
  const { id, interviewStatus, interviewDate, ...texts } = ask.fields
  const found = byId(ask.data.visits, id)
  if (!found) return refuse('没有找到这条记录')
  if (!isOpen(found, ask)) return REVIEWED
  const detail = found.proCstmrInterviewDetail
  for (const slot of ['field1', 'field2', 'field3', 'field4', 'field5'] as const) {
    // Only an absent field is skipped. An empty text is stored, which lets the author clear a
    // field, and a form that sends two of the slots leaves the other three alone.
    if (texts[slot] !== undefined) detail[slot] = texts[slot]
  }
  // Puts a zero before digits that stand alone, so "2025-3-7" becomes "2025-03-07" while "2025"
  // and "12" stay as they are.
  if (interviewDate) detail.interviewDate = interviewDate.replace(/\b\d\b/g, '0$&')
  redraft(ask, found)
  // Submission passes the visit on from the draft state that redraft has just set, so it starts
  // from the same point for new and edited visits.
  return interviewStatus === '1' ? decide(ask, visitWorkflow, found, 'pass') : done
}

/** Saves the first step of an answer to a visit task. The first save creates the visit. */
function saveAnswer(ask: Ask) {
  const { data, user, fields } = ask
  const task = byId(data.visitTasks, fields.taskId)
  // Looks by id first and then by task. A repeated first step without an id therefore changes the
  // visit that already answers the task and does not create a second one.
  const existing =
    byId(data.visits, fields.id) ?? data.visits.find(({ taskId }) => task && taskId === task.id)
  if (existing && !isOpen(existing, ask)) return REVIEWED
  // An existing visit may go on without its task; a new one needs the task for its customer and
  // target.
  if (!existing && !task) return refuse('没有找到该任务')
  const found =
    existing ?? draftVisit(Math.max(...data.visits.map(({ id }) => id)) + 1, user, data.people, now())
  const { interviewLeader, customerPhone, interviewAddress, interviewDate } = fields
  // Runs on creation only, so later saves keep the customer, the visitor and the link to the task.
  // The new visit is the user's own, with the user as its single visitor.
  if (task && !existing) {
    const { id: taskId, customerId, customerName, interviewTarget } = task
    Object.assign(found, {
      taskId,
      customerId,
      customerName,
      interviewTask: interviewTarget,
      parentId: found.id + 500,
    })
    Object.assign(found.proCstmrInterviewDetail, {
      interviewType: TASK,
      interviewUserIds: String(user.id),
      interviewUserNames: user.userName,
    })
    data.visits.unshift(found)
  }
  // Name and mobile are copied from the person found. An unknown id clears both, since undefined
  // replaces the earlier values.
  const leader = byId(data.people, interviewLeader)
  Object.assign(found, { interviewLeaderName: leader?.userName, interviewLeaderMobile: leader?.mobile })
  // Unlike saveTexts, this writes each field whether or not it was sent, so a request must carry
  // the whole first step.
  Object.assign(found.proCstmrInterviewDetail, {
    field1: interviewLeader,
    field3: interviewAddress,
    field4: customerPhone,
    interviewDate,
  })
  redraft(ask, found)
  return { interviewId: found.id }
}

/**
 * Saves the second step of an answer: the result of the visit. Status 1 submits it, 3 finishes it without a review.
 * Both also finish the task.
 */
function finishAnswer(ask: Ask) {
  const { data, fields } = ask
  const found = byId(data.visits, fields.id)
  if (!found) return refuse('没有找到这条记录')
  if (!isOpen(found, ask)) return REVIEWED
  const { ourParticipants, otherParticipants, interviewResult, interviewStatus } = fields
  Object.assign(found.proCstmrInterviewDetail, {
    field5: ourParticipants,
    field6: otherParticipants,
    field7: interviewResult,
  })
  redraft(ask, found)
  // A visit that did not come from a task finds nothing here, and the rest goes on without one.
  const task = data.visitTasks.find(({ id }) => id === found.taskId)
  // The accepted values are also the status numbers that the visit moves to. With any other value
  // the texts are kept, the visit stays a draft and the task is left unfinished.
  if (interviewStatus === '1' || interviewStatus === '3') {
    if (task) sendToDos(data, taskWorkflow, moveTo(taskWorkflow, task, 3))
    // Moves the visit directly to the given status, where saveTexts goes through decide. This must
    // follow redraft, which would otherwise set it back to 0.
    moveTo(visitWorkflow, found, Number(interviewStatus))
    sendToDos(data, visitWorkflow, found)
  }
  // Read from the stored visit after the moves, not taken from the request.
  return { interviewStatus: found.proCstmrInterviewDetail.interviewStatus }
}

export const visit: Operations = {
  saveInterviewStep1: saveAnswer,
  saveInterviewStep2: finishAnswer,
  saveInterviewParentInfoNew(ask) {
    const { data, user, fields } = ask
    const existing = byId(data.visits, fields.id)
    // Checked before any field is written, so a refused save leaves the visit as it was.
    if (existing && !isOpen(existing, ask)) return REVIEWED
    const customer = customerOf(data, fields.customerId)
    if (!customer) return refuse('没有找到该客户')
    const newId = Math.max(...data.visits.map(({ id }) => id)) + 1
    const found = existing ?? draftVisit(newId, user, data.people, now())
    const company = byId(data.companies, fields.createCompanyId)
    const department = byId(data.departments, fields.createDepId)
    // Ids without a matching person are dropped from the names, while the stored id text stays as
    // it was sent.
    const party = fields.interviewUserIds!.split(',').flatMap((id) => byId(data.people, id) ?? [])
    // Visits of one customer by one department share a parentId. If visit 101 is the first, it
    // gets 601, and visit 102 for the same pair takes over 601. The visit itself is excluded, as
    // an edit would otherwise find its own entry.
    const sibling = data.visits.find(
      (each) => each !== found && each.customerId === customer.id && same(each.createDepId, department?.id),
    )
    Object.assign(found, {
      parentId: sibling?.parentId ?? found.id + 500,
      customerId: customer.id,
      customerName: customer.customerName,
      createCompanyId: company?.id,
      createCompanyName: company?.companyName,
      createDepId: department?.id,
      createDepName: department?.depName,
    })
    Object.assign(found.proCstmrInterviewDetail, {
      interviewType: numberIn(fields.interviewType),
      interviewUserIds: fields.interviewUserIds,
      interviewUserNames: party.map(({ userName }) => userName).join('、'),
    })
    // A new visit enters the list at the front, after its fields are filled in. An existing one
    // has been changed in place.
    if (!existing) data.visits.unshift(found)
    redraft(ask, found)
    return { id: found.id }
  },
  saveInterviewParentVisitInfo: saveTexts,
  saveInterviewHzqt: saveTexts,
  saveInterviewXyqd: saveTexts,
  saveInterviewRczf: saveTexts,
  saveInterviewCkgl: saveTexts,
  saveInterviewYycl: saveTexts,
  saveInterviewGxwh: saveTexts,
  saveInterviewFxyj: saveTexts,
  saveInterviewHzsj: saveTexts,

  getInterviewPage: visitPage,
  findInterviewDetailById: (ask) => requestedVisit(ask) ?? null,
  // A visit needs at least one file before it goes to review, except when it answers a task. A
  // missing visit is let through here so that decide gives the answer for it.
  interviewToReview(ask) {
    const found = requestedVisit(ask)
    const isProved =
      !found ||
      found.proCstmrInterviewDetail.interviewType === TASK ||
      filesOf(ask.data, visitWorkflow.busiType, found.id).length
    return isProved ? decideAs('pass')(ask) : refuse('请先修改走访表，上传走访照片')
  },
  interviewReviewThrough: decideAs('pass'),
  intviewReviewRejected(ask) {
    const answer = decideAs('reject')(ask)
    // The reason is written to the visit only when the rejection went through, so a refused
    // request does not leave a reason behind.
    if (answer.success)
      requestedVisit(ask)!.proCstmrInterviewDetail.reviewRefuseRemarks = ask.fields.reviewRefuseRemarks
    return answer
  },
  intviewCancel(ask) {
    const found = requestedVisit(ask)
    // An unknown visit is refused with the same message, because its absent author differs from
    // the user.
    if (found?.createBy.id !== ask.user.id) return refuse('只有创建人可以作废')
    ask.data.visits = ask.data.visits.filter((each) => each !== found)
    // The to-dos are ended as well, since they would otherwise point to a visit that has left the
    // list.
    endToDos(ask.data, visitWorkflow, found)
    return done
  },
}
