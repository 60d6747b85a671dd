/*
 * Checks what is left after signing out: open windows, token, stored user and stored position.
 * `signOut` goes through the buttons, while the position test calls `endSession` directly to
 * control the order of events.
 */
import { expect, test, vi } from 'vitest'
import { pageStorage } from '@/host/storage'
import { openPage, openWindows } from '@/host/windows'
import { app } from '@/common/app'
import { endSession } from '@/common/session'
import { main, myProfile } from '@/module/main/pages'
import { openAs, toastSays, topWindow } from '@tests/app'
import { sentTo, turn } from '@tests/server'

/**
 * Opens the profile above the main page, so that there are several windows to close, and returns
 * the profile's screen.
 */
async function signOut() {
  const screen = await openAs('boss', main).then(() => {
    openPage(myProfile)
    return topWindow()
  })
  await screen.getByRole('button', { name: '退出登录' }).click()
  await screen.getByRole('button', { name: '确认' }).click()
  return screen
}

test('signing out ends the session and leaves only the sign-in page open', async () => {
  await signOut()
  await expect.poll(() => app.getToken()).toBe('')
  await expect.poll(() => openWindows().map(({ id }) => id)).toEqual(['login'])
  // Name and password stay stored, and the sign-in form takes the name from there.
  expect(app.getUser()).toMatchObject({
    autoLogin: false,
    privilegeList: [],
    loginName: 'boss',
    password: 'demo',
  })
  const login = await topWindow()
  await expect.element(login.getByLabelText('账号', { exact: true })).toHaveValue('boss')
})

test('signing out deletes the stored position, and a position found later isn’t stored', async () => {
  const position = { coords: { latitude: 31, longitude: 120 } } as GeolocationPosition
  const locate = vi.spyOn(navigator.geolocation, 'getCurrentPosition')
  locate.mockImplementation((found) => found(position))
  const comeBack = () => document.dispatchEvent(new Event('visibilitychange'))
  const stored = () => pageStorage.get('GPSData')
  await openAs('boss', main)
  // Repeats the event until a position is stored, since the page may not be listening yet.
  await vi.waitFor(() => {
    comeBack()
    expect(stored()).toBeDefined()
  })
  let found!: PositionCallback
  // Keeps the callback instead of calling it, so the position can arrive after the session has
  // ended.
  locate.mockImplementation((then) => (found = then))
  comeBack()

  endSession()
  expect(stored()).toBeUndefined()
  found(position)
  // Lets work that is already queued finish; a late write would show up afterwards.
  await new Promise((resolve) => setTimeout(resolve))
  expect(stored()).toBeUndefined()
  vi.restoreAllMocks()
})

test('a refused sign-out shows the reason and opens the sign-in page; a failed one changes nothing', async () => {
  await turn('api/logout', 'fail')
  let screen = await signOut()
  await toastSays('网络异常，请重新试试')
  // Without an answer from the server the user stays signed in.
  expect(app.getToken()).not.toBe('')

  await turn('api/logout', 'refuse')
  screen = await signOut()
  await expect.element(screen.getByText('服务器拒绝了这次操作')).toBeVisible()
  expect(app.getToken()).toBe('')
  expect(sentTo('logout')).toHaveLength(1)
  // The sign-in page is expected once the user has confirmed the reason.
  await screen.getByRole('button', { name: '确定' }).click()
  await expect.poll(() => openWindows().map(({ id }) => id)).toEqual(['login'])
})
