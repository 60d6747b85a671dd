/*
 * Tests the amounts at the head of a credit, its detail page and the page that approves a new
 * cloud warehouse quota. The page tests act as a signed-in account and press the same buttons as a
 * user. `turn` changes how the server answers a named request, and `sentTo` returns what was sent
 * to an address, so a test can compare the screen with the requests. Any `turn` has to come before
 * the action whose request it should affect.
 */
import { expect, test } from 'vitest'
import { fire, frontWindow, openPage } from '@/host/windows'
import { getLogisticsCreditDetails, type LogisticsCreditApplication } from '@/api/logistics-credit'
import { openAs, signInAs, toastSays, topWindow } from '@tests/app'
import { sentTo, turn } from '@tests/server'
import { amountsOf } from './detail/credit-rows'
import { logisticsCreditDetailNew, yuncangApprove } from './pages'

const QUOTA = 'crm/logistics/credit/logisticsCloudWarehouseAudit'

// The last column is undefined if nothing is granted, and then only the total is expected. The
// last case mixes a string with a number: '0.1' and 0.2 must give 0.3, neither joined as text nor
// shown as 0.30000000000000004.
test.each([
  [{ approveMoney: 0, applyMoney: 100, temporaryMoney: 20 }, '120.00万 / 0.00万吨', undefined],
  [{ approveMoney: 500, approveWeight: 2 }, '500.00万 / 2.00万吨', '500万(2万吨)'],
  [{ approveMoney: 0, approveWeight: '2', applyMoney: '1234.5' }, '1,234.5万 / 2.00万吨', '2万吨'],
  [{ applyWeight: '0.1', temporaryWeight: 0.2 }, '0.00万 / 0.3万吨', undefined],
])('%o: total %s, granted %s', (amounts, inAll, granted) => {
  const texts = amountsOf(amounts as LogisticsCreditApplication).map(({ amount, unit }) => `${amount}${unit}`)
  expect(texts).toEqual(granted ? [inAll, granted] : [inAll])
})

test('a credit shows its contracts in two tabs, and returns to its first tab when its summary changes', async () => {
  const screen = await openAs('logistics', logisticsCreditDetailNew, { creditId: 3501, idx: 4 })
  await expect.element(screen.getByRole('tab', { name: '记录' })).toHaveAttribute('aria-selected', 'true')
  await screen.getByRole('tab', { name: '资信材料' }).click()
  // The contract's file appears in more than one tab, so the search is limited to a single panel.
  const shown = (tab: string) => screen.getByRole('tabpanel', { name: tab }).getByText('仓储合同.pdf')
  await expect.element(shown('资信材料')).toBeVisible()
  // The test has moved to another tab before this, so only the event can bring 记录 back.
  fire(logisticsCreditDetailNew, 'refreshSummaryStatus')
  await expect.element(screen.getByRole('tab', { name: '记录' })).toHaveAttribute('aria-selected', 'true')
  await screen.getByRole('tab', { name: '基本信息' }).click()
  await expect.element(shown('基本信息')).toBeVisible()
})

test('contracts that failed to load appear after 重新加载', async () => {
  await turn('getContractBycontractUnitList', 'fail')
  const screen = await openAs('logistics', logisticsCreditDetailNew, { creditId: 3501 })
  const again = screen.getByRole('button', { name: '重新加载' })
  await expect.element(again).toBeVisible()
  // The failure must be switched off before the button is pressed, or the second attempt would
  // fail as well.
  await turn('', 'off')
  await again.click()
  await expect.element(screen.getByText('仓储合同.pdf')).toBeVisible()
})

test('the user approves a new cloud warehouse quota, and the credit shows it', async () => {
  const detail = await openAs('leader', logisticsCreditDetailNew, { creditId: 3503 })
  await detail.getByRole('button', { name: '处理' }).click()
  // `topWindow` takes whatever is in front, so the approval page has to be there first.
  await expect.poll(() => frontWindow()!.id).toBe('yuncang-approve')
  const screen = await topWindow()
  await screen.getByRole('button', { name: '确认' }).click()
  await screen.getByRole('button', { name: '确定' }).click()
  // `detail` still refers to the page below, which must show the new quota without being opened
  // again.
  await expect.element(detail.getByText('500万元', { exact: true })).toBeVisible()
  await expect.element(detail.getByRole('button', { name: '处理' })).not.toBeInTheDocument()
  // '0' means approved. The opinion 通过。 goes out although the test has typed nothing.
  expect(sentTo(QUOTA)).toEqual([expect.objectContaining({ rejectSet: '通过。', auditResult: '0' })])
})

test('if the quota has changed meanwhile, the user sees the new one before he can approve it', async () => {
  await signInAs('leader')
  // The page gets this version as its parameter; the server's answer changes only afterwards,
  // which makes the page's copy outdated.
  const creditDetails = (await getLogisticsCreditDetails(3503))!
  const screen = await openAs('leader', yuncangApprove, { creditDetails })
  const changed = { ...creditDetails, cloudWarehouseLimitUpdate: 800, updateDate: '2030-01-01 08:00:00' }
  await turn('getLogisticsCreditDetails', 'answer', { answer: JSON.stringify(changed) })
  const pass = async () => {
    await screen.getByRole('button', { name: '确认' }).click()
    await screen.getByRole('button', { name: '确定' }).click()
  }
  await pass()
  await expect.element(screen.getByText(/内容已更新/)).toBeVisible()
  await screen.getByRole('button', { name: '确定' }).click()
  await expect.element(screen.getByText('800', { exact: true })).toBeVisible()
  // The first confirmation must send no decision, because the user had agreed to the old quota.
  // Only the second `pass`, with 800 on the screen, may send one.
  expect(sentTo(QUOTA)).toEqual([])
  await pass()
  await expect.poll(() => sentTo(QUOTA)).toHaveLength(1)
})

test('if the answer to a decision is lost, the credit loads again', async () => {
  const detail = await openAs('leader', logisticsCreditDetailNew, { creditId: 3503 })
  await expect.element(detail.getByRole('button', { name: '处理' })).toBeVisible()
  const creditDetails = (await getLogisticsCreditDetails(3503))!
  openPage(yuncangApprove, { creditDetails })
  const screen = await topWindow()
  // With `fail` it stays unknown whether the server has carried out the decision, so the page can
  // only warn that it may have taken effect.
  await turn(QUOTA, 'fail')
  await screen.getByRole('radio', { name: '驳回' }).click()
  await screen.getByRole('button', { name: '确认' }).click()
  await screen.getByRole('button', { name: '确定' }).click()
  await toastSays('操作可能已生效')
  const asked = () => sentTo('crm/logistics/credit/getLogisticsCreditDetails').length
  // Counted just before the page closes, since the test and the detail page have already asked for
  // the credit; closing must add exactly one request.
  const before = asked()
  await screen.getByRole('button', { name: '取消' }).click()
  await expect.poll(() => asked()).toBe(before + 1)
})
