/*
 * Tests the monitoring of customers: the list of risk events, the page of one company, the periods
 * of the filter and the choice of customers to watch. Apart from the periods, which call `datesOf`
 * directly, each test opens a page, taps through it and then compares the open windows, the
 * visible text or the requests that reached the server. Where the content of an event matters,
 * `turn` makes the server answer with a list written in the test.
 */
import { expect, test, vi } from 'vitest'
import { openWindows, pressBack } from '@/host/windows'
import { datesOf } from '@/records/monitor/risk-types'
import { openAs, toastSays, windowsAre } from '@tests/app'
import { sentTo, turn } from '@tests/server'
import { customerMonitorList, customerSelectList, monitorHome } from './pages'

const EVENTS = 'crm/monitor/findPageByexternalId'
const BROWSE = 'crm/monitor/browse'

test('a tap on a risk event opens its page, or asks first and then opens the customer', async () => {
  const customer = { id: 501, customerName: '江苏恒屹金属材料有限公司', customerType: 1 }
  // Type 14 has a page in `riskPages` and type 4 has none, which leads to the two different taps
  // below. The blanks around 未读 and the mix of number and text in `status` are part of the test;
  // status 3 must read 已上报 and '0' 未上报.
  const list = [
    { id: 1, type: '14', typeName: '司法拍卖', corpName: '甲公司', read: ' 未读 ', status: 3, customer },
    { id: 2, type: '4', typeName: '法定代表人', corpName: '乙公司', read: '未读', status: '0', customer },
  ]
  await turn(EVENTS, 'answer', { answer: JSON.stringify({ count: 2, totalPage: 1, list }) })
  const screen = await openAs('demo', customerMonitorList)
  const card = (name: string) => screen.getByRole('article').filter({ hasText: name })
  await screen.getByRole('tab', { name: '风险动态' }).click()
  await screen.getByRole('button', { name: '甲公司' }).click()
  await windowsAre(2)
  // The events in the answer have no `msource`, so the '2' must have been added on the way to the
  // page.
  expect(openWindows()[1]).toMatchObject({ id: 'monitor-auction-detail', extras: { data: { msource: '2' } } })
  pressBack()
  await windowsAre(1)
  // The card changes after the return without a new answer from the server, whose fixed list still
  // says 未读.
  await expect.element(card('甲公司')).toHaveTextContent('已读')

  await screen.getByRole('button', { name: '乙公司' }).click()
  // Searches the whole document instead of `screen` and takes the last match in document order.
  // `waitFor` repeats the search as long as the `expect` inside it fails, so the button may appear
  // late.
  const button = (name: string) =>
    vi.waitFor(() => {
      const found = [...document.querySelectorAll('button')].filter((each) =>
        each.textContent?.includes(name),
      )
      expect(found).not.toEqual([])
      return found.at(-1)!
    })
  ;(await button('马上查看')).click()
  await windowsAre(2)
  expect(openWindows()[1]).toMatchObject({ id: 'customer-detail', extras: { custId: 501, customerType: 1 } })
  // Both events are reported as read, also the one that led to the customer instead of a page of
  // its own.
  await expect.poll(() => sentTo(BROWSE)).toMatchObject([{ id: '1' }, { id: '2' }])
  pressBack()

  // For the companies of all users, the list shows whether an event has been reported.
  await screen.getByRole('tab', { name: '全部监控的客户' }).click()
  await screen.getByRole('tab', { name: '风险动态' }).click()
  await expect.element(card('甲公司')).toHaveTextContent('已上报')
  await expect.element(card('乙公司')).toHaveTextContent('未上报')
  await screen.getByRole('button', { name: '风险大类' }).click()
  ;(await button('司法诉讼')).click()
  // The last request belongs to the list for all users, with `isDel` '0' and the chosen group. The
  // first one, checked below, came from the user's own list and had neither.
  await expect
    .poll(() => sentTo(EVENTS).at(-1))
    .toMatchObject({ isDel: '0', mainType: 'so2', type: '', status: '' })
  expect(sentTo(EVENTS)[0]).toMatchObject({ isDel: '', mainType: '', type: '', status: '' })
})

test('opened for bad news, the page of a company shows that tab first', async () => {
  const data = { customerName: '江苏恒屹金属材料有限公司', externalId: 'qcc-501', customerId: 501 }
  const screen = await openAs('demo', monitorHome, { data, idx: 1 })
  await expect.element(screen.getByRole('tab', { name: '消极舆情 3', selected: true })).toBeVisible()
  await expect.element(screen.getByRole('button', { name: '查询' })).not.toBeInTheDocument()
  // Exactly one news request is expected, already limited to negative news, so the other tab
  // hasn't loaded anything from this address.
  expect(sentTo('crm/monitor/findMonitorNewsPage')).toMatchObject([{ customerId: '501', impact: 'negative' }])
})

test("a company that isn't a customer shows no news of other companies", async () => {
  // The same company as in the test before, but without a `customerId`.
  const data = { customerName: '江苏恒屹金属材料有限公司', externalId: 'qcc-501' }
  const screen = await openAs('demo', monitorHome, { data, idx: 1 })
  await expect.element(screen.getByText('暂无数据!')).toBeVisible()
})

// Seen from 5 March 2026, period 1 starts 7 days earlier, period 2 starts 30 days earlier and
// period 3 starts on 1 January. The empty period has no limits at all.
test.each([
  ['', '', ''],
  ['1', '2026-02-26', '2026-03-05'],
  ['2', '2026-02-03', '2026-03-05'],
  ['3', '2026-01-01', '2026-03-05'],
])('the period "%s" goes from %s to %s', (period, beginDate, endDate) => {
  // Months count from 0 in `Date`, so 2 is March.
  expect(datesOf(period, new Date(2026, 2, 5))).toEqual({ beginDate, endDate })
})

test('customers are monitored in the order in which the user ticked them', async () => {
  const screen = await openAs('nobody', customerSelectList)
  await screen.getByRole('button', { name: '搜索' }).click()
  await toastSays('请输入客户名称关键字再查询')
  await screen.getByPlaceholder('请输入客户名称关键字').fill('有限公司')
  await screen.getByRole('button', { name: '搜索' }).click()
  const boxes = screen.getByRole('checkbox')
  await expect.element(boxes.first()).toBeVisible()
  // Some of the customers found may be watched already, so they are counted before the taps and
  // the check expects two more.
  const watched = screen.getByText('已监控').elements().length
  // The second box is ticked before the first, so that the order of ticking differs from the order
  // on the screen.
  await boxes.nth(1).click()
  await boxes.nth(0).click()
  await screen.getByRole('button', { name: '确定' }).click()
  await expect.poll(() => screen.getByText('已监控').elements()).toHaveLength(watched + 2)
  const { keyWord } = sentTo('crm/monitor/addConcernompany')[0] as { keyWord: string }
  const [first, second] = keyWord.split('|').map(Number)
  // `keyWord` holds the ids joined by "|". The check relies on the second customer in the list
  // having a higher id than the first, so a higher id in front means that the order of the ticks
  // was kept.
  expect(first).toBeGreaterThan(second!)
})
