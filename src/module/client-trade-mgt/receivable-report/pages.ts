import { page } from '@/host/pages'
import type { UnitRef } from '@/common/types'

/** What customers owe a unit; `name` heads the page. */
export const receivableReportLrzx = page<UnitRef & { name?: string }>(
  'client-trade-mgt/receivable-report/receivable-report-lrzx',
  { key: ['officeId', 'companyId', 'depId'] },
)
