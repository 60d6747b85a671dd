/*
 * Tests the page with a customer's warnings: risk events, news and overused credits. Each test
 * sets the server's answer before it opens the page, then follows the user through tabs and taps.
 * They check that the page chosen fits the row, that the requests match what is known about the
 * customer, and that a failed list can be loaded again.
 */
import { expect, test } from 'vitest'
import { openWindows, pressBack } from '@/host/windows'
import { openAs, topWindow, windowsAre } from '@tests/app'
import { sent, sentTo, turn } from '@tests/server'
import { customerRiskManageList } from './pages'

// The first event is unread and the second already read, so after both taps no 未读 may be left.
test('a tap on a risk event opens the page of its type and marks it as read', async () => {
  const list = [
    { id: 1, type: '14', typeName: '司法拍卖', read: '未读' },
    { id: 2, type: '33', typeName: '招投标', read: '已读' },
  ]
  await turn('findlistAll', 'answer', { answer: JSON.stringify({ count: 2, totalPage: 1, list }) })
  const screen = await openAs('demo', customerRiskManageList, { custId: 501, corpKeyNo: 'qcc-501' })
  // Type 14 has a page of its own, while type 33 opens the general one.
  for (const [name, id] of [
    ['司法拍卖', 'monitor-auction-detail'],
    ['招投标', 'monitor-risk-detail'],
  ]) {
    await screen.getByRole('button', { name }).click()
    await windowsAre(2)
    expect(openWindows()[1]).toMatchObject({ id, extras: { data: { customerId: 501, msource: '' } } })
    pressBack()
    // Waits until the page is really closed, or the next tap could hit the window that is still on
    // top.
    await windowsAre(1)
  }
  await expect.element(screen.getByText('未读')).not.toBeInTheDocument()
  // The page of the second event sends this too.
  expect(sentTo('crm/monitor/browse')[0]).toMatchObject({ id: '1' })
})

test('a company without a key in the outside register shows no risk events, but its overused credits', async () => {
  // The three rows cover use above the approved amount, use below it, and no used amount at all.
  // Only the first has a `customerType`.
  const departments = [
    { depId: 1, depName: '热轧部', customerType: 3, approveMoneySum: 100, usedMoney: 112.5 },
    { depId: 2, depName: '冷轧部', approveMoneySum: 100, usedMoney: 80 },
    { depId: 3, depName: '船板部', approveMoneySum: 100 },
  ]
  await turn('getOverOccupyCount', 'answer', { answer: JSON.stringify(departments) })
  const screen = await openAs('demo', customerRiskManageList, { custId: 501 })
  await expect.element(screen.getByRole('tab', { name: '风险动态(0)' })).toBeVisible()
  await expect.element(screen.getByRole('tab', { name: '新闻舆情(0)' })).toBeVisible()
  await expect.element(screen.getByRole('tab', { name: '库存预警' })).not.toBeInTheDocument()

  await screen.getByRole('tab', { name: '授信超额' }).click()
  const card = (name: string) => screen.getByRole('article').filter({ hasText: name })
  // The excess is 112.5 - 100 = 12.5. It keeps its own single decimal, while the used amount
  // beside it is shown with two.
  await expect.element(card('热轧部')).toHaveTextContent(/客商.*100\.00万.*112\.50万.*12\.5万/)
  // Without a type the label falls back to 供应商. 80 - 100 gives a negative excess, which is shown
  // and not cut off at 0.
  await expect.element(card('冷轧部')).toHaveTextContent(/供应商.*80\.00万.*-20\.00万/)
  // A missing used amount counts as 0, so the excess is 0 - 100 = -100.
  await expect.element(card('船板部')).toHaveTextContent(/0\.00万.*-100\.00万/)
  // Without `corpKeyNo` no request about risk events or news may be sent at all; the zeros in the
  // tabs don't come from the server.
  expect(sent.filter(({ path }) => path.startsWith('crm/monitor/'))).toEqual([])
})

// A failed load must not look like a customer without overused credits, so the tab stays and
// offers 重新加载.
test('credits that failed to load keep their tab, and a tap on one opens the overused credits', async () => {
  await turn('getOverOccupyCount', 'fail')
  const customer = { custId: 501, custName: '江苏恒屹金属材料有限公司' }
  const screen = await openAs('demo', customerRiskManageList, customer)
  await screen.getByRole('tab', { name: '授信超额' }).click()
  // Back to the normal answer before the button is pressed, so that the second load succeeds.
  await turn('getOverOccupyCount', 'off')
  await screen.getByRole('tabpanel', { name: '授信超额' }).getByRole('button', { name: '重新加载' }).click()
  await screen.getByRole('button', { name: '钢结构一部' }).click()
  await windowsAre(2)
  const credits = await topWindow()
  await expect.element(credits.getByText(customer.custName)).toBeVisible()
  // The page opens with the filter for overused credits already pressed.
  await expect.element(credits.getByRole('button', { name: '授信超额', pressed: true })).toBeVisible()
})
