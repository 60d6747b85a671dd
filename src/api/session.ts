import { appVersion } from '@/host/device'
import { toast } from '@/host/dialogs'
import { app } from '@/common/app'
import { http } from '@/common/http'
import { deviceFacts, endSession, returnToLogin } from '@/common/session'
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

const CHECK = 'api/check'
/** Asks whether the stored session still holds. */
export const check = () =>
  http.post<SessionCheckAnswer>(CHECK, {}, { token: true, stamp: true, timeout: 5000 })

let asked: { token: string; expired: Promise<boolean> } | undefined

/**
 * Finds out whether a session has expired, once for all of its requests that the server turned away. If so, the user reads
 * it on the sign-in page.
 */
export async function leaveExpired(path: string, token: string): Promise<boolean> {
  // The question itself was turned away.
  if (path === CHECK) return false
  if (token !== app.getToken()) return true
  if (asked?.token !== token)
    asked = { token, expired: askWhetherExpired().finally(() => (asked = undefined)) }
  return asked.expired
}

async function askWhetherExpired(): Promise<boolean> {
  const { tokenExpire, msg } = await check().catch(() => ({}) as Partial<SessionCheckAnswer>)
  if (!tokenExpire) return false
  endSession({ keepForms: true })
  returnToLogin({ fresh: true, keepForms: true })
  toast(msg || '登录已过期，请重新登录')
  return true
}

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
