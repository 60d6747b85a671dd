import { http } from '@/common/http'
import type { Id } from '@/common/types'

/**
 * Number of times the user has signed in since the last upgrade. The upgrade notice is shown while it is 1 or less.
 */
export const hasLog = (userId: Id) =>
  http.get<number | boolean | null>('api/sys/sysLog/hasLog', { userId }, { stamp: true })
