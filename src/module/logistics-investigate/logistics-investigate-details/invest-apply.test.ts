/*
 * Checks who may decide about an application and what a rejection sends and changes. Both tests
 * open the application's page; the second goes on to the audit window and back, so it also covers
 * the refresh of the page below.
 */
import { expect, test, vi } from 'vitest'
import { getInvestApplication } from '@/api/invest-application'
import { openAs, toastSays, topWindow, windowsAre } from '@tests/app'
import { sentTo } from '@tests/server'
import { investApplyDetail } from './pages'

// The first two rows open the same application, so only the account makes the difference. The last
// shows that a passed application can't be decided again.
test.each([
  ['ouyangzhenhua', 24_002, '物流总监审核', true],
  ['logistics', 24_002, '物流总监审核', false],
  ['logistics', 24_004, '物流部审核', true],
  ['demo', 24_005, '物流部经理审核', false],
  ['logistics', 24_001, '审核通过', false],
])('%s opens application %s (%s) and may decide: %s', async (account, busId, status, may) => {
  const screen = await openAs(account, investApplyDetail, { busId })
  await expect.element(screen.getByText(status, { exact: true })).toBeVisible()
  // Counted only after the status is visible; before that, a missing button could just mean that
  // the page is still loading.
  expect(screen.getByRole('button', { name: '处理' }).elements()).toHaveLength(may ? 1 : 0)
})

test('a reviewer rejects an application without a reason; the request names the version that he saw', async () => {
  const screen = await openAs('logistics', investApplyDetail, { busId: 24_004 })
  await screen.getByRole('button', { name: '处理' }).click()
  const audit = await topWindow()
  await audit.getByRole('radio', { name: '驳回' }).click()
  await audit.getByRole('button', { name: '确认' }).click()
  await audit.getByRole('button', { name: '确定' }).click()
  await toastSays('审核成功')
  const [sent] = sentTo('crm/logistics/proLogisticsInvestApply/audit')
  // Rejecting sends `oType` '0', and the empty reason is sent as an empty text.
  expect(sent).toMatchObject({ id: '24004', oType: '0', remarks: '' })
  // The version is a date in the format of JavaScript's `Date.toString()`, with weekday, offset
  // and zone name, not an ISO date.
  expect(sent!.updateDate).toMatch(/^\w{3} \w{3} \d\d \d{4} [\d:]{8} GMT[+-]\d{4} \(.+\)$/)
  // The audit window has closed, and the application's page stays open and shows the new status by
  // itself.
  await windowsAre(1)
  await expect.element(screen.getByText('已驳回', { exact: true })).toBeVisible()
  expect(screen.getByRole('button', { name: '处理' }).elements()).toEqual([])
  // `vi.waitFor` asks again until the log holds two entries.
  await vi.waitFor(async () => expect((await getInvestApplication(24_004))!.logList).toHaveLength(2))
})
