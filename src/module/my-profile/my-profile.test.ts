import { expect, test, vi } from 'vitest'
import { openPage, openWindows } from '@/host/windows'
import { app } from '@/common/app'
import { main } from '@/module/main/pages'
import { openAs, toastSays, topWindow } from '@tests/app'
import { sentTo, turn } from '@tests/server'
import { myProfile } from './pages'

async function signOut() {
  const screen = await openAs('boss', main).then(() => {
    openPage(myProfile)
    return topWindow()
  })
  await screen.getByRole('button', { name: '退出登录' }).click()
  await screen.getByRole('button', { name: '确认' }).click()
  return screen
}

test('signing out leaves the login page alone, without a session', async () => {
  await signOut()
  await vi.waitFor(() => expect(app.getToken()).toBe(''))
  await vi.waitFor(() => expect(openWindows().map(({ id }) => id)).toEqual(['login']), 2000)
  expect(app.getUser()).toMatchObject({
    autoLogin: false,
    privilegeList: [],
    loginName: 'boss',
    password: 'demo',
  })
  const login = await topWindow()
  await expect.element(login.getByLabelText('账号', { exact: true })).toHaveValue('boss')
})

test('a refusal is told and ends the session all the same; a failure changes nothing', async () => {
  await turn('api/logout', 'fail')
  let screen = await signOut()
  await toastSays('网络异常，请重新试试')
  expect(app.getToken()).not.toBe('')

  await turn('api/logout', 'refuse')
  screen = await signOut()
  await expect.element(screen.getByText('服务器拒绝了这次操作')).toBeVisible()
  expect(app.getToken()).toBe('')
  expect(sentTo('logout')).toHaveLength(1)
})
