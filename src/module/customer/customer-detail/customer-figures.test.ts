/*
 * Opens a customer's financial, quality, trade and receivables pages in a browser and compares
 * what they show with what they asked of the server. `turn` changes the reply for a matching path,
 * so it has to run before the action that sends the request. `sentTo` lists the requests made so
 * far, so the lengths checked within a test add up from its start.
 */
import { expect, test } from 'vitest'
import { openWindows } from '@/host/windows'
import { openAs, toastSays, topWindow } from '@tests/app'
import { isAsking, sentTo, turn } from '@tests/server'
import {
  customerFinancialList,
  customerInventoryHp,
  customerQualityDetails,
  customerTradeDetails,
} from './pages'

const customer = { custId: 501, custName: '江苏恒屹金属材料有限公司' }
const FIGURES = 'proAnnualFinancialBusiness'

test('the latest figures replace the table after the user agrees; a refusal leaves the table as it is', async () => {
  const taxpayerCode = '91320203967419X'
  const screen = await openAs('demo', customerFinancialList, { ...customer, taxpayerCode })
  const refresh = screen.getByRole('button', { name: '获取财务大数' })
  await refresh.click()
  await expect.element(screen.getByText(`税号：${taxpayerCode}的最新财务数据`)).toBeVisible()
  await screen.getByRole('button', { name: '取消' }).click()
  await refresh.click()
  // Set after the dialog is open but before it is confirmed, because the request goes out on
  // confirmation. The cancelled dialog above sent nothing, which the total of 2 further down
  // proves.
  await turn(`${FIGURES}/getFinancialData`, 'answer', { answer: '{"status":false,"message":"数据源维护中"}' })
  await screen.getByRole('button', { name: '确定' }).click()
  await toastSays('数据源维护中')
  // One request, the one from opening the page: a refused refresh must not load the table again.
  expect(sentTo(`${FIGURES}/getLastThreeYearsList`)).toMatchObject([{ taxpayerCode }])

  await turn('', 'off')
  await refresh.click()
  await screen.getByRole('button', { name: '确定' }).click()
  await expect.poll(() => sentTo(`${FIGURES}/getLastThreeYearsList`)).toHaveLength(2)
  // One refused and one successful request. The cancelled attempt would make it 3.
  expect(sentTo(`${FIGURES}/getFinancialData`)).toHaveLength(2)
  await expect.element(screen.getByRole('cell', { name: '163,011.40' })).toBeVisible()
})

test('quality: the first company is chosen automatically, and a year without figures keeps the filters', async () => {
  const asked = () => sentTo('crm/trade/findCstmrQualityDetail')
  const screen = await openAs('demo', customerQualityDetails, { ...customer, custId: '303,503' })
  await expect.poll(() => asked()).toHaveLength(2)
  const reportYear = String(new Date().getFullYear())
  // The first request has no company, because the choice comes from its answer. The page then
  // picks a company and asks again with that id.
  expect(asked()).toMatchObject([
    { customerId: '303,503', reportYear, companyId: '' },
    { customerId: '303,503', reportYear, companyId: expect.stringMatching(/\d/) },
  ])
  await expect.element(screen.getByRole('cell', { name: '赊销' }).first()).toBeVisible()
  await screen.getByRole('button', { name: '物流类' }).click()
  await expect.element(screen.getByRole('cell', { name: '仓储监管' }).first()).toBeVisible()

  await screen.getByRole('button', { name: '选择年份' }).click()
  // Four years back is a year without figures, so the answer is empty while the company button has
  // to stay usable.
  await screen.getByRole('button', { name: `${Number(reportYear) - 4}年` }).click()
  await expect.element(screen.getByText('暂无数据!')).toBeVisible()
  await expect.element(screen.getByRole('button', { name: /^公司/ })).toBeVisible()
  // Two requests at the start and one for the year. Switching to 物流类 added none, so that switch
  // works on rows already loaded.
  expect(asked()).toHaveLength(3)
})

test('quality: a company without an id does not cause endless requests', async () => {
  // An empty id equals the `companyId` of the first request, so choosing this company must not
  // count as a change that loads again.
  const companyList = [{ id: '', companyName: '岚衡供应链' }]
  const qualityList = [{ customerType: 1, reportYear: 2026, reportQuarterMonth: 3 }]
  await turn('findCstmrQualityDetail', 'answer', { answer: JSON.stringify({ companyList, qualityList }) })
  const screen = await openAs('demo', customerQualityDetails, customer)
  await expect.element(screen.getByText('2026第3季度')).toBeVisible()
  // Wait until nothing is under way before counting; a second request could otherwise still be on
  // its way and go unnoticed.
  await expect.poll(isAsking).toBe(false)
  expect(sentTo('crm/trade/findCstmrQualityDetail')).toHaveLength(1)
})

test('months are numbered, and a tap opens the departments of a month with its amount in yuan', async () => {
  const row = (statisticDate: string, companyName: string, ladingMoney: number) => ({
    statisticDate,
    companyName,
    ladingMoney,
    ladingWeight: 10,
  })
  // Five rows but three months: the number goes up per month, not per row, so 2026-01 gets 3
  // although it is the fifth row.
  const list = [
    row('2026-03', '线材部', -1200.5),
    row('2026-03', '小计', -1200.5),
    row('2026-02', '螺纹部', 1.1),
    row('2026-02', '小计', 1.1),
    row('2026-01', '螺纹部', 3.3),
  ]
  await turn('findCstmrTradeStatics', 'answer', { answer: JSON.stringify({ list, count: {} }) })
  const screen = await openAs('demo', customerTradeDetails, customer)
  await expect.element(screen.getByRole('row', { name: '合计 0.00 0.00' })).toBeVisible()
  await expect.element(screen.getByRole('row', { name: '1 2026-03 线材部 10.00 -1,200.50' })).toBeVisible()
  await screen.getByRole('row', { name: '2 2026-02 螺纹部' }).getByRole('button').click()
  // The list holds amounts in units of 10,000 yuan and the next page takes yuan: 1.1 becomes
  // 11,000, and 3.3 below becomes 33,000.
  expect(openWindows()[1]!.extras).toMatchObject({ statisticDate: '2026-02', ladingMoney: 11_000 })
  const month = await topWindow()
  await month.getByRole('button', { name: '返回' }).click()
  await screen.getByRole('row', { name: '3 2026-01 螺纹部' }).getByRole('button').click()
  // Polled to give the window of 2026-01 time to take index 1, which the window of 2026-02 held
  // before.
  await expect.poll(() => openWindows()[1]!.extras).toMatchObject({ ladingWeight: 10, ladingMoney: 33_000 })
})

test('receivables are summed up before rounding, also on the landscape page', async () => {
  // The sum is 0.012, shown as 0.01. Rounding the three parts first would give 0.00 + 0.00 + 0.00
  // = 0.00. The name also loses its ending 利润中心 in the table.
  const detailList = [
    {
      sapLrzxName: '岚衡苏南建材钢结构一部利润中心',
      receivableMoney1: 0.004,
      receivableMoney2: 0.004,
      receivableMoney3: 0.004,
    },
  ]
  const screen = await openAs('demo', customerInventoryHp, { ...customer, detailList })
  await expect
    .element(screen.getByRole('row', { name: '岚衡苏南建材钢结构一部 0.01 0.00 0.00 0.00' }))
    .toBeVisible()
  // The rows come with the page's parameters, so the landscape page has nothing to request.
  expect(sentTo('crm/receivableReport/getReceivableReportsByCstmr')).toEqual([])
})
