/*
 * Opens overdue pages as 'boss' with prepared answers of the server, and checks both what is shown
 * and what is sent. Each test sets its answer before it opens the page, because opening already
 * sends a request. In the lists from `sentTo`, index 0 is that first request and index 1 the one
 * after the filter was used.
 */
import { expect, test } from 'vitest'
import { frontWindow } from '@/host/windows'
import { openAs } from '@tests/app'
import { sentTo, turn } from '@tests/server'
import { clientOverdueSum } from './client-overdue-sum/pages'
import { overdueMain, receivablesDailySummary } from './pages'

/**
 * Takes the bare name of an operation, while `sentTo` wants its path, such as
 * 'crm/overdue/getOverdueMain'.
 */
const answerWith = (operation: string, answer: unknown) =>
  turn(operation, 'answer', { answer: JSON.stringify(answer) })

test('a tap on a type of report opens its departments for the same unit and month', async () => {
  // Types and counts come both as text and as numbers, and the type without reports has no total
  // at all.
  await answerWith('getOverdueMain', [
    { overdueReportType: '2', reportNum: '3', overdueTotal: 1234.5 },
    { overdueReportType: 3, reportNum: 0 },
  ])
  const screen = await openAs('boss', overdueMain)
  await expect.element(screen.getByRole('row', { name: '60天以上库存 0 0' })).toBeVisible()
  // A type with 0 reports has nothing to open, so its name is plain text.
  await expect.element(screen.getByRole('button', { name: '60天以上库存' })).not.toBeInTheDocument()

  await screen.getByRole('button', { name: '查询' }).click()
  await screen.getByRole('button', { name: '公司', exact: true }).click()
  // The button that opened the filter has the same name, so the last one is the filter's own.
  await screen.getByRole('button', { name: '查询', exact: true }).last().click()
  // A level chosen without a unit is sent as an empty id. That differs from the first request,
  // which has no `companyId` field at all.
  await expect.poll(() => sentTo('crm/overdue/getOverdueMain')[1]).toMatchObject({ companyId: '' })
  expect(sentTo('crm/overdue/getOverdueMain')[0]).not.toHaveProperty('companyId')
  await expect.element(screen.getByText(/^\d{4}-\d\d公司逾期三项资金报表$/)).toBeVisible()

  await screen.getByRole('button', { name: '预付账款' }).click()
  await expect.poll(() => frontWindow()?.extras).toMatchObject({ searchType: '2', searchId: '' })
  await expect
    .poll(() => sentTo('crm/overdue/getOverduePrepaymentsSummary'))
    .toMatchObject([{ companyId: '' }])
})

test('percentages above their limits and receivables above the budget are marked, and negative sums are shown as 0', async () => {
  const report = (depName: string, more: object) => ({
    depId: 1,
    depName,
    overdueReportName: `${depName}报表`,
    ...more,
  })
  // The limits come out of order, so they can't be matched by position. 12 is above the limit of
  // 10, while '10' only equals it and stays unmarked. '1000' and '900' are texts and must be
  // compared as numbers, since as text '1000' would come first.
  await answerWith('findOverdueCollect', {
    overduePage: {
      list: [
        report('甲部', { overdueReceivaProp: 12, monthEndReceivable: '1000', budgetReceivable: '900' }),
        report('乙部', { overdueReceivaProp: '10', overdue90dayUpProp: 31, haveReturnMoneySum: -50 }),
      ],
    },
    warningList: [
      { percentType: 2, percent: 20 },
      { percentType: 1, percent: 10 },
      { percentType: 3, percent: 30 },
    ],
  })
  const screen = await openAs('boss', clientOverdueSum)
  await expect.element(screen.getByRole('row', { name: '报表名称 2 甲部报表 乙部报表' })).toBeVisible()
  // The total of -50 is shown as 0.00 in the first column, while the department's own cell keeps
  // -50.00.
  await expect.element(screen.getByRole('row', { name: '本月已回金额 0.00 0.00 -50.00' })).toBeInTheDocument()
  const marks = [...document.querySelectorAll('[data-mark]')].map((cell) => [
    cell.textContent!.trim(),
    cell.getAttribute('data-mark'),
  ])
  expect(marks).toEqual([
    ['1,000.00', 'red'],
    ['12%', 'orange'],
    ['31%', 'orange'],
  ])

  // The server needs a level, also after the user has reset the filter.
  await screen.getByRole('button', { name: '查询' }).click()
  // Another level is chosen first, so that the reset has something to undo before level 1 is
  // expected again.
  await screen.getByRole('button', { name: '公司', exact: true }).click()
  await screen.getByRole('button', { name: '重置' }).click()
  await screen.getByRole('button', { name: '查询', exact: true }).last().click()
  await expect.poll(() => sentTo('crm/overdue/findOverdueCollect')[1]).toMatchObject({ searchType: '1' })
})

test("the title shows the day of the server's answer, and only rows of companies open a page", async () => {
  // The list below has three kinds of rows: a company, the sum of a division, which has no
  // company, and the sum of everything, which has neither.
  const row = { officeId: 1, officeName: '甲事业部' }
  await answerWith('getDailyReportSummary', {
    condition: { reportDate: '2026-03-05 08:00:00' },
    list: [
      { ...row, companyId: 7, companyName: '乙公司', sumOverdueTotal: 1_234_567 },
      { ...row, countRow: 1 },
      { countRow: 1 },
    ],
  })
  const screen = await openAs('boss', receivablesDailySummary)
  await expect.element(screen.getByText('应收日报--2026-03-05')).toBeVisible()
  await expect.element(screen.getByRole('row', { name: '甲事业部 0.00 0.00' })).toBeVisible()
  await expect.element(screen.getByRole('row', { name: '合计 0.00 0.00' })).toBeVisible()
  // 1,234,567 yuan / 10,000 = 123.4567, shown as 123.46.
  await expect.element(screen.getByRole('row', { name: '乙公司 0.00 123.46' })).toBeVisible()
  await screen.getByRole('button', { name: '乙公司' }).click()
  // The day sent is the one from the server's answer, without its time, and the ids arrive as
  // text.
  await expect
    .poll(() => sentTo('crm/overdue/getDailyReportSummaryForCompany'))
    .toMatchObject([{ officeId: '1', companyId: '7', depId: '', reportDate: '2026-03-05' }])
})
