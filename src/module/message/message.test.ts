import { expect, test } from 'vitest'
import type { Locator } from 'vitest/browser'
import { fire } from '@/host/windows'
import { editPendingStatus, getRemindMessageList } from '@/api/message'
import { main } from '@/module/main/pages'
import { openAs, toastSays } from '@tests/app'
import { loadsOf, sentTo, turn } from '@tests/server'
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
  'asked for %s with %i to do and %i reminders, %s show',
  (wanted, remindCount, alertCount, box) => {
    expect(firstBox(wanted, { remindCount, alertCount, ancmtCount: 0, reportAncmtCount: 0 })).toBe(box)
  },
)

/** How much a tab says there is. */
async function countOn(tab: Locator) {
  await expect.element(tab).toHaveTextContent(/\d/)
  return Number(/\d+/.exec(tab.element().textContent!)![0])
}

test('to-do items are filtered, and loaded again when something was done', async () => {
  const screen = await openAs('demo', message)
  const count = await countOn(screen.getByRole('tab', { name: '待办' }))
  await screen.getByRole('button', { name: '客户授信', exact: true }).click()
  await expect.poll(() => sentTo(LIST).at(-1)).toMatchObject({ busiName: '客户授信' })
  await screen.getByPlaceholder('请输入待办内容').fill('授信')
  await screen.getByRole('button', { name: '搜索' }).click()
  await expect.poll(() => sentTo(LIST).at(-1)).toMatchObject({ content: '授信' })
  // The tab goes on counting all of them.
  await expect.element(screen.getByRole('tab', { name: '待办' })).toHaveTextContent(String(count))
  fire(message, 'refreshList', { messageType: '3' })
  fire(message, 'refreshList', { messageType: '2' })
  await expect.poll(() => loadsOf(LIST)).toBe(4)
  expect(sentTo('crm/message/getRemindAndReadMsgCount')).toHaveLength(2)
})

test('who comes back from an item finds the list where he left it', async () => {
  const screen = await openAs('demo', message)
  await expect.element(screen.getByText('业务经办确认').first()).toBeVisible()
  const place = document.querySelector('.pull-list')!
  place.scrollTo(0, place.scrollHeight)
  await expect.poll(() => document.querySelectorAll('.message-item').length).toBeGreaterThan(10)
  const { scrollTop } = place
  fire(message, 'refreshList', { messageType: '1' })
  const asMany = expect.objectContaining({ pageNo: '1', pageSize: expect.stringMatching(/^[2-9]0$/) })
  await expect.poll(() => sentTo(LIST)).toContainEqual(asMany)
  expect(place.scrollTop).toBe(scrollTop)
})

test('when the last item of a kind is done, the others show', async () => {
  const screen = await openAs('leader', message)
  await screen.getByRole('button', { name: '云仓额度', exact: true }).click()
  await expect.element(screen.getByText('云仓额度变更审核')).toBeVisible()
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
  await expect.element(screen.getByText('待复核').first()).toBeVisible()
})

test('the outermost kind comes into sight, and the page stays in its place', async () => {
  const screen = await openAs('leader', message)
  const kind = screen.getByRole('button', { name: '资信调查表', exact: true })
  const leftOf = (part: Locator) => part.element().getBoundingClientRect().left
  await expect.element(kind).toBeInTheDocument()
  const search = screen.getByPlaceholder('请输入待办内容')
  const [before, far] = [leftOf(search), leftOf(kind)]
  ;(kind.element() as HTMLElement).click()
  await expect.poll(() => leftOf(kind)).toBeLessThan(Math.min(far, innerWidth))
  await new Promise((resolve) => kind.element().parentElement!.addEventListener('scrollend', resolve))
  expect(leftOf(search)).toBe(before)
})

test('a to-do item is deleted after a question, and a refusal keeps it', async () => {
  const screen = await openAs('demo', message)
  const first = screen.getByText('苏州启屿精密管业有限公司授信风控会', { exact: false })
  await expect.element(first).toBeVisible()
  const count = await countOn(screen.getByRole('tab', { name: '待办' }))
  const remove = async () => {
    // The button lies behind a swipe.
    document.querySelector<HTMLElement>('.van-swipe-cell__right button')!.click()
    await screen.getByRole('button', { name: '确定' }).click()
  }
  await turn('editPendingStatus', 'refuse')
  await remove()
  await toastSays('服务器拒绝了这次操作')
  await expect.element(first).toBeVisible()
  await turn('', 'off')
  await remove()
  await toastSays('删除成功！')
  await expect.element(first).not.toBeInTheDocument()
  await expect.element(screen.getByRole('tab', { name: '待办' })).toHaveTextContent(String(count - 1))
})

test('opened on what others have not finished, the centre loads the items to do when they are wanted', async () => {
  const screen = await openAs('demo', message, { index: 4 })
  await expect
    .poll(() => sentTo('crm/message/getAlreadyMessageList')[0])
    .toMatchObject({ pageNo: '1', flag: '1' })
  expect(sentTo(LIST)).toHaveLength(0)
  await screen.getByRole('button', { name: '待办' }).click()
  await expect.poll(() => loadsOf(LIST)).toBe(1)
})

test('reading all reminders leaves their list', async () => {
  const screen = await openAs('demo', message, { index: 1 })
  await screen.getByRole('button', { name: '全部标为已读' }).click()
  await expect.element(screen.getByRole('tab', { name: '提醒' })).not.toBeInTheDocument()
  await expect.element(screen.getByRole('tab', { name: '待办' })).toHaveAttribute('aria-selected', 'true')
})

test('without items to do the announcements follow the last reminder', async () => {
  const alertsAre = (alertCount: number) =>
    turn('getRemind', 'answer', { answer: JSON.stringify({ remindCount: 0, alertCount, count: 0 }) })
  await alertsAre(1)
  const screen = await openAs('demo', message, { index: 1 })
  await expect.element(screen.getByRole('tab', { name: '提醒' })).toHaveAttribute('aria-selected', 'true')
  await alertsAre(0)
  await screen.getByRole('button', { name: '全部标为已读' }).click()
  await expect.element(screen.getByRole('tab', { name: '提醒' })).not.toBeInTheDocument()
  // The kit makes up its mind a little later.
  await new Promise((resolve) => setTimeout(resolve, 100))
  await expect.element(screen.getByRole('tab', { name: '公告' })).toHaveAttribute('aria-selected', 'true')
})

test('an opened announcement is read, its scripts do nothing, and its files are listed', async () => {
  const title = document.title
  const screen = await openAs('demo', noticeDetails, { noticeId: 601 })
  await expect.element(screen.getByText('各部门：')).toBeVisible()
  const markup = document.querySelector('.rich-text')!.innerHTML
  expect(markup).not.toMatch(/script|onerror|javascript:/)
  expect(document.title).toBe(title)
  await expect.element(screen.getByText('清理工作安排.docx')).toBeVisible()
  await expect.poll(() => sentTo('crm/browse/save')).toMatchObject([{ businessId: '601' }])
})

test('a list that doesn’t come says so in the frame’s tab too', async () => {
  await turn(LIST, 'fail')
  await openAs('demo', main)
  fire(main, 'toTab', { id: '../../message/html/message' })
  await toastSays('网络异常，请重新试试')
})
