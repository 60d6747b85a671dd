import { http, listOf, pageOf, unlessRefused } from '@/common/http'
import type { Code, Id, OperationResult, PageQuery } from '@/common/types'
import type { VisitDetail } from './visit'

/** An order to visit a customer. */
export interface VisitTask {
  id: Id
  taskCode?: string
  /** The number under which people know it. */
  interviewCode?: string
  /** 1 issued, 2 assigned to a person. */
  taskStatus: number
  taskStatusDesc?: string
  /** The company that has to carry it out, and who leads it. */
  companyId?: Id
  companyName?: string
  companyLeaderId?: Id
  customerId?: Id
  customerName?: string
  interviewTarget?: string
  /** Leaders who hear of it, by ids with commas between them. */
  noticeUser?: string
  createBy?: { id: Id }
  createByName?: string
  createDate?: string
  depId?: Id
  depName?: string
  /** Who has to go. */
  executor?: Id
  executorName?: string
  /** The same, as the page that assigns the task reads it. */
  executeUserId?: Id
  /** The visit that answers it. */
  procstmrInterview?: Partial<VisitDetail> & {
    customerPhone?: string
    interviewLeader?: Id
    interviewLeaderName?: string
    interviewAddress?: string
  }
}

export interface VisitTaskQuery extends PageQuery {
  /** Codes joined by ",". */
  statusList: string
  companyId?: Id
  depId?: Id
  customerId?: Id
  createByName?: string
  startCreateDate?: string
  endCreateDate?: string
}

export const getInterviewTaskPage = (query: VisitTaskQuery) =>
  pageOf<VisitTask>(http.post('api/crm/interview/getInterviewTaskPage', { ...query }))

export const deleteTask = (taskId: Id) =>
  http.post<OperationResult>('api/crm/interview/deleteTask', { taskId }, { stamp: true, needs: 'taskId' })

const stamped = { stamp: true }

export const getTaskInfo = (taskId: Id) =>
  http.post<VisitTask | null>(
    'api/crm/interview/getTaskInfo',
    { taskId },
    { ...stamped, token: true, needs: 'taskId' },
  )

/** Issues a task, or with an `id` changes it. */
export const saveTask = (task: {
  id: Id
  companyId: Id
  companyName: string
  customerId: Id
  customerName: string
  interviewTarget: string
  noticeUser: string
}) => unlessRefused(http.post('api/crm/interview/saveTask', task, { ...stamped, needs: false }))

/** The leaders who can be told of a task. */
export const findLeader = (companyId: Id) =>
  listOf<{ id: Id; userName?: string; /** "1" leads a division, "2" a company. */ grade?: Code }>(
    http.get('api/crm/interview/findLeader', { companyId }, { ...stamped, needs: false }),
  )

/** Says who carries out a task. */
export const appointSave = (task: {
  id: Id
  depId: Id
  depName: string
  executor: Id
  executorName: string
}) => unlessRefused(http.post('api/crm/interview/appointSave', task, stamped))

/** The frame of an answer to a task. The first one makes its record, whose id comes back. */
export const saveInterviewStep1 = (answer: {
  taskId: Id
  id: Id
  interviewLeader: Id
  interviewLeaderName: string
  customerPhone: string
  interviewDate: string
  interviewAddress: string
}) =>
  unlessRefused(
    http.post<Partial<OperationResult> & { interviewId?: Id }>(
      'api/crm/interviewParent/saveInterviewStep1',
      answer,
      { ...stamped, needs: false },
    ),
  )

/** What came of the visit; `interviewStatus` 1 hands it in, 3 settles the task at once. */
export const saveInterviewStep2 = (answer: {
  id: Id
  interviewStatus: Code
  ourParticipants: string
  otherParticipants: string
  interviewTarget: string
  interviewResult: string
}) =>
  unlessRefused(
    http.post<Partial<OperationResult> & { interviewStatus?: Code }>(
      'api/crm/interviewParent/saveInterviewStep2',
      answer,
      stamped,
    ),
  )
