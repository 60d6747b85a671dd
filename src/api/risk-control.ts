import { http, listing, listOf, withTokenAndTime, pageOf, unlessRefused } from '@/common/http'
import type { Code, Id, PageQuery } from '@/common/types'
import type { RiskSummary } from './credit'

/** The summary of a risk-control meeting about a credit application, which somebody has to confirm. */
export interface RiskControlRecord extends RiskSummary {
  recordCode?: string
  /** 1 a draft, 5 confirmed, 11 rejected; whatever else waits to be confirmed. */
  recordStatus?: Code
  /** 0 of a customer, 1 of logistics. */
  creditVariety?: Code
  creditId: Id
  /** The application; its amount in ten thousand yuan. */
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
  /** The record by which logistics staff follow it up. */
  dailyTrack?: { id: Id; trackCode?: string }
  /** The state that a confirmation is about. */
  updateDate?: string
  /** The user has still to confirm it. */
  showConfirm?: boolean
}

export const getCreditRiskdetail = (id: Id) =>
  http.get<RiskControlRecord | null>('api/crm/creditRisk/getCreditRiskdetail', { id }, withTokenAndTime)

export const confirmSummary = (
  { id, updateDate }: Pick<RiskControlRecord, 'id' | 'updateDate'>,
  opinion: string,
  isReject: 0 | 1 = 0,
) =>
  unlessRefused(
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

/** What summaries and meetings are narrowed by together; some of it means only one of them. */
export interface RiskControlFilter {
  companyId: Id
  depId: Id
  customerName: string
  theme: string
  /** 0 about customers, 1 about logistics. */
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

/* Meetings that were held outside the online room */

export interface RiskMeetingRecord {
  id: Id
  theme?: string
  riskLevel?: Code
  /** 0 of a customer, 1 of logistics. */
  creditVariety?: Code
  creditId?: Id
  creditCode?: string
  customerName?: string
  depName?: string
  meetingDate?: string
  userNames?: string
  /** Formatted. */
  content?: string
  createDate?: string
  /** The user may leave a memo on it. */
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

/** Whose memos they are: as files name it, too. */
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
  unlessRefused(
    http.post(
      'api/crm/creditRisk/saveCreditMemo',
      { tableId, tableName: RISK_MEETING, memo },
      { ...withTokenAndTime, needs: 'tableId' },
    ),
  )
