/*
 * Checks the calculations behind the charts with fixed numbers, then the start pages themselves
 * against the test server. The page tests follow the user from a tile to the tab that it opens,
 * and look at the requests that this tab sends.
 */
import { expect, test } from 'vitest'
import { frontWindow, openPage, openWindows } from '@/host/windows'
import { main } from '@/module/main/pages'
import { openAs, toastSays, topWindow } from '@tests/app'
import { sentTo, turn } from '@tests/server'
import { chart, chartTest } from '../pages'
import { firstNine, growth, suppliersByClass } from './figures'

test('a chart shows the first nine units with an amount, and the sum of the others', () => {
  // Amounts "0.1" to "11.1", as text. The units are taken in the order given, not by size, so the
  // last three are added up: 9.1 + 10.1 + 11.1 = 30.3. A unit without a name, or with an amount of
  // zero or less, is dropped.
  const units = Array.from({ length: 12 }, (_, index) => ({ name: `${index}`, amount: `${index + 0.1}` }))
  const parts = firstNine([
    { amount: 5 },
    { name: 'none', amount: 0 },
    { name: 'less', amount: -1 },
    ...units,
  ])
  expect(parts).toHaveLength(10)
  expect(parts[9]).toEqual({ name: '其它', value: 30.3 })
  // With exactly nine units there is nothing left over, so no 其它 is added.
  expect(firstNine(units.slice(0, 9))).toHaveLength(9)
})

test('suppliers of an unknown class are shown as 其他, and customers of an unknown type aren’t counted', () => {
  expect(suppliersByClass([{ creditClassify: 5, approveMoneySum: 1, customerCount: '2' }])).toEqual([
    { name: '其他', value: 2 },
  ])
  const row = (yearMonth: string, customerType: number, customerCount: number) => ({
    yearMonth,
    customerType,
    customerCount,
  })
  // Type 3 isn't among the types, so its month 2026-03 disappears too. The two counts of type 1 in
  // 2026-01, 2 and 4, give 3, their mean and not their sum. A type without a row in a month gets
  // 0.
  const rows = [row('2026-02', 2, 3), row('2026-01', 1, 2), row('2026-01', 1, 4), row('2026-03', 3, 9)]
  const types = ['用户', '供应商'].map((name, index) => ({ code: index + 1, name }))
  expect(growth(rows, types)).toEqual({
    months: ['2026-02', '2026-01'],
    bars: [
      { name: '用户', values: [0, 3] },
      { name: '供应商', values: [3, 0] },
    ],
  })
})

test('users see only what they have privileges for, and tiles open the tabs of the main page', async () => {
  await openAs('leader', main)
  openPage(chart)
  const screen = await topWindow()
  await expect.element(screen.getByText(/^客户授信：[\d,.]+万元$/)).toBeVisible()
  await expect.element(screen.getByText(/^您有 \d+ 条待办提醒$/)).toBeVisible()
  // The other tiles are visible by now, so this one is missing for lack of a privilege and not
  // because the page is still loading.
  expect(screen.getByRole('button', { name: '物流考察' }).query()).toBeNull()

  const lists = () => sentTo('crm/customer/getCustomerPage')
  await screen.getByRole('button', { name: '查询' }).click()
  // The tile must lead to a tab of the main page that is already open, not to another window.
  expect(openWindows()).toHaveLength(1)
  await expect.poll(() => lists()).toHaveLength(1)

  // The list is open now, so it gets its filter by an event.
  openPage(chartTest)
  await (await topWindow()).getByRole('button', { name: '供应商' }).click()
  // Polled, as the event reaches the list some time after the tap. The new filter starts at page 1
  // again.
  await expect.poll(() => lists().pop()).toMatchObject({ customerType: '2', pageNo: '1' })
  openPage(chart)
  await (await topWindow()).getByRole('button', { name: '查询' }).click()
  await expect.element((await topWindow()).getByRole('button', { name: '重置' })).toBeVisible()
  // The filter form is shown inside the main page, which must be the window in front once more.
  expect(frontWindow()!.frame).toBe(openWindows()[0])
})

// After a failure the page offers a button, and loading again must bring the figures without
// reopening the page.
test('figures that failed to load can be loaded again', async () => {
  await turn('getMainPageInfo', 'fail')
  const screen = await openAs('leader', chartTest)
  await toastSays('网络异常，请重新试试')
  await turn('', 'off')
  await screen.getByRole('button', { name: '重新加载' }).click()
  await expect.element(screen.getByText(/^当前授信（/)).toBeVisible()
})
