/*
 * Checks the customer counts by province, type, company and month, both on the page and in the
 * functions that prepare the charts. `answer` sets what the server returns for a path before the
 * page is opened, since the tabs load on opening. `rowsOf` then turns the visible table into one
 * text for each row, so that a single comparison covers values, order and total.
 */
import { expect, test } from 'vitest'
import type { Locator } from 'vitest/browser'
import type { CustomerCountRow } from '@/api/customer-lists'
import { openAs, toastSays } from '@tests/app'
import { sent, turn } from '@tests/server'
import { customerCounts, firstOf } from './customer-counts'
import { customerStatistics } from './pages'

/**
 * The callers pass only a part of the path, such as 'ByMonthForMb'.
 */
const answer = (path: string, rows: unknown) => turn(path, 'answer', { answer: JSON.stringify(rows) })

/**
 * Logistics gets what trade leaves over, so the two always add up to the count.
 */
const month = (yearMonth: string, customerCount: number, tradeCusCount: number) => ({
  yearMonth,
  customerCount,
  tradeCusCount,
  logisticsCusCount: customerCount - tradeCusCount,
})
/** Texts of the visible table, one for each row. */
const rowsOf = (screen: Locator) =>
  screen
    .getByRole('row')
    .elements()
    .map((row) => [...row.children].map((cell) => cell.textContent.trim()).join(' '))

test('a month is compared with the previous calendar month, however the rows are sorted', async () => {
  // November 2025 is left out on purpose: December then has no previous month and shows '--',
  // although October is listed below it. March gives (6 - 4) / 4 = 50.00%, January (0 - 5) / 5 =
  // -100.00%, and February shows '--' because January is 0.
  const rows = [
    month('2026-03', 6, 1),
    month('2026-02', 4, 3),
    month('2026-01', 0, 0),
    month('2025-12', 5, 2),
    month('2025-10', 1, 1),
  ]
  await answer('ByMonthForMb', rows)
  const screen = await openAs('demo', customerStatistics, { currIndex: 3 })
  await expect.element(screen.getByText('2026-03').last()).toBeVisible()
  // The total has no comparison, and its empty cell leaves two spaces after 16.
  const total = ['创建时间 总客户数 环比 贸易 物流', '合计 16  7 9']
  expect(rowsOf(screen)).toEqual([
    ...total,
    '2026-03 6 50.00% 1 5',
    '2026-02 4 -- 3 1',
    '2026-01 0 -100.00% 0 0',
    '2025-12 5 -- 2 3',
    '2025-10 1 -- 1 0',
  ])

  const trade = screen.getByRole('columnheader', { name: '贸易' })
  await trade.getByRole('button').click()
  await expect.element(trade).toHaveAttribute('aria-sort', 'descending')
  // Sorting moves the rows but not the total or the percentages. March and October both have 1 and
  // keep their former order.
  expect(rowsOf(screen)).toEqual([
    ...total,
    '2026-02 4 -- 3 1',
    '2025-12 5 -- 2 3',
    '2026-03 6 50.00% 1 5',
    '2025-10 1 -- 1 0',
    '2026-01 0 -100.00% 0 0',
  ])
  await trade.getByRole('button').click()
  await expect.element(trade).toHaveAttribute('aria-sort', 'ascending')
})

test('each tab loads on its own, and one that fails can be loaded again', async () => {
  await answer('ByCompanyForMb', { rows: [] })
  await answer('ByCustomerTypeForMb', [])
  const screen = await openAs('demo', customerStatistics, {})
  await toastSays('网络异常，请重新试试')
  await expect.element(screen.getByText('浙江省').last()).toBeVisible()
  // All four requests go out on opening, and the failure of one does not stop the next.
  expect(sent.map(({ path }) => path.split('By')[1])).toEqual([
    'ProvinceForMb',
    'CustomerTypeForMb',
    'CompanyForMb',
    'MonthForMb',
  ])
  await screen.getByRole('tab', { name: '按类型' }).click()
  await expect.element(screen.getByRole('row', { name: '合计 0 100%' })).toBeVisible()
  await screen.getByRole('tab', { name: '按部门' }).click()
  await turn('', 'off')
  await screen.getByRole('button', { name: '重新加载' }).click()
  await expect.element(screen.getByRole('cell', { name: '苏南建材部' })).toBeVisible()
})

test.each([
  [9, 10, 9, '8'],
  [10, 10, 10, '其它'],
  [12, 10, 10, '其它'],
  [0, 7, 0, undefined],
])('%i rows in a chart for at most %i become %i, and the last one is %s', (count, most, length, last) => {
  // The trade counts run from 0 up, so twelve rows add up to 66. The shortened list must keep that
  // sum, which means that 其它 takes in the rows that are cut off.
  const rows = Array.from({ length: count }, (_, index): CustomerCountRow => ({
    provinceName: String(index),
    customerCount: 10 * index,
    tradeCusCount: index,
  }))
  const shown = firstOf(rows, most, ({ provinceName }) => provinceName!)
  expect([shown.length, shown[shown.length - 1]?.name]).toEqual([length, last])
  const sumOf = (some: CustomerCountRow[]) => some.reduce((sum, row) => sum + row.tradeCusCount!, 0)
  expect(sumOf(shown)).toBe(sumOf(rows))
})

test('the chart shows the last ten months, the oldest first', () => {
  const rows = Array.from({ length: 12 }, (_, index) => month(`2025-${12 - index}`, 1, 1))
  // The fourth entry is the one by month. `chart` returns a function that builds the options for a
  // given width.
  const chart = customerCounts[3]!.chart!(rows, {} as never) as (width: number) => {
    xAxis: { data: string[] }
  }
  const { xAxis } = chart(390)
  expect([xAxis.data[0], xAxis.data[9], xAxis.data.length]).toEqual(['2025-3', '2025-12', 10])
})
