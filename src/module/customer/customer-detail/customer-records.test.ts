/*
 * Compares the counts on a customer's tiles with the lists behind them, and checks how those lists
 * filter, open and recover from failed requests. The first test calls the API functions directly
 * after signing in; the others open pages and read the requests they sent. Years are worked out
 * from today's date, so the tests don't depend on the year they run in. Several tests let a page
 * load, change the server's behaviour with `turn`, and then go on, so the order of these steps
 * matters.
 */
import { expect, test } from 'vitest'
import { openWindows } from '@/host/windows'
import { getCstmrSubInfoById, type CustomerCounts } from '@/api/customer'
import { findLogisticsFinanceCreditList, getSupplyChainCreditsOf } from '@/api/customer-credits'
import {
  findInterviewDetailListByCstmr,
  getCustomerCreditGrtList,
  getCustProCstmrInvestInfoList,
  getProCstmrSteelList,
} from '@/api/customer-records'
import { getCustomerLogisticsManualPage } from '@/api/logistics-credit'
import { getInterviewDetailListByCustId } from '@/api/logistics-interview'
import { findInventoriesByCustomerId } from '@/api/logistics-inventory'
import { findLogisticsInvests } from '@/api/logistics-invest'
import { findInvestReports } from '@/api/logistics-invest-report'
import { findInvestApplications } from '@/api/invest-application'
import { openAs, signInAs } from '@tests/app'
import { sentTo, turn } from '@tests/server'
import { logisticsCustomerReportList } from '../logistics-customer/pages'
import { customerInterviewList, customerTradeDetails, monitorCustomerList } from './pages'

const VISITS = 'crm/interviewParent/findInterviewDetailListByCstmr'

// '303,503' is one customer with a logistics id and a trade id, so its counts and its lists have
// to cover both ids in the same way.
test.each(['303,503', '512', '530'])(
  'the tiles of customer %s show the number of rows in their lists',
  async (customerId) => {
    await signInAs('demo')
    // A page size of 999 brings the rows in one answer, so that the length of `list` can be
    // compared with the count.
    const all = { customerId, pageNo: 1, pageSize: 999 }
    const reviewed = { customerId, investStatusList: '1,3,5' }
    const any = { interviewType: '', year: '', createDepId: '' }
    const days = { interviewStartTime: '', interviewEndTime: '', createStartTime: '', createEndTime: '' }
    // Pairs the name of a count with the request for its list. The requests start while this array
    // is built and run side by side.
    const lists: [keyof CustomerCounts, Promise<unknown[]>][] = [
      ['cstmrSteelCount', getProCstmrSteelList(reviewed)],
      ['investTimes', getCustProCstmrInvestInfoList(reviewed)],
      ['interviewTimes', findInterviewDetailListByCstmr({ customerId, ...any })],
      ['guaranteeTimes', getCustomerCreditGrtList(customerId, 0)],
      ['lgsFncCreditCount', findLogisticsFinanceCreditList(customerId)],
      ['supplyChainCount', getSupplyChainCreditsOf({ ...all, cstmrId: customerId }).then(({ list }) => list)],
      [
        'lgstInterviewTimes',
        getInterviewDetailListByCustId({ customerId, customerName: '', ...any, ...days }),
      ],
      ['lgstInvestTimes', findLogisticsInvests(all).then(({ list }) => list)],
      ['lgstInvestReportTimes', findInvestReports(all).then(({ list }) => list)],
      ['investApplyCount', findInvestApplications(all).then(({ list }) => list)],
      ['inventoryTimes', findInventoriesByCustomerId({ ...all, ...days }).then(({ list }) => list)],
      [
        'lgstCreditTimes',
        getCustomerLogisticsManualPage({ ...all, queryYearForMB: '' }).then(({ list }) => list),
      ],
    ]
    const { countInfo } = await getCstmrSubInfoById(customerId)
    // Turns the pairs into one object, for example { investTimes: 4 }, so that a failure shows the
    // differing counts together. Counts without a list here are ignored by `toMatchObject`.
    const held = await Promise.all(lists.map(async ([name, list]) => [name, (await list).length]))
    expect(countInfo).toMatchObject(Object.fromEntries(held))
  },
)

test('a tapped count lists its visits, and leaders open only those they may read', async () => {
  const visit = {
    createDate: '2026-03-05 09:07:00',
    interviewType: '10',
    interviewCode: '可读',
    authType: '1',
  }
  // Two visits that differ in `authType`: '1' may be read and '0' may not.
  await turn(VISITS, 'answer', {
    answer: JSON.stringify([
      { ...visit, id: 1 },
      { ...visit, id: 2, interviewCode: '不可读', authType: '0' },
    ]),
  })
  const screen = await openAs('leader', customerInterviewList, { custId: 501 })
  await expect.element(screen.getByRole('heading', { name: '不可读' })).toBeVisible()
  // The visit that may not be read still appears with its name as a heading, but not as something
  // to tap.
  expect(screen.getByRole('button', { name: '不可读' }).elements()).toEqual([])

  await screen.getByRole('tab', { name: '走访统计' }).click()
  await screen.getByRole('button', { name: '走访时间统计' }).click()
  // The latest visit was yesterday.
  const year = String(new Date(Date.now() - 86_400_000).getFullYear())
  await screen.getByRole('row', { name: year }).getByRole('button').click()
  await expect.poll(() => sentTo(VISITS)).toHaveLength(2)
  // Index 0 is the request from opening the page. The tapped row sets `year` alone, so the other
  // two filters stay empty; `grade` comes from the signed-in user.
  expect(sentTo(VISITS)[1]).toMatchObject({ year, interviewType: '', createDepId: '', grade: '2' })
  // Names match by part of the text unless `exact` is set, and 不可读 contains 可读.
  await screen.getByRole('button', { name: '可读', exact: true }).click()
  expect(openWindows()[1]).toMatchObject({ id: 'visited-detail', extras: { interviewId: 1 } })
})

test('a year is sent as its first and last day, together with both ids of the customer', async () => {
  const screen = await openAs('demo', logisticsCustomerReportList, { custId: '303,503' })
  await screen.getByRole('button', { name: '选择年份' }).click()
  const year = new Date().getFullYear() - 1
  await screen.getByRole('button', { name: `${year}年` }).click()
  // Opening the page asks without limits. Choosing 2025, for example, then asks from 2025-01-01 to
  // 2025-12-31.
  await expect
    .poll(() => sentTo('crm/logistics/investReport/findByCustomerId'))
    .toMatchObject([
      { customerId: '303,503', investStartTime: '', investEndTime: '' },
      { customerId: '303,503', investStartTime: `${year}-01-01`, investEndTime: `${year}-12-31` },
    ])
})

test('if another year fails to load, a list and a table mark their old rows, and load that year when the user tries again', async () => {
  const lastYear = `${new Date().getFullYear() - 1}年`
  const chooseYear = async (page: typeof logisticsCustomerReportList) => {
    const screen = await openAs('demo', page, { custId: '303,503' })
    // Matches the total of the list (共…份) or of the table (合计). The first load has to be finished
    // before requests start to fail, or there would be no old rows to keep.
    await expect.element(screen.getByText(/共\d份|合计/)).toBeVisible()
    await turn('crm', 'fail')
    const year = screen.getByRole('button', { name: '选择年份' })
    await year.click()
    await screen.getByRole('button', { name: lastYear }).click()
    await expect.element(screen.getByText('加载失败，以下是之前的内容')).toBeVisible()
    // The button shows the chosen year although the rows are still those from before; the message
    // above them tells the user so.
    await expect.element(year).toHaveTextContent(lastYear)
    await turn('', 'off')
    await screen.getByRole('button', { name: '重新加载' }).click()
    await expect.element(screen.getByText('加载失败')).not.toBeInTheDocument()
  }
  await chooseYear(logisticsCustomerReportList)
  // The last request is the one from 重新加载. Its end date shows that the retry kept the chosen year
  // instead of returning to all years.
  expect(sentTo('crm/logistics/investReport/findByCustomerId').pop()!.investEndTime).toMatch(/-12-31$/)
  await chooseYear(customerTradeDetails)
  expect(sentTo('crm/customer/findCstmrTradeStaticsListAllInOne').pop()).toMatchObject({
    year: lastYear.slice(0, 4),
  })
})

test('a list that failed to load shows no number in its tab, since 0 would be wrong', async () => {
  await turn('getMonitorCustomersList', 'fail')
  const screen = await openAs('demo', monitorCustomerList, { custId: 501, idx: 2 })
  // This 0 is a real result: the other list did load and is empty.
  await expect.element(screen.getByRole('tab', { name: '关注数(0)' })).toBeVisible()
  // `exact` matters here, since 监控数 would also match a tab that reads 监控数(0).
  await expect.element(screen.getByRole('tab', { name: '监控数', exact: true })).toBeVisible()
  await turn('getMonitorCustomersList', 'off')
  await screen.getByRole('button', { name: '重新加载' }).click()
  await expect.element(screen.getByRole('tab', { name: '监控数(5)' })).toBeVisible()
})
