/*
 * Tests the home page in a browser against a simulated server: its tiles, its message card and the
 * counts that both share. `openAs` signs in an account and opens a page, `turn` and `hold` change
 * or delay the server's answers, and `sent`, `sentTo` and `loadsOf` tell what was requested. A
 * changed answer must be set up before the action that requests it. Checks that something is
 * absent come after a wait for something that is present, or after a short pause, as they would
 * otherwise pass too early.
 */
import { expect, test, vi } from 'vitest'
import { closeWindows, fire, openPage, openWindows, pressBack } from '@/host/windows'
import { toDoChanged } from '@/common/to-do-changed'
import { gradeList } from '@/module/grade-manage/pages'
import { main } from '@/module/main/pages'
import { message } from '@/module/message/pages'
import { openAs, signInAs, topWindow } from '@tests/app'
import { hold, isAsking, loadsOf, sent, sentTo, turn } from '@tests/server'
import { homePage } from './pages'

/**
 * Full path, because one test compares it with the `path` of the requests. For `turn` the last
 * part of it is enough.
 */
const COUNTS = 'crm/message/getRemindAndReadMsgCount'
/**
 * Looks through the whole document, so with two home pages open it returns the tiles of both. The
 * text of a tile starts with its count, if one is shown.
 */
const tiles = () =>
  [...document.querySelectorAll('.tile-grid button')].map((tile) => tile.textContent!.trim())

test('users see the tiles that fit their privileges and counts', async () => {
  await openAs('boss', main)
  await expect.poll(() => tiles()).toContain('授信管理')
  expect(tiles()[0]).toMatch(/^13\s*风控会管理$/)
  const screen = await openAs('nobody', homePage)
  await expect.element(screen.getByText('陶思远，您好！')).toBeVisible()
  // The main page opened for `boss` is still there as window 0 and has a home page of its own. The
  // tiles must therefore be read from the window with this number.
  const own = openWindows()[1]!
  const ownTiles = () => document.querySelector(`[data-number="${own.number}"] .tile-grid`)!.textContent
  // This tile has no condition, so its presence proves that the grid is drawn and that the missing
  // tile below is really left out.
  await expect.poll(() => ownTiles()).toContain('我的客户')
  expect(ownTiles()).not.toContain('授信管理')
})

test('the message card opens on the most urgent list, and updates after changes on other pages', async () => {
  await openAs('demo', main)
  const screen = await topWindow()
  await expect.element(screen.getByText('业务经办确认')).toBeVisible()
  // Requests made while the page opened are counted first, so that the check below finds exactly
  // the one caused by `refreshMessage`.
  const asked = sentTo(COUNTS).length
  // With no reminders and no alerts, the announcements are the first list with something in it.
  // Their 150 is above what the title can show, hence the "99+" below.
  await turn('getRemindAndReadMsgCount', 'answer', {
    answer: '{"remindCount":0,"alertCount":0,"ancmtCount":150}',
  })
  fire(homePage, 'refreshMessage')
  await expect.poll(() => sentTo(COUNTS)).toHaveLength(asked + 1)
  await expect.element(screen.getByText('关于开展年末应收账款清理的通知')).toBeVisible()
  await expect
    .element(screen.getByRole('button', { name: /公告\s*99\+/ }))
    .toHaveAttribute('aria-current', 'true')
  await screen.getByRole('button', { name: '更多' }).click()
  // The message centre opens on the list that the card was showing: 2 stands for the
  // announcements, as in the last test.
  expect(openWindows()[1]).toMatchObject({ id: 'message', extras: { index: 2 } })
})

test('the titles of the message card appear together, so that none moves under the finger', async () => {
  // The answer to this one request is kept back until `letGo()`, while the rows of the card can
  // already arrive.
  const letGo = hold('crm/message/getAlreadyMessageList')
  const screen = await openAs('demo', homePage)
  await expect.element(screen.getByText('业务经办确认')).toBeVisible()
  const titles = () =>
    [...document.querySelectorAll('.message-box header button')].map((title) => title.textContent!.trim())
  // The rows are visible by now, but the header holds nothing except the button for more. Once the
  // answer is released, five titles join it, which makes 6.
  expect(titles()).toEqual(['更多'])
  letGo()
  await expect.poll(titles).toHaveLength(6)
  expect(titles()[1]).toMatch(/^未办结\d/)
})

test('after a failure the titles of the message card appear together, too', async () => {
  await turn('crm/message', 'fail')
  const screen = await openAs('demo', homePage)
  const retry = screen.getByRole('button', { name: '重新加载' })
  await expect.element(retry).toBeVisible()
  await turn('', 'off')
  // Must come before the click on retry, or the answer could arrive before the check that no title
  // is there yet.
  const letGo = hold('crm/message/getAlreadyMessageList')
  await retry.click()
  await expect.element(screen.getByText('业务经办确认')).toBeVisible()
  await expect.element(screen.getByRole('button', { name: /^公告/ })).not.toBeInTheDocument()
  letGo()
  await expect.element(screen.getByRole('button', { name: /^未办结/ })).toBeVisible()
})

test('after a change the counts load once for all pages, and hidden lists load when they are seen', async () => {
  await openAs('demo', main)
  const bar = document.querySelector('.van-tabbar')!
  // A tab is found by a part of its text, since a count may precede the title, as in "7消息".
  const tap = (title: string) =>
    [...bar.querySelectorAll('.van-tabbar-item')]
      .find((tab) => tab.textContent!.includes(title))!
      .dispatchEvent(new MouseEvent('click', { bubbles: true }))
  const lists = () => loadsOf('crm/message/getRemindMessageList')
  await expect.element((await topWindow()).getByText('业务经办确认')).toBeVisible()
  tap('消息')
  // One load by the card of the home page and one by the message tab, which has just been shown
  // for the first time.
  await expect.poll(() => lists()).toBe(2)
  await expect.element((await topWindow()).getByRole('tab', { name: /待办 \d/ })).toBeVisible()
  // Covers the main page, so that both lists are hidden when the change is announced.
  openPage(gradeList)
  await topWindow()

  await turn('getRemindAndReadMsgCount', 'answer', { answer: '{"remindCount":7}' })
  // Emptied in place, because an imported binding can't be assigned. The loads counted by `lists`
  // start again from 0, too.
  sent.length = 0
  toDoChanged()
  await expect.poll(() => bar.textContent).toContain('7消息')
  // The bar changes as soon as the counts are there. The pause gives a superfluous request of a
  // hidden list time to show up.
  await new Promise((resolve) => setTimeout(resolve, 100))
  expect(sent.map(({ path }) => path)).toEqual([COUNTS])

  pressBack()
  // Going back reveals the message tab only, so only its list loads; the card follows when its own
  // tab is tapped.
  await expect.poll(() => lists()).toBe(1)
  tap('首页')
  await expect.poll(() => lists()).toBe(2)
  await expect.element((await topWindow()).getByRole('button', { name: '待办 7' })).toBeVisible()
  // The number 2 is already reached here, and the pause would reveal a third load.
  await new Promise((resolve) => setTimeout(resolve, 100))
  expect(lists()).toBe(2)
})

test('who comes back to the home page sees new counts above the new rows', async () => {
  const screen = await openAs('demo', main)
  await expect.element(screen.getByText('业务经办确认')).toBeVisible()
  openPage(gradeList)
  await topWindow()
  const counted = sentTo(COUNTS).length
  toDoChanged()
  await expect.poll(() => sentTo(COUNTS)).toHaveLength(counted + 1)
  // The request caused by the change has to end first. Otherwise it could pick up the answer 8,
  // and the test wouldn't prove that coming back asks again.
  await expect.poll(() => isAsking()).toBe(false)
  // A colleague's decision ends a to-do.
  await turn('getRemindAndReadMsgCount', 'answer', { answer: '{"remindCount":8}' })
  pressBack()
  await expect.element((await topWindow()).getByRole('button', { name: '待办 8' })).toBeVisible()
})

test('tiles don’t wait for slow counts, and appear at once where they were on the last visit', async () => {
  const open = async (account: string) => {
    // Closes every window, so that the page is built anew and nothing on the screen is left from
    // the last visit.
    closeWindows(() => true)
    await signInAs(account)
    await turn('getRemindAndReadMsgCount', 'slow', { ms: '3000' })
    openPage(homePage)
    await topWindow()
  }
  await openAs('boss', homePage)
  await expect.poll(() => tiles()[0]).toMatch(/风控会管理$/)
  await open('boss')
  // Checked without polling: the tile is there at once, and without a number, because the counts
  // take another 3 seconds.
  expect(tiles()[0]).toBe('风控会管理')
  await open('nobody')
  // What is remembered for `boss` must not appear for another account. The check is repeated
  // below, since a grid that is still empty would pass it as well.
  expect(tiles()).not.toContain('风控会管理')
  await expect.poll(() => tiles()).toContain('我的客户')
  expect(tiles()).not.toContain('风控会管理')
})

test('without counts the page can be used, and further home pages do no background work', async () => {
  await turn('getRemindAndReadMsgCount', 'fail')
  // Has to be in place before the page opens. `useBackgroundWork` starts its repeated work with
  // `setInterval`, so no call means that this home page, which isn't a tab of the main page, left
  // it alone.
  const timers = vi.spyOn(window, 'setInterval')
  const screen = await openAs('demo', homePage)
  await expect.element(screen.getByText('我的客户')).toBeVisible()
  expect(timers).not.toHaveBeenCalled()
  timers.mockRestore()
  await screen.getByText('常用操作').click()
  await screen.getByRole('button', { name: '用户管理' }).click()
  expect(openWindows()[1]).toMatchObject({ id: 'login-log-list' })
})

test('messages that failed to load can be loaded again, and don’t look like an empty list', async () => {
  await turn('crm/message', 'fail')
  const screen = await openAs('demo', homePage)
  const retry = screen.getByRole('button', { name: '重新加载' })
  await expect.element(retry).toBeVisible()
  // The exact name shows that the title carries no number while the counts are unknown, rather
  // than a 0.
  await expect.element(screen.getByRole('button', { name: '待办', exact: true })).toBeVisible()
  await turn('', 'off')
  await retry.click()
  await expect.element(screen.getByText('业务经办确认')).toBeVisible()
})

test('deleting a to-do item lowers its count', async () => {
  const screen = await openAs('demo', homePage)
  await expect.element(screen.getByText('业务经办确认')).toBeVisible()
  const toDos = screen.getByRole('button', { name: /^待办/ })
  const count = Number(toDos.element().querySelector('small')!.textContent)
  // The button lies outside the visible part of the row until it is swiped, so it is clicked
  // through the DOM.
  document.querySelector<HTMLElement>('.van-swipe-cell__right button')!.click()
  await screen.getByRole('button', { name: '确定' }).click()
  await expect.element(toDos).toHaveTextContent(`待办${count - 1}`)
})

test('after the last reminder the card shows another list', async () => {
  // One alert is the only thing that waits. Opening it leaves nothing in its list, and the card
  // moves on to the announcements.
  await turn('getRemindAndReadMsgCount', 'answer', { answer: '{"remindCount":0,"alertCount":1}' })
  const screen = await openAs('demo', homePage)
  await screen.getByText('客户标签有新的变化。').click()
  await expect
    .poll(() => document.querySelector('.message-box [aria-current=true]')!.textContent)
    .toContain('公告')
})

test('announcements marked as read on the home page are read in the message centre, too', async () => {
  const screen = await openAs('demo', message, { index: 2 })
  // Makes sure that there is an unread announcement to begin with; without it the last check would
  // prove nothing.
  await expect.element(screen.getByRole('img', { name: '未读' }).first()).toBeVisible()
  const home = await openAs('demo', homePage)
  await home.getByRole('button', { name: '一键标记为已读' }).click()
  await expect.element(home.getByRole('button', { name: '一键标记为已读' })).not.toBeInTheDocument()
  // Closes the home page and returns to the message centre, which stayed open below it with its
  // old rows.
  pressBack()
  await expect.element(screen.getByRole('tab', { name: '公告' })).toBeVisible()
  await expect.element(screen.getByRole('img', { name: '未读' })).not.toBeInTheDocument()
})
