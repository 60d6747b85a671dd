import { hasAutosaves } from '@/host/autosave'
import { appVersion, deviceInfo, systemInfo } from '@/host/device'
import { networkType, type Network } from '@/host/network'
import { pageStorage } from '@/host/storage'
import {
  bringForward,
  closeWindow,
  discardLeftInput,
  drawnWindows,
  frontWindow,
  hasUnsavedInput,
  inWindow,
  nextStepsOf,
  openPage,
  openWindows,
  type AppWindow,
  type OpenOptions,
} from '@/host/windows'
import { login } from '@/module/login/pages'
import { app } from './app'
import { changeUser } from './http'
import { same, type Id } from './types'

const networkNames: Record<Network, string> = {
  unknown: 'Unknown connection',
  none: 'None connection',
  ethernet: 'Ethernet connection',
  wifi: 'WiFi',
  '2g': '2G',
  '3g': '3G',
  '4g': '4G',
}

/** Data about the phone, sent with every sign-in. */
export function deviceFacts() {
  const device = deviceInfo()
  const system = systemInfo()
  return {
    deviceId: device.id,
    imei: device.id,
    phoneType: device.model,
    loginFrom: system.name,
    userAgent: JSON.stringify({
      deviceInfo: device,
      osInfo: system,
      netWork: networkNames[networkType()],
    }),
    appVersion,
  }
}

/** The account of the user who was signed in last. */
export function lastAccount(): string {
  const { loginName, userName } = app.getUser()
  return loginName || userName
}

/** True if the last user has left unsaved input: in windows, or stored for the next start. */
export const hasLeftInput = () => drawnWindows().some(hasUnsavedInput) || hasAutosaves()

/**
 * Starts a session after signing in. If another user has signed in, deletes all data and forms of the last one. `userId` is
 * needed if the same user may have typed another account, such as his phone number.
 */
export function beginSession(session: {
  account: string
  password: string
  token: string
  userId?: Id
}): void {
  const { account, password, token, userId } = session
  const isBack = account === lastAccount() || same(userId, app.getUser().crmUserId)
  if (!isBack) {
    app.forgetUser()
    windowsWithInput().forEach(closeWindow)
  }
  changeUser({ isBack })
  app.setToken(token)
  app.setUser({ userName: account, password, autoLogin: true })
}

/**
 * Signs the user out on this phone. Account and password stay filled in on the sign-in page. `keepForms`, for an
 * expired session, also keeps unsaved input.
 */
export function endSession({ keepForms = false } = {}): void {
  app.setUser({ autoLogin: false, privilegeList: [] })
  app.setToken('')
  pageStorage.clear()
  if (keepForms) return
  discardLeftInput()
  changeUser()
}

/**
 * Opens the sign-in page and, once it covers them, closes all other windows. `keepForms`, for an expired session,
 * leaves forms with unsaved input open until the user is back.
 */
export function returnToLogin({
  keepForms = false,
  ...options
}: OpenOptions & { keepForms?: boolean } = {}): void {
  const others = openWindows().filter(
    (window) => window.page.address !== login.address && !(keepForms && holdsInput(window)),
  )
  // `openPage` alone would do nothing if the user has gone to another page since the request.
  inWindow(frontWindow(), () => openPage(login, {}, options))
  setTimeout(() => others.forEach(closeWindow), 1000)
}

/** True also for the first step of a form if the user has typed something in the second one: "上一步" leads there. */
const holdsInput = (window: AppWindow) => [window, ...nextStepsOf(window)].some(hasUnsavedInput)
const windowsWithInput = () => openWindows().filter(holdsInput)

/** Brings the forms that stayed open during an expired session to the front. */
export const resumeForms = (): void => windowsWithInput().forEach(bringForward)
