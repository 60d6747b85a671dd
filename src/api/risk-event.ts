import { http, listOf, withSuccess } from '@/common/http'
import type { Id, OperationResult } from '@/common/types'
import { found } from './company-data'
import type { OutsideRecord } from './company-records'
import type { RiskEvent } from './monitor'

const stamped = { stamp: true }

interface RecordOptions {
  /** Load the record by the id of the event, not by its `detailId`. */
  own?: boolean
  /** Ignore the status of the answer: the request has failed only if the result is empty. */
  anyStatus?: boolean
}

const record =
  (operation: string, { own, anyStatus }: RecordOptions = {}) =>
  async ({ id, detailId, msource, corpKeyNo }: RiskEvent): Promise<OutsideRecord> => {
    const fields = { id: own ? id : detailId, source: msource, corpKeyNo }
    const request = http.post<object>(`api/crm/monitor/${operation}`, fields, stamped)
    return (await found<OutsideRecord>(request, { anyStatus })).result ?? {}
  }

/**
 * Details of a risk event in the outside register, by type. The paths are those of the server, with their odd
 * spelling.
 */
export const eventRecords = {
  enforcement: record('getTzhiXingDetail'),
  dishonesty: record('getshiXinDetail'),
  judgment: record('getTjudgementDetail'),
  courtNotice: record('getcourtAnnouncementDetail'),
  hearing: record('getTLandPublishDetail'),
  auction: record('getauctionDetail'),
  equityPledge: record('getEquityPledgeDetail', { own: true, anyStatus: true }),
  taxViolation: record('getTaxIllegalDetail'),
  taxArrears: record('getTaxOweDetail', { anyStatus: true }),
  financing: record('getFinancingDynamicsDetail'),
  servedNotice: record('getServiceAnnouncementDetail'),
}

/*
 * Reports of risk events. Sales staff report an event to the customer department, and that reports it to the
 * company's leaders.
 */

/** A report about a risk event, with its authors and receivers. */
export interface RiskReport {
  reporters?: string
  receivedUserName?: string
  content?: string
}

export const findListBymonitorInfoId = (monitorInfoId: Id) =>
  listOf<RiskReport>(
    http.post(
      'api/crm/monitor/findListBymonitorInfoId',
      { monitorInfoId },
      { ...stamped, needs: 'monitorInfoId' },
    ),
  )

/** A user who can receive a report. */
export interface ReportReceiver {
  id: Id
  userName?: string
}

const receivers = (operation: string) => (id: Id) =>
  listOf<ReportReceiver>(http.post(`api/crm/monitor/${operation}`, { id }, stamped))

export const findAuditors = receivers('findAuditors')
export const findLeaders = receivers('findLeaders')

/** `id` is that of the event. `people`: ids of the receivers, joined by ",". */
interface Report {
  id: Id
  customerId?: Id
  people: string
  opinion: string
}

export const saveAuditors = ({ id, customerId, people, opinion }: Report) =>
  withSuccess(
    http.post<OperationResult>('api/crm/monitor/saveAuditors', {
      id,
      tMonitorInfoString: id,
      auditors: people,
      customerId,
      remarks: opinion,
    }),
  )

export const saveLeaders = ({ id, customerId, people, opinion }: Report) =>
  withSuccess(
    http.post<OperationResult>('api/crm/monitor/saveLeaders', {
      id,
      leaders: people,
      auditorOpinion: opinion,
      customerId,
    }),
  )
