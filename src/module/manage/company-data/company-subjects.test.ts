/*
 * Checks the pages that show a company's data by subject: when a subject is requested, with which
 * fields, and what appears if the answer is late, empty, refused or failed. The tests set the
 * server's behaviour with `turn`, switch between subjects, tabs or filters as a user would, and
 * compare the screen with the requests in `sentTo`. Where something must not happen, they first
 * wait until it would have happened. A setting made with `turn` stays in force within a test until
 * it is replaced or turned off.
 */
import { expect, test } from 'vitest'
import { openWindows } from '@/host/windows'
import { openAs, toastSays, topWindow } from '@tests/app'
import { isAsking, sentTo, turn } from '@tests/server'
import { managementInfo, pdfView } from '../management-info/pages'
import { qualificationPermitInfo } from '../qualification-permit/pages'
import { riskBasicInfo } from '../risk-assessment/pages'

const company = { customerName: '江苏恒屹金属材料有限公司', qichaCompanyId: 'qcc-501' }
/**
 * The expected years follow the clock, so the tests don't go out of date.
 */
const year = new Date().getFullYear()

test('a subject loads when it is first shown, and again only if it was empty', async () => {
  // The name of the parent company differs from the customer's own, which shows that the request
  // for taxes uses the parent's name when there is one.
  const proCstmrBasicInfo = {
    customerName: '恒屹无锡分公司',
    parentCompanyName: company.customerName,
    qichaCompanyId: 'qcc-501',
  }
  const screen = await openAs('demo', riskBasicInfo, { proCstmrBasicInfo, index: 13 })
  await expect.element(screen.getByText('共2条')).toBeVisible()
  expect(sentTo('crm/tbzinf/getTTaxOweList')).toMatchObject([
    { keyWord: company.customerName, pageNo: '1', pageSize: '10' },
  ])

  const choose = async (title: string) => {
    await screen.getByRole('button', { name: '全部栏目' }).click()
    await screen.getByRole('button', { name: title }).click()
  }
  // This answer must be set before the subject is first chosen, because a filled list wouldn't be
  // requested again.
  await turn('getTEciOperateexceptionList', 'answer', { answer: '{"Status":200,"Result":[]}' })
  await choose('经营异常')
  await expect.element(screen.getByText('暂无数据!')).toBeVisible()
  // Leaving and returning is what triggers the second request for the empty subject. The tax list
  // is left and shown again on the same path, but has rows, so it stays at one request.
  await choose('欠税公告')
  await choose('经营异常')
  await expect.poll(() => sentTo('crm/qichaRisk/getTEciOperateexceptionList')).toHaveLength(2)
  // This request names the company by its `searchKey`.
  expect(sentTo('crm/qichaRisk/getTEciOperateexceptionList')[1]).toMatchObject({ searchKey: 'qcc-501' })
  expect(sentTo('crm/tbzinf/getTTaxOweList')).toHaveLength(1)
})

test('each source of a subject shows its own rows, even if its answer comes late', async () => {
  // The first source takes 400 ms, so its answer comes after the user has moved to the other tab.
  await turn('getTEciLicensList', 'slow', { ms: '400' })
  const screen = await openAs('demo', qualificationPermitInfo, company)
  await screen.getByRole('tab', { name: '信用中国' }).click()
  await expect.element(screen.getByText('共12条')).toBeVisible()
  // Waiting 500 ms outlasts the delay of 400 ms. Before that, the right rows would prove nothing
  // about the late answer.
  await new Promise((resolve) => setTimeout(resolve, 500))
  await expect.element(screen.getByRole('button', { name: '排污许可' }).first()).toBeVisible()
  await screen.getByRole('button', { name: '排污许可' }).first().click()
  await expect.poll(() => openWindows()).toHaveLength(2)
  // The address shows that the row is opened as a record of its own source, not merely that its
  // text is right.
  expect(openWindows()[1]!.page.address).toBe('manage/qualification-permit/eciLicens-detail')
})

test('a message of the outside register is shown in its list, and only when the user looks at it', async () => {
  // Joins the texts of all toasts in the document, so a message is found whichever window caused
  // it.
  const toasts = () => [...document.querySelectorAll('.van-toast')].map((toast) => toast.textContent).join()
  // The answer has both a message and an empty list. The message must win over the text for no
  // data and the count of 0.
  const refusal = { Status: 201, Message: '未查到欠税记录', Result: [] }
  await turn('getTTaxOweList', 'answer', { answer: JSON.stringify(refusal) })
  const taxes = await openAs('demo', riskBasicInfo, { ...company, index: 13 })
  await expect.element(taxes.getByText(refusal.Message)).toBeVisible()
  expect(taxes.getByText(/暂无数据|共0条/).query()).toBeNull()
  expect(toasts()).not.toContain(refusal.Message)
  await turn('getTTaxOweList', 'off')
  await taxes.getByRole('button', { name: '重新加载' }).click()
  await expect.element(taxes.getByText('共2条')).toBeVisible()

  // The second list loads while it is hidden.
  const path = 'crm/tbzinf/getTCreditChinaEciLicensList'
  await turn(path, 'fail')
  const permits = await openAs('demo', qualificationPermitInfo, company)
  // While nothing has been sent, the expression is 0, not `true`, so the poll goes on. It ends
  // when the request has been sent and no answer is pending, and only then does a missing toast
  // mean anything.
  await expect.poll(() => sentTo(path).length && !isAsking()).toBe(true)
  // The failure has already happened, but belongs to a tab that the user hasn't seen. The toast
  // must wait for the click on that tab.
  expect(toasts()).not.toContain('网络异常')
  await permits.getByRole('tab', { name: '信用中国' }).click()
  await toastSays('网络异常，请重新试试')
})

test('customers are listed by year, the current one first; without an index the user chooses a subject', async () => {
  const screen = await openAs('demo', managementInfo, { customerName: company.customerName })
  // Without an index no subject is chosen yet, so the financial data must not be requested.
  expect(sentTo('crm/qichaSituation/getIndicator')).toHaveLength(0)
  await screen.getByRole('button', { name: '客户' }).click()
  const asked = () => sentTo('crm/qichaSituation/getCustomerList').map((fields) => fields.year)
  // There is one request for each of four years, newest first: in 2030 they would be 2030, 2029,
  // 2028 and 2027. The fields arrive as strings.
  await expect.poll(() => asked()).toEqual([0, 1, 2, 3].map((before) => String(year - before)))
})

test('choosing another tone of the news clears the category', async () => {
  const screen = await openAs('demo', managementInfo, { customerName: company.customerName, index: 17 })
  const choose = async (what: string, option: string) => {
    await screen.getByRole('button', { name: what }).click()
    // An exact match keeps an option from being confused with a longer name that contains it.
    await screen.getByRole('button', { name: option, exact: true }).click()
  }
  await choose('类别', '法律纠纷')
  await choose('情感', '消极')
  // Further pages of the list are left out, so one entry remains for each choice of filters: none,
  // then category 20, then tone 1 with the category emptied again.
  await expect
    .poll(() =>
      sentTo('crm/tbzinf/gettNewsinfoList')
        .filter(({ pageNo }) => pageNo === '1')
        .map(({ emotion, category }) => [emotion, category]),
    )
    .toEqual([
      ['', ''],
      ['', '20'],
      ['1', ''],
    ])
})

// The index opens the subject named by the title, so 17 is the news and 1 the financial data. Both
// must recover, though one is a list and the other a statement.
test.each([
  ['gettNewsinfoList', 17, '新闻舆情', '共18条'],
  ['getIndicator', 1, '财务数据', '营业总收入'],
])('if %s has failed, the subject loads again when its tab is shown', async (path, index, title, text) => {
  await turn(path, 'fail')
  const screen = await openAs('demo', managementInfo, { customerName: company.customerName, index })
  await toastSays('网络异常，请重新试试')
  await turn(path, 'off')
  // Visits another subject and comes back. No reload button is pressed, so showing the subject
  // again must be enough to request it.
  for (const tab of ['债券信息', title]) {
    await screen.getByRole('button', { name: '全部栏目' }).click()
    await screen.getByRole('button', { name: tab }).click()
  }
  await expect.element(screen.getByText(text)).toBeVisible()
})

test('a statement is that of the chosen kind and period, even if an older answer arrives last', async () => {
  const screen = await openAs('demo', managementInfo, { customerName: company.customerName, index: 1 })
  await expect.element(screen.getByText('营业总收入')).toBeVisible()
  const choosePeriod = async (text: string) => {
    await screen.getByRole('button', { name: '报告期' }).click()
    await screen.getByRole('button', { name: text }).click()
  }
  const asked = () => sentTo('crm/qichaSituation/getIndicator').map((fields) => fields.year)
  // Opening the page already sends requests. Their number is noted so that the later comparison
  // covers just those caused by choosing a period.
  const before = asked().length

  await choosePeriod(`${year - 2}年中报`)
  await expect.element(screen.getByText('596,608,320.00')).toBeVisible()
  await choosePeriod(`${year - 2}年一季度`)
  await expect.element(screen.getByText('292,216,320.00')).toBeVisible()
  // Both periods lie in the same year, so the second is shown from the answer already loaded and a
  // single request is expected.
  expect(asked().slice(before)).toEqual([String(year - 2)])

  // The income statement now takes 400 ms, and the cash flow statement is chosen meanwhile, so the
  // older answer arrives last.
  await turn('getIncomeStatement', 'slow', { ms: '400' })
  await screen.getByRole('button', { name: '利润表' }).click()
  await screen.getByRole('button', { name: '现金流量表' }).click()
  await expect.element(screen.getByText('收到的税费返还')).toBeVisible()
  // The cash flow statement is checked once before and once after this wait, which outlasts the
  // slow answer. A late answer that replaced it would show up in the second check.
  await new Promise((resolve) => setTimeout(resolve, 500))
  await expect.element(screen.getByText('收到的税费返还')).toBeVisible()
  expect(screen.getByText('税金及附加').query()).toBeNull()
})

test('a rating opens its report, or asks which one', async () => {
  const screen = await openAs('demo', managementInfo, { customerName: company.customerName, index: 10 })
  await screen.getByRole('button', { name: '华诚资信评估有限公司' }).click()
  const ratings = await topWindow()
  const rating = ratings.getByRole('button', { name: '华诚资信评估有限公司' })
  // The third rating has no report and gives a message. The first has several, so the user must
  // pick one.
  await rating.nth(2).click()
  await toastSays('暂无评级报告')
  await rating.first().click()
  await ratings.getByRole('button', { name: '报告2' }).click()
  await expect.poll(() => openWindows()).toHaveLength(3)
  // The choice of the second report must reach the viewer's address, not just open a viewer.
  expect(openWindows()[2]!.extras).toMatchObject({ url: expect.stringContaining('part=2') })
})

test('a report that fails to load can be opened in the browser, but only if it has a web address', async () => {
  const screen = await openAs('demo', pdfView, { url: `${location.origin}/api/none.pdf` })
  // With the first document the PDF viewer has to load, too.
  await expect.element(screen.getByText('文件加载失败'), { timeout: 15_000 }).toBeVisible()
  await expect.element(screen.getByRole('button', { name: '用浏览器打开' })).toBeVisible()
  // This address can't be opened in a browser tab as a document, so a text replaces the offer.
  const other = await openAs('demo', pdfView, { url: 'javascript:alert(1)' })
  await expect.element(other.getByText('这份报告没有可以打开的地址')).toBeVisible()
})
