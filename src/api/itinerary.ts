import { http, listOf, pageOf, withSuccess } from '@/common/http'
import type { Code, Id, OperationResult, PagedAnswer, PageQuery } from '@/common/types'
import type { AttachFile } from './file'
import type { SpecialVisitRecord } from './special-visit'
import type { UserEntry } from './user'

/*
 * Visits of leaders to customers: staff apply for a visit, the leader decides, and a plan says who goes where and
 * when.
 */

export interface VisitPlan {
  id: Id
  planCode?: string
  /** 10 not yet visited, 20 visited, 99 void. */
  planStatus?: Code
  planDateStart?: string
  planDateEnd?: string
  interviewLeaderNames?: string
  /** Names of the staff who go along. */
  interviewerNames?: string
  /** Ids and names of the customers, joined by ",", in the same order. */
  customerIds?: string
  customerNames?: string
  areas?: string
}

/** A request to a leader to visit a customer. */
export interface VisitApplication {
  id: Id
  /** Id of the leader, who also decides about it. */
  interviewLeader?: Id
  interviewLeaderName?: string
  /** Month of the visit, "2025-03", and the part of the month: 10, 20 or 30. */
  interviewDate?: string
  monthPeriod?: Code
  /** Ids of the staff who go along, joined by ",". */
  interviewerIds?: string
  interviewerNames?: string
  customerId?: Id
  customerName?: string
  province?: Id
  provinceName?: string
  city?: Id
  cityName?: string
  depId?: Id
  depName?: string
  /** Lines are separated by "<br/>". */
  negotiationMatters?: string
  /** 10 waits for the leader's decision, 20 approved. */
  applicationStatus?: Code
  applicationStatusDesc?: string
  /** The plan that contains the visit. */
  interviewPlanId?: Id
  interviewPlanCode?: string
  createBy?: { id?: Id; userName?: string }
  createDate?: string
  /** The client that it was made with, "WEB" or "APP". */
  dataSource?: string
  /** Sent along with a change, which the server refuses if the application has changed since. */
  updateDate?: string
}

const applications = 'api/crm/cstmrInterviewApplication/'

/** Returns a page together with the counts that the server sends beside it. */
const countedPage = <Row, Count extends object>(
  request: Promise<(Partial<Count> & { page?: Partial<PagedAnswer<Row>> | null }) | null>,
) =>
  pageOf<Row, PagedAnswer<Row> & Partial<Count>>(
    request.then((answer) => answer && ({ ...answer, ...answer.page } as Partial<PagedAnswer<Row> & Count>)),
  )

/** Plans of a month that concern the user. With `createDate`: the plans of all users, or of one leader. */
export interface PlanQuery {
  planDate?: string
  createDate?: string
  curUserId?: Id
}

/** `notEffectCount`: number of visits still to come. */
export const getPlanPage = (query: PlanQuery & PageQuery) =>
  countedPage<VisitPlan, { notEffectCount: number }>(http.post('api/crm/itviewPlan/listPage', { ...query }))

export interface VisitPlanDetail {
  detail: VisitPlan & {
    interviewAddress?: string
    /** Lines are separated by "<br/>". */
    interviewMatters?: string
    createBy?: { userName?: string }
    createDate?: string
    attachFileList?: AttachFile[]
    /** The applications that the plan is based on. */
    applications?: VisitApplication[]
  }
  /** Records of the visit. */
  interviewSpecialList?: SpecialVisitRecord[]
}

export async function getPlan(id: Id): Promise<VisitPlanDetail | null> {
  const answer = await http.post<VisitPlanDetail | null>('api/crm/itviewPlan/detail', { id })
  return answer?.detail ? answer : null
}

export interface ApplicationQuery {
  interviewDate?: string
  applicationStatus?: Code
  /** "1" marks the message that asked the user to decide as done. */
  isFromRemind?: string
}

/** `notAuditCount`: number of applications that wait for a decision. */
export const getApplicationPage = (query: ApplicationQuery & PageQuery) =>
  countedPage<VisitApplication, { notAuditCount: number }>(http.post(`${applications}listPage`, { ...query }))

/** The user's own applications for a month. */
export const getOwnApplicationPage = (query: { interviewDate?: string } & PageQuery) =>
  pageOf<VisitApplication>(http.post(`${applications}mylistPage`, { ...query, isMyList: 1 }))

export const getApplicationStates = () =>
  listOf<{ id: Code; name?: string }>(http.post(`${applications}listApplicationStatus`))

/** Changes an application. The server refuses it if another user has changed the application since. */
async function change(
  operation: string,
  { id, applicationStatus, updateDate }: VisitApplication,
  more: object = {},
): Promise<OperationResult> {
  const answer = await http.post<{ rtn?: string; msg?: string } | null>(applications + operation, {
    id,
    applicationStatus,
    updateDate,
    ...more,
  })
  return { success: answer?.rtn === 'ok', msg: answer?.msg }
}
export const auditApplication = (application: VisitApplication, approves: boolean) =>
  change('audit', application, { result: approves ? 1 : 0 })
export const cancelApplication = (application: VisitApplication) => change('cancel', application)

/**
 * Loads an application to edit, or with an empty id the initial values of a new one. `cleanRemind` "1" marks the
 * message that asked for it as done.
 */
export const initApplication = async (id: Id, cleanRemind = '') =>
  (
    await http.post<{ detail?: VisitApplication } | null>(
      `${applications}init`,
      { id, cleanRemind },
      { needs: false },
    )
  )?.detail ?? null

export const saveApplication = (application: Record<string, Code>) =>
  withSuccess(http.post(`${applications}save`, application, { needs: false }))

/** Number of visits that a leader has planned in a month, and of those still to come. */
export interface LeaderPlans {
  itviewLeaderId?: Id
  itviewLeaderName?: string
  itviewPlanNums?: number
  unItviewPlanNums?: number
}

export const getLeaderPlans = (itviewDate: string) =>
  listOf<LeaderPlans>(http.post(`${applications}findScheduleList`, { itviewDate }, { stamp: true }))

/** Leaders whom staff can ask for a visit. */
export const getInterviewLeaders = () =>
  listOf<Pick<UserEntry, 'id' | 'userName'>>(http.post('api/crm/user/getInterviewLeaders'))

interface Area {
  id: Id
  name?: string
}
export const getProvinces = () => listOf<Area>(http.post('api/crm/area/getProvince'))
export const getCities = (parentId: Id) =>
  listOf<Area>(http.post('api/crm/area/getListArea', { parentId }, { needs: 'parentId' }))
