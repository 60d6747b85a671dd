/*
 * Checks the pages about a company's registration data by opening them as the user `demo` and
 * comparing what they show with the requests that reached the test server. `turn` sets the
 * server's answer before the page or button that needs it is used, and `sentTo` lists the requests
 * of one path afterwards. Pages react with a delay, so visible text or a poll is awaited before
 * requests are counted. The paging calls, the share calculation and the tile conditions are
 * checked directly, without reading them from a page.
 */
import { expect, test } from 'vitest'
import { openWindows } from '@/host/windows'
import { getEciHoldingCompanys, getInvestmentList } from '@/api/company-data'
import { openAs, signInAs, toastSays } from '@tests/app'
import { sentTo, turn } from '@tests/server'
import { customerOtherBasicInfo, viewCustomerDetail } from '../pages'
import { companyTiles, type Counts } from './company-tiles'
import { shareAmount } from './registration-subjects'

const INFO = 'crm/tbzinf/getTEciCompanyInfo'
const HOLDERS = 'crm/tbzinf/getQichaList'
const TOP_HOLDERS = 'crm/customer/findTopTenHolderList'
const proCstmrBasicInfo = { qichaCompanyId: 'qcc-501', customerName: '江苏恒屹金属材料有限公司' }

test('a tab loads when it is first shown; only the ten largest shareholders load every time', async () => {
  // Two fields carry markup. The expectations below want `econKind` rendered as HTML with its
  // `onerror` attribute gone, but `no` shown literally, tags included.
  await turn(INFO, 'answer', {
    answer: JSON.stringify({ econKind: '<b>国有</b><img src="x:" onerror="hacked()">', no: '<i>32</i>' }),
  })
  const screen = await openAs('demo', customerOtherBasicInfo, { custId: 501, proCstmrBasicInfo, index: 2 })
  await expect.element(screen.getByText('国有')).toBeVisible()
  expect(screen.getByText('国有').element().tagName).toBe('B')
  expect(document.querySelector('[onerror]')).toBeNull()
  await expect.element(screen.getByText('<i>32</i>')).toBeVisible()
  expect(sentTo(INFO)).toMatchObject([{ qichaCompanyId: 'qcc-501' }])
  // Zero requests here prove that the shareholder tab hasn't loaded in the background while
  // another tab was in front.
  expect(sentTo(HOLDERS)).toHaveLength(0)

  // Each round leaves the shareholder tab and returns to it. The count for the top ten must equal
  // the round number, 1 and then 2, while the count for the other list is still 1 after both
  // rounds.
  for (const times of [1, 2]) {
    await screen.getByRole('tab', { name: '股东信息' }).click()
    await expect.element(screen.getByText('股东信息：共3条')).toBeVisible()
    await screen.getByRole('tab', { name: '十大股东' }).click()
    await expect.poll(() => sentTo(TOP_HOLDERS)).toHaveLength(times)
  }
  expect(sentTo(HOLDERS)).toHaveLength(1)
})

test('without a record the page loads the company first, and without a key it sends no request', async () => {
  const screen = await openAs('demo', customerOtherBasicInfo, { custId: 501, index: 9 })
  await expect.element(screen.getByText('注册资本变更')).toBeVisible()
  // Only `custId` 501 was passed in, so the key `qcc-501` in this request must come from the
  // company that the page loaded first.
  expect(sentTo('crm/tbzinf/getChangeList')).toMatchObject([{ keyNo: 'qcc-501' }])

  const other = await openAs('demo', customerOtherBasicInfo, { custId: 507, index: 2 })
  // Waiting for the empty message first gives the page time to settle. Without it, the zero below
  // could pass merely because nothing had been sent yet.
  await expect.element(other.getByText('暂无数据!')).toBeVisible()
  expect(sentTo(INFO)).toHaveLength(0)
})

test('only key and name of a customer are sent to the outside register, not the rest of its record', async () => {
  const record = { ...proCstmrBasicInfo, bankAccount: '6222 0210' }
  const screen = await openAs('demo', customerOtherBasicInfo, { proCstmrBasicInfo: record, index: 5 })
  await expect.element(screen.getByText('对外投资 ：共23条')).toBeVisible()
  const [sent] = sentTo('crm/tbzinf/getInvestmentList')
  // The whole sorted key list is compared, so `bankAccount` or any other extra field of the record
  // makes the test fail.
  expect(Object.keys(sent!).sort()).toEqual(['_t', 'pageNo', 'pageSize', 'searchKey'])
})

test("lists of the outside register load page by page, and a refusal shows the register's own message", async () => {
  await signInAs('demo')
  // With 23 entries and 10 per page there are 3 pages, and the last one holds 23 - 20 = 3 entries.
  const last = await getInvestmentList({ ...proCstmrBasicInfo, pageNo: 3, pageSize: 10 })
  expect(last).toMatchObject({ count: 23, totalPage: 3 })
  expect(last.list).toHaveLength(3)
  expect((await getEciHoldingCompanys({ ...proCstmrBasicInfo, pageNo: 1, pageSize: 5 })).list).toHaveLength(5)

  // The refusal arrives in an answer whose own `Status` is "201", and its `Message` must appear on
  // the page.
  await turn('getInvestmentList', 'answer', { answer: '{"Status":"201","Message":"查询无结果"}' })
  const screen = await openAs('demo', customerOtherBasicInfo, { custId: 501, proCstmrBasicInfo, index: 5 })
  await expect.element(screen.getByText('查询无结果')).toBeVisible()
  // This answer has to be in place before the reload button is clicked. Although its status is 200
  // and its message reports success, the empty `Result` array is expected to end in the general
  // failure message.
  await turn('getInvestmentList', 'answer', { answer: '{"Status":200,"Message":"查询成功","Result":[]}' })
  await screen.getByRole('button', { name: '重新加载' }).click()
  await toastSays('网络异常，请重新试试')
})

// Capital and ratio may come with or without their units. 500.5 by 33.3 is 166.6665, which is
// rounded to 166.67, whereas 333 gets no added decimals. Missing capital gives "--" in place of a
// number.
test.each([
  ['1000万元人民币', '51%', '510万元人民币'],
  ['1000万元人民币', '33.3%', '333万元人民币'],
  ['500.5', '33.3', '166.67万元人民币'],
  ['7', '33', '2.31万元人民币'],
  [undefined, '33', '--万元人民币'],
])('a share of %s by %s is %s', (capital, ratio, amount) => expect(shareAmount(capital, ratio)).toBe(amount))

test('opening a company of the outside register is recorded, and tiles without entries are grey', async () => {
  const view = { createBy: { userName: '沈国梁' }, company: { companyId: 'qcc-501' } }
  await turn('viewInit', 'answer', { answer: JSON.stringify(view) })
  // `companyId` is empty and `keyNo` is filled, so the `qcc-501` expected in the requests has to
  // be taken from `keyNo`.
  const companyInfo = {
    company: { companyName: '江苏恒屹金属材料有限公司', companyId: '', keyNo: 'qcc-501' },
  }
  const screen = await openAs('demo', viewCustomerDetail, { companyInfo })
  await expect.poll(() => sentTo('crm/tbzinf/getTManageCount')).toHaveLength(1)
  expect(sentTo('crm/customer/viewInit')).toMatchObject([{ qichaCompanyId: 'qcc-501' }])
  await screen.getByRole('button', { name: '对外投资' }).click()
  // Index 0 is the customer page itself, and index 1 is the window that the tile opened.
  expect(openWindows()[1]).toMatchObject({
    extras: { qichaCompanyId: 'qcc-501', classifyFirst: -1, index: 5 },
  })

  // Finds a tile by its title across the groups and calls its third element, the condition for
  // being lit. A misspelt title throws here instead of passing as grey.
  const lit = (title: string, counts: Counts) =>
    companyTiles.flatMap(({ tiles }) => tiles).find(([name]) => name === title)![2]!(counts)
  // Tiles differ when their count is missing: this one stays lit until a count of 0 arrives, the
  // next two are grey. For the last tile one of its two counts is enough, even as the text "2".
  expect(lit('裁判文书', {})).toBe(true)
  expect(lit('裁判文书', { lawsuit: { judgementCount: 0 } })).toBe(false)
  expect(lit('清算信息', {})).toBe(false)
  expect(lit('土地信息', {})).toBe(false)
  expect(lit('土地信息', { business: { landPublishCount: 0, landPurchaseCount: '2' } })).toBe(true)
})
