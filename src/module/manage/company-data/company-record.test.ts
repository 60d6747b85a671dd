/*
 * Checks the pages for single records, from the list row they are given to the request for the
 * details. `hold` and `turn` set how the test server answers, `openAs` then opens a page with a
 * row, and `sentTo` tells which fields were requested. The server has to be set before the step
 * that sends the request.
 */
import { expect, test } from 'vitest'
import { openAs, toastSays } from '@tests/app'
import { hold, sentTo, turn } from '@tests/server'
import { recordPages } from './pages'

const HEARING = 'crm/qichaRisk/getCourtNoticeDetail'
/**
 * The markup in `CaseReason` must appear as plain text, so the tests look for the tags themselves.
 */
const row = { Id: 'getTCourtNoticeList.qcc-501.1', CaseReason: '<b>承揽</b>合同纠纷', CaseNo: '民初1899号' }

test('a record shows the data of its list row at once, and all details when they have loaded', async () => {
  // Holding the answer before the page opens ensures that what is visible next comes from the row
  // alone.
  const letGo = hold(HEARING)
  const screen = await openAs('demo', recordPages.hearing, { data: row })
  await expect.element(screen.getByRole('heading', { name: '<b>承揽</b>合同纠纷' })).toBeVisible()
  await expect.element(screen.getByText('民初1899号')).toBeVisible()
  // `query()` looks once without waiting. The label belongs to the details, which are still held
  // back.
  expect(screen.getByText('审判长/主审人').query()).toBeNull()

  letGo()
  await expect.element(screen.getByText('方立群')).toBeVisible()
  await expect.element(screen.getByText('江苏恒屹金属材料有限公司 上海泊宁供应链管理有限公司')).toBeVisible()
  expect(sentTo(HEARING)).toMatchObject([{ id: row.Id }])
})

// The first answer brings its own message, which is shown. The second has none, so the general
// network text takes its place.
test.each([
  ['a refusal', '{"Status":201,"Message":"查询无结果"}', '查询无结果'],
  ['an answer without a result', '{"Status":200}', '网络异常，请重新试试'],
])('%s is shown, the known data stay, and the user can load the details again', async (_, answer, text) => {
  await turn(HEARING, 'answer', { answer })
  const screen = await openAs('demo', recordPages.hearing, { data: row })
  await toastSays(text)
  await expect.element(screen.getByText('民初1899号')).toBeVisible()
  // The server must answer normally again before the click, or the new request would get the same
  // bad answer.
  await turn(HEARING, 'off')
  await screen.getByRole('button', { name: '重新加载' }).click()
  await expect.element(screen.getByText('方立群')).toBeVisible()
})

test('each kind of record is requested by its own id field', async () => {
  // The three id fields hold different values, so the request reveals which one the page has read.
  const sent = (data: object) => ({ Id: 'id', ID: 'ID', NewsId: 'news', ...data })
  await openAs('demo', recordPages.trademark, { data: sent({}) })
  await expect.poll(() => sentTo('crm/tbzinf/getApplicantDetail')).toMatchObject([{ id: 'ID' }])
  await openAs('demo', recordPages.news, { data: sent({}) })
  await expect.poll(() => sentTo('crm/tbzinf/getTNewsinfoDetail')).toMatchObject([{ id: 'news' }])
  const BasicInfoData = { CompanyName: '江苏恒屹金属材料有限公司' }
  await openAs('demo', recordPages.annualReport, { data: sent({ BasicInfoData }) })
  await expect
    .poll(() => sentTo('crm/qichaSituation/getBasicDetailsByName'))
    .toMatchObject([{ keyword: BasicInfoData.CompanyName }])
})

test('the document of a tender opens only if it has a web address', async () => {
  const openSource = async (ContentUrl: string) => {
    await turn('getTenderDetail', 'answer', {
      answer: JSON.stringify({ Status: 200, Result: { ContentUrl } }),
    })
    const screen = await openAs('demo', recordPages.tender, { data: { Id: ContentUrl || 'none' } })
    await screen.getByRole('button', { name: '查看原文' }).click()
    return screen
  }
  // An empty address and one with a scheme other than the web's must end alike, with a message.
  for (const address of ['', 'javascript:alert(1)']) {
    await openSource(address)
    await toastSays('原文不存在，请稍后再试试')
  }
  const screen = await openSource(`${location.origin}/sample/picture/1`)
  const frame = screen.getByTitle('原文')
  // The framed document comes from the app's own origin here. Without `allow-same-origin` the
  // browser gives it an opaque origin, so it can't reach the app's storage or page.
  await expect.element(frame).toHaveAttribute('sandbox', expect.not.stringContaining('same-origin'))
})
