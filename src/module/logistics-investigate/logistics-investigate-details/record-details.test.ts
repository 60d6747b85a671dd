/*
 * Checks the detail pages of warehouse forms, inspection reports and visits: submitting,
 * reviewing, and showing data that is incomplete or partly failed to load. Some tests change a
 * record through the API behind the page, others replace the server's answer with `turn`. Either
 * way the state has to be prepared before the step that reads it.
 */
import { expect, test } from 'vitest'
import type { LogisticsInterview } from '@/api/logistics-interview'
import { getLogisticsInvestReportDetials, saveLogisticsInvestReport } from '@/api/logistics-invest-report'
import { warehouseReview } from '@/api/logistics-warehouse-form'
import { app } from '@/common/app'
import { openAs, signInAs, toastSays, windowsAre } from '@tests/app'
import { sentTo, turn } from '@tests/server'
import { investigateReportDetails, logisticsInterviewDetails, warehouseInfoCollectDetails } from './pages'

/**
 * Used to prove that no visit was submitted.
 */
const SUBMIT = 'crm/logistics/interview/interviewToReview'

test('a review that comes too late shows a toast, and the page reloads the record', async () => {
  const screen = await openAs('ouyangzhenhua', warehouseInfoCollectDetails, { investId: 25_002 })
  const review = screen.getByRole('button', { name: '复核' })
  await expect.element(review).toBeVisible()
  // Rejects the form past the open page, which therefore still offers a review that the server no
  // longer accepts.
  await warehouseReview.reject(25_002, '缺少铁路信息')
  await review.click()
  await screen.getByRole('button', { name: '复核通过' }).click()
  await toastSays('请刷新后再试')
  // Polled because the button disappears only when the reloaded record has arrived.
  await expect.poll(() => review.elements()).toEqual([])
})

test('a submitted report is passed by a reviewer', async () => {
  const writer = await openAs('zhuanghuimin', investigateReportDetails, { investId: 23_004 })
  await writer.getByRole('button', { name: '提交' }).click()
  await writer.getByRole('button', { name: '确认' }).click()
  // Submitting closes the writer's page. Waiting for it makes sure that the reviewer opens the
  // report after it was submitted.
  await windowsAre(0)
  const reviewer = await openAs('logistics', investigateReportDetails, { investId: 23_004 })
  await reviewer.getByRole('button', { name: '复核' }).click()
  await reviewer.getByRole('button', { name: '复核通过' }).click()
  await windowsAre(0)
  // Read from the server, so the test doesn't rely on what a page shows.
  expect(await getLogisticsInvestReportDetials(23_004)).toMatchObject({ reportStatusDesc: '审核通过' })
})

test("a report without its required findings can't be submitted", async () => {
  await signInAs('zhuanghuimin')
  // Only `contactName` and `investInfo` are empty, and the toast has to name exactly these two,
  // not the address or the inspector.
  const findings = { investUserName: '庄慧敏', contactName: '', address: '太仓', investInfo: '' }
  // Saved as the writer, who has to be signed in for this call before any page is open.
  await saveLogisticsInvestReport({ ...findings, id: 23_004, reportStatus: 0, attacheFileIds_1: '' })
  const screen = await openAs('zhuanghuimin', investigateReportDetails, { investId: 23_004 })
  await screen.getByRole('button', { name: '提交' }).click()
  await screen.getByRole('button', { name: '确认' }).click()
  await toastSays('请先修改报告，填写接触人员、考察情况')
  // Status 0 is what was saved above, so the refused attempt changed nothing.
  expect(await getLogisticsInvestReportDetials(23_004)).toMatchObject({ reportStatus: 0 })
})

// The codes may come as a comma-separated text, a number or an array. Code 2 ticks 纵剪 in each
// case, and the 11 in '11,2' mustn't be taken for a code that it merely contains.
test.each(['11,2', 2, [2]])('only the process with exactly this code is ticked: %j', async (processType) => {
  const answer = JSON.stringify({ warehouse: { warehouseName: '1号库' }, processType })
  await turn('warehouse/getDetail', 'answer', { answer })
  const screen = await openAs('logistics', warehouseInfoCollectDetails, { investId: 25_002 })
  await screen.getByText('加工', { exact: true }).click()
  await expect.element(screen.getByRole('checkbox', { name: '纵剪' })).toBeChecked()
  await expect.element(screen.getByRole('checkbox', { name: '开平' })).not.toBeChecked()
})

// The warning has all its texts and is still incomplete, because no warehouse is given. The two
// signings differ only in their photos: without one the form is incomplete, with one it goes on to
// the confirmation.
test.each<[name: string, type: number, texts: object, photos: object[], problem: boolean]>([
  ['a warning without a warehouse', 8, { field1: '1', field2: '2', field3: '3', field4: '4' }, [], true],
  ['a signing without photos', 3, { field0: '1', field1: '1', field2: '2', field3: '3' }, [], true],
  ['a signing with photos', 3, { field0: '1', field1: '1', field2: '2', field3: '3' }, [{ id: 1 }], false],
])('submitting %s', async (_, interviewType, texts, photos, isIncomplete) => {
  // Comes first because the next line reads the id of the signed-in user, which makes him the
  // creator of the visit.
  await signInAs('logistics')
  const createBy = { id: app.getUser().crmUserId }
  const visit: Partial<LogisticsInterview> = {
    proLogisticsInterviewDetail: {
      id: 27_003,
      interviewCode: 'WF1',
      interviewStatus: 0,
      interviewType,
      createBy,
      ...texts,
    },
  }
  await turn('interview/getLogisticsInterviewDetails', 'answer', { answer: JSON.stringify(visit) })
  // Photos come from a request of their own, so they are replaced separately from the visit.
  await turn('getAttachFilesByBusi', 'answer', { answer: JSON.stringify(photos) })
  const screen = await openAs('logistics', logisticsInterviewDetails, { investId: 27_003 })
  await screen.getByRole('button', { name: '提交' }).click()
  const text = isIncomplete ? '请完善表单信息后再提交' : '你确认提交复核?'
  await expect.element(screen.getByText(text)).toBeVisible()
  // Holds for the complete visit, too: its confirmation is shown but never accepted here.
  expect(sentTo(SUBMIT)).toEqual([])
})

test("a visit is shown although its photos haven't loaded", async () => {
  // Only the request for photos fails; the visit itself still loads.
  await turn('getAttachFilesByBusi', 'fail')
  const screen = await openAs('logistics', logisticsInterviewDetails, { investId: 27_003 })
  await expect.element(screen.getByText('签约地点')).toBeVisible()
})
