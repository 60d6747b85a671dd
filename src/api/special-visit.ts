import { http, pageOf, recordOf } from '@/common/http'
import type { Code, Id, PageQuery } from '@/common/types'
import type { AttachFile } from './file'
import type { SupervisionRecord } from './supervision'

/** A visit of the group's leaders to customers, or of customers to the group. */
export interface SpecialVisitRecord {
  id: Id
  interviewCode?: string
  /** 1 the group went, 2 the customer came. */
  interviewType?: Code
  /** 0 draft, 10 its matters are open, 20 finished. */
  interviewStatus?: Code
  interviewStatusDesc?: string
  interviewCstmrinfos?: { customerId: Id; customerName?: string }[]
  interviewDateStart?: string
  interviewDateEnd?: string
  interviewLeaderNames?: string
  /** Who went along. */
  interviewerNames?: string
  /** Its lines are parted by "<br/>". */
  negotiationMatters?: string
  createBy?: { id?: Id; userName?: string }
  createDate?: string
  updateDate?: string
  /** The matters that it has raised, and those of them that are open. */
  superviseNum1?: number
  superviseNum2?: number
  interviewSupervises?: SupervisionRecord[]
}

/** What lists of special visits are narrowed by. All may be empty. */
export interface SpecialVisitFilter {
  interviewDateStart?: string
  interviewDateEnd?: string
  customerName?: string
  interviewerNames?: string
  'createBy.id'?: Id
  interviewType?: Code
  interviewStatus?: Code
  /** 1 by the day of the visit, 2 by the last change. */
  sortType?: Code
  interviewLeaderIds?: Id
  customerId?: Id
}

export const getSpecialVisitPage = (query: SpecialVisitFilter & PageQuery) =>
  pageOf<SpecialVisitRecord>(http.post('api/crm/itviewSpecial/listPage', { ...query }))

/** A special visit with its minutes and the photos that were taken. */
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
