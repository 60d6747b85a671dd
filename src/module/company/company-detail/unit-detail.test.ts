/*
 * Opens the overview of a division, company or department and checks what its figures and links
 * lead to. Windows pile up: a tap adds one, `windowsAre` waits until the given number is open, and
 * `topWindow` gives the one in front. The tests then compare that window's text, or the id and
 * extras with which it was opened.
 */
import { expect, test, vi } from 'vitest'
import { closeWindow, fire, frontWindow } from '@/host/windows'
import { homePage } from '@/module/main-chart/pages'
import { openAs, topWindow, windowsAre } from '@tests/app'
import { turn } from '@tests/server'
import { companyPages, departmentPages, officePages } from './pages'

const trade = ['客户授信', '客户资信调查', '客户走访']
const storage = ['物流授信', '储运资信调查', '物流走访']

test.each([
  ['division', officePages, { office: { id: 3 } }, [...storage, '盘点报告']],
  ['company', companyPages, { company: { id: 101 } }, [...trade, '客户', '成员', '二级部门']],
  ['department', departmentPages, { company: { id: 1001 } }, [...trade, '物流授信', '客户新增']],
])(
  'each figure of a %s equals the number of rows in the list that it opens',
  async (_, pages, row, figures) => {
    const screen = await openAs('boss', pages.view, row)
    await expect.element(screen.getByText('主要业务指数')).toBeVisible()
    for (const title of figures) {
      // The number may follow the title or precede it, as in "客户 12" or "12 客户". The anchors keep
      // 客户 from also matching 客户授信 or 客户走访.
      const figure = screen
        .getByRole('navigation')
        .getByRole('button', { name: new RegExp(`^${title}\\s*\\d|^\\d+\\s*${title}$`) })
      const count = /\d+/.exec(figure.first().element().textContent)![0]
      await figure.first().click()
      await windowsAre(2)
      const list = await topWindow()
      // A character other than a digit must follow, so that 12 isn't found in 123.
      await expect
        .poll(() => list.element().textContent)
        .toMatch(new RegExp(`(列表|部门|成员) ${count}\\D|[：共]\\s?${count}\\D`))
      // The next round again expects two windows after its tap, so this list has to be closed
      // first.
      closeWindow(frontWindow()!)
      await windowsAre(1)
    }
  },
)

test('in January, the sales of the previous month open with last year', async () => {
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(2027, 0, 5) })
  const screen = await openAs('boss', companyPages.view, { company: { id: 101 } })
  // Two taps, each a month back: from January 2027 to November 2026. The sales must then open with
  // the year of the month shown, not that of the clock.
  await screen.getByText('上个月').dblClick()
  await expect.element(screen.getByText('2026-11')).toBeVisible()
  await screen.getByRole('button', { name: '交易重量' }).click()
  expect(frontWindow()).toMatchObject({ id: 'client-trade-mgt-2', extras: { companyId: 101, year: 2026 } })
})

test("the links of a unit work even if its figures didn't load", async () => {
  // Only the request for the figures fails. The link needs no more than the unit's id, which came
  // with the row.
  await turn('get360', 'fail')
  const screen = await openAs('boss', companyPages.view, { company: { id: 101 } })
  await expect.element(screen.getByRole('button', { name: '重新加载' })).toBeVisible()
  await screen.getByRole('button', { name: '物流走访' }).click()
  expect(frontWindow()).toMatchObject({ id: 'logistics-interview-list', extras: { companyId: 101 } })
})

test('the home page opens the list of units, and a tap opens a unit', async () => {
  await openAs('boss', homePage)
  // Sends the event straight to the home page, without a tap there. The list becomes the second
  // window and the tapped unit the third.
  fire(homePage, 'toOrganList', { currIndex: 1 })
  await windowsAre(2)
  const overview = await topWindow()
  await overview.getByRole('button', { name: '浙北建材' }).click()
  await windowsAre(3)
  await expect.element((await topWindow()).getByRole('heading', { name: '浙北建材' })).toBeVisible()
})
