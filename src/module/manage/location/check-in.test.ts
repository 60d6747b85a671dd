/*
 * Checks publishing posts and check-ins: which place is sent, and what happens if the server
 * refuses or its answer is lost. `lateLocation` takes the place of the phone's positioning, so a
 * test decides when a position arrives relative to the user's actions. The tests then compare the
 * requests for `saveDynamic` with the windows left open, since a successful post closes the form.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { openWindows } from '@/host/windows'
import { customerLabel } from '@/module/customer/customer-detail/pages'
import { openAs, toastSays, topWindow, windowsAre } from '@tests/app'
import { sentTo, turn } from '@tests/server'
import { createLocationRecord } from './pages'

// Gives the browser its real positioning back, so that a replaced one doesn't carry over to the
// next test.
afterEach(() => vi.restoreAllMocks())

/** The phone finds its position when the returned function is called. */
function lateLocation() {
  // Collects the callbacks of the page's requests for a position until the test releases them.
  const waiting: PositionCallback[] = []
  const locate = vi.spyOn(navigator.geolocation, 'getCurrentPosition')
  locate.mockImplementation((found) => void waiting.push(found))
  const coords = { latitude: 31.3, longitude: 120.62 }
  // `splice(0)` empties the queue, so a callback gets its position once even if the function is
  // called again. The cast is needed because the object has no more than the coordinates.
  return () => waiting.splice(0).forEach((found) => found({ coords } as GeolocationPosition))
}

test('a position found late doesn’t replace the place that the user has chosen, and the post shows at once', async () => {
  // The replacement must be in place before a page asks for the position.
  const arrive = lateLocation()
  const label = await openAs('demo', customerLabel, { custId: 512, custName: '太仓新泾仓储有限公司' })
  await label.getByRole('button', { name: '添加动态' }).click()
  await windowsAre(2)
  const form = await topWindow()
  await form.getByRole('button', { name: '位置' }).click()
  await windowsAre(3)
  await (await topWindow()).getByRole('button', { name: '不显示位置' }).click()
  await windowsAre(2)
  await expect.element(form.getByRole('button', { name: '位置：不显示位置' })).toBeVisible()
  // The position arrives after the user has chosen to show none. The empty `ext1` to `ext3` in the
  // request below prove that it was ignored.
  arrive()
  await form.getByRole('textbox', { name: '内容' }).fill('码头<b>二期</b>投产')

  // A refused post must leave the form open with its text, so that the user can send it again.
  await turn('saveDynamic', 'refuse')
  await form.getByRole('button', { name: '发布' }).click()
  await expect.poll(() => sentTo('crm/comment/saveDynamic')).toHaveLength(1)
  await expect.element(form.getByRole('textbox', { name: '内容' })).toHaveValue('码头<b>二期</b>投产')
  await turn('saveDynamic', 'off')
  await form.getByRole('button', { name: '发布' }).click()
  await windowsAre(1)
  await toastSays('发布成功')
  await expect.element(label.getByText('码头<b>二期</b>投产')).toBeVisible()
  // Index 1 is the second request, as the refused one was recorded first.
  expect(sentTo('crm/comment/saveDynamic')[1]).toMatchObject({
    businessId: '512',
    customerName: '太仓新泾仓储有限公司',
    commentType: 'cstmr',
    attacheFileIds: '',
    title: '',
    ext1: '',
    ext2: '',
    ext3: '',
  })
})

test('a check-in from the home page needs a customer, takes the phone’s position and opens the customer', async () => {
  const arrive = lateLocation()
  const form = await openAs('demo', createLocationRecord)
  arrive()
  await expect.element(form.getByRole('button', { name: '位置：当前位置' })).toBeVisible()
  await form.getByRole('button', { name: '发布' }).click()
  await expect.element(form.getByText('请输入客户名称')).toBeVisible()
  await form.getByRole('button', { name: '客户：' }).click()
  await form.getByRole('button', { name: '太仓新泾仓储有限公司' }).click()
  await form.getByRole('button', { name: '发布' }).click()
  await expect.poll(() => openWindows().map(({ id }) => id)).toEqual(['customer-detail'])
  // `ext1` carries the longitude and `ext2` the latitude, the reverse of the order in `coords`
  // above.
  expect(sentTo('crm/comment/saveDynamic')).toMatchObject([
    { businessId: '512', ext1: '120.62', ext2: '31.3', ext3: '' },
  ])
})

test('a check-in waits for its position, and one whose answer was lost is not published twice', async () => {
  const arrive = lateLocation()
  const form = await openAs('demo', createLocationRecord, { custId: 512, custName: '太仓新泾仓储有限公司' })
  const publish = () => form.getByRole('button', { name: '发布' }).click()
  await expect.element(form.getByText('正在定位...')).toBeVisible()
  await form.getByRole('textbox', { name: '内容' }).fill('到库')
  // The server gets the post, but the page doesn't get the answer.
  await turn('saveDynamic', 'lose')
  await publish()
  // The click came before the position, so nothing may have been sent yet. The post goes out by
  // itself after `arrive()`.
  expect(sentTo('crm/comment/saveDynamic')).toEqual([])
  arrive()
  await toastSays('没有收到答复，操作可能已生效，请核对后再试')
  await turn('saveDynamic', 'off')
  await publish()
  await expect.poll(() => openWindows().map(({ id }) => id)).toEqual(['customer-detail'])
  // The list must match in length too. Publishing the unchanged post again leads to the customer
  // without a second request.
  expect(sentTo('crm/comment/saveDynamic')).toMatchObject([{ comments: '到库', ext1: '120.62' }])
})

test('after a lost answer the user decides whether to publish a corrected text', async () => {
  // The release runs at once, while no callback is waiting, so it does nothing. Later requests for
  // a position stay unanswered, and the test has to choose a place by hand.
  lateLocation()()
  const form = await openAs('demo', createLocationRecord, { custId: 512, custName: '太仓新泾仓储有限公司' })
  const tap = (name: string) => form.getByRole('button', { name }).click()
  const posts = () => sentTo('crm/comment/saveDynamic').map(({ comments }) => comments)
  await tap('位置')
  await (await topWindow()).getByRole('button', { name: '不显示位置' }).click()
  const text = form.getByRole('textbox', { name: '内容' })
  await text.fill('到库 10 吨')
  await turn('saveDynamic', 'lose')
  await tap('发布')
  await toastSays('没有收到答复，操作可能已生效，请核对后再试')
  await turn('saveDynamic', 'off')
  // With a changed text the form can't treat the post as the one already sent, so it asks the
  // user.
  await text.fill('到库 100 吨')
  await tap('发布')
  await tap('取消')
  await tap('发布')
  // Cancelling sends nothing, and the next click on publish asks again. Still just the first text
  // has been sent.
  expect(posts()).toEqual(['到库 10 吨'])
  await tap('再次提交')
  await expect.poll(() => openWindows().map(({ id }) => id)).toEqual(['customer-detail'])
  expect(posts()).toEqual(['到库 10 吨', '到库 100 吨'])
})
