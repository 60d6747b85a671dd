import { http } from '@/common/http'
import type { Id } from '@/common/types'
import { ofCustomer, pageAt, save, stamped, type LogisticsRecord } from './logistics-record'

/** Tells what was seen at a company on a day. */
export interface DailyTrackRecord extends LogisticsRecord {
  trackCode?: string
  warehouseId?: Id
  warehouseName?: string
  trackDetail?: string
  /** The summary of the risk-control meeting that it follows up. */
  riskCtrl?: { id: Id; recordCode?: string }
}

export const getLogisticsDailyTrackPage = pageAt<DailyTrackRecord>('dailyTrack/getLogisticsDailyTrackPage')
export const findDailyTracks = ofCustomer<DailyTrackRecord>('dailyTrack')

export const getDailyTrack = (id: Id) =>
  http.post<DailyTrackRecord | null>('api/crm/logistics/dailyTrack/getDetail', { id }, stamped)

export const saveDailyTrackNew = save(
  'logistics/dailyTrack/saveDailyTrackNew',
  'id',
  'customerId',
  'createCompanyId',
  'createDepId',
  'warehouseId',
  'trackDetail',
  'riskId',
  'attacheFileIds_1',
)
