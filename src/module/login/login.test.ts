/*
 * Exercises signing in, the expiry of a session and the start of the app, through real windows and
 * a test server. `turn` makes a chosen path misbehave, `hold` delays an answer, and `sent` logs
 * the requests. Several tests end the session by fetching the logout address directly: the app
 * keeps its token and learns of the expiry from its next request. The tests clear `sent` where
 * only later requests may count. Results are mostly read from `openAddresses`, which shows the
 * windows in their order.
 */
import { expect, test, vi } from 'vitest'
import { userEvent } from 'vitest/browser'
import { openPage, openWindows } from '@/host/windows'
import { logout } from '@/api/session'
import { findCompanys, findOffices } from '@/api/user'
import { app } from '@/common/app'
import { endSession, returnToLogin } from '@/common/session'
import { cardCreate } from '@/module/customer/customer-detail/pages'
import { interviewDetail } from '@/module/customer/interview-detail/pages'
import { defualt } from '@/module/default/pages'
import { createInterviewNew } from '@/module/interview/create-interview/pages'
import { main } from '@/module/main/pages'
import { openAs, signInAs, toastSays, topWindow, windowsAre } from '@tests/app'
import { hold, isAsking, sent, sentTo, turn } from '@tests/server'
import type { Fault } from '@server/switch'
import { login } from './pages'

/**
 * The front window comes last: a form covered by the sign-in page gives the form's address, then
 * `login/login`.
 */
const openAddresses = () => openWindows().map(({ page }) => page.address)

/** Fills in the form and taps the button. */
async function tapLogin({ account = 'demo', password = 'demo', agree = true } = {}) {
  openPage(login)
  const screen = await topWindow()
  await screen.getByLabelText('账号', { exact: true }).fill(account)
  await screen.getByLabelText('密码', { exact: true }).fill(password)
  if (agree) await screen.getByRole('checkbox').click()
  await screen.getByRole('button', { name: '登录' }).click()
  return screen
}
/**
 * The arguments of `turn`; the third one gives the text of the reply for the fault 'answer'.
 */
type Turn = [path: string, how: Fault['how'], more?: { answer: string }]
const loginButton = { name: '登录' }

test('signing in requires consent, then the main page replaces the sign-in page', async () => {
  const screen = await tapLogin({ agree: false })
  await toastSays('不同意用户协议和隐私协议无法使用')
  // Consent is checked before anything is sent.
  expect(sentTo('login')).toEqual([])

  await screen.getByRole('checkbox').click()
  await screen.getByRole('button', loginButton).click()
  // The sign-in page must be gone, not merely covered, so that going back can't lead to it.
  await expect.poll(() => openAddresses()).toEqual(['main/main'])
  expect(sentTo('login')).toMatchObject([
    { userName: 'demo', password: 'demo', appVersion: expect.any(String) },
  ])
  expect(JSON.stringify(localStorage)).not.toContain('"demo"}')
  await expect.poll(() => app.getUser().crmUserName).toBe('沈国梁')
})

test('the keyboard is enough to sign in, change the tab, open a page and go back', async () => {
  openPage(login)
  const screen = await topWindow()
  /** Moves the focus to a control, and presses a key there. */
  const press = async (name: string, key = '{Enter}', step = '{Tab}') => {
    // Looks at the focused element alone. Its aria-label takes precedence over its text, so icon
    // buttons can be found by name, too.
    const reached = () => {
      const control = document.activeElement!
      const text = control.ariaLabel ?? control.textContent!
      return control.matches('button, [role=checkbox], [role=tab]') && text.includes(name)
    }
    // Steps at least once, so the search starts behind the control that has the focus now. It goes
    // on until the name is found; a control that the keyboard can't reach makes the test time out.
    do await userEvent.keyboard(step)
    while (!reached())
    // Whoever uses the keyboard must see where the focus is.
    expect(getComputedStyle(document.activeElement!).outlineStyle).toBe('solid')
    await userEvent.keyboard(key)
  }
  await screen.getByLabelText('账号', { exact: true }).fill('demo')
  await screen.getByLabelText('密码', { exact: true }).fill('demo')
  await press('同意', ' ')
  // The sign-in button comes before the consent box in the focus order, so it is reached backwards
  // with Shift+Tab.
  await press('登录', '{Enter}', '{Shift>}{Tab}{/Shift}')
  await expect.poll(() => openAddresses()).toEqual(['main/main'])

  const tab = () => document.querySelector('.van-tabbar [aria-selected=true]')!.textContent
  await press('消息')
  await expect.poll(tab).toContain('消息')
  await press('首页')
  await expect.poll(tab).toContain('首页')
  await press('我的客户')
  await expect.poll(() => openAddresses()).toHaveLength(2)
  await press('返回')
  await expect.poll(() => openAddresses()).toEqual(['main/main'])
})

// Each row gives a title, the entries that differ from the valid ones, the fault if there is one,
// and the message. The two faults strike at different steps: the update check fails before the
// credentials are sent, the garbage comes in reply to them.
test.each([
  ['wrong password', { password: 'x' }, undefined, '用户名或密码错误'],
  ['no server', {}, ['appForceUpdate', 'fail'], '网络异常，请重新试试'],
  ['no JSON', {}, ['api/login', 'garbage'], '网络异常，请重新试试'],
] satisfies [string, object, Turn | undefined, string][])(
  '%s: the user sees one message and can try again',
  async (_, entries, badDay, text) => {
    if (badDay) await turn(...(badDay as Turn))
    const screen = await tapLogin(entries)
    await toastSays(text)
    await expect.element(screen.getByRole('button', loginButton)).toBeEnabled()
    // A failed attempt must leave neither a token nor another page behind.
    expect(app.getToken()).toBe('')
    expect(openAddresses()).toEqual(['login/login'])
  },
)

// "取消" makes `declines` return `isUpdate && !isForce`: true for the optional update, so signing in
// goes on, and false for the forced one. The row without a button expects no question at all,
// although its update is forced.
test.each([
  ['an optional update can be postponed', { isUpdate: true }, '取消', ['main/main']],
  ['a forced update can’t be postponed', { isUpdate: true, isForce: true }, '取消', ['login/login']],
  [
    'a silent update asks nothing',
    { isUpdate: true, isForce: true, updateType: 2 },
    undefined,
    ['main/main'],
  ],
])('%s', async (_, answer, button, pages) => {
  await turn('appForceUpdate', 'answer', { answer: JSON.stringify(answer) })
  const screen = await tapLogin()
  if (button) await screen.getByRole('button', { name: button }).click()
  await expect.poll(() => openAddresses()).toEqual(pages)
  if (pages[0] === login.address) await expect.element(screen.getByRole('button', loginButton)).toBeEnabled()
})

test('an expired session opens the sign-in page, with one message and the account filled in', async () => {
  await openAs('boss', main)
  await fetch(`/api/logout?token=${app.getToken()}`)
  // Cleared so that the checks of the session are counted from here.
  sent.length = 0
  const outcome = vi.fn()
  // Two requests fail at about the same time, yet one check and one message must do for both.
  // `outcome` is attached to success and failure alike, so if it is never called, both promises
  // are still pending and no caller shows an error of its own.
  for (const ask of [findOffices, findCompanys]) void ask().then(outcome, outcome)
  await toastSays('登录已过期，请重新登录')
  await expect.poll(() => openAddresses()).toEqual([login.address])
  // Looked for again now that the sign-in page is open: the message must outlast the change of
  // windows.
  await toastSays('登录已过期，请重新登录')
  expect(sentTo('check')).toHaveLength(1)
  expect(outcome).not.toHaveBeenCalled()
  const screen = await topWindow()
  await expect.element(screen.getByLabelText('账号', { exact: true })).toHaveValue('boss')
})

test('a request that fails after signing out reports no expired session', async () => {
  await openAs('boss', main)
  // Keeps this request unanswered until the session is over. Its failure then arrives when the
  // user has already signed out on purpose.
  const letGo = hold('findOffices')
  void findOffices()
  await logout()
  sent.length = 0
  endSession()
  returnToLogin({ fresh: true })
  letGo()
  await expect.poll(() => openAddresses()).toEqual([login.address])
  // Waits until the held request has been answered; before that, the absence of a check would
  // prove nothing.
  await expect.poll(() => isAsking()).toBe(false)
  expect(sentTo('check')).toEqual([])
})

/**
 * The test compares this array by identity to tell the restored cases from the dropped one, so the
 * rows must share it and not repeat its content.
 */
const restored = ['main/main', cardCreate.address]
test.each([
  ['is restored for the same user', 'demo', restored],
  ['is restored if he adds a blank', 'demo ', restored],
  ['is restored if he types his phone number', '13810000000', restored],
  ['is dropped for another user', 'boss', ['main/main']],
])('input typed before the session expired %s', async (_, account, pages) => {
  const form = await openAs('demo', cardCreate, { custId: 501 })
  for (const [label, text] of Object.entries({ 联系人: '江予安', 手机: '13905178826', 职位: '会计' }))
    await form.getByLabelText(label).fill(text)
  await form.getByRole('button', { name: /^职级/ }).click()
  await form.getByRole('button', { name: '中层' }).click()
  // Ends the session on the server while the form is open; the app notices when the form is saved.
  await fetch(`/api/logout?token=${app.getToken()}`)
  await form.getByRole('button', { name: '保存' }).click()
  await expect.poll(() => openAddresses()).toEqual([cardCreate.address, login.address])
  // Forgets the save that met the expired session, so the single save expected at the end is the
  // one tapped after signing in again.
  sent.length = 0

  if (account !== 'demo') {
    // Until the app knows who has signed in, it deletes nothing.
    await turn('getUserForMb', 'fail')
    // The credentials are accepted here, but the request for the user's data fails. The typed form
    // must survive this, since it may belong to the same person under another spelling of the
    // account.
    const screen = await tapLogin({ account })
    await toastSays('网络异常，请重新试试')
    await turn('', 'off')
    await screen.getByRole('button', loginButton).click()
  } else await tapLogin({ account })
  await expect.poll(() => openAddresses()).toEqual(pages)
  // For another user the form is gone, so there is nothing more to look at.
  if (pages !== restored) return
  await toastSays('已重新登录，请重试刚才的操作')
  await expect.element(form.getByLabelText('联系人')).toHaveValue('江予安')
  // The interrupted save isn't repeated automatically; the user has to tap again, and then exactly
  // one request goes out.
  await form.getByRole('button', { name: '保存' }).click()
  await expect.poll(() => sentTo('crm/contacts/save')).toHaveLength(1)
})

test('after an expired session the second step of a form still leads back to the first one', async () => {
  const first = await openAs('demo', createInterviewNew, {
    customerId: 503,
    customerName: '某客户',
    isChecked: true,
  })
  await first.getByRole('button', { name: /^走访模板/ }).click()
  await first.getByRole('button', { name: '催款管理', exact: true }).click()
  await first.getByRole('button', { name: '下一步' }).click()
  await windowsAre(2)
  const second = await topWindow()
  await second.getByRole('button', { name: /逾期原因/ }).click()
  await second.getByRole('textbox', { name: '逾期原因' }).fill('结算延后')
  await fetch(`/api/logout?token=${app.getToken()}`)
  // Noted before saving, to compare both the windows and their order after signing in.
  const forms = openAddresses()
  await second.getByRole('button', { name: '保存' }).click()
  await expect.poll(() => openAddresses()).toEqual([...forms, login.address])
  // The sign-in page closes the other windows once it covers them.
  await new Promise((resolve) => setTimeout(resolve, 1200))
  await tapLogin({ account: 'demo' })
  // The main page goes beneath the forms, so that going back from the first step ends there.
  await expect.poll(() => openAddresses()).toEqual([main.address, ...forms])
})

test('after an expired session a half-typed reason is there again, above the visit as it is now', async () => {
  const visit = await openAs('leader', interviewDetail, { interviewId: 5011 })
  await visit.getByRole('button', { name: '复核' }).click()
  await visit.getByRole('button', { name: '驳回' }).click()
  await visit.getByPlaceholder('请输入驳回理由').fill('缺少对方人员')
  await fetch(`/api/logout?token=${app.getToken()}`)
  await visit.getByRole('button', { name: '确认' }).click()
  await expect.poll(() => openAddresses()).toEqual([interviewDetail.address, login.address])
  // Cleared so that a request for the visit's details can only be a new one, made after signing
  // in. The reason is kept, but the visit around it must be loaded again.
  sent.length = 0
  await tapLogin({ account: 'leader' })
  await expect.element(visit.getByPlaceholder('请输入驳回理由')).toHaveValue('缺少对方人员')
  await expect.poll(() => sentTo('crm/interviewParent/findInterviewDetailById')).not.toHaveLength(0)
})

/** Answers with a 401 if the path is one of these. */
function refuse401(...paths: string[]) {
  // Kept before the spy takes its place; otherwise the mock would call itself without end.
  const request = window.fetch
  vi.spyOn(window, 'fetch').mockImplementation(async (input, init) =>
    paths.some((path) => String(input).includes(path))
      ? new Response('{}', { status: 401 })
      : request(input, init),
  )
}

test('a 401 during a valid session is an ordinary refusal', async () => {
  await signInAs('boss')
  refuse401('findOffices')
  await expect(findOffices()).rejects.toMatchObject({ kind: 'refused' })
  // The check of the session finds it still valid, so the 401 concerns this one request, and the
  // user stays signed in.
  expect(app.getToken()).not.toBe('')
  vi.restoreAllMocks()
})

test('a 401 to the check of the session, too, means that it has expired', async () => {
  await openAs('boss', main)
  // Here the check is refused as well, so nothing confirms that the session is valid.
  refuse401('findOffices', 'api/check')
  void findOffices()
  await toastSays('登录已过期，请重新登录')
  await expect.poll(() => openAddresses()).toEqual([login.address])
  vi.restoreAllMocks()
})

test('the user can show the password that he has typed, but never a stored one', async () => {
  app.setUser({ password: 'stored' })
  openPage(login)
  const screen = await topWindow()
  const entry = screen.getByLabelText('密码', { exact: true })
  const eye = screen.getByRole('button', { name: '显示密码' })
  await expect.element(entry).toHaveValue('stored')
  expect(eye.query()).toBeNull()
  // Adding to the stored password must not reveal it: the entry "storedx" still contains it, so
  // the button stays hidden.
  await userEvent.type(entry, 'x')
  await expect.element(entry).toHaveValue('storedx')
  expect(eye.query()).toBeNull()

  // `fill` replaces the whole entry, so it now holds nothing but what was typed.
  await entry.fill('typed')
  await eye.click()
  await expect.element(entry).toHaveAttribute('type', 'text')
})

test('the privileges of the last user are gone when another one signs in', async () => {
  await signInAs('boss')
  expect(app.getUser().isPrivilege('warehouse')).toBe(true)
  // With this failure the second user gets no privileges from the server. If those of the first
  // one were kept until new ones arrive, they would show here.
  await turn('getPrivilegeList', 'fail')
  await tapLogin({ account: 'risk' })
  await expect.poll(() => app.getUser().crmUserName).toBe('陆静宜')
  expect(app.getUser().isPrivilege('warehouse')).toBe(false)
})

// Each row gives a title, the user settings to change, the fault if there is one, and the page on
// which the app must end up.
test.each([
  ['a valid session', {}, undefined, main.address],
  ['an expired session', {}, ['api/check', 'answer', { answer: '{"tokenExpire":true}' }], login.address],
  ['no server', {}, ['checkOnlineUpdate', 'fail'], login.address],
  ['automatic sign-in turned off', { autoLogin: false }, undefined, login.address],
] satisfies [string, object, Turn | undefined, string][])(
  'the app starts with %s',
  async (_, user, badDay, page) => {
    await signInAs('demo')
    app.setUser(user)
    if (badDay) await turn(...(badDay as Turn))
    openPage(defualt)
    await expect.poll(() => openAddresses()).toEqual([page])
    // A start that reaches the main page is logged once; one that ends at the sign-in page isn't
    // logged.
    await expect.poll(() => sentTo('loginLog')).toHaveLength(page === main.address ? 1 : 0)
    // Ending at the sign-in page doesn't delete the token, not even when the session has expired.
    expect(app.getToken()).not.toBe('')
  },
)
