/*
 * Covers the message centre from the choice of the first list to filters, deletion and reading of
 * announcements. The tests act in three ways: through the screen, through `fire`, which sends a
 * page the events other pages would send, and through the API, which changes data without the page
 * knowing. `turn` makes the server fail, refuse or give a set answer for a path, and `sentTo` and
 * `loadsOf` show what the page then asked for.
 */
import { expect, test, vi } from 'vitest'
import type { Locator } from 'vitest/browser'
import { fire } from '@/host/windows'
import { editPendingStatus, getRemindMessageList } from '@/api/message'
import { app } from '@/common/app'
import { getMonth } from '@/common/dates'
import { homePage } from '@/module/main-chart/pages'
import { main } from '@/module/main/pages'
import { countMessages } from '@/records/message/message-counts'
import { openAs, toastSays, topWindow, windowsAre } from '@tests/app'
import { isAsking, loadsOf, sent, sentTo, turn } from '@tests/server'
import { firstBox } from './first-box'
import { message, noticeDetails } from './pages'

const LIST = 'crm/message/getRemindMessageList'

test.each([
  ['toDo', 0, 4, 'alerts'],
  ['toDo', 0, 0, 'notices'],
  ['alerts', 3, 0, 'toDo'],
  ['alerts', 0, 0, 'notices'],
  ['reports', 0, 0, 'reports'],
] as const)(
  'opened on %s with %i to-do items and %i reminders, the page shows %s',
  (wanted, remindCount, alertCount, box) => {
    // The last two counts are there for the type; `firstBox` doesn't read them.
    expect(firstBox(wanted, { remindCount, alertCount, ancmtCount: 0, reportAncmtCount: 0 })).toBe(box)
  },
)

/** The number in the title of a tab. */
async function countOn(tab: Locator) {
  // The title can appear before its number, and without a digit the `!` on the next line would not
  // hold.
  await expect.element(tab).toHaveTextContent(/\d/)
  return Number(/\d+/.exec(tab.element().textContent!)![0])
}

test('to-do items can be filtered, and load again after one was done', async () => {
  const screen = await openAs('demo', message)
  const count = await countOn(screen.getByRole('tab', { name: '待办' }))
  await screen.getByRole('button', { name: '客户授信', exact: true }).click()
  await expect.poll(() => sentTo(LIST).at(-1)).toMatchObject({ busiName: '客户授信' })
  await screen.getByPlaceholder('请输入待办内容').fill('授信')
  await screen.getByRole('button', { name: '搜索' }).click()
  await expect.poll(() => sentTo(LIST).at(-1)).toMatchObject({ content: '授信' })
  // The tab still counts all items.
  await expect.element(screen.getByRole('tab', { name: '待办' })).toHaveTextContent(String(count))
  // Opening, choosing a kind and searching make three loads, so these two events together are
  // expected to add one.
  fire(message, 'refreshList', { messageType: '3' })
  fire(message, 'refreshList', { messageType: '2' })
  await expect.poll(() => loadsOf(LIST)).toBe(4)
  expect(sentTo('crm/message/getRemindAndReadMsgCount')).toHaveLength(2)
  await screen.getByPlaceholder('请输入待办内容').fill('没有这一条')
  await screen.getByRole('button', { name: '搜索' }).click()
  await expect.element(screen.getByText('没有符合查询条件的记录')).toBeVisible()
})

test('after returning from an item the list keeps its scroll position', async () => {
  const screen = await openAs('demo', message)
  await expect.element(screen.getByText('业务经办确认').first()).toBeVisible()
  const list = document.querySelector('.pull-list')!
  list.scrollTo(0, list.scrollHeight)
  // More than 10 items means that scrolling to the end has loaded a further page.
  await expect.poll(() => document.querySelectorAll('.message-item').length).toBeGreaterThan(10)
  const { scrollTop } = list
  fire(message, 'refreshList', { messageType: '1' })
  // The reload has to ask for all rows shown so far in one page, for instance 20 after two pages
  // of 10. With the first 10 alone the list would become shorter and lose its position. The
  // pattern accepts 20, 30 and so on up to 90.
  const asMany = expect.objectContaining({ pageNo: '1', pageSize: expect.stringMatching(/^[2-9]0$/) })
  await expect.poll(() => sentTo(LIST)).toContainEqual(asMany)
  expect(list.scrollTop).toBe(scrollTop)
})

test('when the last item of a kind is done, the list shows all kinds', async () => {
  const screen = await openAs('leader', message)
  await screen.getByRole('button', { name: '云仓额度', exact: true }).click()
  await expect.element(screen.getByText('云仓额度变更审核')).toBeVisible()
  // Fetched here for its id, so that the item can be finished without the page noticing.
  const [item] = (
    await getRemindMessageList({
      operateUserId: 2,
      busiName: '云仓额度',
      content: '',
      pageNo: 1,
      pageSize: 1,
    })
  ).list
  await editPendingStatus(item!.id)
  fire(message, 'refreshList')
  // An item of another kind shows that the filter 云仓额度, which now matches nothing, was dropped.
  await expect.element(screen.getByText('待复核').first()).toBeVisible()
})

test('a tapped kind at the edge scrolls into view, and the page itself doesn’t move', async () => {
  const screen = await openAs('leader', message)
  const kind = screen.getByRole('button', { name: '资信调查表', exact: true })
  const leftOf = (part: Locator) => part.element().getBoundingClientRect().left
  await expect.element(kind).toBeInTheDocument()
  const search = screen.getByPlaceholder('请输入待办内容')
  // Both positions are taken before the tap. The search field stands for the page: if the page
  // moved sideways, the field would move with it.
  const [before, far] = [leftOf(search), leftOf(kind)]
  ;(kind.element() as HTMLElement).click()
  // The button must have moved left and start inside the window. In a window 400 wide, one that
  // began at 500 has to get below 400, and one that began at 380 below 380.
  await expect.poll(() => leftOf(kind)).toBeLessThan(Math.min(far, innerWidth))
  // The poll can succeed in the middle of the scrolling, so the page is measured only when it has
  // ended.
  await new Promise((resolve) => kind.element().parentElement!.addEventListener('scrollend', resolve))
  expect(leftOf(search)).toBe(before)
})

test('the user deletes a to-do item after a question, and a refusal keeps it', async () => {
  const screen = await openAs('demo', message)
  const first = screen.getByText('苏州启屿精密管业有限公司授信风控会', { exact: false })
  await expect.element(first).toBeVisible()
  const count = await countOn(screen.getByRole('tab', { name: '待办' }))
  // Runs twice, first against a refusal and then with success.
  const remove = async () => {
    // The user would swipe the item to reach the button.
    document.querySelector<HTMLElement>('.van-swipe-cell__right button')!.click()
    await screen.getByRole('button', { name: '确定' }).click()
  }
  // Refuses only the deletion; the list still loads.
  await turn('editPendingStatus', 'refuse')
  await remove()
  await toastSays('服务器拒绝了这次操作')
  await expect.element(first).toBeVisible()
  await turn('', 'off')
  await remove()
  await toastSays('删除成功！')
  await expect.element(first).not.toBeInTheDocument()
  // Less by one, not two: the refused attempt must not count.
  await expect.element(screen.getByRole('tab', { name: '待办' })).toHaveTextContent(String(count - 1))
})

test('未办结 opens the items of all months that the home page has counted, until the user picks a month', async () => {
  const DONE = 'crm/message/getAlreadyMessageList'
  const home = await openAs('demo', homePage)
  // The name of the button goes on with the number, so only its beginning is compared.
  const count = await countOn(home.getByRole('button', { name: /^未办结/ }))
  await home.getByRole('button', { name: /^未办结/ }).click()
  await windowsAre(2)
  const screen = await topWindow()
  await expect.element(screen.getByText(`共 ${count} 条`)).toBeVisible()
  await expect.element(screen.getByRole('button', { name: '全部月份' })).toBeVisible()
  expect(sentTo(DONE).at(-1)).toMatchObject({ pageNo: '1', isIndex: '1' })

  // The server lists finished items by month only.
  await turn(DONE, 'answer', { answer: '{"count":0,"list":[]}' })
  await screen.getByRole('button', { name: '已办结' }).click()
  await expect.element(screen.getByText('没有已办结事项')).toBeVisible()
  const now = new Date()
  // The month has no leading zero here: March 2025 would be '2025-3'.
  const opDate = `${now.getFullYear()}-${now.getMonth() + 1}`
  expect(sentTo(DONE).at(-1)).toMatchObject({ opDate, flag: '2' })
  await turn('', 'off')
  await screen.getByRole('button', { name: '未办结' }).click()
  // The month was set by the switch to 已办结 and not picked by the user, so going back shows all
  // months again.
  await expect.element(screen.getByText(`共 ${count} 条`)).toBeVisible()
})

test('已办 follows the calendar if the page stays open until the next month', async () => {
  const screen = await openAs('demo', message)
  await screen.getByRole('button', { name: '已办' }).click()
  await expect.element(screen.getByRole('button', { name: getMonth(0), exact: true })).toBeVisible()
  // Worked out before the clock changes; afterwards `getMonth(1)` would be a month further on.
  const next = getMonth(1)
  // Only `Date` is replaced. Timers stay real, because polling and the page depend on them.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(`${next}-01T08:00:00`) })
  // Stands for the user's return to the page, which is when it has to notice the new month.
  document.dispatchEvent(new Event('visibilitychange'))
  await expect.element(screen.getByRole('button', { name: next, exact: true })).toBeVisible()
})

test('opened on unfinished items, the message centre loads to-do items only when the user opens them', async () => {
  const screen = await openAs('demo', message, { index: 4 })
  await expect.element(screen.getByText(/^共 \d+ 条/)).toBeVisible()
  // Index 4 is `done`, so the to-do list has no reason to load yet.
  expect(sentTo(LIST)).toHaveLength(0)
  await screen.getByRole('button', { name: '待办' }).click()
  await expect.poll(() => loadsOf(LIST)).toBe(1)
})

test('if the number of to-do items changes elsewhere, their list loads again, once', async () => {
  const screen = await openAs('demo', message)
  const tab = screen.getByRole('tab', { name: /^待办/ })
  const count = await countOn(tab)
  // Requests still under way would otherwise be counted with the later ones.
  await expect.poll(isAsking).toBe(false)
  // Read now, because the test's own call below goes to the same path and `sent` is emptied after
  // it.
  const loads = loadsOf(LIST)
  const { id } = (await getRemindMessageList({ operateUserId: app.getUser().crmUserId })).list[0]!
  await editPendingStatus(id)
  sent.length = 0
  // Renews the shared number. It no longer equals the one that the rows fit, so `useCountedRows`
  // loads the list again.
  await countMessages()
  await expect.poll(() => loadsOf(LIST)).toBe(1)
  await expect.poll(isAsking).toBe(false)
  await expect.element(tab).toHaveTextContent(`待办 ${count - 1}`)
  // The number is the same as before, so nothing may load.
  await countMessages()
  expect([loads, loadsOf(LIST)]).toEqual([1, 1])
})

test('when all reminders are read, their tab disappears', async () => {
  const screen = await openAs('demo', message, { index: 1 })
  await screen.getByRole('button', { name: '全部标为已读' }).click()
  await expect.element(screen.getByRole('tab', { name: '提醒' })).not.toBeInTheDocument()
  // Index 1 is `alerts`; once it is empty, `firstBox` prefers the to-do items, which this user
  // has.
  await expect.element(screen.getByRole('tab', { name: '待办' })).toHaveAttribute('aria-selected', 'true')
})

test('after the last reminder announcements are shown, if there are no to-do items', async () => {
  // Sets the counts that the server reports, with no to-do items in either case.
  const alertsAre = (alertCount: number) =>
    turn('getRemind', 'answer', { answer: JSON.stringify({ remindCount: 0, alertCount, count: 0 }) })
  await alertsAre(1)
  const screen = await openAs('demo', message, { index: 1 })
  await expect.element(screen.getByRole('tab', { name: '提醒' })).toHaveAttribute('aria-selected', 'true')
  // Changed before the tap, so that the count after it finds no reminders.
  await alertsAre(0)
  await screen.getByRole('button', { name: '全部标为已读' }).click()
  await expect.element(screen.getByRole('tab', { name: '提醒' })).not.toBeInTheDocument()
  // Vant changes the active tab a little later.
  await new Promise((resolve) => setTimeout(resolve, 100))
  await expect.element(screen.getByRole('tab', { name: '公告' })).toHaveAttribute('aria-selected', 'true')
})

test('an opened announcement is marked as read, its scripts are removed, and its files are listed', async () => {
  // Kept for comparison: a script that ran could have changed the title, which the markup alone
  // wouldn't tell.
  const title = document.title
  const screen = await openAs('demo', noticeDetails, { noticeId: 601 })
  await expect.element(screen.getByText('各部门：')).toBeVisible()
  const markup = document.querySelector('.rich-text')!.innerHTML
  expect(markup).not.toMatch(/script|onerror|javascript:/)
  expect(document.title).toBe(title)
  await expect.element(screen.getByText('清理工作安排.docx')).toBeVisible()
  await expect.poll(() => sentTo('crm/browse/save')).toMatchObject([{ businessId: '601' }])
})

test('if a list fails to load, the user sees a message on the main page’s tab, too', async () => {
  await turn(LIST, 'fail')
  await openAs('demo', main)
  fire(main, 'toTab', { id: '../../message/html/message' })
  await toastSays('网络异常，请重新试试')
})
