import { appVersion, deviceInfo, systemInfo } from '@/host/device'
import { networkType, type Network } from '@/host/network'
import { pageStorage } from '@/host/storage'
import {
  bringForward,
  closeWindow,
  discardLeftInput,
  frontWindow,
  hasUnsavedInput,
  inWindow,
  openPage,
  openWindows,
  type OpenOptions,
} from '@/host/windows'
import { login } from '@/module/login/pages'
import { app } from './app'
import { changeUser } from './http'

const networkNames: Record<Network, string> = {
  unknown: 'Unknown connection',
  none: 'None connection',
  ethernet: 'Ethernet connection',
  wifi: 'WiFi',
  '2g': '2G',
  '3g': '3G',
  '4g': '4G',
}

/** What the server is told of the phone at every sign-in. */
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

/** Takes up the session that a sign-in has brought. */
export function beginSession(session: { account: string; password: string; token: string }): void {
  const { account, password, token } = session
  const isBack = account === app.getUser().loginName
  if (!isBack) {
    app.forgetUser()
    typedIn().forEach(closeWindow)
  }
  changeUser({ isBack })
  app.setToken(token)
  app.setUser({ userName: account, password, autoLogin: true, toLogin: false })
}

/**
 * Ends the session on this phone. Account and password stay, so that the next sign-in is short; where the session has
 * expired, also what was written.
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
 * Shows the login page and, once it covers them, closes all other windows that were open. Where the session has expired,
 * forms keep what their user has typed until he is back.
 */
export function returnToLogin({
  keepForms = false,
  ...options
}: OpenOptions & { keepForms?: boolean } = {}): void {
  const others = openWindows().filter(
    (window) => window.page.address !== login.address && !(keepForms && hasUnsavedInput(window)),
  )
  // It comes over whatever the user has gone on to.
  inWindow(frontWindow(), () => openPage(login, {}, options))
  setTimeout(() => others.forEach(closeWindow), 1000)
}

const typedIn = () => openWindows().filter(hasUnsavedInput)

/** Goes on with the forms that an expired session has left. */
export const resumeForms = (): void => typedIn().forEach(bringForward)
