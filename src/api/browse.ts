import { http, pageOf } from '@/common/http'
import type { Code, Id } from '@/common/types'

/** Who has read a record, and when last. */
export interface BrowseRecord {
  browserName?: string
  /** What it was read with. */
  source?: string
  createDate?: string
}

/** What was read: an announcement has the type "ancmt". */
export interface Browsed {
  businessId: Id
  businessType: string
}

const reportTypes: Record<string, string> = {
  1: 'cstmr_report',
  2: 'cstmr_base_report',
  3: 'cstmr_person_report',
}
/** As what the reading of a report about a company is noted. */
export const reportRead = ({ id, reportType = '' }: { id: Id; reportType?: Code }): Browsed => ({
  businessId: id,
  businessType: reportTypes[reportType] ?? '',
})

/** Notes that the user has read an announcement. A true answer means that it was noted. */
export const saveBrowse = (read: Browsed) =>
  http.get<unknown>('api/crm/browse/save', { ...read }, { token: true, stamp: true })

/** Notes that the user has read a report about a company. */
export const saveReportBrowse = (read: Browsed) =>
  http.post<unknown>('api/crm/browse/save', { ...read }, { stamp: true })

export const getBrowsePage = (query: Browsed & { pageNo: number; pageSize: number }) =>
  pageOf<BrowseRecord>(http.post('api/crm/browse/page', { ...query }, { timeout: 20_000 }))
