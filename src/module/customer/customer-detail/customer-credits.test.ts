/*
 * Tests the credit pages of a customer from the overview by department down to the single credit,
 * mostly by what is on screen and what was sent to the fake server. Answers are queued with `turn`
 * before the page opens or the button is tapped that causes the request. The sums of guarantees
 * are tested directly, without a page.
 */
import { expect, test } from 'vitest'
import { openWindows } from '@/host/windows'
import { openAs, topWindow, windowsAre } from '@tests/app'
import { sentTo, turn } from '@tests/server'
import { guaranteeSums } from './customer-credits'
import { customerCreditList, customerCreditListNew, supplyChainCList } from './pages'

const OVERVIEW = 'crm/customer/getCustomerCreditManualListNew'
const CREDITS = 'crm/customer/getCustomerCreditManualList'
/**
 * Two ids joined by a comma stand for one customer here, and must reach the server unchanged.
 */
const customer = { custId: '303,503', custName: '宁波沐桓港机制造有限公司' }

test('a department opens its credits of the group on screen; another status shows those of all departments', async () => {
  const department = { depId: 7, dName: '可读', applyCreditMoney: 120, authType: '1' }
  // The two departments differ in the type of `authType`: the text '1' makes the amount a button,
  // the number 1 leaves it as plain text.
  await turn('ManualListNew', 'answer', {
    answer: JSON.stringify({
      list: [department, { ...department, depId: 8, dName: '不可读', applyCreditMoney: 80, authType: 1 }],
    }),
  })
  const screen = await openAs('leader', customerCreditListNew, customer)
  await expect.element(screen.getByText('80万 / 0万')).toBeVisible()
  expect(screen.getByRole('button', { name: '80万 / 0万' }).elements()).toEqual([])

  // The other group fails to load, so the rows on screen are still those of the first.
  await turn('ManualListNew', 'fail')
  await screen.getByRole('button', { name: '审批中' }).click()
  // Waits until the failing request has been sent before a row is tapped.
  await expect.poll(() => sentTo(OVERVIEW)).toHaveLength(2)
  expect(sentTo(OVERVIEW)[1]).toMatchObject({ searchType: '2', grade: '2', cName: customer.custName })
  await screen.getByRole('button', { name: '120万 / 0万' }).click()
  await windowsAre(2)
  // The new window gets status '1', that of the rows on screen, although 审批中 was tapped last.
  expect(openWindows()[1]!.extras).toMatchObject({ ...customer, depId: 7, statusForMb: '1' })

  const list = await topWindow()
  await list.getByRole('button', { name: '正常使用' }).click()
  // The first request comes from opening the list, the second from the tap. The status is '1' both
  // times, so the change shows in `depId`, which goes from '7' to empty.
  await expect.poll(() => sentTo(CREDITS)).toHaveLength(2)
  expect(sentTo(CREDITS)).toMatchObject([
    { customerId: '303,503', depId: '7', statusForMb: '1', customerType: '', queryYearForMB: '' },
    { customerId: '303,503', depId: '', statusForMb: '1', customerType: '', queryYearForMB: '' },
  ])
})

test('a credit shows the approved amount, or else the requested one, and is red once it is used up', async () => {
  // One row for each case: used equals approved, which is red; an approved amount of 0, which
  // gives way to the requested 500; and no amount at all, which shows dashes and stays neutral
  // however much was used.
  const rows = [
    { approveMoney: 1234, usedMoney: 1234 },
    { approveMoney: 0, applyMoney: 500 },
    { usedMoney: 1234.5 },
  ]
  await turn('ManualList', 'answer', {
    answer: JSON.stringify(rows.map((row, id) => ({ ...row, id, creditCode: `SX${id}` }))),
  })
  const screen = await openAs('demo', customerCreditList, { ...customer, statusForMb: 4 })
  await expect.element(screen.getByText('1,234.00万/1,234.00万')).toHaveAttribute('data-tone', 'bad')
  await expect.element(screen.getByText('500.00万/0.00万')).not.toHaveAttribute('data-tone')
  await expect.element(screen.getByText('--万/1,234.50万', { exact: true })).not.toHaveAttribute('data-tone')
  // The page was opened with the number 4, but the request carries text.
  expect(sentTo(CREDITS)).toMatchObject([{ statusForMb: '4' }])
})

test('guarantees are summed up by type of credit', () => {
  const credit = { creditId: 1, proCreditBasicInfo: { id: 1, creditCode: 'SX1' } }
  // The type comes as number or text, and both count as one kind: 100.1 and 50.2 make 150.3. Type
  // 2 has no line of its own and is left out, while a kind without guarantees still appears with
  // 0.
  const sums = guaranteeSums([
    { ...credit, type: 1, guaranteeMoney: 100.1 },
    { ...credit, type: '1', guaranteeMoney: '50.2' },
    { ...credit, type: 3, guaranteeMoney: 20 },
    { ...credit, type: 2, guaranteeMoney: 7 },
  ])
  expect(sums.map(({ title, count, money }) => title + count + money)).toEqual([
    '物流授信1笔/20.00万',
    '客户授信2笔/150.3万',
    '物流金融授信0笔/0.00万',
  ])
})

test("the page doesn't ask for supply-chain credits if the customer is known to have none", async () => {
  const screen = await openAs('demo', supplyChainCList, { ...customer, countInfo: { supplyChainCount: 0 } })
  await expect.element(screen.getByText('暂无数据!')).toBeVisible()
  // An empty list on screen could also come from an empty answer, so the missing request is the
  // real proof.
  expect(sentTo('crm/supplyChainCredit/list')).toEqual([])
})
