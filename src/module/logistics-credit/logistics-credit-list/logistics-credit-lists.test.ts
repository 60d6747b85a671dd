/*
 * Runs the two logistics credit lists in a browser against a test server. A test opens a page with
 * `openAs`, works it as a user would, then compares the screen with the requests that `sent`
 * returns. `turn` changes how the server answers one operation until it is turned off. The checks
 * count requests and pick them by position, so the steps within a test can't be reordered freely.
 */
import { expect, test } from 'vitest'
import { openAs, toastSays } from '@tests/app'
import { sentTo, turn } from '@tests/server'
import { logisticsCreditList, logisticsCreditListNew } from './pages'

const sent = (operation: string) => sentTo(`crm/logistics/credit/${operation}`)
/**
 * Reads the DOM once, without waiting, so callers whose rows may still change have to poll.
 */
const texts = (element: { elements(): Element[] }) =>
  element.elements().map((each) => each.textContent!.trim())

test('the applicant reminds the approver, then withdraws his application', async () => {
  const screen = await openAs('demo', logisticsCreditList, { companyId: 101 })
  await screen.getByRole('tab', { name: /^待处理/ }).click()
  const panel = screen.getByRole('tabpanel', { name: /^待处理/ })
  // A locator searches again at each use, and this one needs the text 撤回. Once the credit is
  // withdrawn it no longer finds the same card, so the text of its first `dd` is kept below to
  // find it again.
  const card = panel.getByRole('article').filter({ hasText: '撤回' }).first()
  await card.getByRole('button', { name: '催办' }).click()
  await toastSays('执行催办成功')
  expect(sentTo('crm/message/urgeRemind')).toMatchObject([{ busiType: 'pro_credit_logistics_info' }])

  const name = card.element().querySelector('dd')!.textContent!
  await card.getByRole('button', { name: '撤回' }).click()
  await screen.getByRole('button', { name: '确定' }).click()
  await toastSays('撤回成功')
  const taken = panel.getByRole('article').filter({ hasText: name })
  await expect.element(taken.getByText('草稿')).toBeVisible()
  // This reads the card only once. The wait for 草稿 before it makes sure that the card has already
  // been redrawn.
  expect(taken.element().textContent).not.toContain('撤回')
  expect(sent('retractCredit')).toHaveLength(1)
})

test('one filter applies to both lists, and opens the tab that the user chooses in it', async () => {
  const screen = await openAs('demo', logisticsCreditList, { companyId: 101 })
  // Each list sends one request on opening. Waiting for both lets `slice(2)` below keep just the
  // requests made after filtering.
  await expect.poll(() => sent('getCreditPage')).toHaveLength(2)
  await screen.getByRole('button', { name: '查询' }).click()
  await screen.getByPlaceholder('请输入客户名称').fill('仓储')
  await screen.getByRole('button', { name: '待处理' }).click()
  // The button that opened the filter has the same name, so the last one is the button that
  // applies it.
  await screen.getByRole('button', { name: '查询' }).last().click()
  await expect.element(screen.getByRole('tab', { name: /^待处理/ })).toHaveAttribute('aria-selected', 'true')
  const after = sent('getCreditPage').slice(2)
  // The lists differ in their `statusList`, so two distinct values prove that both were loaded
  // again, not one of them twice.
  expect(new Set(after.map(({ statusList }) => statusList)).size).toBe(2)
  for (const query of after) expect(query).toMatchObject({ customerName: '仓储', companyId: '101' })
  // `tab` is a local field: it picks the list on the screen and must not reach the server.
  expect(after[0]).not.toHaveProperty('tab')
})

test('credits in force show what was approved, not what was applied for', async () => {
  const applied = { applyMoney: 900, applyWeight: 0.45 }
  // The amounts applied for are in both rows, so a list that showed the wrong pair would print
  // 900. The second row has "0.00" and no weight, which counts as nothing approved and gives "--".
  const list = [
    { ...applied, id: 1, customerName: '甲公司', approveMoney: '500', approveWeight: 0.2 },
    { ...applied, id: 2, customerName: '乙公司', approveMoney: '0.00' },
  ]
  await turn('getCreditPage', 'answer', { answer: JSON.stringify({ count: 2, totalPage: 1, list }) })
  const screen = await openAs('demo', logisticsCreditList)
  const card = (name: string) => screen.getByRole('article').filter({ hasText: name }).first()
  await expect.element(card('甲公司')).toHaveTextContent('审批额度500万(0.2万吨)')
  await expect.element(card('乙公司')).toHaveTextContent('审批额度--')
})

test('the server sorts the ledger, the phone sorts it by used amount, and the totals match the rows', async () => {
  const screen = await openAs('logistics', logisticsCreditListNew)
  const total = screen.getByRole('row').filter({ hasText: '合计' })
  await expect.element(total).toHaveTextContent(/\d,\d{3}\.00/)
  // Matching an array also checks its length: opening the page asks for the rows exactly once.
  expect(sent('getManualPage')).toMatchObject([
    { orderBy: 'approve_money desc', pageSize: '20', hasGuaranteeAll: 'false' },
  ])
  const head = (title: string) => screen.getByRole('columnheader', { name: title }).getByRole('button')
  // The first tap on a column sorts it ascending, the second descending, and each asks the server
  // again.
  await head('重量').click()
  await head('重量').click()
  await expect
    .poll(() => sent('getManualPage').map(({ orderBy }) => orderBy))
    .toEqual(['approve_money desc', 'approve_weight asc', 'approve_weight desc'])
  await head('授信占用').click()
  // Takes the number after the slash: "80 / 25" gives 25.
  const used = () =>
    texts(screen.getByRole('cell').filter({ hasText: / \/ \d/ })).map((text) =>
      parseFloat(text.split('/')[1]!),
    )
  // The expected order is the same set of numbers sorted here, so it holds whatever amounts the
  // test data has. The count of requests below stays at 3 because this column is sorted without
  // the server.
  await expect.poll(() => used()).toEqual([...used()].sort((one, other) => one - other))
  expect(sent('getManualPage')).toHaveLength(3)

  await turn('getManualCount', 'fail')
  await screen.getByRole('button', { name: '查询' }).click()
  await screen.getByPlaceholder('请输入客户名称关键字').fill('太仓')
  await screen.getByRole('button', { name: '查询' }).last().click()
  // Rows and totals come from separate requests. With new rows but no totals, the row 合计 must show
  // no number, since the old totals belong to other rows.
  await expect.element(total).not.toHaveTextContent(/\d/)
  // If the new rows fail to load, the old ones stay, with their totals and their order.
  await turn('getManualCount', 'off')
  await head('金额').click()
  await expect.element(total).toHaveTextContent(/\d/)
  const before = total.element().textContent
  await turn('getManualPage', 'fail')
  await head('重量').click()
  await expect.element(screen.getByText('加载失败，以下是之前的内容')).toBeVisible()
  await expect.element(total).toHaveTextContent(before)
  // The mark of the sorted column must stay with the rows that are shown, so a failed sort by 重量
  // leaves it on 金额.
  await expect.element(screen.getByRole('columnheader', { name: '金额' })).toHaveAttribute('aria-sort')
  await expect.element(screen.getByRole('columnheader', { name: '重量' })).not.toHaveAttribute('aria-sort')
})
