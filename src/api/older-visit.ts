import { http, listOf, withSuccess } from '@/common/http'
import type { Code, Id, OperationResult } from '@/common/types'

/** A visit from the time before visits had templates. */
export interface OlderVisit {
  id: Id
  interviewCode?: string
  /** 1 static, 2 dynamic, 3 the answer to a task. */
  interviewType: Code
  /** 0 draft, 1 in review, 2 sent back, 3 passed. */
  interviewStatus: Code
  interviewStatusDesc?: string
  createBy?: { id: Id; userName?: string }
  createCompanyId?: Id
  createCompanyName?: string
  createDepId?: Id
  createDepName?: string
  customerId?: Id
  customerName?: string
  customerPhone?: string
  interviewLeader?: Id
  interviewLeaderName?: string
  leaderMobile?: string
  recorder?: Id
  recorderName?: string
  recorderMobile?: string
  interviewDate?: string
  interviewAddress?: string
  ourParticipants?: string
  otherParticipants?: string
  /** Only in static visits. */
  cooperationType?: string
  cooperationScale?: string
  talkContent?: string
  cooperationProspect?: string
  businessInfo?: string
  creditAdvise?: string
  /** Only in dynamic visits. */
  interviewContent?: string
  /** Only in answers to tasks. */
  interviewTarget?: string
  interviewResult?: string
}

const stamped = { stamp: true }

export const getCustInterviewInfoById = (id: Id) =>
  http.get<OlderVisit | null>(
    'api/crm/customer/getCustInterviewInfoById',
    { id },
    { ...stamped, needs: 'id' },
  )

export const getCustInterviewInfoList = (customerId: Id, interviewYearForMB: string) =>
  listOf<OlderVisit>(
    http.get('api/crm/customer/getCustInterviewInfoList', { customerId, interviewYearForMB }, stamped),
  )

/** Saves one step of a visit. The first save creates the record and returns its id. */
export const saveInterviewInfo = (
  entries: { step: 1 | 5; id: Id; interviewType: 1 | 2; interviewStatus: 0 | 1 } & Record<string, Code>,
) =>
  withSuccess(
    http.post<Partial<OperationResult> & { id?: Id }>('api/crm/interview/saveInterviewInfo', entries, {
      ...stamped,
      needs: false,
    }),
  )

const decide = (operation: string) => (interviewId: Id) =>
  http.post<OperationResult>(
    `api/crm/interview/${operation}`,
    { interviewId },
    { ...stamped, needs: 'interviewId' },
  )

export const olderVisitPassed = decide('interviewReviewThrough')
export const olderVisitRejected = decide('intviewReviewRejected')
