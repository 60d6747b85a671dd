/*
 * Follows the credit lists through the browser: loading and reloading the tabs, sending reminders,
 * sorting units and drilling down from division to customers. The tests act on the screen and then
 * compare the recorded requests or the open windows, mostly by polling, since both may lag behind
 * a click. Two table tests at the end check the status text and the reminder rule as plain
 * functions.
 */
import { expect, test } from 'vitest'
import { fire, openWindows } from '@/host/windows'
import { credit } from '@/module/main/pages'
import { openAs, toastSays, topWindow } from '@tests/app'
import { sentTo, turn } from '@tests/server'
import { creditList, creditNew } from '../pages'
import { statusText } from '../texts'
import { mayUrge } from './credit-rows'

/**
 * Gives undefined for an empty list, so a check against it fails instead of throwing here.
 */
const last = <Item>(items: Item[]) => items[items.length - 1]
const PAGES = 'crm/credit/findCreditStandingBookPage'

test('both tabs show their counts at once, and after a decision the pending list reloads', async () => {
  const screen = await openAs('demo', creditList, { officeId: 1 })
  // The pattern wants a count of at least 1; (0) would not match.
  await expect.element(screen.getByRole('tab', { name: /^已生效\([1-9]\d*\)$/ })).toBeVisible()
  const pending = screen.getByRole('tab', { name: /^待处理\([1-9]\d*\)$/ })
  // Status 1 belongs to 已生效 and 2 to 待处理. Both are requested on opening, although only one tab is
  // in view.
  expect(sentTo(PAGES)).toMatchObject([
    { officeId: '1', creditStatus: '1', hasGuaranteeCond: 'false' },
    { officeId: '1', creditStatus: '2' },
  ])
  await pending.click()
  // Waiting for the third request, sent by the tab change, makes sure that the fourth can only
  // come from the event below.
  await expect.poll(() => sentTo(PAGES)).toHaveLength(3)

  fire(creditList, 'reloadSuspendingList')
  await expect.poll(() => sentTo(PAGES)).toHaveLength(4)
  expect(last(sentTo(PAGES))).toMatchObject({ creditStatus: '2', pageNo: '1' })
})

test('a refused reminder shows the server’s reason, and can be sent again', async () => {
  const screen = await openAs('demo', creditList, {})
  await screen.getByRole('tab', { name: /^待处理/ }).click()
  const urge = screen.getByRole('button', { name: '催办' }).first()
  // Makes the server refuse reminders until the rule is switched off again below, so one button
  // meets both outcomes.
  await turn('urgeRemind', 'answer', { answer: JSON.stringify({ success: false, msg: '今天已经催办过了' }) })
  await urge.click()
  await toastSays('今天已经催办过了')
  await turn('', 'off')
  await urge.click()
  await toastSays('执行催办成功')
})

test('the server sorts the units, highest first, and a tapped count opens the credits that it counted', async () => {
  const screen = await openAs('demo', credit)
  // The first click sorts by customers with '1', the second switches to '2'. The other sort fields
  // go back to empty, so one column sorts at a time.
  await screen.getByRole('columnheader', { name: '授信客户数' }).getByRole('button').click()
  await screen.getByRole('columnheader', { name: '授信客户数' }).getByRole('button').click()
  await expect.poll(() => sentTo('crm/credit/getCreditList')).toHaveLength(3)
  expect(sentTo('crm/credit/getCreditList')).toMatchObject([
    { creditMoneySort: '1', creditCustomerSort: '', creditPendingCountSort: '' },
    { creditMoneySort: '', creditCustomerSort: '1', creditPendingCountSort: '' },
    { creditMoneySort: '', creditCustomerSort: '2', creditPendingCountSort: '' },
  ])
  // The last button of the last row is the tapped count. It opens a second window, which must
  // start on the pending tab.
  await screen.getByRole('row').last().getByRole('button').last().click()
  await expect.poll(() => openWindows()).toHaveLength(2)
  const pending = (await topWindow()).getByRole('tab', { name: /^待处理/ })
  await expect.element(pending).toHaveAttribute('aria-selected', 'true')
})

test('a tapped division shows its companies, and a tapped company its customers', async () => {
  const screen = await openAs('demo', creditNew)
  await expect.element(screen.getByRole('button', { name: '建材事业部' })).toBeVisible()
  await screen.getByRole('tab', { name: '事业部汇总' }).click()
  await expect.poll(() => sentTo('crm/credit/getOfficeCreditList')).toHaveLength(2)
  await screen.getByRole('button', { name: '建材事业部' }).click()
  // Only the division is sent. The empty companyId asks for all of its companies.
  await expect
    .poll(() => last(sentTo('crm/credit/getCompanyCreditList')))
    .toMatchObject({ officeId: '1', companyId: '' })
  await screen.getByRole('button', { name: '苏南建材部' }).click()
  expect(last(openWindows())).toMatchObject({ id: 'credit-detail-list' })
  const customers = await topWindow()
  await expect.element(customers.getByText('苏南建材部客户授信')).toBeVisible()
  await customers.getByRole('button', { name: '供应商', exact: true }).click()
  await expect.poll(() => sentTo('crm/credit/getCustomerCreditList')).toHaveLength(2)
  expect(last(sentTo('crm/credit/getCustomerCreditList'))).toMatchObject({ customerType: '2' })
})

// A missing status reads 草稿, just like status 1.
test.each([
  [1, '草稿'],
  [19, '待法务审核'],
  [62, '分管确认'],
  [undefined, '草稿'],
])('status %s is called %s', (creditStatus, text) => {
  // Only status 62 comes with a name from the record, so the texts for 1 and 19 must come from
  // statusText itself.
  expect(statusText({ creditStatus, creditStatusName: creditStatus === 62 ? '分管确认' : undefined })).toBe(
    text,
  )
})

// Both conditions must hold: user 7 made the application and its status is 3. The second and third
// cases each break one of them.
test.each([
  [7, 3, true],
  [8, 3, false],
  [7, 8, false],
])(
  'user 7 may send a reminder for what user %s applied for at status %s: %s',
  (id, creditStatus, expected) => {
    // The casts allow records with just the few fields given here, so mayUrge is tested without a
    // complete credit or user.
    const record = { id: 1, customerName: '', createBy: { id }, creditStatus } as Parameters<
      typeof mayUrge
    >[0]
    expect(mayUrge(record, { crmUserId: 7 } as Parameters<typeof mayUrge>[1])).toBe(expected)
  },
)
