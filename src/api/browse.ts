import { http, pageOf } from '@/common/http'
import type { Code, Id } from '@/common/types'

/** A user who has read a record, and when he last did. */
export interface BrowseRecord {
  browserName?: string
  /** The client that he read it with, such as "APP". */
  source?: string
  createDate?: string
}

/** The record that was read. `businessType` of an announcement is "ancmt". */
export interface Browsed {
  businessId: Id
  businessType: string
}

const reportTypes: Record<string, string> = {
  1: 'cstmr_report',
  2: 'cstmr_base_report',
  3: 'cstmr_person_report',
}
/** A report about a company, as the record that its readers are saved with and listed by. */
export const browsedReport = ({ id, reportType = '' }: { id: Id; reportType?: Code }): Browsed => ({
  businessId: id,
  businessType: reportTypes[reportType] ?? '',
})

/** Saves that the user has read an announcement. Returns a true value if it was saved. */
export const saveBrowse = (read: Browsed) =>
  http.get<unknown>('api/crm/browse/save', { ...read }, { token: true, stamp: true })

/** Saves that the user has read a report about a company. */
export const saveReportBrowse = (read: Browsed) =>
  http.post<unknown>('api/crm/browse/save', { ...read }, { stamp: true })

export const getBrowsePage = (query: Browsed & { pageNo: number; pageSize: number }) =>
  pageOf<BrowseRecord>(http.post('api/crm/browse/page', { ...query }, { timeout: 20_000 }))
