import { page } from '@/host/pages'
import type { MessageRef } from '@/common/process-back-for-message'
import type { Id } from '@/common/types'

export const logisticsCreditDetailNew = page<{ creditId: Id; idx?: number } & MessageRef>(
  'logistics-credit/logistics-credit-details/logistics-credit-detail-new',
  { key: ['creditId'] },
)
