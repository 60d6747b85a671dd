/*
 * Checks the posts and the labels of a customer, two tabs of one page; `currIndex: 1` opens the
 * labels. Posts come from a fixed answer so that markup, links and authors can be chosen freely,
 * while the label tests work with the data the server already has. What the user typed may be
 * cleared only after a successful save, so the tests look at the text field as well as at the
 * requests.
 */
import { expect, test } from 'vitest'
import { userEvent } from 'vitest/browser'
import { openWindows, pressBack } from '@/host/windows'
import { openAs, toastSays } from '@tests/app'
import { sentTo, turn } from '@tests/server'
import { customerLabel } from './pages'

const customer = { custId: 512, custName: '太仓新泾仓储有限公司' }

test('a post shows its text without running markup, and its link opens in a sandbox', async () => {
  // Four cases: markup with a web link, a link that is a script, a post from the app whose `ext1`
  // is no address, and a post by another user.
  const list = [
    { id: 1, comments: '<b>加粗</b>\n第二行', source: 'WEB', ext1: `${location.origin}/sample/page` },
    { id: 2, comments: '脚本', source: 'WEB', ext1: 'javascript:parent.alert(1)' },
    { id: 3, comments: '签到', source: 'APP', ext1: '120.62', createBy: { id: '1' } },
    { id: 4, comments: '别人的', createBy: { id: 2 } },
  ]
  await turn('comment/page', 'answer', { answer: JSON.stringify({ count: 4, totalPage: 1, list }) })
  const screen = await openAs('demo', customerLabel, customer)
  const card = (text: string) => screen.getByRole('article').filter({ hasText: text })
  await expect.element(card('<b>加粗</b>')).toBeVisible()
  await expect.element(card('签到').getByRole('button', { name: '删除' })).toBeVisible()
  expect(card('签到').getByText('链接').elements()).toHaveLength(0)
  // Just 签到 can be deleted, since its author is user 1. 别人的 belongs to user 2, and the first two
  // posts name no author.
  expect(screen.getByRole('button', { name: '删除' }).elements()).toHaveLength(1)

  await card('<b>加粗</b>').getByRole('button', { name: '链接' }).click()
  await expect.element(screen.getByTitle('链接')).toBeVisible()
  const frame = screen.getByTitle('链接').element() as HTMLIFrameElement
  // The framed address has the app's own origin. Without `allow-same-origin` the browser still
  // treats it as a foreign one, so its scripts can't reach the app's page or storage.
  expect(frame.sandbox.contains('allow-same-origin')).toBe(false)
  // Going back has to close the frame alone; the customer page stays as the one open window.
  pressBack()
  await expect.element(screen.getByTitle('链接')).not.toBeInTheDocument()
  expect(openWindows()).toHaveLength(1)

  // The button is there for a `javascript:` address too, but the tap ends in a message and no
  // frame is created.
  await card('脚本').getByRole('button', { name: '链接' }).click()
  await expect.element(screen.getByText('没有可以打开的页面')).toBeVisible()
  expect(screen.getByTitle('链接').elements()).toHaveLength(0)
})

test('a label has up to five characters, and the black list needs a reason', async () => {
  const screen = await openAs('demo', customerLabel, { ...customer, currIndex: 1 })
  const word = screen.getByRole('textbox', { name: '标签' })
  const go = async (text: string) => {
    await word.fill(text)
    await userEvent.keyboard('{Enter}')
  }
  await go('')
  await toastSays('标签不能为空')
  // Six characters, one more than allowed.
  await go('重点跟踪客户')
  await toastSays('标签字数限制5个字内')
  await go('黑名单')
  // Cancelling the question for a reason keeps the typed word and saves nothing.
  await screen.getByRole('button', { name: '取消' }).click()
  await expect.element(word).toHaveValue('黑名单')
  expect(sentTo('crm/comment/save')).toEqual([])

  // The word is still in the field from the cancelled attempt, so this submits it again, now with
  // the button instead of Enter.
  await userEvent.click(screen.getByRole('button', { name: 'GO' }))
  await screen.getByRole('dialog').getByRole('textbox').fill('长期拖欠')
  await screen.getByRole('button', { name: '确定' }).click()
  await expect.element(screen.getByRole('cell', { name: '黑名单' })).toBeVisible()
  await expect.element(word).toHaveValue('')
  expect(sentTo('crm/comment/save')).toMatchObject([
    { businessId: '512', commentType: 'cstmr_flag', comments: '黑名单', blockingReason: '长期拖欠' },
  ])

  // A refused save must leave the word in place for another try, whereas the successful one above
  // emptied the field.
  await turn('comment/save', 'refuse')
  await go('老客户')
  await expect.poll(() => sentTo('crm/comment/save')).toHaveLength(2)
  await expect.element(word).toHaveValue('老客户')
})

test('users can delete only their own labels, which disappear at once', async () => {
  const screen = await openAs('demo', customerLabel, { ...customer, currIndex: 1 })
  const row = screen.getByRole('row').filter({ hasText: '战略客户' })
  // 白名单 was added by someone else: it has a dash instead of a button, and the filter 我添加的 hides it
  // below.
  await expect.element(screen.getByRole('row').filter({ hasText: '白名单' })).toHaveTextContent('--')
  await row.getByRole('button', { name: '删除' }).click()
  await expect.element(row).not.toBeInTheDocument()
  await screen.getByRole('button', { name: '我添加的' }).click()
  await expect.element(screen.getByText('长单客户')).toBeVisible()
  await expect.element(screen.getByText('白名单')).not.toBeInTheDocument()
})

test('a reminder without a customer shows no posts', async () => {
  const screen = await openAs('demo', customerLabel, { custId: '' })
  await expect.element(screen.getByText('没有找到这条记录').first()).toBeVisible()
  // Without an id the page must not ask at all, rather than ask with an empty one.
  expect(sentTo('crm/comment/page')).toEqual([])
})
