/*
 * Declares the page of one investigation, with its address, its extras and its key.
 */
import { page } from '@/host/pages'
import type { MessageRef } from '@/common/process-back-for-message'
import type { Id } from '@/common/types'

export const inspectDetail2 = page<{ investId: Id; investCode?: string } & MessageRef>(
  'customer/inspect-detail/inspect-detail2',
  {
    key: ['investId'],
  },
)
