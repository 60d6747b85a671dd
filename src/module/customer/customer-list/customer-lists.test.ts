/*
 * Runs the customer list pages in a browser against a test server and checks two things: what the
 * user sees, and which requests went out. `openAs` opens a page, the steps click and fill like a
 * user, and `sentTo` returns the requests logged for one path. Many checks count these requests,
 * because a search that is sent too early or twice shows up only there. Where a request follows a
 * click without being awaited, the test polls the log before it reads the last entry.
 */
import { expect, test } from 'vitest'
import { openWindows } from '@/host/windows'
import { openAs, toastSays, topWindow } from '@tests/app'
import { sentTo, turn } from '@tests/server'
import { isCustomer } from './outside-companies'
import { customerCollectList, customerNewList, customerSelectList, paternityList } from './pages'

/**
 * Both the collect list and the list of new customers ask this path, so the tests below share it.
 */
const NEW_PAGE = 'crm/customer/getCustomerNewPage'
/**
 * Gives undefined for an empty list, so a matcher on a missing request or window fails instead of
 * passing.
 */
const last = <Item>(items: Item[]) => items[items.length - 1]

// A missing status becomes '?' in `isCustomer`, which is neither '' nor '0', so the second row
// passes. The number 0 turns into '0' and fails. The second row also has its type as the text '1',
// which must count like the number 1.
test.for([
  [{ type: 1, crmCustomerStatus: 2, crmQichaCompanyId: 'k' }, true],
  [{ type: '1', crmQichaCompanyId: 'k' }, true],
  [{ type: 1, crmCustomerStatus: 0, crmQichaCompanyId: 'k' }, false],
  [{ type: 1, crmCustomerStatus: '', crmQichaCompanyId: 'k' }, false],
  [{ type: 1, crmCustomerStatus: 2, crmQichaCompanyId: '' }, false],
  [{ type: 2, crmCustomerStatus: 2, crmQichaCompanyId: 'k' }, false],
] as const)('%o is a customer: %s', ([company, expected]) => {
  expect(isCustomer({ ...company, company: { companyName: '' } })).toBe(expected)
})

test("the search finds companies by name, and a company that isn't a customer opens its outside page, which is recorded", async () => {
  const screen = await openAs('demo', customerSelectList)
  const search = screen.getByRole('button', { name: '搜索' })
  await search.click()
  await toastSays('请输入客户名称关键字再查询')
  // The browse records are asked for once on opening. The search without a keyword stops at the
  // toast, so the search path has no request at all.
  expect(sentTo('crm/customer/getBrowseList')).toMatchObject([{ 'createBy.userName': '' }])
  expect(sentTo('crm/customer/searchCustList')).toEqual([])

  await screen.getByPlaceholder('请输入客户名称').fill('江苏恒屹')
  await search.click()
  await screen.getByRole('button', { name: '江苏恒屹新材料科技有限公司' }).click()
  // `openCompany` starts the record without waiting for it, so this request has to be polled for.
  await expect.poll(() => sentTo('crm/customer/viewInit')).toMatchObject([{ qichaCompanyId: 'out-1' }])
  expect(last(openWindows())).toMatchObject({ id: 'qicha-detail' })
})

test("a company without a name can't be opened, and the others are still listed", async () => {
  // The first record has no `company` at all, so its name falls back to '--'. It must appear as a
  // heading and not as a button.
  const list = [{ qichaCompanyId: 'out-1' }, { qichaCompanyId: 'out-2', company: { companyName: '恒屹' } }]
  await turn('searchCustList', 'answer', { answer: JSON.stringify({ count: 2, list }) })
  const screen = await openAs('demo', customerSelectList)
  await screen.getByPlaceholder('请输入客户名称').fill('恒屹')
  await screen.getByRole('button', { name: '搜索' }).click()
  await expect.element(screen.getByRole('button', { name: '恒屹' })).toBeVisible()
  await expect.element(screen.getByRole('heading', { name: '--' })).toBeVisible()
  // `query` looks once and does not wait. It proves something only because the heading above has
  // already been awaited.
  expect(screen.getByRole('button', { name: '--' }).query()).toBeNull()
})

test('a change of the tab searches nothing, and a customer opens its 360-degree view', async () => {
  const screen = await openAs('demo', customerSelectList)
  await screen.getByPlaceholder('请输入客户名称').fill('江苏恒屹')
  await screen.getByRole('tab', { name: '查询记录' }).click()
  await expect.element(screen.getByPlaceholder('查询人')).toHaveValue('沈国梁')
  await screen.getByRole('tab', { name: '岚衡客户' }).click()
  await expect.element(screen.getByPlaceholder('请输入客户名称')).toHaveValue('江苏恒屹')
  // The keyword survived both changes of the tab, and still nothing was searched. The one search
  // counted below therefore comes from the button.
  expect(sentTo('crm/customer/searchCustList')).toEqual([])
  await screen.getByRole('button', { name: '搜索' }).click()
  await screen.getByRole('button', { name: '[ 5A ] 江苏恒屹金属材料有限公司' }).click()
  expect(sentTo('crm/customer/searchCustList')).toMatchObject([
    { searchType: '1', 'company.companyName': '江苏恒屹' },
  ])
  expect(last(openWindows())).toMatchObject({ id: 'customer-detail', extras: { custId: 501 } })
  // For a customer `openCompany` returns before it reaches `record`, so no view is recorded.
  expect(sentTo('crm/customer/viewInit')).toEqual([])
})

test('a choice above the list reloads at once, the panel only with 查询; a reset keeps the labels', async () => {
  const screen = await openAs('demo', customerCollectList)
  await screen.getByRole('button', { name: '5A' }).click()
  // The first request comes from opening the page, the second from the choice of the grade.
  await expect.poll(() => sentTo(NEW_PAGE)).toHaveLength(2)
  expect(last(sentTo(NEW_PAGE))).toMatchObject({ grade: '5A', hasGrade: '1', customerMobileType: '1' })

  await screen.getByRole('button', { name: '查询' }).click()
  // A locator is looked up anew at each use, so `panel` and `query` still work after the panel has
  // been closed and opened again.
  const panel = screen.getByRole('dialog')
  const query = panel.getByRole('button', { name: '查询', exact: true })
  await panel.getByRole('button', { name: '客商分类：全部' }).click()
  await screen.getByRole('button', { name: '终端用户' }).click()
  // The second class is chosen under 终端用户. Changing the first class to 贸易商 afterwards must clear
  // it, which the empty `classifySecond` below proves.
  await panel.getByRole('button', { name: '二级分类：全部' }).click()
  await screen.getByRole('button', { name: '重型机械' }).click()
  await panel.getByRole('button', { name: '客商分类：终端用户' }).click()
  await screen.getByRole('button', { name: '贸易商' }).click()
  // 战略客户 is clicked twice and so ends up off again. The other two labels remain and are sent
  // joined by a comma.
  for (const name of ['岳川集团关联企业', '战略客户', '白名单', '战略客户'])
    await panel.getByRole('button', { name }).click()
  // Still two requests, so none of the choices in the panel was sent before its own 查询.
  expect(sentTo(NEW_PAGE)).toHaveLength(2)
  await query.click()
  await expect.poll(() => sentTo(NEW_PAGE)).toHaveLength(3)
  const labels = { comments: '岳川集团关联企业,白名单' }
  expect(last(sentTo(NEW_PAGE))).toMatchObject({
    ...labels,
    grade: '5A',
    classifyFirst: '02',
    classifySecond: '',
  })

  await screen.getByRole('button', { name: '查询', exact: true }).first().click()
  await panel.getByRole('button', { name: '重置' }).click()
  await query.click()
  await expect.poll(() => sentTo(NEW_PAGE)).toHaveLength(4)
  // The reset also clears the grade, which was chosen above the list and not in the panel.
  expect(last(sentTo(NEW_PAGE))).toMatchObject({ ...labels, grade: '', classifyFirst: '' })
})

test('parent customers: a reset restores the search by name, and a tap opens the companies below', async () => {
  const screen = await openAs('demo', customerCollectList, { currIndex: 2 })
  await screen.getByRole('button', { name: '总公司-分公司' }).click()
  await screen.getByRole('button', { name: '查询' }).click()
  const panel = screen.getByRole('dialog')
  await panel.getByRole('button', { name: '类型：客户/供应商名称' }).click()
  await screen.getByRole('button', { name: '税号' }).click()
  await panel.getByRole('button', { name: '重置' }).click()
  await panel.getByRole('button', { name: '查询' }).click()
  // A function, so that each poll reads the log again.
  const asked = () => sentTo('crm/customer/getPaternityPage')
  await expect.poll(() => asked()).toHaveLength(3)
  // The requests come from opening the page, from the relation chosen above the list and from 查询
  // after the reset. 税号 was picked but reset before it was sent, so the third request has the same
  // type as the first.
  expect(asked()).toMatchObject([
    { relation: '', sapOrTaxType: '3' },
    { relation: '总公司-分公司' },
    { relation: '', sapOrTaxType: '3' },
  ])
  await screen.getByRole('button', { name: '江苏恒屹金属材料有限公司' }).click()
  expect(last(openWindows())).toMatchObject({ id: paternityList.id, extras: { custId: 501, subCstmrNum: 3 } })
  const below = await topWindow()
  await expect.element(below.getByRole('cell', { name: '3,000.00/1,234.57' }).first()).toBeVisible()
})

test('a month without new customers offers the list of all customers', async () => {
  const screen = await openAs('demo', customerNewList, { isGetCurrMonth: true })
  await expect.element(screen.getByText(/^本月新增\s客户共/)).toBeVisible()
  await screen.getByRole('button', { name: '查询' }).click()
  await screen.getByPlaceholder('请输入客户名称').fill('没有这个客户')
  await screen.getByRole('dialog').getByRole('button', { name: '查询' }).click()
  await screen.getByRole('button', { name: '查看全部客户>>' }).click()
  await expect.element(screen.getByText('没有符合查询条件的记录')).toBeVisible()
  await expect.element(screen.getByText(/^全部\s客户共/)).toBeVisible()
  // The first two requests carry a date in the current month. The third has none, and an invalid
  // date gives NaN, which `toEqual` treats as equal to itself. In March the list is [2, 2, NaN].
  const months = sentTo(NEW_PAGE).map(({ createDate }) => new Date(createDate ?? '').getMonth())
  expect(months).toEqual([new Date().getMonth(), new Date().getMonth(), NaN])
})
