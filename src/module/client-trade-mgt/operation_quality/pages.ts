import { page } from '@/host/pages'
import type { Id } from '@/common/types'

/** Turnover and return on capital of the customers of a unit, whose `name` is below the title. */
export const operationQualityList = page<
  { companyId?: Id; officeId?: Id; name?: string },
  { dayPullDownRefresh: object }
>('client-trade-mgt/operation_quality/operation_quality-list', { key: ['companyId', 'officeId'] })
