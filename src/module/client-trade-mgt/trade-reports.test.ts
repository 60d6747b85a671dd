/*
 * Checks reports on trade, receivables and credit at the points where a wrong column, unit or day
 * could slip in. The first test calls a function with fixed dates; the others open a page as
 * `boss`, act like a user and compare the table, the tabs or the last request sent. Where a test
 * needs certain rows, `turn` sets the answer before `openAs`, because the page asks for its data
 * once it is open.
 */
import { expect, test, vi } from 'vitest'
import { quarters } from '@/records/trade/operation-quality'
import { openAs } from '@tests/app'
import { sentTo, turn } from '@tests/server'
import { clientTradeMgt1 } from './pages'
import { tradeStatisticsDayCollect } from './trade-statistics-day/pages'
import { receivableReportShow } from './receivable-report/pages'
import { creditSummary } from '../customer/credit-summary/pages'

// The latest choice is the last quarter that is over: on 23 December the fourth is still running,
// so the third comes first. From the latest to the first there are eight quarters in each case.
test.each([
  ['2026-12-23', '2026 - 3季度', '2024 - 4季度'],
  ['2026-01-31', '2025 - 4季度', '2024 - 1季度'],
  ['2026-05-31', '2026 - 1季度', '2024 - 2季度'],
])('on %s the quarters to choose from start with %s and end with %s', (today, latest, first) => {
  // A date with a time but no zone is read as local time. The bare date would mean midnight UTC,
  // which is still the day before in zones west of it.
  const found = quarters(new Date(`${today}T12:00`))
  expect([found[0], found.at(-1)]).toEqual([latest, first])
})

test('a month missing from one unit leaves its other figures in the right columns', async () => {
  const unit = (companyName: string, months: Record<string, number>) => ({
    companyName,
    depList: Object.entries(months).map(([statisticDate, ladingWeight]) => ({ statisticDate, ladingWeight })),
  })
  // 甲部 has no months at all, 乙部 lacks March and January, and 丙部 lacks April, so no unit has all
  // four columns.
  const rows = [
    { companyName: '甲部' },
    unit('乙部', { '2026-04': 4, '2026-02': 2 }),
    unit('丙部', { '2026-03': 30, '2026-02': 20, '2026-01': 10 }),
  ]
  await turn('getStatisticsListForMb', 'answer', { answer: JSON.stringify(rows) })
  const screen = await openAs('boss', clientTradeMgt1, {})
  await expect.element(screen.getByText('丙部')).toBeVisible()
  // Leaves out the first two cells of each row, so that only the months are compared.
  const texts = screen
    .getByRole('row')
    .elements()
    .map((row) => [...row.children].slice(2).map((cell) => cell.textContent.trim()))
  // Header, totals, then the units in the order of the answer. February adds up to 2 + 20 = 22,
  // and a missing month shows 0.000 in its own column instead of moving the others.
  expect(texts).toEqual([
    ['2026-04', '2026-03', '2026-02', '2026-01'],
    ['4.000', '30.000', '22.000', '10.000'],
    ['0.000', '0.000', '0.000', '0.000'],
    ['4.000', '0.000', '2.000', '0.000'],
    ['0.000', '30.000', '20.000', '10.000'],
  ])
})

test('a tap on a division shows its companies, and the filter names the division', async () => {
  const screen = await openAs('boss', receivableReportShow)
  await screen.getByRole('cell', { name: '建材事业部' }).getByRole('button').click()
  await expect.element(screen.getByRole('tab', { name: '公司汇总' })).toHaveAttribute('aria-selected', 'true')
  await expect
    .poll(() => sentTo('crm/receivableReport/getReceivableReportsByCompany').at(-1))
    .toMatchObject({
      officeId: '1',
      companyId: '',
    })
  await expect.element(screen.getByRole('button', { name: '建材事业部' }).last()).toBeVisible()
})

test('a tap on a division shows its companies; after a look at all divisions, all companies are shown again', async () => {
  const path = 'crm/credit/getCreditFallbackList'
  await turn('getCreditFallbackList', 'answer', {
    answer: JSON.stringify([
      { officeId: 7, officeName: '甲事业部', creditAmount: 3, fallbackAmount: 2, fallbackRatio: '66.67%' },
      { officeId: 8, officeName: '乙事业部', creditAmount: 5, fallbackAmount: 1, fallbackRatio: '20.00%' },
    ]),
  })
  const screen = await openAs('boss', creditSummary)
  // 3 + 5 = 8 and 2 + 1 = 3. The pattern ends there, so the total row must not show a ratio.
  await expect.element(screen.getByRole('row', { name: /合计 8 3$/ })).toBeVisible()
  await screen.getByRole('cell', { name: '甲事业部' }).getByRole('button').click()
  // In this request `officeName` carries the id of the division, not its name.
  await expect.poll(() => sentTo(path).at(-1)).toMatchObject({ opCode: '1', officeName: '7' })

  // Going back to the divisions must drop the tapped one; otherwise the last request would still
  // carry 7.
  await screen.getByRole('tab', { name: '事业部统计' }).click()
  await expect.poll(() => sentTo(path).at(-1)).toMatchObject({ opCode: '2' })
  await screen.getByRole('tab', { name: '公司统计' }).click()
  await expect.poll(() => sentTo(path).at(-1)).toMatchObject({ opCode: '1', officeName: '' })
})

test('重置 proposes the latest day with figures, also if the page was opened the day before', async () => {
  // Only `Date` is faked, so real timers keep running for the page and for polling. 20:00 is past
  // the 19:00 limit of `reportDay`, which makes the current day the one to expect.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date('2026-12-30T20:00:00') })
  const screen = await openAs('boss', tradeStatisticsDayCollect)
  const day = screen.getByRole('button', { name: /^报表日期/ })
  await screen.getByRole('button', { name: '查询' }).click()
  await expect.element(day).toHaveTextContent('2026-12-30')
  // The clock moves on while the page stays open. A start value computed once at opening would
  // bring back 2026-12-30.
  vi.setSystemTime(new Date('2026-12-31T20:00:00'))
  await screen.getByRole('button', { name: '重置' }).click()
  await expect.element(day).toHaveTextContent('2026-12-31')
})
