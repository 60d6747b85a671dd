import { expect, test } from 'vitest'
import { openPage, openWindows } from '@/host/windows'
import { app } from '@/common/app'
import { login } from '@/module/login/pages'
import { signInAs, topWindow, windowsAre } from '@tests/app'
import { sent, sentTo } from '@tests/server'
import { forgetPassword } from './pages'

test('the user sets a new password with a code sent to his phone, and returns to the sign-in page', async () => {
  await signInAs('demo')
  openPage(login)
  await topWindow()
  openPage(forgetPassword)
  let screen = await topWindow()
  const button = screen.getByRole('button', { name: '获取验证码' })
  await screen.getByLabelText('手机号码').fill('23810000000')
  await button.click()
  await expect.element(screen.getByText('手机号输入错误，请重新输入')).toBeVisible()
  expect(sent).toEqual([])
  await screen.getByLabelText('手机号码').fill('13810000000')
  await button.click()

  await windowsAre(3)
  screen = await topWindow()
  const save = screen.getByRole('button', { name: '确认' })
  await screen.getByLabelText('验证码').fill('000000')
  await screen.getByLabelText('新密码').fill('steel')
  await save.click()
  await expect.element(screen.getByText('密码应由8-16位')).toBeVisible()
  await screen.getByLabelText('新密码').fill('Steel2026')
  await save.click()
  await expect.element(screen.getByText('验证码输入错误，请重新输入')).toBeVisible()
  await screen.getByLabelText('验证码').fill('123456')
  await save.click()

  await expect.poll(() => openWindows().map(({ id }) => id)).toEqual(['login'])
  expect(sentTo('crm/user/updatePasswordByPhone')).toHaveLength(2)
  expect(app.getUser().password).toBe('')
  screen = await topWindow()
  await expect.element(screen.getByLabelText('密码', { exact: true })).toHaveValue('')
})
