import { page } from '@/host/pages'
import type { MessageRef } from '@/common/process-back-for-message'
import type { Id } from '@/common/types'

export const receivablesDailyCircumstances = page<{ detailId: Id } & MessageRef>(
  'client-overdue-mgt/receivables-daily-circumstances',
  { key: ['detailId'] },
)
