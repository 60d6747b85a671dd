/*
 * Checks the supervise list and its landscape table mainly through the requests they send, because
 * the filter and the order show there exactly. A test opens the page with `openAs`, taps controls,
 * and polls `lastAsked` until the newest list request carries the expected fields. Requests are
 * logged as they go out, so a count of them can also prove that nothing was asked.
 */
import { expect, test } from 'vitest'
import { frontWindow } from '@/host/windows'
import { openAs, topWindow, windowsAre } from '@tests/app'
import { sentTo, turn } from '@tests/server'
import { superviseList } from './pages'

const LIST = 'crm/itviewSupervise/listPage'
/**
 * Reads the log anew at each call, so it can be polled while requests are still going out.
 */
const lastAsked = () => sentTo(LIST).at(-1)!

test('a tapped count filters the list by what it counted, until the user searches for another person', async () => {
  const screen = await openAs('boss', superviseList)
  const row = screen.getByRole('row', { name: /^\d 顾明哲/ }).first()
  await expect.element(row).toBeVisible()
  // The fourth cell holds the number of open matters. The filtered list must later announce the
  // same total.
  const [, , , open] = [...row.element().children].map((cell) => cell.textContent.trim())
  await row.getByRole('button').last().click()
  await expect.element(screen.getByText(`共有督办 ${open} 条`)).toBeVisible()
  await expect.element(screen.getByText('督办领导：顾明哲')).toBeVisible()
  await expect.element(screen.getByText('督办客户：顾明哲')).not.toBeInTheDocument()
  // Kept now, because later requests replace the one that `lastAsked` returns.
  const leader = lastAsked().superviseLeaderId
  expect(lastAsked()).toMatchObject({ superviseStatus: '10', superviser: '顾明哲', sortType: '3' })

  await screen.getByRole('button', { name: '查询' }).click()
  await screen.getByPlaceholder('请输入督办人').fill('沈国梁')
  await screen.getByRole('button', { name: '查询', exact: true }).last().click()
  // A typed name must also clear the leader's id, or the new name would be combined with the
  // former leader.
  await expect.poll(() => lastAsked()).toMatchObject({ superviser: '沈国梁', superviseLeaderId: '' })

  // Matters finished in a month may have been created before it: no dates of creation are sent.
  await screen.getByRole('tab', { name: '督办统计' }).click()
  // The cells' texts join without a gap: row 1 for March 2026 reads "1202603", which is the row
  // number followed by 20 and four digits.
  const months = screen.getByRole('row').filter({ hasText: /^\d+20\d{4}/ })
  await months.first().getByRole('button').last().click()
  await expect
    .poll(() => lastAsked())
    .toMatchObject({
      timeStatisticsType: '2',
      superviseDate: expect.stringMatching(/^\d{4}-\d\d$/),
      startDate: '',
      superviser: '',
      superviseStatus: '',
    })
  // Shows that the tapped count did send an id; otherwise the empty id after the search would
  // prove nothing.
  expect(leader).toMatch(/\d/)
})

test('the landscape table keeps the rows, the filter and the order of the list', async () => {
  const screen = await openAs('leader', superviseList, { tabIndex: 2, custName: '有限公司' })
  await screen.getByRole('button', { name: '跟进数' }).click()
  await expect.poll(() => lastAsked()).toMatchObject({ sortType: '5', customerName: '有限公司' })
  await screen.getByRole('button', { name: '督办状态' }).click()
  await screen.getByRole('button', { name: '督办中' }).last().click()
  await expect.poll(() => lastAsked()).toMatchObject({ sortType: '5', superviseStatus: '10' })
  // Remembered so that opening the landscape table can be shown to cause no further list request:
  // it takes over the rows that are already loaded.
  const asked = sentTo(LIST).length
  const count = screen.getByText(/^共有督办/)
  await expect.element(count).toBeVisible()
  await screen.getByRole('button', { name: '横屏' }).click()
  await windowsAre(2)
  const landscape = await topWindow()
  // `count` still belongs to the portrait window, so its total is compared with the one in the
  // landscape window.
  await expect.element(landscape.getByText(count.element().textContent)).toBeVisible()
  expect(frontWindow()!.landscape).toBe(true)
  const tracks = landscape.getByRole('columnheader', { name: '跟进数' })
  await expect.element(tracks).toHaveAttribute('aria-sort', 'ascending')
  expect(sentTo(LIST)).toHaveLength(asked)
  // Sorting in the landscape table does ask the server, and the request must still carry the
  // status and the customer taken over from the list.
  await landscape.getByRole('button', { name: '创建时间' }).click()
  await expect
    .poll(() => lastAsked())
    .toMatchObject({ sortType: '2', superviseStatus: '10', customerName: '有限公司' })
})

test('a user without the privilege sees no counts by leader, and without other counts "暂无数据"', async () => {
  const screen = await openAs('demo', superviseList)
  await expect.element(screen.getByText('督办责任人统计')).toBeVisible()
  await expect.element(screen.getByText('督办领导统计')).not.toBeInTheDocument()
  // The answer holds counts by leader and nothing else. This user may not see those, so the page
  // has nothing left to show.
  await turn('getSuperviseStatistics', 'answer', {
    answer: JSON.stringify({
      superviseLeadersStatistics: [{ itviewLeaderId: 2, itviewLeaderName: '顾明哲' }],
    }),
  })
  const empty = await openAs('demo', superviseList, { custName: '江苏' })
  await expect.element(empty.getByText('暂无数据!')).toBeVisible()
})
