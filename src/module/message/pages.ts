import { page } from '@/host/pages'
import type { Id } from '@/common/types'

/** `index` is the list to show first, see `boxes`. */
export const message = page<
  { index?: number },
  {
    'tab-active': object
    /** Without `messageType` all lists load again. */
    refreshList: { messageType?: string }
  }
>('message/message', { key: [] })
export const noticeDetails = page<{ noticeId: Id }>('message/notice-details', { key: ['noticeId'] })
