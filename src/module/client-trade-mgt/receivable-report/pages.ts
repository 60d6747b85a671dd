import { page } from '@/host/pages'
import type { UnitRef } from '@/common/types'

const at = (name: string) => `client-trade-mgt/receivable-report/${name}`

/** Receivables by division, company and department. */
export const receivableReportCollectShow = page(at('receivable-report-collect-show'))
/** Another version of this report. No page opens it; it is kept for its address. */
export const receivableReportShow = page(at('receivable-report-show'))
/** Receivables from the customers of one unit. */
export const receivableReportLrzx = page<UnitRef & { name?: string }>(at('receivable-report-lrzx'), {
  key: ['officeId', 'companyId', 'depId'],
})
/** Receivables by profit centre, and from the customers of one profit centre. */
export const receivableReport = page(at('receivable-report'))
export const receivableReportCustomer = page<{ sapLrzxCode: string; sapLrzxName?: string }>(
  at('receivable-report-customer'),
  { key: ['sapLrzxCode'] },
)
