import { http, listOf, pageOf, unlessRefused, type Fields } from '@/common/http'
import type { Code, Id, OperationResult, PagedAnswer, PageQuery } from '@/common/types'

/** The part of a visit that its own number and template belong to. */
export interface VisitDetail {
  id: Id
  interviewCode?: string
  /** The template, 1 to 10; 10 answers a visit task. */
  interviewType: Code
  /** 0 draft, 1 and 7 in review, 4 sent back, 3 and 5 passed, 8 to be scored, 9 scored. */
  interviewStatus?: Code
  interviewStatusDesc?: string
  interviewDate?: string
  createDate?: string
  createBy?: { id: Id; userName?: string }
  /** Who went, by ids with commas between them. */
  interviewUserIds?: string
  interviewUserNames?: string
  score?: number | string
  reviewRefuseRemarks?: string
  /** What was written; the template says what each text is about. */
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
  /** The first-level and the second-level department of who wrote it. */
  createCompanyId?: Id
  createCompanyName?: string
  createDepId?: Id
  createDepName?: string
  /** Who reviews it at the first level. */
  companyLeader?: Id
  /** Who review it at the second level, by ids with commas between them. */
  twoLevelPerson?: string
  /** On the answer to a visit task: what it was to reach, and who can be called. */
  interviewTask?: string
  interviewLeaderName?: string
  interviewLeaderMobile?: string
  interviewPeopleMobile?: string
  proCstmrInterviewDetail: VisitDetail
}

const stamped = { stamp: true, needs: 'interviewId' }

/** A visit that has lost the part of its own has nothing to show. */
const isWhole = (visit: VisitRecord | null) => !!visit?.proCstmrInterviewDetail

/** Asks for a page of a list of visits. */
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

/** Who visits whom, and on which template. */
export interface VisitHead {
  /** Empty for a visit that begins to exist with this. */
  id: Id
  createCompanyId: Id
  createDepId: Id
  customerId: Id
  interviewType: Code
  interviewUserIds: string
}

/** Stores the head of a visit, which makes it a draft. */
export const saveInterviewParentInfoNew = (head: VisitHead) =>
  http.post<({ id?: Id } & Partial<OperationResult>) | null>(
    'api/crm/interviewParent/saveInterviewParentInfoNew',
    { ...head, interviewStatus: 0 },
    { stamp: true, needs: false },
  )

/** Stores what was written on a visit, by the operation of its template; with the status 1 it is handed in. */
export const saveVisitTexts = (
  operation: string,
  texts: Partial<VisitDetail> & { id: Id; interviewStatus: 0 | 1 },
) =>
  unlessRefused(
    http.post(`api/crm/interviewParent/${operation}`, texts as unknown as Fields, { stamp: true }),
  )

const decide = (operation: string, fields: Fields) =>
  http.post<OperationResult>(`api/crm/interviewParent/${operation}`, fields, stamped)

/** Hands a visit in for its review. */
export const interviewToReview = (interviewId: Id) => decide('interviewToReview', { interviewId })
export const interviewReviewThrough = (interviewId: Id) => decide('interviewReviewThrough', { interviewId })
export const intviewReviewRejected = (interviewId: Id, reviewRefuseRemarks: string) =>
  decide('intviewReviewRejected', { interviewId, reviewRefuseRemarks })
export const intviewCancel = ({ id, interviewCode }: VisitDetail) =>
  decide('intviewCancel', { interviewId: id, interviewCode })

export interface VisitQuery extends PageQuery {
  /** Codes joined by ",". */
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

/** The visits of a collection in a year, by their templates. */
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
