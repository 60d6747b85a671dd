/*
 * Opens the two sign-in log pages and checks both the screen and the requests that `sentTo` has
 * recorded. Numbers arrive there as text, so ids are compared with strings such as '101'. The list
 * page has two lists with paths of their own, `LATEST` and `COUNTS`, which share one filter but
 * are sorted separately.
 */
import { expect, test } from 'vitest'
import { formatDate } from '@/common/dates'
import { openAs, topWindow } from '@tests/app'
import { sentTo, turn } from '@tests/server'
import { loginLogList, userLogDetail } from './pages'

const LATEST = 'crm/user/findListForMb'
const COUNTS = 'crm/user/findByCustomerIdForMb'

test('filters apply after a tap on 查询, and to both lists', async () => {
  const screen = await openAs('boss', loginLogList)
  await expect.element(screen.getByText('登录时间').first()).toBeVisible()
  await screen.getByRole('button', { name: '查询' }).click()
  await screen.getByLabelText('姓名').fill('沈国梁')
  await screen.getByRole('button', { name: '一级部门' }).click()
  await screen.getByRole('button', { name: '苏南建材部' }).click()
  await screen.getByRole('button', { name: '二级部门' }).click()
  await expect.element(screen.getByRole('button', { name: '线材部' })).not.toBeInTheDocument()
  await screen.getByRole('button', { name: '钢结构一部' }).click()
  // Choices in the form send nothing; the one request is from opening the page.
  expect(sentTo(LATEST)).toHaveLength(1)

  // The button that opens the form has the same name, so the search is limited to the dialog.
  await screen.getByRole('dialog').getByRole('button', { name: '查询' }).click()
  const filter = { userName: '沈国梁', companyId: '101', depId: '1001', pageNo: '1' }
  // An array in `toMatchObject` must also match in length: the counts had not loaded before this
  // query.
  await expect.poll(() => sentTo(COUNTS)).toMatchObject([filter])
  expect(sentTo(LATEST)[1]).toMatchObject({ ...filter, loginType: '', orderBy: 'desc' })

  // Choosing another company clears the department
  await screen.getByRole('button', { name: '查询' }).first().click()
  await screen.getByRole('button', { name: '一级部门' }).click()
  await screen.getByRole('button', { name: '浙北建材部' }).click()
  await screen.getByRole('dialog').getByRole('button', { name: '查询' }).click()
  // Entry 2 is undefined until the third request arrives, so the poll goes on until then.
  await expect.poll(() => sentTo(LATEST)[2]).toMatchObject({ companyId: '102', depId: '' })
  await expect.element(screen.getByText('没有符合查询条件的记录').first()).toBeVisible()
  await expect.element(screen.getByTitle('已筛选')).toHaveTextContent('查询')
})

test('sorting one list leaves the other as it is', async () => {
  const screen = await openAs('boss', loginLogList)
  await screen.getByRole('tab', { name: '累计登录' }).click()
  await screen.getByRole('button', { name: '登录次数' }).click()
  // Opening the tab asks for 'desc'; the tap on the heading turns it into 'asc'.
  await expect.poll(() => sentTo(COUNTS).map(({ orderBy }) => orderBy)).toEqual(['desc', 'asc'])
  expect(sentTo(LATEST)).toHaveLength(1)
})

test.each([
  ['garbage', '网络异常，请重新试试'],
  ['refuse', '服务器拒绝了这次操作'],
] as const)('a list that failed (%s) says why and can be loaded again', async (how, text) => {
  // Must come before the page opens, because the list loads at once.
  await turn(LATEST, how)
  const screen = await openAs('boss', loginLogList)
  const again = screen.getByRole('button', { name: '重新加载' })
  await expect.element(again).toBeVisible()
  await expect.element(screen.getByText(text)).toBeVisible()
  await turn('', 'off')
  await again.click()
  await expect.element(screen.getByRole('button', { name: '岳启铭' }).first()).toBeVisible()
})

test('the calendar marks the days with sign-ins, whether it is opened for a sign-in or for a user', async () => {
  const today = new Date()
  // In the first case 900 is the sign-in and 5 the user; in the second the user comes without a
  // name.
  for (const userInfo of [{ id: 900, createBy: { id: 5, userName: '岳启铭' } }, { id: 5 }]) {
    const screen = await openAs('boss', userLogDetail, { userInfo })
    await expect.element(screen.getByText('岳启铭')).toBeVisible()
    await expect
      .element(screen.getByText(formatDate(today, 'yyyy年') + `${today.getMonth() + 1}月`))
      .toBeVisible()
    await expect.poll(() => document.querySelector('.sign-in-day')).not.toBeNull()
    expect(sentTo(LATEST)).toMatchObject([{ userId: '5' }])
    // A sign-in already brings the user's name, so only the second case has to ask for it.
    expect(sentTo('crm/user/getUserById')).toHaveLength('createBy' in userInfo ? 0 : 1)
  }
  await topWindow()
})
