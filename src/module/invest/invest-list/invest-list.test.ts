/*
 * Checks the list of credit investigations and the form that creates and changes them. Where a
 * test needs a record with a certain state or owner, it signs in first and looks one up through
 * the API; then it works with the visible buttons and compares the requests that were sent. `turn`
 * makes the server refuse a request or lose its answer, to show what the form does then.
 */
import { expect, test, vi } from 'vitest'
import { getInvestPage, saveInvestInfo } from '@/api/invest'
import { app } from '@/common/app'
import { same, type Id } from '@/common/types'
import { createInvestRecord } from '@/module/invest/create-invest-record/pages'
import { openAs, signInAs, toastSays, topWindow, windowsAre } from '@tests/app'
import { sentTo, turn } from '@tests/server'
import { investList } from './pages'

const PAGE = 'crm/invest/getInvestPage'
const SAVE = 'crm/invest/saveInvestInfo'

/**
 * Returns up to 99 investigations with the given states, as the signed-in account sees them. The
 * cast allows the other fields of the query to be left out.
 */
const find = async (statusList: string) => (await getInvestPage({ statusList, pageSize: 99 } as never)).list

test('"修改" opens the investigation of its own row, also after another one was edited', async () => {
  const screen = await openAs('demo', investList, { queryType: 'pending' })
  // Starts with the second row, so that the first row, edited afterwards, would show it if the
  // form still held the earlier investigation.
  await screen.getByRole('button', { name: '修改' }).nth(1).click()
  const other = await topWindow()
  // The code in the heading shows that the investigation has loaded; only then is it saved.
  await expect.element(other.getByRole('heading', { name: /^修改资信调查表: ZX/ })).toBeVisible()
  await other.getByRole('button', { name: '保存' }).click()
  await toastSays('保存成功')
  await windowsAre(1)
  await screen.getByRole('button', { name: '修改' }).first().click()
  const first = await topWindow()
  await first.getByRole('button', { name: '保存' }).click()
  await expect.poll(() => sentTo(SAVE)).toHaveLength(2)
  const [one, two] = sentTo(SAVE)
  expect(one!.id).not.toBe(two!.id)
  // A change leaves the type out of the request. A new investigation does send it, as the test of
  // creating one shows.
  expect(one).not.toHaveProperty('investType')
})

test('one filter applies to both tabs, and a review opens the tab of reviewed investigations', async () => {
  await signInAs('leader')
  const { crmUserId } = app.getUser()
  // This investigation needs only one review.
  const mine = (await find('1')).find(
    ({ companyLeader, twoLevelPerson }) => same(companyLeader, crmUserId) && !twoLevelPerson,
  )!
  const screen = await openAs('leader', investList, { queryType: 'pending' })
  await screen.getByRole('button', { name: '查询' }).click()
  await screen.getByPlaceholder('请输入调查人').fill(mine.investigatorName!)
  // The button that opened the filter has the same name, so `last()` picks the one that applies
  // it.
  await screen.getByRole('button', { name: '查询', exact: true }).last().click()
  // Each tab asks for its own states, in no fixed order and perhaps more than once, so the states
  // are compared as sets. Both requests must contain the name, although only one tab is in front.
  await vi.waitFor(() => {
    const states = sentTo(PAGE).filter(({ investigatorName }) => investigatorName === mine.investigatorName)
    expect(new Set(states.map(({ statusList }) => statusList))).toEqual(new Set(['2,3,5', '0,1,4,7']))
  })
  // A locator searches anew at each use. The same `card` therefore finds the investigation among
  // the pending ones first and, after the review, in the tab of the reviewed ones.
  const card = screen.getByRole('article').filter({ hasText: mine.investCode })
  await card.getByRole('button', { name: '复核' }).click()
  await screen.getByRole('button', { name: '复核通过' }).click()
  await expect.element(screen.getByRole('tab', { name: /^已审核/ })).toHaveAttribute('aria-selected', 'true')
  await expect.element(card.getByText('复核通过')).toBeVisible()
})

test('a new investigation can be saved when all fields are filled in; choosing another company clears the department', async () => {
  const given = { customerId: 501, customerName: '江苏恒屹金属材料有限公司', isChecked: true }
  const screen = await openAs('demo', createInvestRecord, given)
  await screen.getByRole('button', { name: /^一级部门/ }).click()
  await screen.getByText('浙北建材部').click()
  // The change of company has emptied the department, so this press brings only the message. The
  // single request below confirms that nothing was sent.
  await screen.getByRole('button', { name: '保存' }).click()
  await expect.element(screen.getByText('请选择二级部门')).toBeVisible()
  await screen.getByRole('button', { name: /^二级部门/ }).click()
  await screen.getByText('线材部').click()
  await screen.getByRole('button', { name: /^考察对象类型/ }).click()
  await screen.getByText('市场贸易类').click()
  await screen.getByRole('button', { name: '保存' }).click()
  await toastSays('保存成功')
  // The chosen type is sent as its code, "06", and a plain save has status 0.
  expect(sentTo(SAVE)).toMatchObject([{ id: '', customerId: '501', investType: '06', investStatus: '0' }])
  const list = await topWindow()
  await expect.element(list.getByText('江苏恒屹金属材料有限公司').first()).toBeVisible()
})

test("a new investigation isn't created twice if the first answer was lost", async () => {
  const given = { customerId: 502, customerName: '浙江澜川重工装备股份有限公司', isChecked: true }
  const screen = await openAs('demo', createInvestRecord, given)
  await screen.getByRole('button', { name: /^考察对象类型/ }).click()
  await screen.getByText('工业制造类').click()
  // The server carries out the save, but its answer never arrives, so the form can't know the new
  // id from it.
  await turn('saveInvestInfo', 'lose')
  await screen.getByRole('button', { name: '保存' }).click()
  await toastSays('没有收到答复，操作可能已生效，请核对后再试')
  await turn('', 'off')
  await screen.getByRole('button', { name: '保存' }).click()
  await toastSays('保存成功')
  // The first request has an empty id, and `Number('')` is 0, which gives false. The second has an
  // id above 15000: it updates the investigation that the first one created instead of adding
  // another.
  expect(sentTo(SAVE).map(({ id }) => Number(id) > 15_000)).toEqual([false, true])
})

test("an investigation that hasn't loaded can't be saved", async () => {
  await turn('getCustInvestInfoById', 'refuse')
  const screen = await openAs('demo', createInvestRecord, { investId: 15_023 })
  await expect.element(screen.getByRole('button', { name: '重新加载' })).toBeVisible()
  // The button for loading again is already visible at this point, so the missing save button
  // isn't just a sign of a form that is still loading.
  expect(screen.getByRole('button', { name: '保存' }).elements()).toHaveLength(0)
})

test("an investigation that has passed its review can't be changed", async () => {
  await signInAs('demo')
  // The investigation has to be the user's own. Otherwise the form might be closed to him for that
  // reason and not because of the review.
  const isMine = ({ createBy }: { createBy?: { id: Id } }) => same(createBy?.id, app.getUser().crmUserId)
  const { id: investId, createDepId } = (await find('3')).find(isMine)!
  const screen = await openAs('demo', createInvestRecord, { investId })
  await expect.element(screen.getByText('这份资信调查表已不能修改')).toBeVisible()
  expect(screen.getByRole('button', { name: '保存' }).elements()).toHaveLength(0)
  // A form that was opened before the review can't save it either.
  const late = { id: investId, createDepId: createDepId!, createCompanyId: '', attacheFileIds_1: '' }
  // Calls the API directly, without the form, so the save itself has to be rejected.
  await expect(saveInvestInfo({ ...late, investDate: new Date() })).rejects.toThrow()
})
