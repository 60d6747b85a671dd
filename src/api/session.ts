import { appVersion } from '@/host/device'
import { toast } from '@/host/dialogs'
import { app } from '@/common/app'
import { http, RequestFailure } from '@/common/http'
import { deviceFacts, endSession, hasLeftInput, lastAccount, returnToLogin } from '@/common/session'
import type { Id, OperationResult } from '@/common/types'
import type { UpdateAnswer } from '@/common/update'
import { getUserForMb } from './user'

export interface LoginAnswer extends OperationResult {
  token?: string
  /** Who has signed in, if the app has to know it before the session begins. */
  userId?: Id
}

export interface SessionCheckAnswer {
  tokenExpire: boolean
  msg?: string
}

/** Asks the server if there is a newer version of the app for this phone. */
export const checkOnlineUpdate = () =>
  http
    .post<UpdateAnswer | null>(
      'api/appForceUpdate/checkOnlineUpdate',
      { version: appVersion },
      { stamp: true, timeout: 5000 },
    )
    .then((answer) => answer ?? {})

const CHECK = 'api/check'
/** Asks the server if the stored session is still valid. Some servers answer with a 401 if it has expired. */
export const check = () =>
  http
    .post<SessionCheckAnswer>(CHECK, {}, { token: true, stamp: true, timeout: 5000 })
    .catch((failure: RequestFailure): SessionCheckAnswer => {
      if (failure.kind === 'expired') return { tokenExpire: true }
      throw failure
    })

let running: { token: string; expired: Promise<boolean> } | undefined

/**
 * Runs after a 401. Asks the server once, for all requests of a session, if the session has expired. If so, it opens
 * the sign-in page with a message and returns true.
 */
export async function leaveExpired(path: string, token: string): Promise<boolean> {
  // The check itself got a 401.
  if (path === CHECK) return true
  if (token !== app.getToken()) return true
  if (running?.token !== token)
    running = { token, expired: askWhetherExpired().finally(() => (running = undefined)) }
  return running.expired
}

async function askWhetherExpired(): Promise<boolean> {
  const { tokenExpire, msg } = await check().catch(() => ({}) as Partial<SessionCheckAnswer>)
  if (!tokenExpire) return false
  endSession({ keepForms: true })
  returnToLogin({ fresh: true, keepForms: true })
  toast(msg || '登录已过期，请重新登录')
  return true
}

/** Saves that the user has started the app without signing in, since his session was still valid. */
export const loginLog = () =>
  http.post<unknown>(
    'api/loginLog',
    { userName: app.getUser().userName, ...deviceFacts() },
    { timeout: 5000 },
  )

/**
 * Signs in. If the phone holds unsaved input and the account isn't that of the last user, also asks who has signed in: he may
 * have typed his phone number this time, and would lose his input. If that request fails, he isn't signed in.
 */
export async function login(fields: { userName: string; password: string; pushClientId: string }) {
  const answer = await http.post<LoginAnswer>(
    'api/login',
    { ...fields, ...deviceFacts() },
    { timeout: 60_000 },
  )
  if (fields.userName === lastAccount() || !hasLeftInput()) return answer
  const user = await getUserForMb(answer.token)
  if (!user) throw new RequestFailure('error')
  return { ...answer, userId: user.id }
}

export const logout = () =>
  http.post<OperationResult>('api/logout', {}, { token: true, stamp: true, timeout: 50_000 })
