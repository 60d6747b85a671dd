import { http, listOf, pageOf, withSuccess } from '@/common/http'
import type { Code, Id, OperationResult, PageQuery } from '@/common/types'
import type { VisitDetail } from './visit'

/** A task to visit a customer. */
export interface VisitTask {
  id: Id
  taskCode?: string
  /** Number of the task, as shown to the user. */
  interviewCode?: string
  /** 1 issued, 2 assigned to a person. */
  taskStatus: number
  taskStatusDesc?: string
  /** The company that has to do it, and the company's leader. */
  companyId?: Id
  companyName?: string
  companyLeaderId?: Id
  customerId?: Id
  customerName?: string
  interviewTarget?: string
  /** Ids of leaders who are informed, joined by ",". */
  noticeUser?: string
  createBy?: { id: Id }
  createByName?: string
  createDate?: string
  depId?: Id
  depName?: string
  /** The user who has to make the visit. */
  executor?: Id
  executorName?: string
  /** Same as `executor`. The page that assigns the task needs this one. */
  executeUserId?: Id
  /** The visit that was made for the task. */
  procstmrInterview?: Partial<VisitDetail> & {
    customerPhone?: string
    interviewLeader?: Id
    interviewLeaderName?: string
    interviewAddress?: string
  }
}

export interface VisitTaskQuery extends PageQuery {
  /** Status codes joined by ",". */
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

/** Creates a task, or changes the one with this `id`. */
export const saveTask = (task: {
  id: Id
  companyId: Id
  companyName: string
  customerId: Id
  customerName: string
  interviewTarget: string
  noticeUser: string
}) => withSuccess(http.post('api/crm/interview/saveTask', task, { ...stamped, needs: false }))

/** Leaders who can be informed about a task. */
export const findLeader = (companyId: Id) =>
  listOf<{ id: Id; userName?: string; /** "1" leads a division, "2" a company. */ grade?: Code }>(
    http.get('api/crm/interview/findLeader', { companyId }, { ...stamped, needs: false }),
  )

/** Assigns a task to a user. */
export const appointSave = (task: {
  id: Id
  depId: Id
  depName: string
  executor: Id
  executorName: string
}) => withSuccess(http.post('api/crm/interview/appointSave', task, stamped))

/** Saves the first step of the answer to a task. The first save creates the record and returns its id. */
export const saveInterviewStep1 = (answer: {
  taskId: Id
  id: Id
  interviewLeader: Id
  interviewLeaderName: string
  customerPhone: string
  interviewDate: string
  interviewAddress: string
}) =>
  withSuccess(
    http.post<Partial<OperationResult> & { interviewId?: Id }>(
      'api/crm/interviewParent/saveInterviewStep1',
      answer,
      { ...stamped, needs: false },
    ),
  )

/** Saves the second step. `interviewStatus`: 1 submits it for review, 3 closes the task at once. */
export const saveInterviewStep2 = (answer: {
  id: Id
  interviewStatus: Code
  ourParticipants: string
  otherParticipants: string
  interviewTarget: string
  interviewResult: string
}) =>
  withSuccess(
    http.post<Partial<OperationResult> & { interviewStatus?: Code }>(
      'api/crm/interviewParent/saveInterviewStep2',
      answer,
      stamped,
    ),
  )
