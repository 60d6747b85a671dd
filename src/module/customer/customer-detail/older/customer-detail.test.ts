/*
 * Checks the tabs of the older customer page: when they load, what their totals count, and how the
 * title follows a review. Totals and rows are checked separately because they can differ: the
 * total of visits includes ones that aren't listed, and the totals of credits and guarantees are
 * sums of money. The lists themselves are defined in `customer-lists.ts`.
 */
import { expect, test } from 'vitest'
import { fire } from '@/host/windows'
import { openAs, topWindow } from '@tests/app'
import { sentTo, turn } from '@tests/server'
import { customerDetail } from '../pages'

const INVESTS = 'crm/customer/getCustProCstmrInvestInfoList'
/**
 * Uses the position as the id, so trade and logistics visits share ids: 丙 and 甲 are both 0. The
 * list has to tell them apart by their kind.
 */
const visits = (...names: string[]) => ({
  answer: JSON.stringify(names.map((createDepName, id) => ({ id, createDepName, interviewCount: 1 }))),
})

test('a list loads at the first tap on its tab, and again when the user chooses a year', async () => {
  const screen = await openAs('demo', customerDetail, { custId: 504, custName: '客户甲' })
  const tab = screen.getByRole('tab', { name: '资信' })
  // Opening the page must not load a list whose tab hasn't been tapped.
  expect(sentTo(INVESTS)).toEqual([])
  await tab.click()
  await expect.element(screen.getByText('共考察：4次')).toBeVisible()
  await screen.getByRole('tab', { name: '授信' }).click()
  await tab.click()
  await screen.getByRole('button', { name: '选择年份' }).click()
  const year = new Date().getFullYear()
  await screen.getByRole('button', { name: `${year - 4}年` }).click()
  await expect.element(screen.getByText(`${year - 4}年 共考察：0次`)).toBeVisible()
  // Two requests for three steps: returning to the tab from 授信 sent none. The first has no year
  // key at all, hence undefined.
  expect(sentTo(INVESTS).map(({ investYearForMB }) => investYearForMB)).toEqual([undefined, `${year - 4}`])
})

// Both customers have `classifyFirst` '03', so `customerType` makes the difference. Just the
// supplier of logistics sees 甲 and 乙, and it gets no link to older visits.
test.each([
  [{ customerType: 2, classifyFirst: '03' }, ['甲', '乙', '丙', '丁', '戊'], false],
  [{ customerType: 1, classifyFirst: '03' }, ['丙', '丁', '戊'], true],
])('a customer with %o lists the visits %o', async (kind, names, hasHistory) => {
  await turn('crm/interviewParent/', 'answer', visits('丙', '丁', '戊'))
  await turn('crm/logistics/interview/', 'answer', visits('甲', '乙'))
  const screen = await openAs('demo', customerDetail, { custId: 512, custName: '客户甲', ...kind })
  await screen.getByRole('tab', { name: '走访' }).click()
  // Three trade and two logistics visits make 5 for both customers, although the second one lists
  // three rows.
  await expect.element(screen.getByText('共走访：5次')).toBeVisible()
  const cards = screen.getByRole('heading', { name: /^创建单位/ }).elements()
  expect(cards.map((card) => card.textContent)).toEqual(names.map((name) => `创建单位 ${name}`))
  expect(screen.getByText('查看历史走访>>').elements()).toHaveLength(hasHistory ? 1 : 0)
  expect(screen.getByText('物流走访').elements()).toHaveLength(hasHistory ? 0 : 1)
})

test.each([
  ['授信', 501, '授信总金额：2400万', 2, 'crm/customer/getCustomerCreditManualList'],
  ['担保', 504, '担保总金额：3000万', 1, 'crm/customer/getCustomerCreditGrtList'],
])('the tab %s lists each record once', async (tab, custId, total, rows, path) => {
  const screen = await openAs('demo', customerDetail, { custId, custName: '客户甲' })
  await screen.getByRole('tab', { name: tab }).click()
  await expect.element(screen.getByText(total)).toBeVisible()
  // Time for the request that a list with further pages sends when its end is on the screen.
  await new Promise((resolve) => setTimeout(resolve, 300))
  expect(sentTo(path)).toHaveLength(1)
  // Guarantees are headed by the number of the credit they cover, so the same pattern counts the
  // rows of both tabs.
  expect(screen.getByRole('heading', { name: /^授信单号/ }).elements()).toHaveLength(rows)
})

test('after the review of a change the title shows the valid name', async () => {
  const part = { id: 507, customerType: 1 }
  // The server gives this same record throughout. A change of the title therefore comes from
  // `through` in the event, not from new data.
  const record = {
    proCstmrBasicInfo: { ...part, customerName: '新名称' },
    oldBasicInfo: { ...part, customerName: '旧名称' },
  }
  await turn('getCstmrSubInfoById', 'answer', { answer: JSON.stringify(record) })
  await openAs('demo', customerDetail, { custId: 507, custName: '客户甲' })
  const screen = await topWindow()
  await expect.element(screen.getByText('申请变更为：新名称')).toBeVisible()
  const head = screen.getByRole('heading', { level: 1 })
  // The review of another customer must leave the title alone. It still shows the name the page
  // was opened with.
  fire(customerDetail, 'detailRefresh', { through: true, id: 508 })
  expect(head.element().textContent).toBe('客户甲')
  // A rejected change keeps the old name valid; an approved one, below, makes the new name valid.
  fire(customerDetail, 'detailRefresh', { through: false, id: 507 })
  await expect.element(head).toHaveTextContent('旧名称')
  fire(customerDetail, 'detailRefresh', { through: true, id: 507 })
  await expect.element(head).toHaveTextContent('新名称')
  // One request from opening and one for each of the two reviews of customer 507. The event for
  // 508 caused none.
  await expect.poll(() => sentTo('crm/customer/getCstmrSubInfoById')).toHaveLength(3)
})
