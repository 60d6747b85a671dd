/*
 * Opens the record tabs of one customer and checks that a search switches to the chosen kind and
 * that its filter still applies on another tab.
 */
import { expect, test } from 'vitest'
import { openAs } from '@tests/app'
import { sentTo, turn } from '@tests/server'
import { logisticsKaochaList } from './pages'

const TRADE = 'crm/customer/getCustProCstmrInvestInfoPage'
const REPORTS = 'crm/logistics/investReport/findByCustomerId'

test('a search can change to another kind of record, and its filter applies to all kinds', async () => {
  // Must come before the page opens: an empty answer is what keeps the tab for trade
  // investigations hidden.
  await turn(TRADE, 'answer', { answer: '{"count":0,"totalPage":0,"list":[]}' })
  const screen = await openAs('logistics', logisticsKaochaList, { custId: 512 })
  // Waiting for this text lets the first list load. The check after it looks at the tabs once,
  // without retrying.
  await expect.element(screen.getByText('共有2个的储运资信调查表')).toBeVisible()
  expect(screen.getByRole('tab', { name: '购销资信调查表' }).elements()).toEqual([])

  // `last` picks the option that was opened most recently if another button has the same name.
  const choose = async (label: string, option: string) => {
    await screen.getByRole('button', { name: label }).click()
    await screen.getByRole('button', { name: option, exact: true }).last().click()
  }
  await screen.getByRole('button', { name: '查询' }).click()
  await choose('表单类型', '考察报告')
  await choose('仓库名称', '太仓新泾仓储1号库')
  // The first button of this name opens the panel; the last one, inside it, starts the search.
  await screen.getByRole('button', { name: '查询' }).last().click()
  await expect.element(screen.getByRole('tab', { name: '考察报告' })).toHaveAttribute('aria-selected', 'true')
  // Polls because the request follows the change of tab. Matching against an array also requires
  // that exactly one request was sent.
  await expect
    .poll(() => sentTo(REPORTS))
    .toMatchObject([{ customerId: '512', 'warehouse.warehouseName': '太仓新泾仓储1号库', statusList: '3,5' }])

  await screen.getByRole('tab', { name: '日常跟踪' }).click()
  // No second search is made, so the warehouse name can only come from the shared filter, now
  // under this request's own parameter name.
  await expect
    .poll(() => sentTo('crm/logistics/dailyTrack/findByCustomerId'))
    .toMatchObject([{ warehouseName: '太仓新泾仓储1号库' }])
})
