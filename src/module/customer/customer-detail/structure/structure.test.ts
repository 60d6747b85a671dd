/*
 * Checks the structure reports and the industry database as a user sees them, signed in as `boss`.
 * The tests set answers with `turn`, act on the page and then compare both its text and the
 * requests that were sent. Several cases depend on order: an answer must be replaced before the
 * click that asks for it, and one answer is held back so that it arrives after a later one.
 */
import { expect, test } from 'vitest'
import { frontWindow } from '@/host/windows'
import { openAs, toastSays, topWindow } from '@tests/app'
import { hold, isAsking, sentTo, turn } from '@tests/server'
import { customerStructuralAnalysis, customerStructuralChild2, industryDatabase } from '../pages'

/**
 * Shortens the paths of the structure reports. The industry database has another path, so its
 * tests use `sentTo` directly.
 */
const asked = (name: string) => sentTo(`crm/credit/purchaseOverdue/${name}`)

test('a tapped count opens its customers, with the filters that were set', async () => {
  const industry = {
    classifyFirst: '01',
    classifySecond: '101',
    classifyFirstName: '终端用户',
    classifySecondName: '钢结构制造',
    merchantCount: 4,
    chainRatioMerchant: '-3.456',
  }
  await turn('getJykshyfbList', 'answer', {
    answer: JSON.stringify({ sybMerchant: { merchantCount: 9, purchaseOverdueList: [industry] } }),
  })
  const screen = await openAs('boss', customerStructuralAnalysis)
  const section = screen.getByRole('region', { name: '交易客商行业分布' })
  // The answer holds the total 9 but no share; the 100.00% is supplied by the report itself.
  await expect.element(section.getByRole('row', { name: '合计 9 100.00%' })).toBeVisible()
  // "-3.456" is rounded to two decimals, and as a decline it must have the tone 'good'.
  await expect.element(section.getByRole('cell', { name: '-3.46%' })).toHaveAttribute('data-tone', 'good')

  await section.getByRole('button', { name: '销售' }).click()
  await expect
    .poll(() =>
      asked('getJykshyfbList')
        .filter(({ searchType }) => searchType === '1')
        .at(-1),
    )
    .toMatchObject({
      ztype: '销售',
    })
  // `exact` keeps the search from matching other cells whose text merely contains a 4.
  await section.getByRole('cell', { name: '4', exact: true }).getByRole('button').click()
  await expect
    .poll(() => asked('getMerchantDetailList'))
    .toMatchObject([{ ztype: '销售', searchType: '3', classifySecond: '101' }])
  expect(frontWindow()?.id).toBe('customer-structural-child2')
  await expect.element((await topWindow()).getByText('终端用户-钢结构制造').first()).toBeVisible()
})

test('a chosen province stays visible after another filter has removed it from the options', async () => {
  await turn('purchaseOverdue/getProvice', 'answer', {
    answer: JSON.stringify({ provinceList: [{ id: 31, text: '上海市' }] }),
  })
  const screen = await openAs('boss', customerStructuralAnalysis)
  const section = screen.getByRole('region', { name: '交易客商行业分布' })
  await section.getByRole('button', { name: '省份' }).click()
  await screen.getByRole('button', { name: '上海市' }).click()
  // The new, empty list must be in place before the click below, since changing the trade type
  // makes the page ask for provinces again.
  await turn('purchaseOverdue/getProvice', 'answer', { answer: JSON.stringify({ provinceList: [] }) })
  await section.getByRole('button', { name: '采购' }).click()
  await expect.poll(() => asked('getJykshyfbList').at(-1)).toMatchObject({ ztype: '采购', province: '31' })
  // The name can no longer come from the options, so the page must have kept it along with the id
  // 31.
  await expect.element(section.getByRole('button', { name: '省份：上海市' })).toBeVisible()
})

test('missing weights and amounts are shown as "--", and another filter keeps the industry', async () => {
  const row = {
    customerId: 7,
    customerName: '甲',
    officeName: '乙事业部',
    depName: '丙部',
    tradingVolume: 3.2,
  }
  await turn('getMerchantDetailList', 'answer', {
    answer: JSON.stringify({
      tradingVolume: '',
      tradingMoney: 5,
      merchantDetailList: [
        { ...row, tradingVolume: '', tradingMoney: 1520.456 },
        { ...row, tradingMoney: '' },
      ],
    }),
  })
  const extras = { numYear: 2026, numMonth: 3, classifySecond: '101', city: '320100', searchType: 3 } as const
  const screen = await openAs('boss', customerStructuralChild2, extras)
  await expect.element(screen.getByRole('row', { name: '合计 -- / 5.00' })).toBeVisible()
  await expect.element(screen.getByRole('row', { name: '乙事业部 甲 -- / 1,520.46' })).toBeVisible()
  await expect.element(screen.getByRole('row', { name: '乙事业部 甲 3.20 / --' })).toBeVisible()
  await screen.getByRole('button', { name: '采购' }).click()
  await expect
    .poll(() => asked('getMerchantDetailList')[1])
    .toMatchObject({
      beginDate: '202603',
      ztype: '采购',
      classifySecond: '101',
      city: '320100',
    })
})

test('the industry data start with the latest year', async () => {
  const path = 'crm/industrydatabase/proIndustryDatabase/'
  // The latest year is last in the list, so a page that simply took the first entry would show
  // 2019 and fail.
  await turn('proIndustryDatabase/getYearList', 'answer', {
    answer: JSON.stringify({ yearList: [{ year: 2019 }, { year: 2023 }] }),
  })
  const screen = await openAs('boss', industryDatabase)
  await expect.element(screen.getByRole('button', { name: '年份' })).toHaveTextContent('2023年')
  expect(sentTo(`${path}getScatterDiagram`)).toMatchObject([{ year: '2023', searchType: '1' }])
  await screen.getByPlaceholder('请输入客户名称').fill('恒')
  await screen.getByRole('button', { name: '搜索' }).click()
  // The second table request must carry the typed name and still have the year that was set on
  // opening.
  await expect
    .poll(() => sentTo(`${path}getDetailTable`)[1])
    .toMatchObject({ year: '2023', customerName: '恒' })
})

test('the year that the user chooses stays when the answer for the latest year comes last', async () => {
  await turn('proIndustryDatabase/getYearList', 'answer', {
    answer: JSON.stringify({ yearList: [{ year: 2019 }, { year: 2023 }] }),
  })
  // Holds back the table's answer until `letGo` is called, so the user can choose 2019 while the
  // request for 2023 is still open.
  const letGo = hold('proIndustryDatabase/getDetailTable')
  const screen = await openAs('boss', industryDatabase)
  const year = screen.getByRole('button', { name: '年份' })
  await year.click()
  await screen.getByRole('button', { name: '2019年' }).click()
  // The table must be visible before the held answer is released; otherwise the late answer
  // wouldn't be the last to arrive.
  await expect.element(screen.getByRole('table')).toBeVisible()
  letGo()
  // Waits until no request is open. Checking the year earlier could pass before the late answer
  // had any chance to change it.
  await expect.poll(isAsking).toBe(false)
  await expect.element(year).toHaveTextContent('2019年')
})

test('the user can search for a mill even after the industry data failed to load', async () => {
  const TABLE = 'crm/industrydatabase/proIndustryDatabase/getDetailTable'
  await turn(TABLE, 'fail')
  const screen = await openAs('boss', industryDatabase)
  await toastSays('获取列表数据失败！')
  // The failure is lifted only after its message has appeared, so the first load has surely failed
  // before the search is tried.
  await turn(TABLE, 'off')
  await screen.getByPlaceholder('请输入客户名称').fill('恒')
  await screen.getByRole('button', { name: '搜索' }).click()
  await expect.poll(() => sentTo(TABLE).at(-1)).toMatchObject({ customerName: '恒' })
})
