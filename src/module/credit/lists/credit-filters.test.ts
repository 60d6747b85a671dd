/*
 * Checks how the filter panel, the choices above a list and the requests to the server stay in
 * step. The browser tests open a list as a user, click through it and then read the recorded
 * requests, whose order matters because earlier ones are skipped by position. A small table test
 * at the start calls one row's value function directly, without a screen.
 */
import { expect, test, vi } from 'vitest'
import { fire } from '@/host/windows'
import { openAs } from '@tests/app'
import { sentTo } from '@tests/server'
import { creditDetailList, creditList } from '../pages'
import { effectiveRows } from './credit-rows'

const PAGE = 'crm/credit/findCreditStandingBookPage'

// Only '0' and empty values read as dashes. The text '0.00' is neither, so it is formatted as an
// amount.
test.each([
  ['0', '--'],
  ['', '--'],
  [undefined, '--'],
  ['0.00', '0.00万'],
  [1200.5, '1,200.5万'],
])('an approved amount of %o reads %s', (approveMoney, text) => {
  // The row is found by its label, so renaming 审批额度 makes the destructuring throw.
  const { value } = effectiveRows.find(({ label }) => label === '审批额度')!
  expect((value as (row: object) => string)({ approveMoney })).toBe(text)
})

test('choosing another division clears the company, and a decision keeps the scroll position of the list', async () => {
  const screen = await openAs('demo', creditList, { officeId: 1, companyId: 101 })
  await screen.getByRole('button', { name: '查询' }).click()
  const panel = screen.getByRole('dialog')
  await panel.getByRole('button', { name: '待处理' }).click()
  await expect.element(panel.getByRole('button', { name: '公司：苏南建材部' })).toBeVisible()
  await panel.getByRole('button', { name: '事业部：建材事业部' }).click()
  await screen.getByRole('button', { name: '全部' }).last().click()
  await expect.element(panel.getByRole('button', { name: '公司：全部' })).toBeVisible()
  await panel.getByRole('button', { name: '查询' }).click()
  await expect.element(screen.getByRole('tab', { name: /^待处理/ })).toHaveAttribute('aria-selected', 'true')
  // The first two requests come from opening the list, one for each tab. Exactly two more may
  // follow, which also proves that choices inside the panel send nothing until 查询 is pressed.
  expect(sentTo(PAGE).slice(2)).toMatchObject([
    { officeId: '', companyId: '', creditStatus: '1' },
    { officeId: '', companyId: '', creditStatus: '2' },
  ])

  // waitFor runs this again while the expectation throws, so each failed try scrolls once more
  // until a second page of cards has arrived.
  const list = await vi.waitFor(() => {
    const [, pending] = document.querySelectorAll('.pull-list')
    const shown = pending!.querySelectorAll('.record-card').length
    // Scrolling to the end loads the next page.
    if (shown <= 10) pending!.scrollTo(0, 1e6)
    expect(shown).toBeGreaterThan(10)
    return pending!
  })
  // Position and request count are taken before the event, as the later checks compare against
  // them.
  const { scrollTop } = list
  const asked = sentTo(PAGE).length
  fire(creditList, 'reloadSuspendingList')
  // One request reloads all rows that the user had loaded before.
  const again = { creditStatus: '2', pageNo: '1', pageSize: expect.stringMatching(/^[23]0$/) as string }
  await expect.poll(() => sentTo(PAGE).slice(asked)).toContainEqual(expect.objectContaining(again))
  // Leaves time for the answer to be drawn; a jump to the top would otherwise come after the
  // check.
  await new Promise((resolve) => setTimeout(resolve, 100))
  expect(list.scrollTop).toBeGreaterThanOrEqual(scrollTop)
})

test('a choice above the table clears name and guarantee in the filter panel', async () => {
  const company = { companyId: 101, companyName: '苏南建材供应链有限公司' }
  const screen = await openAs('demo', creditDetailList, company)
  // The long name keeps its first five characters and its last two: 苏南建材供应链有限公司 becomes
  // 苏南建材供...公司.
  await expect.element(screen.getByText('苏南建材供...公司客户授信')).toBeVisible()
  await screen.getByRole('button', { name: '查询' }).click()
  const panel = screen.getByRole('dialog')
  await panel.getByRole('textbox').fill('江苏')
  await panel.getByRole('button', { name: '只看此类' }).click()
  await panel.getByRole('button', { name: '查询' }).click()
  await screen.getByRole('button', { name: '供应商' }).last().click()
  await expect
    .poll(() => sentTo('crm/credit/getCustomerCreditList'))
    .toMatchObject([
      { companyId: '101', customerName: '', hasGuaranteeCond: 'false' },
      { companyId: '101', customerName: '江苏', hasGuaranteeCond: 'true' },
      { companyId: '101', customerName: '', hasGuaranteeCond: 'false', customerType: '2' },
    ])
  // Also at the choice that the panel has marked
  await screen.getByRole('button', { name: '查询' }).first().click()
  // The name has to be typed again, because the choice of 供应商 cleared it.
  await panel.getByRole('textbox').fill('江苏')
  await panel.getByRole('button', { name: '全部', exact: true }).first().click()
  await panel.getByRole('button', { name: '查询' }).click()
  // The customer type is already empty here, yet the click must still send a request that drops
  // the name.
  await screen.getByRole('button', { name: '全部', exact: true }).last().click()
  // Skips the three requests checked above.
  await expect
    .poll(() => sentTo('crm/credit/getCustomerCreditList').slice(3))
    .toMatchObject([
      { customerName: '江苏', customerType: '' },
      { customerName: '', customerType: '' },
    ])
  // The title names the unit of the rows.
  await screen.getByRole('button', { name: '二级部门：' }).first().click()
  await screen.getByRole('button', { name: '钢结构二部' }).click()
  await expect.element(screen.getByText('钢结构二部客户授信')).toBeVisible()
})
