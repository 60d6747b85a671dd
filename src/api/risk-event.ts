import { http, listOf, unlessRefused } from '@/common/http'
import type { Id, OperationResult } from '@/common/types'
import { found } from './company-data'
import type { OutsideRecord } from './company-records'
import type { RiskEvent } from './monitor'

const stamped = { stamp: true }

interface RecordOptions {
  /** The record goes by the event's own id. */
  own?: boolean
  /** It tells by what it brings, not by its status, whether there is a record. */
  anyStatus?: boolean
}

const record =
  (operation: string, { own, anyStatus }: RecordOptions = {}) =>
  async ({ id, detailId, msource, corpKeyNo }: RiskEvent): Promise<OutsideRecord> => {
    const fields = { id: own ? id : detailId, source: msource, corpKeyNo }
    const request = http.post<object>(`api/crm/monitor/${operation}`, fields, stamped)
    return (await found<OutsideRecord>(request, { anyStatus })).result ?? {}
  }

/** What the outside company-data service tells of an event, by kinds. Operations are named as the server has them. */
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

/* An event is reported upwards: by sales to the customer department, by that to the company's leaders. */

/** What was reported of an event, and to whom. */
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

/** Somebody to whom an event can be reported. */
export interface ReportReceiver {
  id: Id
  userName?: string
}

const receivers = (operation: string) => (id: Id) =>
  listOf<ReportReceiver>(http.post(`api/crm/monitor/${operation}`, { id }, stamped))

export const findAuditors = receivers('findAuditors')
export const findLeaders = receivers('findLeaders')

/** Who reports which event. `people` are the ids of those who shall read it, joined by ",". */
interface Report {
  id: Id
  customerId?: Id
  people: string
  opinion: string
}

export const saveAuditors = ({ id, customerId, people, opinion }: Report) =>
  unlessRefused(
    http.post<OperationResult>('api/crm/monitor/saveAuditors', {
      id,
      tMonitorInfoString: id,
      auditors: people,
      customerId,
      remarks: opinion,
    }),
  )

export const saveLeaders = ({ id, customerId, people, opinion }: Report) =>
  unlessRefused(
    http.post<OperationResult>('api/crm/monitor/saveLeaders', {
      id,
      leaders: people,
      auditorOpinion: opinion,
      customerId,
    }),
  )
