/*
 * Checks how questions about an inventory report are offered, asked and answered. The first test
 * asks `mayDo` directly for the buttons of an account, without a page. The others drive the pages
 * in a browser and then look at the requests that reached the test server, whose answers `turn`
 * replaces where a special or failing one is needed.
 */
import { expect, test } from 'vitest'
import type { InventoryReport } from '@/api/logistics-inventory'
import {
  answerAboutInventory,
  askAboutInventory,
  reviewInventory,
} from '@/records/logistics-record/record-actions'
import { mayDo } from '@/ui/actions/record-action'
import { openAs, signInAs, toastSays, topWindow, windowsAre } from '@tests/app'
import { sentTo, turn } from '@tests/server'
import { logisticsInventoryDetails, replyLogisticsInventory, reviewLogisticsInventory } from './pages'

/**
 * Part of the request path that saves a question; it serves both to find what was sent and to
 * replace the answer.
 */
const ASK = 'crm/logistics/inventory/saveLgistIvnCommuAsk'

// The status comes as a number or as text: '5' has to count like 5. `communicatorIds` has to be
// compared id by id: the `logistics` user has id 4, so '14,4' offers the answer, while '14,41'
// doesn't although it contains the digit. Being named isn't enough either, as the row with status
// 3 shows.
test.each<[account: string, report: Partial<InventoryReport>, offered: string]>([
  ['logistics', { inventoryStatus: 2 }, '沟通,复核'],
  ['logistics', { inventoryStatus: 5 }, ''],
  ['boss', { inventoryStatus: '5' }, '沟通,复核'],
  ['boss', { inventoryStatus: 2 }, ''],
  ['logistics', { inventoryStatus: 7, communicatorIds: '14,4' }, '回复'],
  ['logistics', { inventoryStatus: 7, communicatorIds: '14,41' }, ''],
  ['logistics', { inventoryStatus: 3, communicatorIds: '4' }, ''],
])('%s sees for a report with %o the buttons: %s', async (account, report, offered) => {
  // `mayDo` is given no account, so the user has to be signed in before it is called.
  await signInAs(account)
  const actions = mayDo([askAboutInventory, answerAboutInventory, reviewInventory], { id: 1, ...report })
  // Joining the titles checks their order as well; no button at all gives the empty text.
  expect(actions.map(({ title }) => title).join()).toBe(offered)
})

// The two halves use different reports: the question is asked about 6001, and the answer goes to a
// question that 6007 already has.
test('a reviewer asks colleagues about a report, and a colleague answers the last question', async () => {
  let screen = await openAs('logistics', logisticsInventoryDetails, { investId: 6001 })
  await screen.getByRole('button', { name: '沟通' }).click()
  // The form opens in a window of its own, so `screen` has to move on to it before anything is
  // filled in.
  screen = await topWindow()
  await screen.getByRole('button', { name: /^沟通对象/ }).click()
  // The order of these clicks decides the order of the ids expected below, 19 before 3.
  for (const name of ['庄慧敏', '陆静宜']) await screen.getByText(name).click()
  await screen.getByRole('button', { name: '完成' }).click()
  await screen.getByPlaceholder('请填写沟通内容').fill('哪一天出库的？')
  await screen.getByRole('button', { name: '确认' }).click()
  // The page of the report closes, too.
  await windowsAre(0)
  // Numbers from the extras arrive as text, 6001 as '6001'. The ids of the colleagues are sent
  // twice, as `replyerIds` and as `communicatorIdList`.
  expect(sentTo(ASK)).toMatchObject([
    {
      inventoryId: '6001',
      communicateRole: '1',
      communicatorId: '4',
      communicateStatus: '0',
      replyerIds: '19,3',
      replyerNames: '庄慧敏,陆静宜',
      communicatorIdList: '19,3',
    },
  ])

  screen = await openAs('zhuanghuimin', logisticsInventoryDetails, { investId: 6007 })
  await screen.getByRole('button', { name: '回复' }).click()
  screen = await topWindow()
  await screen.getByPlaceholder('请填写回复内容').fill('周一。')
  await screen.getByRole('button', { name: '确认' }).click()
  await windowsAre(0)
  // The request has to name the question that is answered, not just the report.
  expect(sentTo('crm/logistics/inventory/replyLgistIvnCommu')).toMatchObject([{ communicateId: '61002' }])
})

// Whether a question was saved is told by `msg` alone: an answer with `success: true` and another
// message leaves the form open.
test('the form of a question stays open until the server answers "OK"', async () => {
  const screen = await openAs('logistics', reviewLogisticsInventory, {
    inventoryId: 6001,
    communicateRole: 1,
  })
  await screen.getByRole('button', { name: /^沟通对象/ }).click()
  await screen.getByText('庄慧敏').click()
  await screen.getByRole('button', { name: '完成' }).click()
  const content = screen.getByPlaceholder('请填写沟通内容')
  const save = screen.getByRole('button', { name: '确认' })
  // One character over the limit of 500, so the form itself complains.
  await content.fill('问'.repeat(501))
  await save.click()
  await expect.element(screen.getByText('沟通内容长度不应超过500字')).toBeVisible()
  await content.fill('问'.repeat(500))
  // Has to be in place before the click. That the server's message shows up also proves that
  // exactly 500 characters pass the form's check.
  await turn(ASK, 'answer', { answer: '{"success":true,"msg":"该报告已复核"}' })
  await save.click()
  await toastSays('该报告已复核')
  // There is no `success` here, and still the window closes, because `msg` is "OK".
  await turn(ASK, 'answer', { answer: '{"msg":"OK"}' })
  await save.click()
  await windowsAre(0)
})

test("a question can be answered although earlier answers haven't loaded", async () => {
  // Set before the page opens, since the answers are requested while it loads. `useThread` then
  // leaves `answers` undefined and keeps the question.
  await turn('findCommuReplyedList', 'fail')
  const screen = await openAs('zhuanghuimin', replyLogisticsInventory, {
    inventoryId: 6007,
    communicateRole: 1,
  })
  await expect.element(screen.getByText('差异的 2.5 吨是哪一天出库的？')).toBeVisible()
  await screen.getByPlaceholder('请填写回复内容').fill('周一。')
  await screen.getByRole('button', { name: '确认' }).click()
  await toastSays('保存成功')
})
