/*
 * Opens messages, reminders and notifications, then checks which page is in front, which extras it
 * got and which requests were sent. `message` builds an item with id 7001 and record 55, `opened`
 * describes the last window, and `sentTo` lists the requests to one path. Each test signs in
 * before it opens anything. Checks on the number of windows, or on an empty `sent`, rely on a test
 * starting without leftovers from the one before.
 */
import { describe, expect, test, vi } from 'vitest'
import { closeWindow, frontWindow, openPage, openWindows } from '@/host/windows'
import { getRemindMessageList, type MessageItem } from '@/api/message'
import { getMonth } from '@/common/dates'
import { logisticsSuperviseDetail } from '@/module/logistics/interview-supervise-detail/pages'
import { main } from '@/module/main/pages'
import { message as messageCentre, noticeDetails as notice } from '@/module/message/pages'
import { openAs, signInAs, toastSays, windowsAre } from '@tests/app'
import { hold, isAsking, sent, sentTo, turn } from '@tests/server'
import { openAlert } from './open-alert'
import { openDone, openMessage } from './open-message'
import { processNotifyMessage } from './open-notification'
import type { MessageSource } from './record-routes'
import { useMessageActions } from './use-message-actions'

const COUNT = 'crm/message/getMessageCount'
const message = (busiType: string, more: Partial<MessageItem> = {}): MessageItem => ({
  id: 7001,
  busiType,
  bussId: 55,
  ...more,
})
/** Name and extras of the page that was opened last. */
function opened() {
  // The last segment of the address becomes the key, so one comparison covers both the page and
  // its extras. Without an open window the result is `undefined`, which the tables use for
  // "nothing opens".
  const last = openWindows()[openWindows().length - 1]
  return last ? { [last.page.address.split('/').pop()!]: last.extras } : undefined
}
/**
 * Extras of a to-do item tapped as a notification: source 3 plus the business type. In lists the
 * source is 1 for a to-do item and 2 for a message to read, without a business type.
 */
const push = { fromSource: 3, busiType: expect.any(String) }

describe('to-do items and messages to read open the page of their record', () => {
  type Case = [string, MessageSource, boolean, object | undefined, Partial<MessageItem>?]
  // Columns are the business type, the place of the tap, whether it is a to-do item, the expected
  // page, and fields that replace those of the sample message. The same type can lead to different
  // pages: `pro_cstmr_interview_task` opens the task as a to-do item, but the visit as a message
  // to read.
  test.each<Case>([
    ['pro_credit_basic_info', 'push', true, { 'credit-detail-new': { creditId: '55', ...push } }],
    ['pro_credit_basic_info', 'centre', true, { 'credit-detail-new': { creditId: 3004, fromSource: 1 } }],
    ['pro_credit_main_contract', 'card', true, { 'credit-detail-new': { creditId: 3004, fromSource: 1 } }],
    ['pro_credit_main_contract', 'centre', true, undefined],
    [
      'pro_cstmr_requisition',
      'push',
      true,
      { 'customer-detail-new': expect.objectContaining({ custId: 504 }) },
    ],
    [
      'pro_cstmr_requisition',
      'centre',
      true,
      { 'customer-basic-info': expect.objectContaining({ custId: 504 }) },
    ],
    ['pro_cstmr_interview_task', 'centre', true, { 'task-detail': { taskId: 55, fromSource: 1 } }],
    ['pro_cstmr_interview_task', 'centre', false, { 'visited-detail': { interviewId: 55, fromSource: 2 } }],
    // Visits that answer a task are reviewed like other visits.
    ...(
      [
        [5001, 'interview-detail'],
        [5019, 'visited-detail'],
      ] as const
    ).map(([bussId, page]): Case => [
      'pro_cstmr_interview_detail',
      'card',
      true,
      { [page]: { interviewId: bussId, fromSource: 1 } },
      { bussId },
    ]),
    [
      'pro_logistics_inventory',
      'push',
      true,
      { 'logistics-inventory-details': { investId: 55, index: 6, ...push } },
    ],
    [
      'pro_logistics_inventory',
      'centre',
      false,
      { 'logistics-inventory-details': { investId: 55, index: 2, fromSource: 2 } },
    ],
    [
      'pro_risk_meeting_online',
      'push',
      true,
      { 'credit-risk-meeting': { meetingId: 55, ...push, fromSource: 1 } },
    ],
    ['pro_risk_meeting_online', 'card', true, { 'credit-risk-meeting': { meetingId: 55 } }],
    [
      'pro_credit_risk_ctrl',
      'centre',
      true,
      { 'credit-detail-new': { creditId: 3001, idx: 4, fromSource: 1 } },
      { bussId: 16_500 },
    ],
    [
      'pro_credit_risk_ctrl',
      'centre',
      true,
      { 'logistics-credit-detail-new': { creditId: 3501, idx: 4, fromSource: 1 } },
      { bussId: 13_501 },
    ],
    [
      'pro_credit_risk_ctrl',
      'centre',
      true,
      { 'credit-detail-new': { creditId: 56, idx: 4, fromSource: 1 } },
      { bussId: 56, url: 'x/creditRiskCtrlFinishedList' },
    ],
    [
      'pro_overdue',
      'centre',
      false,
      { 'client-overdue-mthly': expect.objectContaining({ year: getMonth(-1, true), fromSource: 2 }) },
    ],
    ['pro_overdue', 'centre', true, undefined],
    ['pro_management_meeting', 'centre', false, { 'meeting-detail': { meetingId: 55, fromSource: 2 } }],
    ['pro_management_meeting', 'push', false, undefined],
    [
      'pro_cstmr_interview_application',
      'card',
      true,
      { 'itinerary-list': { tabIndex: '2' } },
      { operateName: '领导审核走访申请' },
    ],
    ['pro_cstmr_interview_application', 'card', true, undefined, { operateName: '其他' }],
    ['pro_grade_main', 'push', true, { 'grade-detail': { reqId: 55 } }],
  ])('%s from %s, to do: %s', async (busiType, source, toDo, page, more) => {
    await signInAs('demo')
    await openMessage(message(busiType, more), source, toDo)
    expect(opened()).toEqual(page)
  })

  test('opening a message marks it as read, and the badge is updated', async () => {
    await openAs('demo', main)
    // Waits for the count that the home page asks for itself. Otherwise it could be mistaken for
    // the one that follows the opened message.
    await expect.poll(() => sentTo(COUNT)).toHaveLength(1)
    await openMessage(message('pro_quota_recycle'), 'centre', false)
    // Marking as read isn't awaited by `openMessage`, so the second count arrives some time later
    // and has to be polled.
    await expect.poll(() => sentTo(COUNT)).toHaveLength(2)
    expect(sentTo('crm/message/updateReadMessageStatus')).toMatchObject([{ id: '7001' }])
  })
})

test.each(['demo', 'leader', 'risk', 'logistics', 'boss'])(
  'every to-do of %s has a page',
  async (account) => {
    await signInAs(account)
    const { list } = await getRemindMessageList({ operateUserId: '', pageNo: 1, pageSize: 999 })
    // With an empty list the loops below would check nothing and the test would still pass.
    expect(list.length).toBeGreaterThan(0)
    // Keeps one item for each pair of type and operation. The operation belongs in the key because
    // applications for leaders' visits choose their page by it.
    const kinds = new Map(list.map((item) => [`${item.busiType} ${item.operateName}`, item]))
    for (const source of ['centre', 'card'] as const) {
      for (const [kind, item] of kinds) {
        await openMessage(item, source)
        expect(openWindows(), kind).toHaveLength(1)
        // Closing the page brings the number of windows back to zero, so that the next item is
        // again expected to give exactly one.
        closeWindow(frontWindow()!)
      }
    }
  },
)

describe('reminders', () => {
  // The boolean tells whether `openAlert` itself calls `markRead`. It is false only for a meeting
  // tapped as a notification; the same meeting from the message centre is marked.
  test.each<[string, MessageSource, object, boolean, Partial<MessageItem>?]>([
    [
      'pro_cstmr_basic_info',
      'centre',
      { 'customer-label': { custId: 501, custName: 'A', currIndex: 1 } },
      true,
    ],
    ['pro_risk_meeting_online', 'push', { 'credit-risk-meeting': { meetingId: 55 } }, false],
    ['pro_risk_meeting_online', 'centre', { 'credit-risk-meeting': { meetingId: 55 } }, true],
    [
      'pro_cstmr_interview_supervise',
      'push',
      { 'supervise-list': { willShow: true } },
      true,
      { createBy: { id: '1' } },
    ],
    [
      'pro_cstmr_interview_supervise',
      'push',
      { 'interview-supervise-detail': { superviseId: 55 } },
      true,
      { createBy: {} },
    ],
    [
      'any',
      'push',
      { 'executee-detail': { data: expect.objectContaining({ type: '9' }) } },
      true,
      { type: '9' },
    ],
    [
      'risk',
      'centre',
      { 'judgment-detail': { data: expect.objectContaining({ type: '11' }) } },
      true,
      { bussId: 21005 },
    ],
  ])('%s from %s', async (busiType, source, page, marks, more) => {
    await signInAs('demo')
    const markRead = vi.fn()
    // Types without a route, here "any" and "risk", are treated as risks. From a notification the
    // message itself is the risk, so its `type` 9 picks the page. From the message centre the risk
    // is first loaded by `bussId`.
    await openAlert(message(busiType, { customerId: 501, operateName: 'A', ...more }), source, markRead)
    expect(opened()).toEqual(page)
    expect(markRead).toHaveBeenCalledTimes(marks ? 1 : 0)
  })
})

test('a reminder about a logistics supervision opens it from the message centre, too', async () => {
  await signInAs('demo')
  await openAlert(message('pro_logistics_interview_supervise'), 'centre', () => {})
  // Compares the page object itself, not just the last segment of its address as `opened` does.
  expect(frontWindow()).toMatchObject({ page: logisticsSuperviseDetail, extras: { superviseId: 55 } })
})

test('a tapped notification finds its message by kind and id', async () => {
  await signInAs('demo')
  // Only the first two parts of the id count: "meetingId:77:9" gives kind "meetingId" and id "77",
  // and the 9 is ignored. The page opens without a request.
  await processNotifyMessage({ msgId: 'meetingId:77:9' })
  expect(opened()).toEqual({ 'credit-risk-meeting': { meetingId: '77' } })
  expect(sent).toEqual([])

  await processNotifyMessage({ msgId: 'remindId:7002' }, 1)
  expect(sentTo('crm/message/getRemindMessage')).toMatchObject([{ id: '7002', fromMenu: '1' }])
  await processNotifyMessage({ msgId: 'readId:7001' })
  expect(sentTo('crm/message/processReadMessageForNotify')).toMatchObject([{ msg: '7001', userId: '1' }])
  // Empties the shared array in place, so that the next check sees only what the last call sends.
  sent.length = 0
  // Without `msgId` both kind and id are empty texts, and nothing may be sent.
  await processNotifyMessage({})
  expect(sent).toEqual([])
})

test('a message about a record that is already open reloads it, unless the user has typed something there', async () => {
  await signInAs('demo')
  // The number identifies a window. A reload shows as one window with a new number, an untouched
  // page as one with the same number.
  const ids = () => openWindows().map(({ number }) => number)
  await openMessage(message('pro_grade_main'), 'centre')
  const [first] = ids()
  await openMessage(message('pro_grade_main'), 'centre')
  expect(ids()).toHaveLength(1)
  expect(ids()).not.toEqual([first])
  // One entry in `unsaved` is enough to make the page count as edited.
  openWindows()[0]!.unsaved.set('form', () => ({}))
  const [second] = ids()
  await openMessage(message('pro_grade_main'), 'centre')
  expect(ids()).toEqual([second])
})

// Covers the ways in which a record can be absent: `null`, an empty text, and an empty object,
// which is recognized only by its missing id.
test.each([
  ['pro_credit_basic_info', 'getCreditDetailsForMessage', 'null'],
  ['pro_credit_basic_info', 'getCreditDetailsForMessage', '{}'],
  ['pro_cstmr_requisition', 'getCustomerDetailsForMessage', '""'],
  ['pro_credit_risk_ctrl', 'getCreditRiskdetail', 'null'],
  ['risk', 'geTMonitorInfo', 'null'],
])(
  'for %s, when %s answers %s, the user learns that the record no longer exists',
  async (busiType, path, answer) => {
    await signInAs('demo')
    await turn(path, 'answer', { answer })
    if (busiType === 'risk') await openAlert(message(busiType), 'centre', () => {})
    else await openMessage(message(busiType), 'centre')
    expect(opened()).toBeUndefined()
    await toastSays('该消息的业务记录已不存在')
  },
)

test('a message without a page shows a toast that says so', async () => {
  await signInAs('demo')
  for (const operateName of ['提交领导走访申请', '其他']) {
    await openMessage(message('pro_cstmr_interview_application', { operateName }), 'centre')
  }
  // Only 提交领导走访申请 has a page. The other operation ends in the toast.
  expect(openWindows()).toHaveLength(1)
  await toastSays('此消息仅供查看，没有可打开的页面')
})

test('a page doesn’t open if the user has done something else while it was looked up', async () => {
  const screen = await openAs('demo', messageCentre)
  const tap = (name: string) => screen.getByRole('button', { name }).first().click()
  const credit = '上海砺舟钢铁贸易有限公司提交授信申请'
  // The answer is held back so that all three taps happen while the first lookup is still running.
  let letGo = hold('ForMessage', 2)
  for (let taps = 0; taps < 3; taps++) {
    await tap(credit)
    // Slower than a double tap
    await new Promise((resolve) => setTimeout(resolve, 350))
  }
  letGo()
  await windowsAre(2)
  // Three taps lead to one request and one new window beside the message centre.
  expect(sentTo('crm/message/getCreditDetailsForMessage')).toHaveLength(1)
  closeWindow(frontWindow()!)

  // Second part: the user types into the search field, taps again and then opens a notice, all
  // before the answer arrives.
  letGo = hold('ForMessage', 2)
  await tap(credit)
  await screen.getByPlaceholder('请输入待办内容').fill(credit)
  await tap(credit)
  openPage(notice, { noticeId: 601 })
  letGo()
  await expect.poll(() => isAsking()).toBe(false)
  // That a page doesn't open can't be polled for, so a late one gets 100 ms to appear before the
  // windows are compared.
  await new Promise((resolve) => setTimeout(resolve, 100))
  expect(openWindows().map(({ page }) => page)).toEqual([messageCentre, notice])
})

test('a reminder is sent once, however often the user taps', async () => {
  await signInAs('demo')
  openPage(messageCentre)
  const { urge } = useMessageActions()
  const item = message('any', { createBy: { id: 1 } })
  // Not awaited yet, because the question has to be still open for the next checks.
  const taps = [urge(item), urge(item)]
  const { questions } = frontWindow()!
  expect(questions).toHaveLength(1)
  questions[0]!.answer(0)
  // The third call starts after the answer but before the first two have been awaited. It must not
  // send a second reminder either.
  await Promise.all([...taps, urge(item)])
  expect(sentTo('crm/message/urgeDeal')).toHaveLength(1)
})

// `openDone` looks for a to-do route first. The task has one, so it opens with source 1; the
// management meeting has only a route for reading, so it opens with source 2.
test('a finished item opens like a to-do item, or else like a message to read', async () => {
  await signInAs('demo')
  await openDone(message('pro_cstmr_interview_task'))
  expect(opened()).toEqual({ 'task-detail': { taskId: 55, fromSource: 1 } })
  await openDone(message('pro_management_meeting'))
  expect(opened()).toEqual({ 'meeting-detail': { meetingId: 55, fromSource: 2 } })
})
