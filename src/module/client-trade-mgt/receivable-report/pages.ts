import { page } from '@/host/pages'
import type { UnitRef } from '@/common/types'

const at = (name: string) => `client-trade-mgt/receivable-report/${name}`

/** What is still to be paid, by the levels of the organisation. */
export const receivableReportCollectShow = page(at('receivable-report-collect-show'))
/** The same in another form, which no page opens. */
export const receivableReportShow = page(at('receivable-report-show'))
/** The customers of a unit that have still to pay. */
export const receivableReportLrzx = page<UnitRef & { name?: string }>(at('receivable-report-lrzx'), {
  key: ['officeId', 'companyId', 'depId'],
})
/** By profit centres, and the customers of one. */
export const receivableReport = page(at('receivable-report'))
export const receivableReportCustomer = page<{ sapLrzxCode: string; sapLrzxName?: string }>(
  at('receivable-report-customer'),
  { key: ['sapLrzxCode'] },
)
