import { page } from '@/host/pages'
import type { Id } from '@/common/types'

export const loginLogList = page<{ companyId?: Id }>('manage/log/login-log-list')

/** Takes a sign-in, which carries its user as `createBy`, or a user. */
export const userLogDetail = page<{ userInfo: { id: Id; createBy?: { id: Id } } }>(
  'manage/log/user-log-detail',
)
