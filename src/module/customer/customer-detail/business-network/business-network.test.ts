/*
 * Opens the business network page in a running app with a fake server and checks what the user
 * sees and which requests go out. The first test feeds in credit rows and compares the summary
 * text, the table and the overdue ages. The second changes one filter after another and reads the
 * latest product request after each step.
 */
import { expect, test } from 'vitest'
import { openAs, toastSays } from '@tests/app'
import { sentTo, turn } from '@tests/server'
import { businessNetworkDetail } from '../pages'

const customer = { custId: 503, customerName: '宁波沐桓港机制造有限公司' }
const PRODUCTS = 'crm/customer/getProductTypeSummaryByCondition'

test('units without any amounts are left out, and a tap on an overdue amount shows its age', async () => {
  const rows = [
    { officeName: '甲部', creditMoney: 1000, totalUseMoney0: 200.1, expireMoney0: 50, expireMoney31: 50 },
    { officeName: '乙部', creditMoney: 0, totalUseMoney0: '0', expireMoney0: null },
    { officeName: '丙部', creditMoney: 0, totalUseMoney0: 100.2, expireMoney0: 0 },
  ]
  await turn('findCreditLineAndOccupy', 'answer', { answer: JSON.stringify(rows) })
  const screen = await openAs('demo', businessNetworkDetail, customer)
  const text = '额度1,000.00万元,目前已使用300.30万元,使用率30.03%, 当前逾期50.00万元,占比16.65%。'
  await expect.element(screen.getByText(text)).toBeVisible()
  // Checked after the summary is visible: before the rows arrive, the absence of 乙部 would prove
  // nothing.
  await expect.element(screen.getByRole('cell', { name: '乙部' })).not.toBeInTheDocument()
  await screen.getByRole('row', { name: /甲部/ }).getByRole('button').click()
  await expect.element(screen.getByRole('row', { name: '[31,60] 50.00' })).toBeVisible()
})

test('a chart follows its filters; another division clears the department, and a wrong period sends no request', async () => {
  const screen = await openAs('demo', businessNetworkDetail, customer)
  // Filters such as 统计口径 belong to both trend charts, so `last()` takes the last match on the
  // page.
  const pick = async (choice: RegExp, option: string) => {
    await screen.getByRole('button', { name: choice }).last().click()
    await screen.getByRole('button', { name: option, exact: true }).last().click()
  }
  const last = () => sentTo(PRODUCTS).pop()
  await expect.poll(() => last()).toMatchObject({ officeId: '', depId: '', searchSource: '' })
  await pick(/^事业部：/, '建材事业部')
  await expect.poll(() => last()).toMatchObject({ officeId: '1', depId: '' })
  await pick(/^二级部门：/, '工程配送部')
  // The id must have been set first, or the empty `depId` expected below wouldn't show that it was
  // cleared.
  await expect.poll(() => last()!.depId).not.toBe('')
  await pick(/^事业部：/, '板材事业部')
  await expect.poll(() => last()).toMatchObject({ officeId: '2', depId: '' })
  await pick(/^统计口径：/, '交易量')
  await expect.element(screen.getByRole('columnheader', { name: '总量(吨)' })).toBeVisible()

  // Counted once the weight column is visible, so the request for that choice is already included.
  const before = sentTo(PRODUCTS).length
  await screen
    .getByRole('button', { name: /^结束月份/ })
    .last()
    .click()
  // The default period starts in the previous year, so an end three years back lies before it.
  const years = screen.getByRole('button', { name: String(new Date().getFullYear() - 3), exact: true })
  await years.last().click()
  await screen.getByRole('button', { name: '确认' }).last().click()
  await toastSays('时间区间不对，请重新选择')
  expect(sentTo(PRODUCTS)).toHaveLength(before)
})
