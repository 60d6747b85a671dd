import { http, listing, listOf, withTokenAndTime, pageOf, withSuccess } from '@/common/http'
import type { Code, Id, PageQuery } from '@/common/types'
import type { RiskSummary } from './credit'

/** Summary of a risk-control meeting about a credit application. A user has to confirm it. */
export interface RiskControlRecord extends RiskSummary {
  recordCode?: string
  /** 1 draft, 5 confirmed, 11 rejected; all others wait for confirmation. */
  recordStatus?: Code
  /** 0 customer's credit, 1 logistics credit. */
  creditVariety?: Code
  creditId: Id
  /** The application. Its amount is in ten thousand yuan. */
  proCreditBasicInfo?: {
    id?: Id
    creditCode?: string
    riskCtrlLevel?: Code
    approveMoney?: number | string
    customerName?: string
    depName?: string
  }
  proCreditLogisticsInfo?: { id?: Id }
  createBy?: { id?: Id }
  /** The daily report in which logistics staff follow it up. */
  dailyTrack?: { id: Id; trackCode?: string }
  /** Sent along with a confirmation, which the server refuses if the summary has changed since. */
  updateDate?: string
  /** True if the user still has to confirm it. */
  showConfirm?: boolean
}

export const getCreditRiskdetail = (id: Id) =>
  http.get<RiskControlRecord | null>('api/crm/creditRisk/getCreditRiskdetail', { id }, withTokenAndTime)

export const confirmSummary = (
  { id, updateDate }: Pick<RiskControlRecord, 'id' | 'updateDate'>,
  opinion: string,
  isReject: 0 | 1 = 0,
) =>
  withSuccess(
    http.get(
      'api/crm/creditRisk/creditRiskConfirmOrReject',
      { recordId: id, opinion, remarks: updateDate, isReject },
      { ...withTokenAndTime, timeout: 60_000, needs: 'recordId' },
    ),
  )

export interface RiskSummaryFilter {
  customerId: Id
  companyId: Id
  depId: Id
  recordCode: string
}

export const getRiskSummaryList = (query: RiskSummaryFilter & PageQuery) =>
  pageOf<RiskControlRecord>(
    http.post('api/crm/creditRisk/getRiskSummaryList', { ...query }, withTokenAndTime),
  )

/** One filter for two lists: summaries and meetings. Each list uses some of the fields. */
export interface RiskControlFilter {
  companyId: Id
  depId: Id
  customerName: string
  theme: string
  /** 0 customers, 1 logistics. */
  meetingType: Code
  riskLevel: Code
  startDate: string
  endDate: string
}

export const getMeetingSummaryList = ({
  theme: _,
  meetingType: creditVariety,
  riskLevel: riskCtrlLevel,
  startDate: meetingDateStartTime,
  endDate: meetingDateEndTime,
  ...query
}: RiskControlFilter & PageQuery) =>
  pageOf<RiskControlRecord>(
    http.post(
      'api/crm/creditRisk/getMeetingSummaryList',
      { ...query, creditVariety, riskCtrlLevel, meetingDateStartTime, meetingDateEndTime },
      listing,
    ),
  )

/* Meetings outside the online room */

export interface RiskMeetingRecord {
  id: Id
  theme?: string
  riskLevel?: Code
  /** 0 customer's credit, 1 logistics credit. */
  creditVariety?: Code
  creditId?: Id
  creditCode?: string
  customerName?: string
  depName?: string
  meetingDate?: string
  userNames?: string
  /** HTML. */
  content?: string
  createDate?: string
  /** True if the user may write a memo about it. */
  canMemo?: boolean
}

export const getCreditRiskMeetingdetail = (id: Id) =>
  http.get<RiskMeetingRecord | null>(
    'api/crm/creditRisk/getCreditRiskMeetingdetail',
    { id },
    withTokenAndTime,
  )

export const getCreditRiskMeetingList = ({
  pageNo,
  pageSize,
  theme,
  meetingType: creditVariety,
  riskLevel,
  startDate: beforeDate,
  endDate: afterDate,
}: RiskControlFilter & PageQuery) =>
  pageOf<RiskMeetingRecord>(
    http.post(
      'api/crm/creditRisk/getCreditRiskMeetingList',
      { pageNo, pageSize, theme, creditVariety, riskLevel, beforeDate, afterDate },
      listing,
    ),
  )

export interface RiskMemo {
  id: Id
  memo: string
  createDate?: string
  createBy?: { userName?: string }
}

/** Name of the table that memos and files of these meetings belong to. */
export const RISK_MEETING = 'pro_credit_risk_meeting'

export const getRiskMemos = (tableId: Id) =>
  listOf<RiskMemo>(
    http.get(
      'api/crm/creditRisk/getCreditMemoList',
      { tableId, tableName: RISK_MEETING },
      { ...withTokenAndTime, needs: 'tableId' },
    ),
  )

export const saveRiskMemo = (tableId: Id, memo: string) =>
  withSuccess(
    http.post(
      'api/crm/creditRisk/saveCreditMemo',
      { tableId, tableName: RISK_MEETING, memo },
      { ...withTokenAndTime, needs: 'tableId' },
    ),
  )
