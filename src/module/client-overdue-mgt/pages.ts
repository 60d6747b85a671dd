import { page } from '@/host/pages'
import type { MessageRef } from '@/common/process-back-for-message'
import type { Code, Id } from '@/common/types'

/** Whose reports of which month, "2025-03": a level, and one unit of it or all. */
export interface OverdueScope {
  /** 1 divisions, 2 companies, 3 departments. */
  searchType?: Code
  searchId?: Id
  /** The unit's name. */
  sText?: string
  reportDate?: string
}
const summary = (name: string) =>
  page<OverdueScope>(`client-overdue-mgt/${name}`, {
    key: ['searchType', 'searchId', 'reportDate'],
    file: 'client-overdue-mgt/overdue-summary',
    setting: name,
  })
export const receivablesSummary = summary('receivables-summary')
export const advancePaymentSummary = summary('advance-payment-summary')

export const receivablesDailyCircumstances = page<{ detailId: Id } & MessageRef>(
  'client-overdue-mgt/receivables-daily-circumstances',
  { key: ['detailId'] },
)
