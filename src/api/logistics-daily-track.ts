/*
 * Lists, loads and saves daily reports on logistics companies. The lists and the save are
 * functions built once at import by the shared `logistics-record` helpers, while a single report
 * is requested directly through `http`.
 */
import { http } from '@/common/http'
import type { Id } from '@/common/types'
import { ofCustomer, pageAt, save, stamped, type LogisticsRecord } from './logistics-record'

/** A daily report about a logistics company. */
export interface DailyTrackRecord extends LogisticsRecord {
  trackCode?: string
  warehouseId?: Id
  warehouseName?: string
  trackDetail?: string
  /** Summary of the risk-control meeting that the report follows up. */
  riskCtrl?: { id: Id; recordCode?: string }
}

export const getLogisticsDailyTrackPage = pageAt<DailyTrackRecord>('dailyTrack/getLogisticsDailyTrackPage')
export const findDailyTracks = ofCustomer<DailyTrackRecord>('dailyTrack')

/**
 * The answer can be `null`, so callers must check it before reading fields.
 */
export const getDailyTrack = (id: Id) =>
  http.post<DailyTrackRecord | null>('api/crm/logistics/dailyTrack/getDetail', { id }, stamped)

/**
 * Takes a flat `riskId`, whereas `DailyTrackRecord` declares the meeting as the object `riskCtrl`.
 */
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
