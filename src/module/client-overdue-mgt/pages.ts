import { page } from '@/host/pages'
import type { MessageRef } from '@/common/process-back-for-message'
import type { Code, Id } from '@/common/types'

/** Units whose reports are shown, and their month: all units of a level, or one of them. */
export interface OverdueScope {
  /** 1 divisions, 2 companies, 3 departments. */
  searchType?: Code
  searchId?: Id
  /** Name of the unit. */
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
export const sixtyDaysInventory = summary('sixty-days-inventory')
export const thirtyDaysSendGoods = summary('thirty-days-send-goods')
export const thirtyDaysEstimate = summary('thirty-days-estimate')

/** Overdue customers in a department's report. */
const details = (name: string) =>
  page<{ depId?: Id; reportName?: string; reportDate?: string }>(`client-overdue-mgt/${name}`, {
    key: ['depId', 'reportDate'],
    file: 'client-overdue-mgt/overdue-details',
    setting: name,
  })
export const receivablesDetails = details('receivables-details')
export const advancePaymentDetails = details('advance-payment-details')

export const overdueNavigation = page('client-overdue-mgt/overdue-navigation')
/** Total of each type of report. */
export const overdueMain = page('client-overdue-mgt/overdue-main')

/** Receivables due on a day: by companies, by the customers of a company, and the report about one customer. */
export const receivablesDailySummary = page('client-overdue-mgt/receivables-daily-summary')
export const receivablesDailyDetails = page<{ officeId?: Id; companyId?: Id; reportDate?: string }>(
  'client-overdue-mgt/receivables-daily-details',
  { key: ['officeId', 'companyId', 'reportDate'] },
)
export const receivablesDailyCircumstances = page<{ detailId: Id } & MessageRef>(
  'client-overdue-mgt/receivables-daily-circumstances',
  { key: ['detailId'] },
)
