/*
 * Checks the logistics pages of a customer: following, the stock tile, the filter of a tab and
 * incomplete data. Tests open a page as the user logistics and compare what is drawn with the
 * requests sent, or fix the server's answer where exact numbers or a broken record are needed.
 */
import { expect, test } from 'vitest'
import { fire } from '@/host/windows'
import { openAs, toastSays } from '@tests/app'
import { sentTo, turn } from '@tests/server'
import { logisticsCustomerDetail, logisticsCustomerDetailC, logisticsCustomerInterviewList } from './pages'

const RECORD = 'crm/customer/getCstmrSubInfoById'
const VISITS = 'crm/logistics/interview/getInterviewDetailListByCustId'

test('the page counts the logistics side, which the user follows separately from the trade side', async () => {
  // The short name passed in differs from the heading expected next, which shows that the name
  // comes from the loaded record.
  const screen = await openAs('logistics', logisticsCustomerDetailC, { custId: 512, custName: '太仓' })
  await expect.element(screen.getByRole('heading', { name: '太仓新泾仓储有限公司' })).toBeVisible()
  await expect.element(screen.getByText('共2个')).toBeVisible()
  // Absence is checked after the heading and a count have appeared; on a page still loading it
  // would hold for nothing.
  expect(screen.getByText('查看贸易客户资料').elements()).toEqual([])
  expect(screen.getByRole('button', { name: '报告', exact: true }).elements()).toEqual([])
  await screen.getByRole('button', { name: '求关注' }).click()
  await toastSays('关注成功')
  await screen.getByRole('button', { name: '已关注' }).click()
  await toastSays('取消关注成功')
  // The value 2 marks the logistics side in following and unfollowing alike, so the trade side
  // stays untouched; crmAttr below does the same for the record.
  expect(sentTo('crm/comment/save')).toMatchObject([{ businessId: '512', comments: '2' }])
  expect(sentTo('crm/comment/deleteByUserId')).toMatchObject([{ businessId: '512', comments: '2' }])
  fire(logisticsCustomerDetailC, 'refresh')
  await expect.poll(() => sentTo(RECORD)).toHaveLength(2)
  expect(sentTo(RECORD)[1]).toMatchObject({ id: '512', crmAttr: '2' })
})

// The limit is in units of ten thousand tonnes: 2 allows 20,000, so exactly 20,000 is still within
// and 20,001 is bad. Without a stock figure the tile shows its label alone, with no tone.
test.each([
  [{ dayActualWeight: 20_000, creditWeights: 2 }, '日库存20,000.000吨', 'within'],
  [{ dayActualWeight: 20_001, creditWeights: 2 }, '日库存20,001.000吨', 'bad'],
  [{ creditWeights: 2 }, '日库存', undefined],
])('with %o the stock says "%s"', async (countInfo, text, tone) => {
  const proCstmrBasicInfo = { id: 512, customerName: '太仓' }
  await turn('getCstmrSubInfoById', 'answer', { answer: JSON.stringify({ proCstmrBasicInfo, countInfo }) })
  const screen = await openAs('logistics', logisticsCustomerDetailC, { custId: 512 })
  const tile = screen.getByRole('button', { name: '日库存' })
  await expect.element(tile).toBeVisible()
  expect(tile.element().textContent).toBe(text)
  // With no toned element the lookup yields undefined, which is what the third case expects.
  expect(tile.element().querySelector<HTMLElement>('[data-tone]')?.dataset.tone).toBe(tone)
})

test('on the older page, a tap on a tab clears its filter', async () => {
  const screen = await openAs('logistics', logisticsCustomerDetail, {
    custId: 512,
    custName: '太仓新泾仓储物流中心有限公司',
  })
  await expect.element(screen.getByRole('heading', { name: '太仓新泾仓储物流中心有限公司' })).toBeVisible()
  const tab = screen.getByRole('tab', { name: '物流走访' })
  const filter = screen.getByRole('button', { name: '查询', exact: true })
  await expect.element(screen.getByText('岚衡物流有限公司')).toBeVisible()
  // The first tab has no filter, so the button must appear with the visits tab.
  expect(filter.elements()).toEqual([])
  await tab.click()
  await expect.element(screen.getByText('共走访：5次')).toBeVisible()
  await filter.click()
  await screen.getByRole('button', { name: '风险预警' }).click()
  await screen.getByRole('button', { name: '查询', exact: true }).last().click()
  // The filtered request has to be out before the tab is tapped again, or the order checked below
  // would not be certain.
  await expect.poll(() => sentTo(VISITS)).toHaveLength(2)
  await tab.click()
  // Type 8 is the chosen 风险预警; the empty last value shows that tapping the open tab loads the
  // visits again without it.
  await expect.poll(() => sentTo(VISITS).map(({ interviewType }) => interviewType)).toEqual(['', '8', ''])
})

test('a visit without its form is left out, the others are shown', async () => {
  // The first entry lacks proLogisticsInterviewDetail. It must neither break the list nor be
  // counted, so two entries give 共1次.
  const answer = '[{"createDepName":"甲"},{"proLogisticsInterviewDetail":{"id":1,"interviewCode":"WF1"}}]'
  await turn(VISITS, 'answer', { answer })
  const screen = await openAs('logistics', logisticsCustomerInterviewList, { custId: 512 })
  await expect.element(screen.getByRole('button', { name: 'WF1' })).toBeVisible()
  await expect.element(screen.getByText('共1次')).toBeVisible()
})
