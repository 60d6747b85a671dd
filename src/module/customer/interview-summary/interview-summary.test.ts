/*
 * Checks the visit statistics from the report tables down to the list of visits behind a count.
 * Some tests fix the server's rows to trace totals and sorting by exact numbers; the others use
 * the sample data and compare two places that must agree, such as a tapped count and the number on
 * the list's tab. Many checks read the log of sent requests, so they poll until a request has gone
 * out before they change the filter or the server again.
 */
import { expect, test, vi } from 'vitest'
import type { Locator } from 'vitest/browser'
import { frontWindow } from '@/host/windows'
import { getMonth } from '@/common/dates'
import { openAs, topWindow, windowsAre } from '@tests/app'
import { sent, sentTo, turn } from '@tests/server'
import { interviewSummary, interviewSummaryCollect, summaryInterviewList } from './pages'

/**
 * Has to be awaited before the page opens, or the first load gets the sample rows.
 */
const answer = (path: string, rows: unknown) => turn(path, 'answer', { answer: JSON.stringify(rows) })

/** Texts of the visible table without its head, one for each row. */
const rowsOf = (screen: Locator) =>
  screen
    .getByRole('row')
    .elements()
    .slice(1)
    .map((row) => [...row.children].map((cell) => cell.textContent.trim() || '_').join(' '))

/**
 * The tab's text also carries the number of visits found, which the tests compare with tapped
 * counts.
 */
const listTab = (screen: Locator) => screen.getByRole('tab', { name: '走访列表' })

test('units are sorted by visits, totals show the averages, and a percentage is sorted by its number', async () => {
  await answer('findPublicList', [
    { officeId: 1, officeName: '建材', realVisitCnts: 2, completionRate: 9.5, completionRateDesc: '9.5%' },
    {
      officeId: 2,
      officeName: '板材',
      realVisitCnts: 10,
      realVisitCustomers: 4,
      completionRate: 85.5,
      completionRateDesc: '85.5%',
      avgScores: 90.1,
    },
    { officeId: 3, officeName: '物流', realVisitCnts: 3, completionRateDesc: '--' },
  ])
  const screen = await openAs('boss', interviewSummaryCollect)
  await expect.element(screen.getByRole('row', { name: '合计/平均 15 4 31.67% 30.03' })).toBeVisible()
  // Row 0 holds the totals and is cut off here; an underscore marks an empty cell, so missing
  // values stay visible in the comparison.
  expect(rowsOf(screen).slice(1)).toEqual(['板材 10 4 85.50% 90.10', '物流 3 _ -- _', '建材 2 _ 9.50% _'])

  const head = (name: string) => screen.getByRole('columnheader', { name }).getByRole('button')
  await head('完成率').click()
  // By number 85.5 comes before 9.5, which puts 建材 in row 2 below the totals. Sorted as text,
  // "9.5%" would come first.
  expect(rowsOf(screen)[2]).toContain('建材')
  await head('走访数').click()
  // The table started with the largest count on top, so this click is expected to turn the column
  // round and bring up the smallest, 2.
  expect(rowsOf(screen)[1]).toContain('建材')
})

// With no rows the divisor of the averages falls back to 1, so the total reads 0.00% and not NaN.
test('an empty report has totals but no chart', async () => {
  await answer('findPublicList', [])
  const screen = await openAs('boss', interviewSummaryCollect)
  await expect.element(screen.getByRole('row', { name: '合计/平均 0 0 0.00% 0' })).toBeVisible()
  await expect.element(screen.getByText('暂无数据')).toBeVisible()
})

test('the user filters a report on departments by company', async () => {
  // Index 2 is the level of departments, which goes to the server as flag 0: index and flag run in
  // opposite directions.
  const screen = await openAs('boss', interviewSummaryCollect, { currIndex: 2 })
  await screen.getByRole('tab', { name: '走访类型' }).click()
  const path = 'crm/interviewParent/getInterviewTypeList'
  // Waiting for the exact number before the next tap keeps requests of the opening from being
  // mistaken for those of the new choice.
  await expect.poll(() => sentTo(path)).toHaveLength(3)
  await screen.getByRole('group', { name: '上级部门' }).getByRole('button', { name: '一级部门' }).click()
  await expect.poll(() => sentTo(path)).toHaveLength(4)
  // From here the log holds just what the choice of a company causes, so one request is expected.
  sent.length = 0
  await screen.getByRole('button', { name: '一级部门：' }).click()
  await screen.getByRole('button', { name: '苏南建材', exact: true }).click()
  await expect.element(screen.getByRole('button', { name: '一级部门：苏南建材' })).toBeVisible()
  await expect.poll(() => sentTo(path)).toHaveLength(1)
  // The log holds values as text. The division stays empty because the filter is by company, and
  // the month goes out in its form without a dash.
  expect(sentTo(path)[0]).toMatchObject({
    flag: '0',
    queryDate: getMonth(0, true),
    officeId: '',
    createCompanyId: '101',
  })
})

test.each([
  [0, '完成质量'],
  [1, '完成质量'],
  [2, '完成质量'],
  [0, '走访类型'],
])(
  'on level %i, a count of %s equals the number of visits in the list that it opens',
  async (currIndex, report) => {
    const screen = await openAs('boss', interviewSummaryCollect, { currIndex })
    await screen.getByRole('tab', { name: report }).click()
    const count = screen.getByRole('cell').getByRole('button').first()
    // The count appears after loading, and element() throws until then, so it is retried. The
    // number must be read before the click that opens the list.
    const num = (await vi.waitFor(() => count.element())).textContent
    await count.click()
    await windowsAre(2)
    // The list takes the month with its dash, unlike the requests of the reports.
    expect(frontWindow()!.extras).toMatchObject({ queryDate: getMonth(0) })
    await expect.element(listTab(await topWindow())).toHaveTextContent(`走访列表 ${num}`)
  },
)

// The page starts with a company and a visit type, so the test can tell which filters a tapped
// count keeps and which it drops.
test('a tapped count lists its visits, whatever the filter was before, until the user resets the filter', async () => {
  const screen = await openAs('boss', summaryInterviewList, {
    createCompanyId: 101,
    createCompanyName: '苏南建材部',
    interviewType: 1,
  })
  await expect.element(screen.getByRole('heading', { name: '苏南建材部走访表' })).toBeVisible()
  await screen.getByRole('tab', { name: '走访统计' }).click()
  await screen.getByRole('button', { name: '走访类型统计' }).click()
  await screen.getByRole('button', { name: '走访人员统计' }).click()
  const before = rowsOf(screen)
  await screen.getByRole('columnheader', { name: '走访次数' }).getByRole('button').click()
  // The totals stay in row 0 while the rows below are reversed; this relies on visitors whose
  // counts differ.
  expect(rowsOf(screen)).toEqual([before[0], ...before.slice(1).reverse()])

  // Row 1 is the first visitor below the totals, for example "name 5"; its two parts are then
  // looked for in the filter and on the list's tab.
  const [name, num] = before[1]!.split(' ')
  await screen.getByRole('row', { name: before[1] }).getByRole('button').click()
  await expect.element(listTab(screen)).toHaveTextContent(`走访列表 ${num}`)
  await expect.element(screen.getByText(`走访人：${name}`)).toBeVisible()
  const path = 'crm/company/getInterviewPage4Company360'
  // The company stays, the visit type is dropped and the visitor is added. With the old type kept,
  // the list could be shorter than the tapped count.
  expect(sentTo(path).at(-1)).toMatchObject({
    createCompanyId: '101',
    interviewType: '',
    'proCstmrInterviewDetail.interviewUserIds': expect.stringMatching(/\d/),
  })

  await screen.getByRole('button', { name: '查询' }).click()
  await screen.getByRole('button', { name: '重置' }).click()
  await screen.getByRole('button', { name: '事业部：全部' }).click()
  await screen.getByRole('button', { name: '板材事业部' }).click()
  // While the filter is open there are two buttons 查询: the first opens it, the last one starts the
  // search.
  await screen.getByRole('button', { name: '查询' }).last().click()
  await expect.element(screen.getByRole('heading', { name: '板材事业部走访表' })).toBeVisible()
  await expect
    .poll(() => sentTo(path).at(-1))
    .toMatchObject({
      officeId: '2',
      createCompanyId: '',
      'proCstmrInterviewDetail.interviewUserIds': '',
    })
  // The division's name serves the heading and must not reach the server, which gets its id.
  expect(sentTo(path).at(-1)).not.toHaveProperty('officeName')
})

test('a search changes list and counts, and the title names the unit of the tab in front', async () => {
  const screen = await openAs('boss', summaryInterviewList, { officeId: 1, officeName: '建材事业部' })
  const counts = screen.getByRole('tab', { name: '走访统计' })
  const title = (unit: string) => screen.getByRole('heading', { name: `${unit}走访表`, exact: true })
  const total = screen.getByRole('row', { name: /^合计/ }).first()
  // Opening the counts once loads them for the first division; that is the first of the two
  // requests expected below.
  await counts.click()
  await expect.element(total).toBeVisible()
  await listTab(screen).click()

  // Counts that fail in a hidden tab keep their title, and load again when the user opens the tab.
  const path = 'getCustomerInterview4Company360'
  await turn(path, 'fail')
  await screen.getByRole('button', { name: '查询' }).first().click()
  await screen.getByRole('button', { name: '事业部：' }).click()
  await screen.getByRole('button', { name: '板材事业部' }).click()
  await screen.getByRole('button', { name: '查询' }).last().click()
  await expect.element(title('板材事业部')).toBeVisible()
  // The failed request must have been sent before the switch to slow, or it would get the delayed
  // good answer and the failure would go untested.
  await expect.poll(() => sentTo(`crm/company/${path}`)).toHaveLength(2)
  // The delay of 500 ms leaves time to see the old title before the new counts replace it.
  await turn(path, 'slow', { ms: '500' })
  await counts.click()
  await expect.element(title('建材事业部')).toBeVisible()
  await expect.element(title('板材事业部')).toBeVisible()
  // The list already shows the new division, so its number must equal the total of the reloaded
  // counts.
  const count = /\d+/.exec(listTab(screen).element().textContent)![0]
  await expect.element(total).toHaveTextContent(new RegExp(`^合计\\s*${count}$`))
})

test('a tap on a division shows its companies in the same month; another month shows all companies', async () => {
  const screen = await openAs('boss', interviewSummary)
  await screen.getByRole('button', { name: '建材事业部' }).click()
  // An empty id asks for the companies of all divisions. The expected sequence is everything, then
  // division 1, then everything again after the month changes.
  const asked = () => sentTo('crm/interviewParent/getCompanyPublicList').map(({ officeId }) => officeId)
  await expect.poll(() => asked()).toEqual(['', '1'])
  await expect.element(screen.getByRole('row', { name: '苏南建材部' })).toBeVisible()

  const [year, month] = getMonth(0).split('-')
  await screen.getByRole('button', { name: '月份' }).click()
  // Just the year is changed, so 2025-03 becomes 2024-03 and the button must show the same month a
  // year earlier.
  await screen.getByRole('button', { name: String(Number(year) - 1), exact: true }).click()
  await screen.getByRole('button', { name: '确认' }).click()
  await expect.element(screen.getByRole('button', { name: `${Number(year) - 1}-${month}` })).toBeVisible()
  await expect.poll(() => asked()).toEqual(['', '1', ''])
})
