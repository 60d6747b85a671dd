import { page } from '@/host/pages'
import type { MessageRef } from '@/common/process-back-for-message'
import type { Id } from '@/common/types'

export const clientOverdueMthly = page<
  {
    year: string
    overdueReportName?: string
    depId?: Id
    depName?: string
  } & MessageRef
>('client-overdue-mgt/client-overdue-mthly/client-overdue-mthly', { key: ['year', 'depId'] })
