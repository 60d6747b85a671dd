import { http, listOf, pageOf, withSuccess, type Fields } from '@/common/http'
import type { Code, Id, OperationResult, PagedAnswer, PageQuery } from '@/common/types'

/** The part of a visit with its own number and template. */
export interface VisitDetail {
  id: Id
  interviewCode?: string
  /** Number of the template, 1 to 10. 10 is the answer to a visit task. */
  interviewType: Code
  /** 0 draft, 1 and 7 in review, 4 sent back, 3 and 5 passed, 8 to be scored, 9 scored. */
  interviewStatus?: Code
  interviewStatusDesc?: string
  interviewDate?: string
  createDate?: string
  createBy?: { id: Id; userName?: string }
  /** Ids of the visitors, joined by ",". */
  interviewUserIds?: string
  interviewUserNames?: string
  score?: number | string
  reviewRefuseRemarks?: string
  /** Texts of the form. Their meaning depends on the template. */
  field1?: string
  field2?: string
  field3?: string
  field4?: string
  field5?: string
  field6?: string
  field7?: string
}

/** A visit to a customer. */
export interface VisitRecord {
  customerId?: Id
  customerName?: string
  createBy?: { id: Id; userName?: string }
  createDate?: string
  /** Company and department of the author. */
  createCompanyId?: Id
  createCompanyName?: string
  createDepId?: Id
  createDepName?: string
  /** Id of the user who reviews it at the first level. */
  companyLeader?: Id
  /** Ids of the users who review it at the second level, joined by ",". */
  twoLevelPerson?: string
  /** Only in answers to visit tasks: the purpose of the task, and people to call. */
  interviewTask?: string
  interviewLeaderName?: string
  interviewLeaderMobile?: string
  interviewPeopleMobile?: string
  proCstmrInterviewDetail: VisitDetail
}

const stamped = { stamp: true, needs: 'interviewId' }

/** False for a visit without `proCstmrInterviewDetail`: there is nothing to show. */
const isWhole = (visit: VisitRecord | null) => !!visit?.proCstmrInterviewDetail

/** Loads a page of visits, without those that have nothing to show. */
export const visitPage = async (request: Promise<Partial<PagedAnswer<VisitRecord>> | null>) => {
  const page = await pageOf<VisitRecord>(request)
  return { ...page, list: page.list.filter(isWhole) }
}

export async function findInterviewDetailById(interviewId: Id): Promise<VisitRecord | null> {
  const visit = await http.get<VisitRecord | null>(
    'api/crm/interviewParent/findInterviewDetailById',
    { interviewId },
    { ...stamped, token: true },
  )
  return isWhole(visit) ? visit : null
}

/** First step of the form: visitor, customer and template. */
export interface VisitHead {
  /** Empty for a new visit. */
  id: Id
  createCompanyId: Id
  createDepId: Id
  customerId: Id
  interviewType: Code
  interviewUserIds: string
}

/** Saves the first step as a draft. */
export const saveInterviewParentInfoNew = (head: VisitHead) =>
  http.post<({ id?: Id } & Partial<OperationResult>) | null>(
    'api/crm/interviewParent/saveInterviewParentInfoNew',
    { ...head, interviewStatus: 0 },
    { stamp: true, needs: false },
  )

/**
 * Saves the texts of a visit. Each template has its own operation. `interviewStatus` 1 also submits it for review.
 */
export const saveVisitTexts = (
  operation: string,
  texts: Partial<VisitDetail> & { id: Id; interviewStatus: 0 | 1 },
) =>
  withSuccess(http.post(`api/crm/interviewParent/${operation}`, texts as unknown as Fields, { stamp: true }))

const decide = (operation: string, fields: Fields) =>
  http.post<OperationResult>(`api/crm/interviewParent/${operation}`, fields, stamped)

/** Submits a visit for review. */
export const interviewToReview = (interviewId: Id) => decide('interviewToReview', { interviewId })
export const interviewReviewThrough = (interviewId: Id) => decide('interviewReviewThrough', { interviewId })
export const intviewReviewRejected = (interviewId: Id, reviewRefuseRemarks: string) =>
  decide('intviewReviewRejected', { interviewId, reviewRefuseRemarks })
export const intviewCancel = ({ id, interviewCode }: VisitDetail) =>
  decide('intviewCancel', { interviewId: id, interviewCode })

export interface VisitQuery extends PageQuery {
  /** Status codes joined by ",". */
  statusList: string
  createCompanyId?: Id
  createDepId?: Id
  customerId?: Id
  createByName?: string
  interviewStartTime?: string
  interviewEndTime?: string
  interviewType?: Code
}

export const getInterviewPage = (query: VisitQuery) =>
  visitPage(http.post('api/crm/interviewParent/getInterviewPage', { ...query }))

/** Visits of a department to a customer in a year, grouped by template. */
export const findCollectInterviewByCstmrId = (parentId: Id, year: string) =>
  listOf<{ interviewType: Code; proCstmrInterviewParentList?: VisitRecord[] }>(
    http.post(
      'api/crm/interviewParent/findCollectInterviewByCstmrId',
      { parentId, year },
      { stamp: true, needs: 'parentId' },
    ),
  ).then((groups) =>
    groups.map(({ interviewType, proCstmrInterviewParentList: visits = [] }) => ({
      interviewType,
      visits: visits.filter(isWhole),
    })),
  )
