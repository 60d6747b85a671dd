/*
 * Opens report pages in a browser and checks that what they show belongs together: title, rows,
 * sums, shares, sort order and the landscape page. Most tests set the server's answer for a path
 * with `turn`, then open the page or tap a button that asks again, and compare the texts on the
 * screen. The answer has to be set before the step that sends the request. `sentTo` lists the
 * requests to a path, which shows what was asked for and how often.
 */
import { expect, test, vi } from 'vitest'
import type { Locator } from 'vitest/browser'
import { frontWindow, pressBack } from '@/host/windows'
import { yesterday } from '@/common/dates'
import { industryDatabase } from '@/module/customer/customer-detail/pages'
import { interviewSummaryCollect } from '@/module/customer/interview-summary/pages'
import { dailyReportList } from '@/module/logistics/logistics-warehouse-list-new/pages'
import { credit } from '@/module/main/pages'
import { openAs, topWindow, toastSays, windowsAre } from '@tests/app'
import { hold, sentTo, turn } from '@tests/server'

const PATH = 'crm/logistics/inventory/findWarehouseDailyReportPage'
/**
 * The names count up in the order of the weights, so they still tell a row's original place after
 * sorting: `answer(3, 1, 2)` gives 部门1 the weight 3 and 部门2 the weight 1.
 */
const answer = (...weights: number[]) => {
  const list = weights.map((actualWeight, index) => ({ depName: `部门${index + 1}`, actualWeight }))
  return turn(PATH, 'answer', { answer: JSON.stringify({ list }) })
}
/**
 * Reads the rows from top to bottom without waiting, so they must be there already. The pattern
 * leaves out the sum row, which begins with 合计.
 */
const names = (screen: Locator) =>
  screen
    .getByRole('cell', { name: /^部门/ })
    .elements()
    .map((cell) => cell.textContent.trim())

test('title, sums and rows change together; if a request fails they stay, and so does what the user has chosen', async () => {
  // In floating point 0.1 + 0.2 is 0.30000000000000004; the sum row has to show 0.300.
  await answer(0.1, 0.2)
  const screen = await openAs('boss', dailyReportList, { name: '建材事业部', officeId: 1 })
  const title = (name: string) => screen.getByRole('heading', { name, exact: true })
  await expect.element(title('建材事业部日报明细')).toBeVisible()
  await expect.element(screen.getByRole('row', { name: /^合计.* 0\.300/ })).toBeInTheDocument()

  await screen.getByRole('button', { name: '查询' }).click()
  await screen.getByRole('button', { name: '事业部：' }).click()
  await screen.getByRole('button', { name: '板材事业部' }).click()
  await turn(PATH, 'fail')
  // The first 查询 opened the filters, which have a button of the same name; the last one sends the
  // request.
  await screen.getByRole('button', { name: '查询' }).last().click()
  const failed = screen.getByText('加载失败，以下是之前的内容')
  await expect.element(failed).toBeVisible()
  await expect.element(title('建材事业部日报明细')).toBeVisible()
  await expect.element(screen.getByRole('row', { name: /^合计.* 0\.300/ })).toBeInTheDocument()

  await screen.getByRole('button', { name: '横屏' }).click()
  await windowsAre(2)
  const landscape = await topWindow()
  // The page has failed to load 板材事业部, so the landscape page must take the name that belongs to
  // the old rows, not the one chosen last.
  await expect
    .element(landscape.getByRole('heading', { name: /建材事业部库存日报明细$/ }))
    .toBeInTheDocument()
  await expect.element(landscape.getByRole('row', { name: /^合计.* 0\.300/ })).toBeInTheDocument()
  pressBack()

  await answer(5)
  await screen.getByRole('button', { name: '重新加载' }).click()
  await expect.element(title('板材事业部日报明细')).toBeVisible()
  await expect.element(screen.getByRole('row', { name: /^合计.* 5\.000/ })).toBeInTheDocument()
  await expect.element(failed).not.toBeInTheDocument()
  // The page was opened with office 1. The retry has to send the office chosen before the failure.
  expect(sentTo(PATH).at(-1)).toMatchObject({ officeId: '2', orgType: '1' })
  // No day was passed when the page was opened, so its first request asks for yesterday.
  expect(new Date(sentTo(PATH)[0]!.reportDate!).toISOString().slice(0, 10)).toBe(yesterday())
})

test('after a choice, totals, shares and means are those of the new rows', async () => {
  const choose = async (screen: Locator, unit: string) => {
    await screen.getByRole('button', { name: '事业部：' }).click()
    // Without `exact` a name also matches as part of a longer one, so this tap could hit a button
    // that merely contains the unit.
    await screen.getByRole('button', { name: unit, exact: true }).click()
  }
  const row = (screen: Locator, name: string) =>
    expect.element(screen.getByRole('row', { name })).toBeVisible()
  // The same numbers serve as scores of the units and as visit counts of the types. With one visit
  // per unit, 10 and 30 give 2 visits and a mean of 20.00.
  const visits = async (...scores: number[]) => {
    const units = scores.map((avgScores, index) => ({
      depName: `部门${index + 1}`,
      realVisitCnts: 1,
      avgScores,
    }))
    await turn('findPublicList', 'answer', { answer: JSON.stringify(units) })
    const types = scores.map((interviewNum, index) => ({
      interviewTypeDesc: `类型${index + 1}`,
      interviewNum,
    }))
    await turn('getInterviewTypeList', 'answer', { answer: JSON.stringify(types) })
  }
  await visits(10, 30)
  const screen = await openAs('boss', interviewSummaryCollect, { currIndex: 2 })
  await row(screen, '合计/平均 2 0 0.00% 20.00')
  await visits(60, 20, 40)
  await choose(screen, '板材事业部')
  await row(screen, '合计/平均 3 0 0.00% 40.00')
  await screen.getByRole('tab', { name: '走访类型' }).click()
  // Still the first numbers, 10 of 10 + 30: the choice in the other tab doesn't change this one.
  // After a choice made here it is 60 of 120.
  await row(screen, '类型1 10 25.00%')
  await choose(screen, '板材事业部')
  await row(screen, '类型1 60 50.00%')

  const credits = (approveMoneySum: number) =>
    turn('getCreditList', 'answer', { answer: JSON.stringify([{ companyName: '部门1', approveMoneySum }]) })
  await credits(300)
  const units = await openAs('boss', credit)
  await expect.element(units).toHaveTextContent(/授信金额合计\s*300\.00万/)
  await credits(12)
  // No filter is changed: the query alone has to replace the total.
  await units.getByRole('button', { name: '查询' }).click()
  await units.getByRole('button', { name: '查询' }).last().click()
  await expect.element(units).toHaveTextContent(/授信金额合计\s*12\.00万/)
})

test('a word that the user types before the answer comes stays in its field', async () => {
  // Held before the page opens, so that the answer can't come before the word is typed.
  const letGo = hold('getDetailTable')
  const screen = await openAs('boss', industryDatabase)
  const field = screen.getByPlaceholder('请输入客户名称')
  await field.fill('江苏')
  letGo()
  // Row 0 is the head. Waiting for the first row below it proves that the answer has arrived;
  // otherwise the field would be checked too early.
  await expect.element(screen.getByRole('row').nth(1)).toBeVisible()
  await expect.element(field).toHaveValue('江苏')
})

test('the landscape page shows the same rows, order and day, without another request', async () => {
  await answer(3, 1, 2)
  const screen = await openAs('boss', dailyReportList, { reportDate: '2026-03-05' })
  await screen.getByRole('columnheader', { name: '总实物量' }).getByRole('button').click()
  // Ascending by weight: 1, 2, 3.
  expect(names(screen)).toEqual(['部门2', '部门3', '部门1'])
  await screen.getByRole('button', { name: '横屏' }).click()
  await windowsAre(2)
  const landscape = await topWindow()
  await expect
    .element(landscape.getByRole('heading', { name: '2026-03-05 库存日报明细' }))
    .toBeInTheDocument()
  const head = landscape.getByRole('columnheader', { name: '总实物量' })
  await expect.element(head).toHaveAttribute('aria-sort', 'ascending')
  expect(names(landscape)).toEqual(['部门2', '部门3', '部门1'])
  // One request in all: neither sorting nor opening the landscape page sends another.
  expect([sentTo(PATH).length, frontWindow()!.landscape]).toEqual([1, true])
  await vi.waitFor(() => head.getByRole('button').element())
})

test('when the server refuses to sort a table, its head still shows the old order', async () => {
  const screen = await openAs('boss', credit)
  const head = (name: string) => screen.getByRole('columnheader', { name })
  const money = head('授信总金额')
  const customers = head('授信客户数')
  await expect.element(money).toHaveAttribute('aria-sort', 'descending')
  await turn('getCreditList', 'refuse')
  await customers.getByRole('button').click()
  // Wait for the refusal first: before it, the old order would prove nothing.
  await toastSays('服务器拒绝了这次操作')
  await expect.element(money).toHaveAttribute('aria-sort', 'descending')
  await expect.element(customers).not.toHaveAttribute('aria-sort')

  await turn('getCreditList', 'off')
  await customers.getByRole('button').click()
  await expect.element(customers).toHaveAttribute('aria-sort', 'descending')
  // Opening the page sends no customer order. The tap after the refusal sends '1' again, as the
  // refused one did, so the refused order wasn't kept as the current one.
  expect(sentTo('crm/credit/getCreditList').map((sent) => sent.creditCustomerSort)).toEqual(['', '1', '1'])
})
