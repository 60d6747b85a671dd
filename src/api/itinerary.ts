import { http, listOf, pageOf, unlessRefused } from '@/common/http'
import type { Code, Id, OperationResult, PagedAnswer, PageQuery } from '@/common/types'
import type { AttachFile } from './file'
import type { SpecialVisitRecord } from './special-visit'
import type { UserEntry } from './user'

/* Leaders visit customers: staff apply for a visit, the leader decides, and plans say who goes where and when. */

export interface VisitPlan {
  id: Id
  planCode?: string
  /** 10 not yet visited, 20 visited, 99 void. */
  planStatus?: Code
  planDateStart?: string
  planDateEnd?: string
  interviewLeaderNames?: string
  /** Who goes along. */
  interviewerNames?: string
  /** The customers by ids and by names, each with commas between them, in the same order. */
  customerIds?: string
  customerNames?: string
  areas?: string
}

/** Asks a leader to visit a customer. */
export interface VisitApplication {
  id: Id
  /** Who is asked, and decides. */
  interviewLeader?: Id
  interviewLeaderName?: string
  /** The month of the visit, "2025-03", and the part of it: 10, 20 or 30. */
  interviewDate?: string
  monthPeriod?: Code
  /** Who goes along, by ids with commas between them. */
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
  /** Its lines are parted by "<br/>". */
  negotiationMatters?: string
  /** 10 awaits the leader's decision, 20 approved. */
  applicationStatus?: Code
  applicationStatusDesc?: string
  /** The plan that it has come into. */
  interviewPlanId?: Id
  interviewPlanCode?: string
  createBy?: { id?: Id; userName?: string }
  createDate?: string
  /** From where it was made. */
  dataSource?: string
  /** The state that a decision must be about. */
  updateDate?: string
}

const applications = 'api/crm/cstmrInterviewApplication/'

/** A page that comes along with a count of something else. */
const countedPage = <Row, Count extends object>(
  request: Promise<(Partial<Count> & { page?: Partial<PagedAnswer<Row>> | null }) | null>,
) =>
  pageOf<Row, PagedAnswer<Row> & Partial<Count>>(
    request.then((answer) => answer && ({ ...answer, ...answer.page } as Partial<PagedAnswer<Row> & Count>)),
  )

/** The plans of a month that concern the user; or with `createDate` those of everybody, or of a leader. */
export interface PlanQuery {
  planDate?: string
  createDate?: string
  curUserId?: Id
}

/** `notEffectCount`: how many still lie ahead. */
export const getPlanPage = (query: PlanQuery & PageQuery) =>
  countedPage<VisitPlan, { notEffectCount: number }>(http.post('api/crm/itviewPlan/listPage', { ...query }))

export interface VisitPlanDetail {
  detail: VisitPlan & {
    interviewAddress?: string
    /** Its lines are parted by "<br/>". */
    interviewMatters?: string
    createBy?: { userName?: string }
    createDate?: string
    attachFileList?: AttachFile[]
    /** What has led to it. */
    applications?: VisitApplication[]
  }
  /** What has come of it. */
  interviewSpecialList?: SpecialVisitRecord[]
}

export async function getPlan(id: Id): Promise<VisitPlanDetail | null> {
  const answer = await http.post<VisitPlanDetail | null>('api/crm/itviewPlan/detail', { id })
  return answer?.detail ? answer : null
}

export interface ApplicationQuery {
  interviewDate?: string
  applicationStatus?: Code
  /** "1" settles what waits for the user among his messages. */
  isFromRemind?: string
}

/** `notAuditCount`: how many await a decision. */
export const getApplicationPage = (query: ApplicationQuery & PageQuery) =>
  countedPage<VisitApplication, { notAuditCount: number }>(http.post(`${applications}listPage`, { ...query }))

/** Those that the user has made for a month. */
export const getOwnApplicationPage = (query: { interviewDate?: string } & PageQuery) =>
  pageOf<VisitApplication>(http.post(`${applications}mylistPage`, { ...query, isMyList: 1 }))

export const getApplicationStates = () =>
  listOf<{ id: Code; name?: string }>(http.post(`${applications}listApplicationStatus`))

/** Changes an application as the user has seen it. */
async function change(
  operation: string,
  { id, applicationStatus, updateDate }: VisitApplication,
  more: object = {},
): Promise<OperationResult> {
  const answer = await http.post<{ rtn?: string; msg?: string } | null>(applications + operation, {
    ...{ id, applicationStatus, updateDate },
    ...more,
  })
  return { success: answer?.rtn === 'ok', msg: answer?.msg }
}
export const auditApplication = (application: VisitApplication, approves: boolean) =>
  change('audit', application, { result: approves ? 1 : 0 })
export const cancelApplication = (application: VisitApplication) => change('cancel', application)

/** An application to change, or without an id what a new one begins with. `cleanRemind` "1" settles the message that asked for it. */
export const initApplication = async (id: Id, cleanRemind = '') =>
  (
    await http.post<{ detail?: VisitApplication } | null>(
      `${applications}init`,
      { id, cleanRemind },
      { needs: false },
    )
  )?.detail ?? null

export const saveApplication = (application: Record<string, Code>) =>
  unlessRefused(http.post(`${applications}save`, application, { needs: false }))

/** How many visits a leader plans in a month, and how many of them still lie ahead. */
export interface LeaderPlans {
  itviewLeaderId?: Id
  itviewLeaderName?: string
  itviewPlanNums?: number
  unItviewPlanNums?: number
}

export const getLeaderPlans = (itviewDate: string) =>
  listOf<LeaderPlans>(http.post(`${applications}findScheduleList`, { itviewDate }, { stamp: true }))

/** The leaders who can be asked for a visit. */
export const getInterviewLeaders = () =>
  listOf<Pick<UserEntry, 'id' | 'userName'>>(http.post('api/crm/user/getInterviewLeaders'))

interface Area {
  id: Id
  name?: string
}
export const getProvinces = () => listOf<Area>(http.post('api/crm/area/getProvince'))
export const getCities = (parentId: Id) =>
  listOf<Area>(http.post('api/crm/area/getListArea', { parentId }, { needs: 'parentId' }))
