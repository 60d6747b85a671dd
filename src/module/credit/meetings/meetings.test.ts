/*
 * Checks the way from a tapped count to the filtered list, the list's own filter and votes, and
 * the merging of division rows. The first two tests work through the open app and read the
 * requests that reached the test server; the last calls `divisionTable` directly.
 */
import { expect, test } from 'vitest'
import { fire, frontWindow, openPage } from '@/host/windows'
import { loadsOf, sentTo } from '@tests/server'
import { openAs, topWindow, windowsAre } from '@tests/app'
import { creditRiskList, creditRiskMeetingStatistics } from '../pages'
import { divisionTable } from './meeting-counts'

const PATH = 'crm/creditRisk/findMeetingList'

test('a tapped count opens the meetings that it counted, whether their list is open or not', async () => {
  const counts = await openAs('boss', creditRiskMeetingStatistics, { tabIndex: 1 })
  // Months are sorted latest first, so this is the oldest one shown.
  const row = counts.getByRole('row', { name: /^20\d{4}/ }).last()
  await expect.element(row).toBeVisible()
  const [month = '', , held] = [...row.element().children].map((cell) => cell.textContent.trim())
  await row.getByRole('button').last().click()
  await windowsAre(2)
  const list = await topWindow()
  await expect.element(list.getByRole('tab', { name: `已完成 ${held}`, selected: true })).toBeVisible()
  // `node` "100" marks the request of the list of held meetings, whichever other requests were
  // sent.
  const { beginDate = '', endDate = '' } = sentTo(PATH).find(({ node }) => node === '100')!
  const days = [beginDate, endDate].map((date) => new Date(date).toISOString().slice(0, 10))
  expect(days[0]).toBe(`${month.slice(0, 4)}-${month.slice(4)}-01`)
  // The shortest month ends on the 28th, so this holds for the last day of any month.
  expect(Number(days[1]!.slice(8))).toBeGreaterThan(27)

  // The list stays open behind the statistics, so the second tap has to change the filter of an
  // existing window.
  openPage(creditRiskMeetingStatistics)
  await counts.getByRole('tab', { name: '按类型' }).click()
  await counts
    .getByRole('row', { name: /^不同意/ })
    .getByRole('button')
    .click()
  await expect.element(list.getByText('表决意见：不同意')).toBeVisible()
  expect(frontWindow()!.page).toBe(creditRiskList)
  expect(sentTo(PATH).at(-1)).toMatchObject({ node: '100', sign: '通过', result: '' })
  // The month of the first tap must not linger in the new filter.
  expect(sentTo(PATH).at(-1)).not.toHaveProperty('beginDate')
})

test('a list asks members for their missing vote, and keeps its filter after the user leaves a room', async () => {
  const list = await openAs('leader', creditRiskList)
  await expect.element(list.getByText('请表决').first()).toBeVisible()
  await list.getByRole('button', { name: '风控级别' }).click()
  await list.getByRole('button', { name: '二级风控' }).click()
  await expect.poll(() => sentTo(PATH).at(-1)).toMatchObject({ level: '2', node: '' })
  const loads = loadsOf(PATH)
  fire(creditRiskList, 'freshMeetingList')
  // The event causes two requests. The one without a `node` is picked out below, since the list of
  // held meetings always sends one.
  await expect.poll(() => loadsOf(PATH)).toBe(loads + 2)
  expect(
    sentTo(PATH)
      .filter(({ node }) => !node)
      .at(-1),
  ).toMatchObject({ level: '2' })
})

test('the two rows of a division are merged, and the division with the most meetings held comes first', () => {
  const count = (id: number, busiType: string, proRiskMeetingOnlineCount: string | number) => ({
    id,
    officeName: `${id}部`,
    busiType,
    proRiskMeetingOnlineCount,
  })
  // Division 2 comes in two rows that are not adjacent, one with its count as text. Divisions 1
  // and 3 have one row each, so their other count must be 0.
  const { rows } = divisionTable([
    count(1, '进行中', 4),
    count(2, '已完成', '3'),
    count(3, '已完成', 12),
    count(2, '进行中', 1),
  ])
  expect(rows).toMatchObject([
    { name: '3部', ing: 0, ed: 12 },
    { name: '2部', ing: 1, ed: 3 },
    { name: '1部', ing: 4, ed: 0 },
  ])
})
