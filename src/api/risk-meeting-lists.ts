import { http, listOf, pageOf, recordOf } from '@/common/http'
import type { Code, Id, PageQuery } from '@/common/types'
import type { RiskMeeting } from './risk-meeting'

/** What lists of risk-control meetings are narrowed by. */
export interface MeetingFilter {
  officeId: Id
  companyId: Id
  depId: Id
  customerName: string
  creditType: Code
  beginDate: string
  endDate: string
  /** A step, or 2 for those that are paused. Those that are over have 100. */
  node: Code
  level: Code
  result: string
  /** The result that they don't have. */
  sign: string
}

const ask = <Answer>(operation: string, fields = {}) =>
  http.post<Answer>(`api/crm/creditRisk/${operation}`, fields, { stamp: true })

export const findMeetingList = ({
  beginDate,
  endDate,
  ...query
}: Partial<MeetingFilter> & Pick<MeetingFilter, 'node'> & PageQuery) =>
  pageOf<RiskMeeting>(
    ask('findMeetingList', {
      ...query,
      ...(beginDate && { beginDate: new Date(beginDate) }),
      ...(endDate && { endDate: new Date(endDate) }),
    }),
  )

/** How many meetings are under way and how many are over, by level and by kind of credit; and how they have ended. */
export type MeetingCounts = Partial<
  Record<
    | 'levelIng1'
    | 'leveled1'
    | 'levelIng2'
    | 'leveled2'
    | 'crediting'
    | 'credited'
    | 'logisticsCrediting'
    | 'logisticsCredited'
    | 'financeCrediting'
    | 'financeCredited'
    | 'supplyChainCrediting'
    | 'supplyChainCredited'
    | 'agree'
    | 'disagree',
    number
  >
>

export const getMeetingStatistics = () => recordOf(ask<MeetingCounts>('meetingStatistics'))

/** The meetings of a division that are 进行中, or those that are 已完成. */
export interface DivisionMeetings {
  id: Id
  officeName?: string
  busiType: string
  proRiskMeetingOnlineCount?: Code
}

export const getMeetingsByDivision = () => listOf<DivisionMeetings>(ask('statisticsByofficeList'))

export interface MonthMeetings {
  /** "202603" */
  month?: Code
  ing?: number
  ed?: number
}

export const getMeetingsByMonth = () => listOf<MonthMeetings>(ask('statisticsByMonthList'))
