import { http, listOf, pageOf, recordOf } from '@/common/http'
import type { Code, Id, PageQuery } from '@/common/types'
import type { RiskMeeting } from './risk-meeting'

/** Filter of a list of risk-control meetings. */
export interface MeetingFilter {
  officeId: Id
  companyId: Id
  depId: Id
  customerName: string
  creditType: Code
  beginDate: string
  endDate: string
  /** Number of a step. 2 finds paused meetings, 100 finished ones. */
  node: Code
  level: Code
  result: string
  /** A result to leave out. */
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

/** Number of meetings under way ("ing") and finished ("ed"), by level and by type of credit, and their results. */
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

/** Number of a division's meetings. `busiType` is 进行中 or 已完成. */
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
