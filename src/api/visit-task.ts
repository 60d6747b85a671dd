import { http, pageOf } from '@/common/http'
import type { Id, OperationResult, PageQuery } from '@/common/types'
import type { VisitDetail } from './visit'

/** An order to visit a customer. */
export interface VisitTask {
  id: Id
  taskCode?: string
  /** The number under which people know it. */
  interviewCode: string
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
  /** The visit that answers it. */
  procstmrInterview?: Partial<VisitDetail>
}

export interface VisitTaskQuery extends PageQuery {
  /** Codes joined by ",". */
  statusList: string
  companyId: Id
  depId: Id
  customerId: Id
  createByName: string
  startCreateDate: string
  endCreateDate: string
}

export const getInterviewTaskPage = (query: VisitTaskQuery) =>
  pageOf<VisitTask>(http.post('api/crm/interview/getInterviewTaskPage', { ...query }))

export const deleteTask = (taskId: Id) =>
  http.post<OperationResult>('api/crm/interview/deleteTask', { taskId }, { stamp: true, key: 'taskId' })
