/*
 * Checks the list page in the running app, with a test server that can be told to refuse a request
 * and that records what was sent. The first test follows a warehouse form through its review, the
 * second follows a filter from one kind of record to another.
 */
import { expect, test } from 'vitest'
import { getWarehouseInfoForm } from '@/api/logistics-warehouse-form'
import { openAs, toastSays } from '@tests/app'
import { sentTo, turn } from '@tests/server'
import { logisticsInvestigateList } from './pages'

const REPORTS = 'crm/logistics/investReport/getInvestReportPage'

test('after a review the list shows the tab 已处理 with the record', async () => {
  const screen = await openAs('ouyangzhenhua', logisticsInvestigateList)
  await screen.getByRole('button', { name: '仓库信息收集表' }).click()
  await screen.getByRole('tab', { name: /^待处理/ }).click()
  // Reads the code from the API, so the card is found by its own record and not by its position.
  const { warehouseCode } = (await getWarehouseInfoForm(25_002))!
  const card = screen.getByRole('article').filter({ hasText: warehouseCode })
  await card.getByRole('button', { name: '复核' }).click()
  await expect.element(screen.getByText('审核仓库信息收集表', { exact: true })).toBeVisible()
  // The first attempt must fail visibly. After `turn('', 'off')` the same card has to offer its
  // review button again, which shows that the refused review left the record pending.
  await turn('warehouseReviewThrough', 'refuse')
  await screen.getByRole('button', { name: '复核通过' }).click()
  await toastSays('服务器拒绝了这次操作')
  await turn('', 'off')
  await card.getByRole('button', { name: '复核' }).click()
  await screen.getByRole('button', { name: '复核通过' }).click()
  // Nobody clicks this tab: the page has to switch to it after the review.
  await expect.element(screen.getByRole('tab', { name: /^已处理/ })).toHaveAttribute('aria-selected', 'true')
  await expect.element(card).toHaveTextContent('复核通过')
})

test('the filter panel opens another kind of record, and its filter also applies to the other lists', async () => {
  const screen = await openAs('logistics', logisticsInvestigateList)
  await screen.getByRole('button', { name: '查询' }).click()
  await screen.getByPlaceholder('请输入创建人').fill('庄慧敏')
  await screen.getByRole('button', { name: '表单类型' }).click()
  await screen.getByRole('button', { name: '考察报告', exact: true }).last().click()
  await screen.getByRole('button', { name: '查询' }).last().click()
  // One search loads both tabs, told apart by `statusList`. Polling is needed because the requests
  // go out after the click.
  await expect
    .poll(() => sentTo(REPORTS).slice(0, 2))
    .toMatchObject([
      { createName: '庄慧敏', statusList: '3,5', pageSize: '4' },
      { createName: '庄慧敏', statusList: '0,1,4' },
    ])
  await screen.getByRole('button', { name: '物流走访', exact: true }).click()
  // The name was typed before the kind changed, and it now appears under the parameter name of
  // interviews.
  await expect
    .poll(() => sentTo('crm/logistics/interview/getLogisticsInterviewParentPage')[0])
    .toMatchObject({
      createByName: '庄慧敏',
    })
})
