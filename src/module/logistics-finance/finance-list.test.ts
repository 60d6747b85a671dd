/*
 * Checks which requests the finance list sends while its orientation, its filter and its opening
 * extras change. Both tests read the recorded requests through one helper and pick them by
 * position, so one request too many or too few makes them fail.
 */
import { expect, test } from 'vitest'
import { openAs, topWindow, windowsAre } from '@tests/app'
import { sentTo } from '@tests/server'
import { financeList } from './pages'

const sent = () => sentTo('crm/logisticsFinanceCredit/findDetailList')

test('the landscape table keeps the loaded rows and the filter', async () => {
  const upright = await openAs('demo', financeList)
  await upright.getByRole('button', { name: '查询' }).click()
  await upright.getByPlaceholder('请输入客户名称关键字').fill('公司')
  await upright.getByRole('button', { name: '查询' }).last().click()
  await expect.poll(() => sent()).toHaveLength(2)
  await expect.element(upright.getByRole('row').nth(20)).toBeInTheDocument()
  await upright.getByRole('button', { name: '横屏' }).click()
  await windowsAre(2)

  const landscape = await topWindow()
  // Titles, totals and 20 rows
  const rows = () => landscape.getByRole('row').elements()
  await expect.poll(() => rows()).toHaveLength(22)
  // The landscape window asked for nothing: its 20 rows came along from the upright one.
  expect(sent()).toHaveLength(2)
  // Reaching the last row loads more: the third request asks for page 2, and still with the filter
  // 公司.
  rows().at(-1)!.scrollIntoView()
  await expect.poll(() => sent()[2]).toMatchObject({ pageNo: '2', customerName: '公司' })
})

test('重置 also clears the filter that the page was opened with, and its name in the title', async () => {
  const screen = await openAs('demo', financeList, {
    bankerId: 30_001,
    bankerName: '甲银行',
    reqId: 40_001,
  })
  const title = (text: string) => screen.getByRole('heading', { name: text, exact: true })
  await expect.element(title('甲银行金融授信明细')).toBeVisible()
  await expect.poll(() => sent()).toMatchObject([{ bankerId: '30001', reqId: '40001' }])
  await screen.getByRole('button', { name: '查询' }).click()
  await screen.getByRole('button', { name: '重置' }).click()
  await screen.getByRole('button', { name: '查询' }).last().click()
  // Cleared ids go out as empty strings, where the first request had '30001' and '40001'.
  await expect.poll(() => sent()[1]).toMatchObject({ bankerId: '', reqId: '' })
  await expect.element(title('金融授信明细')).toBeVisible()
})
