/*
 * Drives the customer page in the app with a simulated user and checks it from outside: what the
 * tiles and buttons show, which windows are open, and which requests went out. `turn` changes how
 * the server treats a request, and `sentTo` lists the requests sent to a path. The page loads one
 * main record and several smaller counts, so the tests cover both a failing record and a failing
 * count. A test that compares numbers of requests waits for the page first and takes its own
 * starting count.
 */
import { expect, test } from 'vitest'
import { fire, openPage, openWindows, pressBack } from '@/host/windows'
import { visitChanged, visitWritten } from '@/records/visit/visit-changed'
import { customerDetailNew, customerInterviewList } from '../pages'
import { openAs, toastSays } from '@tests/app'
import { sentTo, turn } from '@tests/server'

/**
 * Path of the main record. A further request to it means that the page has loaded its customer
 * again.
 */
const RECORD = 'crm/customer/getCstmrSubInfoById'

// The page is opened with 503 alone, yet the next page gets "303,503", because loading the record
// replaces the opening id with the merged ids.
test('a customer with two sides is opened by both ids, and one id finds the same open page', async () => {
  const screen = await openAs('demo', customerDetailNew, { custId: 503 })
  // The heading appears with the record, so waiting for it ensures that the ids are merged before
  // the tap. An earlier tap could pass on 503 alone.
  await expect.element(screen.getByRole('heading', { name: '宁波沐桓港机制造有限公司' })).toBeVisible()
  await screen.getByRole('button', { name: /^客户授信/ }).click()
  expect(openWindows()[1]).toMatchObject({ id: 'customer-credit-list-new', extras: { custId: '303,503' } })
  // One of the ids is enough to find the open page.
  openPage(customerDetailNew, { custId: 303 })
  // Still two windows: the customer page has moved from below to the top, where the credit list
  // was before.
  expect(openWindows()).toHaveLength(2)
  expect(openWindows()[1]).toMatchObject({ id: 'customer-detail' })
  // A single request for the record shows that the page was found again and not loaded anew.
  expect(sentTo(RECORD)).toHaveLength(1)
})

// `stockList` is `null` as a whole, while `tradeList` has a `null` among its rows. Both must
// vanish: the sum is 1, not 2, and the next page gets only the row with id 1.
test('lists that are `null` in the answer count as empty', async () => {
  await turn('getCstmrBusinessNetwork', 'answer', {
    answer: '{"stockList":null,"tradeList":[null,{"id":1}]}',
  })
  const screen = await openAs('demo', customerDetailNew, { custId: 502 })
  await screen.getByRole('button', { name: '商业网络' }).click()
  expect(openWindows()[1]).toMatchObject({
    id: 'business-network-detail',
    extras: { networkSum: 1, networkDetail: { tradeList: [{ id: 1 }] } },
  })
})

// In JavaScript the texts "0" and "false" are truthy, and "1" + 3 gives "13". So the answer has to
// be converted before the tiles and the follow button read it.
test('counts sent as texts are added up, and "0" hides the tile', async () => {
  const countInfo = { thirdReportCount: '1', investTimes: '0', inventoryTimes: '2', follow: 'false' }
  const proCstmrBasicInfo = { id: '501', customerName: '恒屹', qichaCompanyId: 'qcc-501' }
  await turn('getCstmrSubInfoById', 'answer', {
    answer: JSON.stringify({ proCstmrBasicInfo, countInfo, classScoreList: null }),
  })
  const screen = await openAs('demo', customerDetailNew, { custId: 501 })
  // One report from the counts plus the three that any customer with a `qichaCompanyId` gets: 1 +
  // 3 = 4.
  await expect.element(screen.getByRole('button', { name: /^调查报告/ })).toHaveTextContent('4份')
  await expect.element(screen.getByRole('button', { name: /^盘点报告/ })).toHaveTextContent('2次')
  expect(screen.getByRole('button', { name: /^客户资信表/ }).query()).toBeNull()
  await expect.element(screen.getByRole('button', { name: '求关注' })).toBeVisible()
})

// Only the request for posts fails here. `posts` then stays `undefined`, and the tile must not
// show a sum of the parts that did arrive.
test('a count that failed to load shows "--", not 0', async () => {
  await turn('comment/page', 'fail')
  const screen = await openAs('demo', customerDetailNew, { custId: 512 })
  await expect.element(screen.getByRole('button', { name: /^实时动态/ })).toHaveTextContent('--次')
})

// Covers an id given as merged text, as the first number and as the second. Afterwards each
// spelling is opened again, with text and number mixed, and must lead to the window that is
// already there.
test.each(['303,503', 303, 503])(
  'opened by %s, the customer has one window for all of its ids',
  async (custId) => {
    const screen = await openAs('demo', customerDetailNew, { custId })
    await expect.element(screen.getByRole('heading', { name: '宁波沐桓港机制造有限公司' })).toBeVisible()
    for (const other of ['303', 503, '303,503']) openPage(customerDetailNew, { custId: other })
    expect(openWindows()).toHaveLength(1)
  },
)

// The second click of a double tap could arrive when the button already means the opposite. The
// empty list for `deleteByUserId` proves that it didn't undo the follow.
test('a double tap follows a customer once, and opens one page', async () => {
  const screen = await openAs('demo', customerDetailNew, { custId: 502 })
  await screen.getByRole('button', { name: '求关注' }).dblClick()
  await toastSays('关注成功')
  await expect.element(screen.getByRole('button', { name: '已关注' })).toBeVisible()
  expect(sentTo('crm/comment/deleteByUserId')).toEqual([])
  await screen.getByRole('button', { name: /^客户授信/ }).dblClick()
  expect(openWindows()).toHaveLength(2)
})

// Without a record `follow` stays `undefined`, which is different from `false`: the button has its
// usual text but is disabled.
test("a customer that hasn't loaded can't be followed, since the user may follow it already", async () => {
  await turn('getCstmrSubInfoById', 'fail')
  const screen = await openAs('demo', customerDetailNew, { custId: 502 })
  await expect.element(screen.getByRole('button', { name: '求关注' })).toBeDisabled()
})

test('a refused follow or monitor request leaves the button as it was', async () => {
  const screen = await openAs('demo', customerDetailNew, { custId: 502 })
  await screen.getByRole('button', { name: '求关注' }).click()
  await toastSays('关注成功')
  // The follow is saved as a comment with the text "1" on the customer's id.
  expect(sentTo('crm/comment/save')).toMatchObject([{ businessId: '502', comments: '1', 'createBy.id': '1' }])
  await turn('monitor/addConcernompany', 'refuse')
  // The name must match exactly, since the tile 监控记录 contains the same word.
  await screen.getByRole('button', { name: '监控', exact: true }).click()
  await toastSays('服务器拒绝了这次操作')
  await expect.element(screen.getByRole('button', { name: '监控', exact: true })).toBeVisible()
  await turn('comment', 'refuse')
  await screen.getByRole('button', { name: '已关注' }).click()
  // The click doesn't wait for the request, so the test polls until it has been sent before it
  // looks at the button.
  await expect.poll(() => sentTo('crm/comment/deleteByUserId')).toHaveLength(1)
  await expect.element(screen.getByRole('button', { name: '已关注' })).toBeVisible()
})

test('a page without its customer offers to load it again, and reloads after a review', async () => {
  // The request succeeds but has no customer in it, which the page must treat like a failed load.
  await turn('getCstmrSubInfoById', 'answer', { answer: '{"countInfo":{}}' })
  const screen = await openAs('demo', customerDetailNew, { custId: 501 })
  await expect.element(screen.getByRole('button', { name: '重新加载' })).toBeVisible()
  // Lifts the answer set above, so that the second attempt gets the usual record of customer 501.
  await turn('', 'off')
  await screen.getByRole('button', { name: '重新加载' }).click()
  await expect.element(screen.getByRole('heading', { name: '江苏恒屹金属材料有限公司' })).toBeVisible()
  const before = sentTo(RECORD).length
  // An event for another customer, 999, must not reload this page. Only the second event counts,
  // hence exactly one more request.
  fire(customerDetailNew, 'detailRefresh', { through: true, id: 999 })
  fire(customerDetailNew, 'detailRefresh', { through: true, id: 501 })
  await expect.poll(() => sentTo(RECORD)).toHaveLength(before + 1)
})

test('a new visit is counted when the user returns to the customer', async () => {
  const screen = await openAs('demo', customerDetailNew, { custId: 501 })
  await expect.element(screen.getByRole('button', { name: /^客户走访/ })).toBeVisible()
  const before = sentTo(RECORD).length
  openPage(customerInterviewList, { custId: 501 })
  // Two events arrive while the list covers the customer page. Nothing is sent until the user goes
  // back, and then one request serves both.
  visitWritten()
  visitChanged()
  expect(sentTo(RECORD)).toHaveLength(before)
  pressBack()
  await expect.poll(() => sentTo(RECORD)).toHaveLength(before + 1)
})
