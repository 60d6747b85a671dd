/*
 * Declares the monthly overdue report, keyed by `year` and `depId`; of the fields listed here only
 * `year` is required.
 */
import { page } from '@/host/pages'
import type { MessageRef } from '@/common/process-back-for-message'
import type { Code, Id } from '@/common/types'

export const clientOverdueMthly = page<
  {
    year: Code
    overdueReportName?: string
    depId?: Id
    depName?: string
  } & MessageRef
>('client-overdue-mgt/client-overdue-mthly/client-overdue-mthly', { key: ['year', 'depId'] })
