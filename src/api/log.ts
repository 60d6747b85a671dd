import { http } from '@/common/http'
import type { Id } from '@/common/types'

/** How often a user has been at work since the last upgrade; up to once the notice of it shows. */
export const hasLog = (userId: Id) =>
  http.get<number | boolean | null>('api/sys/sysLog/hasLog', { userId }, { stamp: true })
