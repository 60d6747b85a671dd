/*
 * Runs the credit statistics report in a browser against a simulated server and checks tables,
 * filters, failures and links. The tests of the report first set the answers or failures of
 * request paths with `turn`, then open the report and operate it by the roles and names on the
 * screen. Requests are read back through `sentTo`, and the page that a tap opens through
 * `frontWindow`. The last test checks only `listTitle`.
 */
import { expect, test } from 'vitest'
import type { Locator } from 'vitest/browser'
import { frontWindow, pressBack } from '@/host/windows'
import { getMonth } from '@/common/dates'
import { openAs, toastSays } from '@tests/app'
import { sent, sentTo, turn } from '@tests/server'
import { creditStatisticsReport } from '../pages'
import { listTitle } from '@/records/credit/texts'

const answer = (path: string, rows: unknown) => turn(path, 'answer', { answer: JSON.stringify(rows) })

/** Texts of the visible table, one for each row. */
const rowsOf = (screen: Locator) =>
  screen
    .getByRole('row')
    .elements()
    .map((row) => [...row.children].map((cell) => cell.textContent.trim()).join(' '))

test('the ledger shows totals, sorts by any column, and opens the credits of a unit', async () => {
  await answer('getOfficeCreditList', [
    { officeId: 1, officeName: '建材事业部', creditPendingCount: 2, approveMoneySum: 0.1 },
    { officeId: 2, officeName: '华东特种钢材贸易事业部', creditPendingCount: 5, approveMoneySum: 1234.2 },
    { officeId: 3, officeName: '物流事业部', creditPendingCount: 0, approveMoneySum: 0 },
  ])
  const screen = await openAs('demo', creditStatisticsReport)
  await expect.element(screen.getByRole('row', { name: '合计 7 1,234.30 100.00%' })).toBeVisible()

  const money = screen.getByRole('columnheader', { name: '总额度(万)' })
  await money.getByRole('button').click()
  // Sorting by the count in between must not reset the amount column: its second tap still ends in
  // ascending order.
  await screen.getByRole('columnheader', { name: '笔数' }).getByRole('button').click()
  await money.getByRole('button').click()
  await expect.element(money).toHaveAttribute('aria-sort', 'ascending')
  // Skips the header and the totals. The share of 0.10 in 1,234.30 is 0.008%, shown as 0.01%.
  expect(rowsOf(screen).slice(2)).toEqual([
    '物流事业部 0 0.00 0.00%',
    '建材事业部 2 0.10 0.01%',
    '华东特种钢材贸易事业部 5 1,234.20 99.99%',
  ])

  // Without `exact` the name would also match longer texts that contain a 5. The ledger has no
  // month, hence `11` and an empty `queryDate`.
  await screen.getByRole('button', { name: '5', exact: true }).click()
  expect(frontWindow()).toMatchObject({
    id: 'company-credit-list',
    extras: {
      officeId: 2,
      titleName: '华东特种钢材贸易事...授信明细',
      fromStandingBook: '11',
      queryDate: '',
      queryType: '1',
    },
  })
})

test('each choice above the table sends one request, and if it fails the old figures stay', async () => {
  const path = 'crm/credit/getDepCreditFallbackList'
  const rows = [
    { depId: 7, depName: '线材部', creditAmount: 3, fallbackAmount: 1, fallbackRatio: '33.3%' },
    { depId: 8, depName: '螺纹部', fallbackRatio: '--' },
  ]
  await answer(path, rows)
  const screen = await openAs('demo', creditStatisticsReport)
  await screen.getByRole('tab', { name: '二级部门' }).click()
  await screen.getByRole('tab', { name: '授信统计' }).click()
  // The total ratio is computed from the sums, 1 of 3, while the row below shows the server's own
  // 33.3%.
  await expect.element(screen.getByRole('row', { name: '合计 3 1 33.33%' })).toBeVisible()
  expect(rowsOf(screen).slice(2)).toEqual(['线材部 3 1 33.30%', '螺纹部 0 0 --'])

  const choose = async (unit: string) => {
    await screen.getByRole('button', { name: /^(事业部|一级部门)：/ }).click()
    await screen.getByRole('button', { name: unit, exact: true }).click()
  }
  const type = screen.getByRole('group', { name: '上级部门' })
  // Empties the shared log in place, so that the loads made while opening the report don't count
  // among the four below.
  sent.length = 0
  await choose('板材事业部')
  // These two taps together add one request, the second one below, with both ids empty.
  await type.getByRole('button', { name: '事业部' }).click()
  await type.getByRole('button', { name: '一级部门' }).click()
  await expect.element(screen.getByRole('button', { name: '一级部门：全部' })).toBeVisible()
  await turn(path, 'fail')
  await choose('苏南建材')
  await expect.element(screen.getByText('加载失败，以下是之前的内容')).toBeVisible()
  await expect.element(screen.getByRole('button', { name: '一级部门：苏南建材' })).toBeVisible()
  // The path must answer again before the reload, which repeats the failed query. That is why the
  // last two expected requests are equal.
  await answer(path, rows)
  await screen.getByRole('button', { name: '重新加载' }).click()
  await expect.poll(() => sentTo(path)).toHaveLength(4)
  const queryDate = getMonth(0, true)
  expect(sentTo(path)).toMatchObject([
    { queryDate, officeId: '2', companyId: '' },
    { queryDate, officeId: '', companyId: '' },
    { queryDate, officeId: '', companyId: '101' },
    { queryDate, officeId: '', companyId: '101' },
  ])
  // Departments have no `queryType` of their own, so the `2` comes from the filter, which stands
  // at 一级部门.
  await screen.getByRole('button', { name: '3', exact: true }).click()
  expect(frontWindow()!.extras).toMatchObject({ depId: 7, fromStandingBook: '12', queryDate, queryType: '2' })
})

test('if the units of a filter fail to load, another tap loads them again', async () => {
  await turn('findOffices', 'fail')
  const screen = await openAs('demo', creditStatisticsReport)
  await screen.getByRole('tab', { name: '二级部门' }).click()
  const unit = screen.getByRole('button', { name: '事业部：全部' })
  await unit.click()
  await toastSays('网络异常，请重新试试')
  await turn('', 'off')
  pressBack()
  // This tap can show the units only if the failed load wasn't kept as a result.
  await unit.click()
  await expect.element(screen.getByRole('button', { name: '板材事业部', exact: true })).toBeVisible()
})

test('units without credits have a share of 0%, and without units there is no chart', async () => {
  await answer('getOfficeCreditList', [
    { officeName: '建材事业部', creditPendingCount: 0, approveMoneySum: 0 },
  ])
  await answer('getCompanyCreditList', [])
  const screen = await openAs('demo', creditStatisticsReport)
  await expect.element(screen.getByRole('row', { name: '建材事业部 0 0.00 0%' })).toBeVisible()
  await screen.getByRole('tab', { name: '一级部门' }).click()
  // Without rows the sums are 0, but the total share is a constant and stays 100%.
  await expect.element(screen.getByRole('row', { name: '合计 0 0.00 100%' })).toBeVisible()
  await expect.element(screen.getByText('暂无数据')).toBeVisible()
})

// Nine characters fit; a longer name is cut there and marked with dots. A missing name gives the
// general title.
test.each([
  ['一二三四五六七八九', '一二三四五六七八九授信明细'],
  ['一二三四五六七八九十', '一二三四五六七八九...授信明细'],
  [undefined, '客户授信管理'],
])('the credits of %s are titled %s', (name, title) => expect(listTitle(name)).toBe(title))
