import { http, pageOf, recordOf } from '@/common/http'
import type { Code, Id, PageQuery } from '@/common/types'
import type { AttachFile } from './file'
import type { SupervisionRecord } from './supervision'

/** A visit of the group's leaders to customers, or of customers to the group. */
export interface SpecialVisitRecord {
  id: Id
  interviewCode?: string
  /** 1 the group visited the customer, 2 the customer visited the group. */
  interviewType?: Code
  /** 0 draft, 10 some of its matters are open, 20 finished. */
  interviewStatus?: Code
  interviewStatusDesc?: string
  interviewCstmrinfos?: { customerId: Id; customerName?: string }[]
  interviewDateStart?: string
  interviewDateEnd?: string
  interviewLeaderNames?: string
  /** Names of the staff who went along. */
  interviewerNames?: string
  /** Lines are separated by "<br/>". */
  negotiationMatters?: string
  createBy?: { id?: Id; userName?: string }
  createDate?: string
  updateDate?: string
  /** Number of matters that the visit has raised, and of those that are still open. */
  superviseNum1?: number
  superviseNum2?: number
  interviewSupervises?: SupervisionRecord[]
}

/** Filter of a list of special visits. */
export interface SpecialVisitFilter {
  interviewDateStart?: string
  interviewDateEnd?: string
  customerName?: string
  interviewerNames?: string
  'createBy.id'?: Id
  interviewType?: Code
  interviewStatus?: Code
  /** Order: 1 by date of the visit, 2 by last change. */
  sortType?: Code
  interviewLeaderIds?: Id
  customerId?: Id
}

export const getSpecialVisitPage = (query: SpecialVisitFilter & PageQuery) =>
  pageOf<SpecialVisitRecord>(http.post('api/crm/itviewSpecial/listPage', { ...query }))

/** A special visit with its minutes and photos. */
export interface SpecialVisitDetail {
  detail: SpecialVisitRecord
  attachFileList1?: AttachFile[]
  attachFileList2?: AttachFile[]
}

export async function getSpecialVisit(id: Id): Promise<SpecialVisitDetail | null> {
  const answer = await http.post<SpecialVisitDetail | null>('api/crm/itviewSpecial/detail', { id })
  return answer?.detail ? answer : null
}

interface Count {
  itviewSpecialNums?: number
}

export interface SpecialVisitStatistics {
  specialStatisticsMap?: { supervisingNum?: number; supervisedNum?: number }
  itviewLeadersStatistics?: (Count & { itviewLeaderId?: Id; itviewLeaderName?: string })[]
  itviewCstmrsStatistics?: (Count & { customerId?: Id; customerName?: string })[]
  itviewTimesStatistics?: (Count & { itviewYearStr?: string })[]
}

export const getSpecialStatistics = () =>
  recordOf(
    http.post<SpecialVisitStatistics | null>(
      'api/crm/cstmrInterviewApplication/getSpecialStatistics',
      {},
      { stamp: true },
    ),
  )
