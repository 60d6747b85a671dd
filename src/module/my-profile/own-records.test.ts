/*
 * Checks the lists of a user's own records by counting requests: one for a query, one for its
 * totals, and one for a reload. Lists on separate tabs have separate paths, so the counts tell
 * which of them has loaded.
 */
import { expect, test } from 'vitest'
import { fire, openWindows } from '@/host/windows'
import { auditCreditList, myCreditList, userInterviewList } from './pages'
import { openAs } from '@tests/app'
import { isAsking, sentTo, turn } from '@tests/server'

const AUDITED = 'crm/credit/findAuditedCreditPage'
const LOGISTICS = 'crm/logistics/credit/findAuditedLogisticsCreditPage'

test('a list shows the user’s own records, loads totals once per query, and reloads after decisions', async () => {
  const screen = await openAs('boss', auditCreditList, { createById: 5 })
  await expect.element(screen.getByText(/总笔数 \/ 总金额：\d+笔/)).toBeVisible()
  expect(sentTo(AUDITED)[0]).toMatchObject({
    'createBy.id': '5',
    creditStatus: '',
    pageNo: '1',
    pageSize: '10',
  })

  await screen.getByRole('button', { name: '查询' }).click()
  await screen.getByRole('button', { name: /^授信状态/ }).click()
  await screen.getByRole('button', { name: '待审核' }).click()
  // The button that opens the form is also called 查询; the last one belongs to the form.
  await screen.getByRole('button', { name: '查询', exact: true }).last().click()
  await expect.poll(() => sentTo(AUDITED)).toHaveLength(2)
  expect(sentTo(AUDITED)[1]).toMatchObject({ creditStatus: '4518' })
  // Two queries so far, so the totals were asked for twice.
  await expect.poll(() => sentTo('crm/credit/getAuditedCreditStatics')).toHaveLength(2)

  await screen.getByRole('tab', { name: '物流授信' }).click()
  await expect.poll(() => sentTo(LOGISTICS)).toHaveLength(1)
  // Only the list on show reloads at once, from 1 request to 2. The hidden one stays at 2 and
  // makes its third when its tab is opened.
  fire(auditCreditList, 'refreshList')
  await expect.poll(() => sentTo(LOGISTICS)).toHaveLength(2)
  expect(sentTo(AUDITED)).toHaveLength(2)
  await screen.getByRole('tab', { name: '客户授信' }).click()
  await expect.poll(() => sentTo(AUDITED)).toHaveLength(3)
})

test('a visit for a task opens its own page', async () => {
  const screen = await openAs('demo', userInterviewList)
  await screen.getByRole('article').filter({ hasText: '任务型走访表' }).getByRole('button').first().click()
  // Entry 0 is the list, entry 1 the window opened above it.
  await expect.poll(() => openWindows()[1]).toMatchObject({ id: 'visited-detail' })
})

test('totals that failed to load are hidden, and not shown as 0', async () => {
  await turn('findCreditStatics4Company360', 'fail')
  const screen = await openAs('demo', myCreditList)
  await expect.element(screen.getByRole('article').first()).toBeVisible()
  // Before all answers are in, the totals could be absent merely because they are late.
  await expect.poll(isAsking).toBe(false)
  await expect.element(screen.getByText('已生效：')).not.toBeInTheDocument()
})
