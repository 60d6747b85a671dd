import { appVersion } from '@/host/device'
import { app } from '@/common/app'
import { http } from '@/common/http'
import { deviceFacts } from '@/common/session'
import type { OperationResult } from '@/common/types'
import type { UpdateAnswer } from '@/common/update'

export interface LoginAnswer extends OperationResult {
  token?: string
}

export interface SessionCheckAnswer {
  tokenExpire: boolean
  msg?: string
}

/** Asks whether the running version is still the one that this phone should have. */
export const checkOnlineUpdate = () =>
  http
    .post<UpdateAnswer | null>(
      'api/appForceUpdate/checkOnlineUpdate',
      { version: appVersion },
      { stamp: true, timeout: 5000 },
    )
    .then((answer) => answer ?? {})

/** Asks whether the stored session still holds. */
export const check = () =>
  http.post<SessionCheckAnswer>('api/check', {}, { token: true, stamp: true, timeout: 5000 })

/** Records a start that needed no sign-in. */
export const loginLog = () =>
  http.post<unknown>(
    'api/loginLog',
    { userName: app.getUser().userName, ...deviceFacts() },
    { timeout: 5000 },
  )

export const login = (fields: { userName: string; password: string; pushClientId: string }) =>
  http.post<LoginAnswer>('api/login', { ...fields, ...deviceFacts() }, { timeout: 60_000 })

export const logout = () =>
  http.post<OperationResult>('api/logout', {}, { token: true, stamp: true, timeout: 50_000 })
