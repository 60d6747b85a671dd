/*
 * Checks the sign that a quota record gets, then works through the pool, credit and order pages as
 * different accounts. Each page that opens adds a window, so windowsAre waits for the expected
 * number before topWindow picks the new one. sentTo gives the requests that reached an endpoint,
 * which proves both what was sent and what was not.
 */
import { expect, test } from 'vitest'
import { creditDetailNew } from '@/module/credit/pages'
import { officePages } from '@/module/company/company-detail/pages'
import { openAs, topWindow, windowsAre } from '@tests/app'
import { sentTo, turn } from '@tests/server'
import { creditRetrieveDetail } from './pages'
import { quotaSign } from './quota-moves'

const EFFECTIVE = 'crm/quotaPool/getffectProQuotaPool'

test('finished records take or return quota; drafts and rejected ones do neither', () => {
  const signs = (businessType: string, ...states: string[]) =>
    states.map((creditStatusName) => quotaSign({ businessType, creditStatusName }))
  const done = ['风控已完成', '已生效', '已失效']
  expect(signs('新增授信', ...done, '已驳回')).toEqual(['-', '-', '-', ''])
  expect(signs('调增授信', ...done, '草稿')).toEqual(['-', '-', '-', ''])
  expect(signs('调减授信', ...done, '草稿', '生效')).toEqual(['+', '+', '+', '', '-'])
  // "额度回收" is in neither list of business types, so a finished one has no sign. "生效" is tested
  // before the type and gives "-" for it all the same.
  expect(signs('额度回收', '已生效', '生效')).toEqual(['', '-'])
})

test('the quota pool of a division opens the quota changes of a customer', async () => {
  const screen = await openAs('boss', officePages.credits, { officeId: 1, quotaPool: 1 })
  await screen.getByRole('tab', { name: '额度池' }).click()
  // Takes the first amount after "公司" in each row, so "公司 1,234.50" gives 1234.5. Rows without
  // such an amount, such as a header, drop out.
  const totals = () =>
    screen
      .getByRole('row')
      .elements()
      .flatMap((row) => /公司\s*([\d,]+\.\d\d)/.exec(row.textContent)?.[1] ?? [])
      .map((text) => Number(text.replace(/,/g, '')))
  await expect.poll(() => totals().length).toBeGreaterThan(5)
  const inOrder = (sign: number) => totals().sort((one, other) => sign * (one - other))
  const head = screen.getByRole('button', { name: /^总额度/ })
  // The clicks sort ascending, descending and ascending again. The last order matters: the first
  // total is then the smallest, and it belongs to the row that is opened below.
  for (const sign of [1, -1, 1]) {
    await head.click()
    expect(totals()).toEqual(inOrder(sign))
  }
  const [total] = totals()
  await screen.getByRole('row').getByRole('button', { name: /公司$/ }).first().click()
  await windowsAre(2)
  const ledger = await topWindow()
  await expect.element(ledger.getByText('已占用')).toBeVisible()
  expect(ledger.element().textContent).toContain(total!.toLocaleString())
  // The pool list already has the amounts, so opening the changes must not ask for them again.
  expect(sentTo(EFFECTIVE)).toEqual([])
  await ledger.getByRole('button', { name: '新增授信' }).first().click()
  await windowsAre(3)
})

test('a credit that uses the pool opens it too, and shows the available quota', async () => {
  const credit = await openAs('boss', creditDetailNew, { creditId: 3040 })
  await credit.getByRole('button', { name: '查看额度池明细>>' }).click()
  await windowsAre(2)
  await expect.element((await topWindow()).getByText('可用额度')).toBeVisible()
  // A credit has no pool amounts to pass on, so here they are requested once.
  expect(sentTo(EFFECTIVE)).toHaveLength(1)
})

test.each([
  ['boss', 55_001, '通过', { opens: '1', remarks: '通过。', source: 'office' }, '客户管理部审核'],
  ['demo', 55_002, '拒绝', { opens: '0', remarks: '拒绝。', source: '' }, '已拒绝'],
])('%s decides about an order that returns quota', async (account, creditId, choice, decided, state) => {
  const order = await openAs(account, creditRetrieveDetail, { creditId })
  const audit = order.getByRole('button', { name: '审核', exact: true })
  await audit.click()
  await windowsAre(2)
  const form = await topWindow()
  await form.getByRole('radio', { name: choice }).click()
  await form.getByRole('button', { name: '确认', exact: true }).click()
  await expect.element(form.getByText(`您的审核意见为：${choice}。请再次确认！`)).toBeVisible()
  await form.getByRole('button', { name: '确定' }).click()
  await windowsAre(1)
  await expect.element(order.getByText(state)).toBeVisible()
  await expect.element(audit).not.toBeInTheDocument()
  // The array must match in length too, so a decision sent twice would fail. The id is expected as
  // text: 55001 arrives as "55001".
  expect(sentTo('crm/quotaPool/doQuotaRecycleApproval')).toMatchObject([{ id: String(creditId), ...decided }])
})

test('a user who may not decide sees no button, and a failed check can be repeated', async () => {
  // The failure has to be switched on before the page opens, because the page checks the right to
  // audit while it loads.
  await turn('quotaPool/check', 'fail')
  const order = await openAs('risk', creditRetrieveDetail, { creditId: 55_001 })
  await expect.element(order.getByText('审核权限：网络异常，请重新试试')).toBeVisible()
  await turn('quotaPool/check', 'off')
  await order.getByRole('button', { name: '重新加载' }).click()
  // The error must be gone first. While it shows, a missing button would only mean that the check
  // had failed, not that this user may not decide.
  await expect.element(order.getByText(/审核权限/)).not.toBeInTheDocument()
  await expect.element(order.getByRole('button', { name: '审核', exact: true })).not.toBeInTheDocument()
})
