import { http } from '@/common/http'
import type { Id } from '@/common/types'

/** How many to-do items wait for a user. */
export const getMessageCount = (operateUserId: Id) =>
  http.get<number | null>('api/crm/message/getMessageCount', { operateUserId }, { token: true, stamp: true })
