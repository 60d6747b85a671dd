import { page } from '@/host/pages'
import type { Id } from '@/common/types'

export const loginLogList = page<{ companyId?: Id }>('manage/log/login-log-list')

/** Sign-ins of a user. `userInfo` is the user, or a sign-in that contains him as `createBy`. */
export const userLogDetail = page<{ userInfo: { id: Id; createBy?: { id: Id } } }>(
  'manage/log/user-log-detail',
)
