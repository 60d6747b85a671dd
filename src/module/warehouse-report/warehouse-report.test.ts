/*
 * Checks the order that `largestFirst` gives, and then the warehouse tab of the report in a
 * running app with prepared server answers.
 */
import { expect, test } from 'vitest'
import { frontWindow } from '@/host/windows'
import { largestFirst } from '@/api/stock-report'
import { openAs } from '@tests/app'
import { sentTo, turn } from '@tests/server'
import { warehouseReport } from './pages'

test('parts with more of both weights come first, the others keep their order', () => {
  const part = (name: string, available: number, actual: number) => ({
    id: name,
    name,
    available,
    actual,
    enRoute: 0,
  })
  // 丙 and 丁 lead in both weights and tie, so they stay in their order. 甲 has more actual weight
  // but 乙 more available weight; neither wins on both, so 甲 stays ahead.
  const parts = [part('甲', 1, 9), part('乙', 2, 8), part('丙', 3, 10), part('丁', 3, 10)]
  expect(largestFirst(parts).map(({ name }) => name)).toEqual(['丙', '丁', '甲', '乙'])
})

test('warehouses without an area form a group with its own total, and a tap on one opens its goods', async () => {
  // The rows carry 7 as their total, yet the group is expected to show 0.1 + 0.2 + 1 = 1.300: its
  // total has to be added up from `availableWeight`.
  const goods = (warehouse: string, ...weights: number[]) => ({
    [warehouse]: weights.map((availableWeight) => ({ availableWeight, totalAvailableWeight: 7 })),
  })
  const answer = JSON.stringify({
    华东区: { '太仓库:8:1': [{ totalAvailableWeight: '5', totalTypeAvailableWeight: '5.5' }] },
    '': { ...goods('散货场:9', 0.1, 0.2), ...goods('码头:10', 1) },
  })
  await turn('findReportForArea', 'answer', { answer })
  const screen = await openAs('boss', warehouseReport, { reportDate: '2026-03-05' })
  await screen.getByRole('tab', { name: '仓库' }).click()
  await expect.element(screen.getByRole('row', { name: '合计 5.500' })).toBeVisible()
  await expect.element(screen.getByRole('row', { name: '合计 1.300' })).toBeVisible()

  await screen.getByRole('group', { name: '区域' }).getByRole('button', { name: '其它' }).click()
  // The click doesn't wait for the request, hence the poll. The first request was sent when the
  // page opened, so the one at index 1 belongs to the tap.
  await expect.poll(() => sentTo('crm/logistics/inventory/findReportForArea')).toHaveLength(2)
  expect(sentTo('crm/logistics/inventory/findReportForArea')[1]).toMatchObject({
    bigArea: '',
    warehouseId: '',
  })
  await expect.element(screen.getByRole('button', { name: '太仓库' })).not.toBeInTheDocument()

  // After choosing a warehouse, the user can still choose another one.
  await turn('findReportForArea', 'answer', { answer: JSON.stringify({ '': goods('散货场:9', 0.1, 0.2) }) })
  const warehouses = screen.getByRole('group', { name: '仓库' })
  await warehouses.getByRole('button', { name: '散货场' }).click()
  await expect.element(screen.getByRole('cell', { name: '码头' })).not.toBeInTheDocument()
  // The latest answer contains 散货场 alone, so this button shows that the choices outlive a filtered
  // answer.
  await expect.element(warehouses.getByRole('button', { name: '码头' })).toBeVisible()
  await screen.getByRole('cell', { name: '散货场' }).getByRole('button').click()
  // The id 9 is the part after the colon in the key 散货场:9.
  expect(frontWindow()).toMatchObject({
    id: 'daily-report-list',
    extras: { warehouseId: '9', reportDate: '2026-03-05' },
  })
})
