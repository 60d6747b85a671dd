/*
 * Serves the visit plans of leaders and the applications by which staff ask a leader for a visit.
 * An application is prepared by `init`, stored by `save` and then decided by `audit` or removed by
 * `cancel`; saving sends to-dos, and cancelling ends them. Plans are only read here, as pages, as
 * one detail or as counts per leader. Both kinds of record count as open while their status equals
 * `AHEAD`, and months are compared as the start of a date string.
 */
import type { LeaderPlans, VisitPlanDetail } from '@/api/itinerary'
import { now } from './data'
import {
  leaderVisitWorkflow,
  provinces,
  writeApplication,
  type VisitApplicationRow,
  type VisitPlanRow,
} from './data/itineraries'
import { visitLeaders } from './data/supervisions'
import { mayDecide } from './data/workflows'
import { decide, endToDos, sendToDos } from './decide'
import { byId, countBy, done, is, paged, refuse, select, type Ask, type Operations } from './operation'
import { specialRow } from './supervision'

/**
 * Compares ids as strings, because request fields are text while stored ids are numbers: 12
 * matches '12'.
 */
const isAmong = (people: { id: number }[], id: unknown) =>
  people.some((each) => String(each.id) === String(id))
/**
 * '2024-05' matches a plan that starts on '2024-05-17'. Only the start date counts, so a plan
 * running into the next month belongs to its first month.
 */
const inMonth = (month: string) => (plan: VisitPlanRow) => plan.planDateStart.startsWith(month)
/**
 * Used for `planStatus` of plans and for `applicationStatus` of applications. An application can
 * be edited only while it has this value.
 */
const AHEAD = 10

/** Applications that wait for a decision of the user. */
export const awaitedBy = ({ data, user }: Ask) =>
  data.visitApplications.filter((application) => mayDecide(leaderVisitWorkflow, application, user))

/**
 * Leaves out four fields by naming them in the pattern; the rest goes to the client. `detail` adds
 * the address again under another name.
 */
const planRow = ({ leaders: _, party: __, address: ___, specialVisitId: ____, ...plan }: VisitPlanRow) => plan

export const leaderPlans: Operations = {
  listPage({ data, user, fields }) {
    const own = data.visitPlans.filter(({ leaders, party }) => isAmong([...leaders, ...party], user.id))
    // With `planDate` the list holds the user's own plans, as leader or member of the party.
    // Otherwise it covers everybody's plans of the month in `createDate`, narrowed to one leader
    // if `curUserId` is given.
    const found = fields.planDate
      ? own.filter(inMonth(fields.planDate))
      : data.visitPlans
          .filter(inMonth(fields.createDate ?? ''))
          .filter(({ leaders }) => !fields.curUserId || isAmong(leaders, fields.curUserId))
    const page = paged(found, fields)
    // The count takes in the user's open plans of all months, whatever month the page shows.
    return {
      notEffectCount: own.filter(({ planStatus }) => planStatus === AHEAD).length,
      page: { ...page, list: page.list.map(planRow) },
    }
  },
  detail({ data, fields }): VisitPlanDetail | null {
    const found = byId(data.visitPlans, fields.id)
    if (!found) return null
    return {
      detail: {
        ...planRow(found),
        interviewAddress: found.address,
        interviewMatters: '1、参观生产现场；<br/>2、与总经理会谈，商定下一年度的合作计划。',
        attachFileList: data.files.filter(
          ({ busiType, busiId }) => busiType === 'pro_cstmr_interview_plan' && busiId === String(found.id),
        ),
        applications: data.visitApplications.filter(({ interviewPlanId }) => interviewPlanId === found.id),
      },
      interviewSpecialList: data.specialVisits
        .filter(({ id }) => id === found.specialVisitId)
        .map((visit) => specialRow(data, visit)),
    }
  },
}

const requestedApplication = ({ data, fields }: Ask) => byId(data.visitApplications, fields.id)
/**
 * Translates a `success` answer into the 'ok' or 'error' form that `audit` and `cancel` return.
 */
const rtn = ({ success, msg }: { success: boolean; msg?: string }) => ({ rtn: success ? 'ok' : 'error', msg })
const ofMonth = { interviewDate: is<VisitApplicationRow>(({ interviewDate }) => interviewDate) }

/** Marks the user's to-dos for one step as done, since he has opened their list. */
function markDone({ data, user }: Ask, operateName: string) {
  for (const message of data.messages) {
    if (message.userId === user.id && message.operateName === operateName) message.done = true
  }
}

function nextMonth() {
  const today = new Date()
  // Takes noon on the 2nd because `toISOString` converts to UTC: the shift can't reach a
  // neighbouring month. The 2nd also exists in each month, unlike the 31st. In December, month 12
  // rolls over: 15 December 2024 gives '2025-01'.
  return new Date(today.getFullYear(), today.getMonth() + 1, 2, 12).toISOString().slice(0, 7)
}

export const itinerary: Operations = {
  listPage(ask) {
    const { data, user, fields } = ask
    if (fields.isFromRemind === '1') markDone(ask, '领导审核走访申请')
    // Only applications addressed to the user as leader; `mylistPage` shows those he created.
    const own = data.visitApplications.filter(({ interviewLeader }) => interviewLeader === user.id)
    // The count ignores the filters of the page, so it stays the same while the user switches
    // month or status.
    return {
      notAuditCount: awaitedBy(ask).length,
      page: paged(
        select(own, fields, {
          ...ofMonth,
          applicationStatus: is(({ applicationStatus }) => applicationStatus),
        }),
        fields,
      ),
    }
  },
  mylistPage: ({ data, user, fields }) =>
    paged(
      select(
        data.visitApplications.filter(({ createBy }) => createBy.id === user.id),
        fields,
        ofMonth,
      ),
      fields,
    ),
  // Object keys are strings, so the ids are turned back into numbers.
  listApplicationStatus: () =>
    Object.entries(leaderVisitWorkflow.otherStatuses).map(([id, name]) => ({ id: Number(id), name })),
  audit: (ask) =>
    rtn(
      decide(
        ask,
        leaderVisitWorkflow,
        requestedApplication(ask),
        ask.fields.result === '1' ? 'pass' : 'reject',
      ),
    ),
  cancel(ask) {
    const { data, user, fields } = ask
    const found = requestedApplication(ask)
    if (!found || found.createBy.id !== user.id) return rtn(refuse('无权限操作'))
    // Guards against a stale screen: the request must carry the date and status that are stored
    // now. If somebody changed the application in the meantime, it isn't deleted.
    if (
      found.updateDate !== fields.updateDate ||
      String(found.applicationStatus) !== fields.applicationStatus
    )
      return rtn(refuse('该申请已被修改，请刷新后再试'))
    data.visitApplications.splice(data.visitApplications.indexOf(found), 1)
    endToDos(data, leaderVisitWorkflow, found)
    return rtn({ success: true, msg: '删除成功' })
  },

  init(ask) {
    const { user, fields } = ask
    if (fields.cleanRemind === '1') markDone(ask, '提交领导走访申请')
    // Without an id the answer is a blank form with the coming month and the user's department
    // filled in.
    if (!fields.id)
      return {
        success: true,
        detail: {
          interviewDate: nextMonth(),
          interviewerIds: '',
          depId: user.sysDep?.id,
          depName: user.sysDep?.depName,
        },
      }
    const found = requestedApplication(ask)
    // An unknown id gets the same refusal as an application that has moved on.
    return found?.applicationStatus === AHEAD
      ? { success: true, detail: found }
      : refuse('该申请已审核，不能再修改')
  },
  save(ask) {
    const { data, user, fields } = ask
    // `id` is taken out so that the text from the request can't replace the numeric id when
    // `entries` is spread below.
    const { interviewerIdsList = '', interviewDate = '', id: _, ...entries } = fields
    const found = requestedApplication(ask)
    // An existing application must be open and belong to the user. If none was found, any id in
    // the request is refused, so new applications are those sent without one.
    if (found ? found.applicationStatus !== AHEAD || found.createBy.id !== user.id : fields.id)
      return refuse('该申请已审核，不能再修改')
    const province = byId(provinces, fields.province)
    // The city is looked up within the chosen province, so a city of another province counts as
    // incomplete.
    const city = province && byId(province.cities, fields.city)
    const leader = byId(visitLeaders(data.people), fields.interviewLeader)
    if (!leader || !city || !byId(data.customers, fields.customerId)) return refuse('申请内容不完整')
    const time = now()
    const people = [...data.people, ...data.colleagues]
    // The order of the spreads matters. `found` comes after the creation defaults, so an edited
    // application keeps its creator and creation date; the looked-up names and numeric ids come
    // last and win over the request's text. Interviewer ids that match nobody add no name. The new
    // `updateDate` makes `cancel` refuse requests that still hold an earlier one.
    const application = writeApplication({
      createBy: { id: user.id, userName: user.userName },
      createDate: time,
      dataSource: 'APP',
      ...found,
      ...entries,
      id: found?.id ?? Math.max(...data.visitApplications.map(({ id }) => id)) + 1,
      interviewDate,
      customerId: Number(fields.customerId),
      interviewLeader: leader.id,
      interviewLeaderName: leader.userName,
      interviewerIds: interviewerIdsList,
      interviewerNames: interviewerIdsList
        .split(',')
        .flatMap((id) => byId(people, id)?.userName ?? [])
        .join('、'),
      provinceName: province.name,
      cityName: city.name,
      updateDate: time,
    })
    // Edits are copied into the stored object, which keeps its place in the list; new applications
    // go to the front.
    if (found) Object.assign(found, application)
    else data.visitApplications.unshift(application)
    sendToDos(data, leaderVisitWorkflow, application)
    return done
  },

  findScheduleList: ({ data, fields: { itviewDate = '' } }): LeaderPlans[] => {
    const plans = data.visitPlans.filter(inMonth(itviewDate))
    // Counts leaders, not plans: a plan with two leaders adds one to each of them.
    const count = (rows: VisitPlanRow[]) =>
      countBy(
        rows.flatMap(({ leaders }) => leaders),
        ({ id: itviewLeaderId, userName: itviewLeaderName }) => ({ itviewLeaderId, itviewLeaderName }),
      )
    const ahead = count(plans.filter(({ planStatus }) => planStatus === AHEAD))
    // A leader with three plans in the month, one of them open, gets 3 and 1. Leaders without an
    // open plan are absent from `ahead` and get 0.
    return count(plans).map(({ num: itviewPlanNums, ...leader }) => ({
      ...leader,
      itviewPlanNums,
      unItviewPlanNums:
        ahead.find(({ itviewLeaderId }) => itviewLeaderId === leader.itviewLeaderId)?.num ?? 0,
    }))
  },
}

export const areas: Operations = {
  getProvince: () => provinces.map(({ id, name }) => ({ id, name })),
  // An unknown province gives an empty list.
  getListArea: ({ fields }) => byId(provinces, fields.parentId)?.cities ?? [],
}
