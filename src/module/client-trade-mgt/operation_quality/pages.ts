import { page } from '@/host/pages'
import type { Id } from '@/common/types'

/** How well business goes, quarter by quarter. */
export const operationQualityList = page<{ companyId?: Id; officeId?: Id }>(
  'client-trade-mgt/operation_quality/operation_quality-list',
  { key: ['companyId', 'officeId'] },
)
