/*
 * Checks the lists of divisions, companies and departments: what filters, chips and tapped counts
 * send to the server, and which tab, title and numbers the user then sees. Several pages have a
 * tab with records and one with counts, each loaded by its own request. The tests therefore read a
 * number on one tab and look for it on the other, or count the requests to a path with `sentTo` to
 * see whether something was loaded again.
 */
import { expect, test, vi } from 'vitest'
import { openAs, toastSays } from '@tests/app'
import { sentTo, turn } from '@tests/server'
import { companyPages, departmentPages, officePages } from './pages'

const INVESTIGATIONS = 'crm/company/getInvestPage4Company360'
const VISITS = 'crm/company/getInterviewPage4Company360'

test.each([
  ['division', officePages, { officeId: 1 }, { officeId: '1', createCompanyId: '', createDepId: '' }],
  ['company', companyPages, { companyId: 101 }, { createCompanyId: '101', createDepId: '' }],
  // A department is only the initial value of the filter, so a reset clears it.
  ['department', departmentPages, { depId: 1001 }, { createCompanyId: '', createDepId: '' }],
])(
  'a reset of the filter on the list of a %s keeps the division and the company',
  async (_, pages, unit, left) => {
    const screen = await openAs('boss', pages.investigations, unit)
    await expect.poll(() => sentTo(INVESTIGATIONS)).toHaveLength(1)
    // This button opens the filter. From then on a second one of the same name submits it, which
    // is why the search below takes the last.
    await screen.getByRole('button', { name: '查询' }).click()
    // Typed only to be cleared: after the reset the name must reach the server empty.
    await screen.getByPlaceholder('请输入客户名称关键字').fill('江苏')
    await screen.getByRole('button', { name: '重置' }).click()
    await screen.getByRole('button', { name: '查询' }).last().click()
    await expect.poll(() => sentTo(INVESTIGATIONS)).toHaveLength(2)
    // The first request comes from opening the page, the second from the search after the reset.
    const [first, last] = sentTo(INVESTIGATIONS)
    // `left` describes the state after the reset. For a department the first request still has its
    // id, so it is added here.
    expect(first).toMatchObject(pages === departmentPages ? { ...left, createDepId: '1001' } : left)
    expect(last).toMatchObject({ ...left, customerName: '' })
  },
)

test('a tapped count of a department lists the records that it counted, whatever the filter was before', async () => {
  // A period without visits makes the list empty at first. If the tapped count kept it, the list
  // would stay empty and not match the number.
  const screen = await openAs('boss', departmentPages.visits, {
    depId: 1001,
    interviewStartTime: '2000-01-01',
    interviewEndTime: '2000-01-31',
  })
  await expect.element(screen.getByText('没有查询到相关数据')).toBeVisible()
  await screen.getByRole('tab', { name: '走访统计' }).click()
  const count = screen.getByRole('row').nth(2).getByRole('button')
  // The counts arrive some time after the tab is opened, so this repeats until the button exists.
  // The number has to be read before the tap, which brings the list to the front.
  const num = (await vi.waitFor(() => count.element())).textContent
  await count.click()
  await expect.element(screen.getByRole('tab', { name: '走访列表' })).toHaveTextContent(`走访列表 ${num}`)
  // The request must name the kind of visit that was counted, and the start date from the opening
  // must be gone.
  expect(sentTo(VISITS).at(-1)).toMatchObject({
    createDepId: '1001',
    interviewType: expect.stringMatching(/\d/),
    interviewStartTime: '',
  })
})

test('the title names the unit of the credits, and a tapped sum lists its credits', async () => {
  const path = 'crm/company/getCreditPage4Company360'
  const screen = await openAs('boss', companyPages.credits, {
    companyId: 101,
    useStatus: 1,
    staConditionFlag: 1,
    fromType: 'credit-statistics-report',
    titleName: '苏南建材授信明细',
  })
  const title = (name: string) => screen.getByRole('heading', { name, exact: true })
  await expect.element(title('苏南建材授信明细')).toBeVisible()
  await screen.getByRole('tab', { name: '客户授信统计' }).click()
  const row = screen.getByRole('row', { name: /^钢结构二部/ })
  // The third cell holds the number of credits, which the tab of the list must show after the tap.
  const count = (await vi.waitFor(() => row.element())).children[2]!.textContent.trim()
  await row.getByRole('button').click()
  await expect
    .element(screen.getByRole('tab', { name: '客户授信列表' }))
    .toHaveTextContent(`客户授信列表 ${count}`)
  await expect.element(title('钢结构二部授信明细')).toBeVisible()
  // The tap adds the department and keeps the company and `staConditionFlag`, but drops the
  // `useStatus` with which the page was opened.
  expect(sentTo(path).at(-1)).toMatchObject({
    companyId: '101',
    depId: '1002',
    useStatus: '',
    staConditionFlag: '1',
  })
  // The name of the department is there for the title and must not be sent.
  expect(sentTo(path).at(-1)).not.toHaveProperty('depName')

  await screen.getByRole('button', { name: '查询' }).click()
  // Choosing the level 事业部 without a division leaves no unit in the filter. The title then becomes
  // the general one, and the flag from the opening is cleared along with the ids.
  await screen.getByRole('button', { name: '事业部', exact: true }).click()
  await screen.getByRole('button', { name: '查询' }).last().click()
  await expect.element(title('客户授信管理')).toBeVisible()
  expect(sentTo(path).at(-1)).toMatchObject({ companyId: '', depId: '', staConditionFlag: '' })
})

// The text has to stand on both tabs, since the counts are limited in the same way as the list. A
// month such as 202512 is shown as 2025-12.
test.each([
  ['已生效', { fromStandingBook: '11' }, '授信范围：已生效'],
  ['a month', { fromStandingBook: '12', queryDate: '202512' }, '授信月份：2025-12'],
])('the credits of %s and their counts say that they are only these', async (_, extras, text) => {
  const screen = await openAs('boss', companyPages.credits, { officeId: 1, isMoneyLevel: true, ...extras })
  await expect.element(screen.getByText(text, { exact: true })).toBeVisible()
  await screen.getByRole('tab', { name: '客户授信统计' }).click()
  await expect.element(screen.getByText(text, { exact: true }).last()).toBeVisible()
})

test('the counts of a company include all departments, also after a tap on one of them', async () => {
  const screen = await openAs('boss', companyPages.visits, { companyId: 101 })
  const total = screen.getByRole('row', { name: /^合计/ }).first()
  // Kept for the comparison at the end, when the total must read the same as before the tap.
  const before = (await vi.waitFor(() => total.element())).textContent
  await screen.getByRole('button', { name: '走访部门统计' }).click()
  const row = screen.getByRole('row', { name: /^工程配送部/ })
  const count = /\d+/.exec(row.element().textContent)![0]
  // Makes sure that the data can tell the two cases apart. If the department's number also
  // occurred in the total row, a total narrowed to that department could go unnoticed.
  expect(before).not.toContain(count)
  await row.getByRole('button').click()
  await expect.element(screen.getByRole('tab', { name: '走访列表' })).toHaveTextContent(`走访列表 ${count}`)

  await screen.getByRole('tab', { name: '走访统计' }).click()
  const path = 'crm/company/getCustomerInterview4Company360'
  await screen.getByRole('button', { name: '查询' }).last().click()
  // One request from the opening and one from this search, so the tap on the department didn't
  // load the counts again.
  await expect.poll(() => sentTo(path)).toHaveLength(2)
  // The tapped department narrowed only the list; the counts are still asked for the whole
  // company.
  expect(sentTo(path)[1]).toMatchObject({ createCompanyId: '101', createDepId: '' })
  await expect.element(total).toHaveTextContent(before)
})

test('chips filter the credits of a division, and a tapped count lists all the credits that it counted', async () => {
  // A function, so that each poll looks up the latest request anew.
  const asked = () => sentTo('crm/company/getCreditPage4Company360').at(-1)
  const screen = await openAs('boss', officePages.credits, { officeId: 1, staConditionFlag: 1 })
  const chip = (name: string) => screen.getByRole('button', { name, exact: true })
  // The request without a chip, which still has the flag from the opening.
  const all = { officeId: '1', fromStandingBook: '', staConditionFlag: '1' }
  // A chip sends its own `fromStandingBook` and empties `staConditionFlag`, so the two never
  // narrow the list together. 全部 brings the flag back.
  await chip('审批中').click()
  await expect.poll(asked).toMatchObject({ officeId: '1', fromStandingBook: '13', staConditionFlag: '' })
  await chip('全部').click()
  await expect.poll(asked).toMatchObject(all)

  await chip('已生效').click()
  await expect.poll(asked).toMatchObject({ fromStandingBook: '11' })
  await screen.getByRole('tab', { name: '客户授信统计' }).click()
  const row = screen.getByRole('row', { name: /^钢结构一部/ })
  const count = (await vi.waitFor(() => row.element())).children[2]!.textContent.trim()
  await row.getByRole('button').click()
  await expect
    .element(screen.getByRole('tab', { name: '客户授信列表' }))
    .toHaveTextContent(`客户授信列表 ${count}`)
  // The chip 已生效 is given up here, because the count covers more than the credits in force. If it
  // stayed, the list could be shorter than the number tapped.
  expect(asked()).toMatchObject({ ...all, depId: '1001' })

  // The title names the unit of the tab in front.
  await expect.element(screen.getByRole('heading', { name: '钢结构一部', exact: true })).toBeVisible()
  await screen.getByRole('tab', { name: '客户授信统计' }).click()
  await expect.element(screen.getByRole('heading', { name: '客户授信管理' })).toBeVisible()
})

test('a search loads the counts of a department again, a tapped count does not', async () => {
  const path = 'crm/company/getCreditReport4Company360New'
  const screen = await openAs('boss', departmentPages.credits, { depId: 1001, staConditionFlag: 1 })
  const counts = screen.getByRole('tab', { name: '客户授信统计' })
  await counts.click()
  await screen
    .getByRole('row', { name: /^一级风控/ })
    .getByRole('button')
    .click()
  await expect.element(screen.getByRole('tab', { name: /^客户授信列表/, selected: true })).toBeVisible()
  // Still the one request that filled the tab; the tap changed only the list.
  expect(sentTo(path)).toHaveLength(1)
  // The search is sent with nothing changed in the filter, and even so the counts must be loaded
  // anew.
  await screen.getByRole('button', { name: '查询' }).click()
  await screen.getByRole('button', { name: '查询' }).last().click()
  await expect.poll(() => sentTo(path)).toHaveLength(2)
})

test('the investigations are counted again when the user changes the department', async () => {
  const screen = await openAs('boss', departmentPages.investigations, { depId: 1001 })
  await screen.getByRole('tab', { name: '资信调查统计' }).click()
  await expect.element(screen.getByRole('row', { name: /^工业制造类/ })).toBeVisible()
  await screen.getByRole('button', { name: '查询' }).click()
  await screen.getByRole('button', { name: '重置' }).click()
  await screen.getByRole('button', { name: '查询' }).last().click()
  // Compares all requests for the counts in order: the first has the department from the opening,
  // the second none, because the reset cleared it.
  await expect
    .poll(() => sentTo('crm/company/getCstmrInvestForOcd360').map(({ createDepId }) => createDepId))
    .toEqual(['1001', ''])
})

test('after a failure the same search loads the counts again', async () => {
  const path = 'crm/company/getCstmrInvestForOcd360'
  const screen = await openAs('boss', departmentPages.investigations, { depId: 1001 })
  await screen.getByRole('tab', { name: '资信调查统计' }).click()
  await expect.element(screen.getByRole('row', { name: /^工业制造类/ })).toBeVisible()
  // Switched on only after the first counts are visible, so there is older content on screen for
  // the message to refer to.
  await turn(path, 'fail')
  await screen.getByRole('button', { name: '查询' }).click()
  await screen.getByRole('button', { name: '重置' }).click()
  await screen.getByRole('button', { name: '查询' }).last().click()
  await toastSays('刷新失败，显示的可能不是最新内容')
  await turn(path, 'off')
  // The filter is the same as in the failed search. If that query were remembered as loaded, this
  // one would send nothing.
  await screen.getByRole('button', { name: '查询' }).click()
  await screen.getByRole('button', { name: '查询' }).last().click()
  // The first load, the failed one and the repetition.
  await expect.poll(() => sentTo(path)).toHaveLength(3)
})

test('a search on the tab with the counts of customers opens the list', async () => {
  const screen = await openAs('boss', companyPages.customers, { companyId: 101 })
  // On this page the counts are in front at first, so the search itself has to bring the list
  // forward to show its result.
  await expect.element(screen.getByRole('tab', { name: '客户统计', selected: true })).toBeVisible()
  await screen.getByRole('button', { name: '查询' }).click()
  await screen.getByPlaceholder('请输入客户名称').fill('江苏')
  await screen.getByRole('button', { name: '查询' }).last().click()
  await expect.element(screen.getByRole('tab', { name: /^客户列表/, selected: true })).toBeVisible()
})
