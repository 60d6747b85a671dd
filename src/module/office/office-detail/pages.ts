import { page } from '@/host/pages'
import type { MessageRef } from '@/common/process-back-for-message'
import type { Id } from '@/common/types'

export const creditRetrieveDetail = page<{ creditId: Id } & MessageRef>(
  'office/office-detail/credit-retrieve-detail',
  { key: ['creditId'] },
)
