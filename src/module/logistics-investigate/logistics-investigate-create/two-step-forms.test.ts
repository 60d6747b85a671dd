/*
 * Tests the forms with two steps, for reports and for visits: the first step already stores the
 * record, and the second completes it. Later saves must carry the id from the first one, otherwise
 * going back, leaving early or starting on another company would create duplicates or overwrite
 * the wrong record. `hold` delays an answer and `turn` changes it, while `pressBack` and
 * `openPage` leave and reopen the forms. The window count tells the state: two while the second
 * step lies over the first, none when both have closed.
 */
import { expect, test } from 'vitest'
import { drawnWindows, openPage, pressBack } from '@/host/windows'
import { getLogisticsInvestReportDetials, reportReview } from '@/api/logistics-invest-report'
import { openAs, toastSays, topWindow, windowsAre } from '@tests/app'
import { hold, sentTo, turn } from '@tests/server'
import {
  investigateReportCreateFirst,
  investigateReportCreateSecond,
  logisticsInterviewCreate,
  logisticsInterviewUsualCreate,
} from './pages'

/**
 * The first step of a report saves to `HEAD`, its second to `FINDINGS`. A visit uses `VISIT` and
 * `TEXTS` in the same way.
 */
const HEAD = 'crm/logisticsInvestigateDetails/addLogisticsInvestReportForWarehouse'
const FINDINGS = 'crm/logisticsInvestigateDetails/saveLogisticsInvestReport'
const VISIT = 'crm/logisticsInvestigateDetails/saveLogisticsInterview'
const TEXTS = 'crm/logisticsInvestigateDetails/saveInterviewForUsual'
const hall = { customerId: 512, customerName: '太仓新泾仓储有限公司', isChecked: true }

type Screen = Awaited<ReturnType<typeof topWindow>>
/**
 * Without `exact`, a name would also match longer names that contain it.
 */
const tap = (screen: Screen, name: string) => screen.getByRole('button', { name, exact: true }).click()

test('going back and forth between the two steps creates one report, which is submitted when it is complete', async () => {
  const first = await openAs('logistics', investigateReportCreateFirst, hall)
  await tap(first, '下一步')
  await expect.element(first.getByText('请选择客户类型')).toBeVisible()
  await first.getByRole('button', { name: /^客户类型/ }).click()
  await first.getByText('仓储类').click()
  await tap(first, '下一步')
  await windowsAre(2)
  await (await topWindow()).getByPlaceholder('请输入考察人员').fill('韩立群')
  await tap(await topWindow(), '上一步')
  await windowsAre(1)
  // The user adds the missing warehouse, and finds the texts of the second step unchanged.
  await first.getByRole('button', { name: /^仓库名称/ }).click()
  await first.getByText('太仓新泾仓储1号库').click()
  await tap(first, '下一步')
  await windowsAre(2)
  // The first request creates the report with `reportStatus` '0' and an empty warehouse. The
  // second one, after the detour, must carry the id that the server gave it.
  const [begun, again] = sentTo(HEAD)
  expect(begun).toMatchObject({ id: '', classifySecond: '301', reportStatus: '0', warehouseId: '' })
  expect(Number(again!.id)).toBeGreaterThan(23_000)
  expect(Number(again!.warehouseId)).toBeGreaterThan(0)

  const second = await topWindow()
  await expect.element(second.getByPlaceholder('请输入考察人员')).toHaveValue('韩立群')
  await tap(second, '提交')
  await expect.element(second.getByText('请填写接触人员')).toBeVisible()
  // Each field gets its own label as text, which is why `address` is '地址' in the request below.
  for (const label of ['接触人员', '地址', '考察情况'])
    await second.getByPlaceholder(`请输入${label}`).fill(label)
  await tap(second, '提交')
  await toastSays('提交成功')
  await windowsAre(0)
  // A single request, since the first 提交 stopped at the missing fields. It has the id from the
  // first step, and its status has gone from '0' to '1'.
  expect(sentTo(FINDINGS)).toMatchObject([
    { id: again!.id, reportStatus: '1', investUserName: '韩立群', address: '地址' },
  ])
})

test.each([
  ['', false],
  [' that is still being saved', true],
])('a report for another company never overwrites the one%s that the user has left', async (_, isSlow) => {
  const choose = async (field: RegExp, text: string) => {
    const screen = await topWindow()
    await screen.getByRole('button', { name: field }).click()
    await screen.getByText(text, { exact: true }).click()
  }
  const tapOnTop = async (name: string) => tap(await topWindow(), name)
  const findings = async () => (await topWindow()).getByPlaceholder('请输入考察情况')
  await openAs('logistics', investigateReportCreateFirst)
  await choose(/^考察客户/, '太仓新泾仓储有限公司')
  await choose(/^客户类型/, '仓储类')
  // In the slow case the answer waits until `letGo` is called, so the user leaves and reopens the
  // form while the save is still under way.
  const letGo = isSlow ? hold('addLogisticsInvestReportForWarehouse') : () => {}
  await tapOnTop('下一步')
  if (!isSlow) {
    await windowsAre(2)
    await (await findings()).fill('太仓的考察情况')
    pressBack()
  }
  pressBack()
  await windowsAre(0)
  openPage(investigateReportCreateFirst)
  if (isSlow) {
    // The late answer belongs to the form that is open again, so the second step now appears above
    // it. Going back leads to the first step, where both cases meet.
    letGo()
    await windowsAre(2)
    pressBack()
    await windowsAre(1)
  }

  // The form is as he left it, but its company can't be changed any more.
  await expect.element((await topWindow()).getByText(/^这份已经保存过/)).toBeVisible()
  // The company is no longer a button: choosing another one here would turn the stored report into
  // a report about someone else.
  expect((await topWindow()).getByRole('button', { name: /^考察客户/ }).elements()).toEqual([])
  await tapOnTop('新建一份')
  await choose(/^考察客户/, '嘉兴泊远仓储有限公司')
  await choose(/^客户类型/, '仓储类')
  await tapOnTop('下一步')
  await windowsAre(2)
  // Empty findings prove that the new report didn't take over the texts of the one left behind.
  await expect.element(await findings()).toHaveValue('')
  // Two empty ids mean two created reports; the id of the first in the second request would have
  // overwritten it.
  expect(sentTo(HEAD)).toMatchObject([{ id: '' }, { id: '' }])
  // The slow case never typed any findings, so it has no texts to look for.
  if (isSlow) return

  // The first report waits with all its texts until the user opens it.
  const waiting = drawnWindows().find(
    ({ parkedUntil, page }) => parkedUntil && page === investigateReportCreateFirst,
  )
  // Opening the page with what the waiting window is showing brings back that window instead of an
  // empty form.
  openPage(investigateReportCreateFirst, waiting!.showing)
  const company = (await topWindow()).getByRole('button', { name: '考察客户：太仓新泾仓储有限公司' })
  await expect.element(company).toBeVisible()
  await tapOnTop('下一步')
  // Two steps for each of the two reports make four windows.
  await windowsAre(4)
  await expect.element(await findings()).toHaveValue('太仓的考察情况')
})

test('if the user leaves during the first save, the reopened form continues the same report', async () => {
  const first = await openAs('logistics', investigateReportCreateFirst, hall)
  await first.getByRole('button', { name: /^客户类型/ }).click()
  await first.getByText('仓储类').click()
  const letGo = hold('addLogisticsInvestReportForWarehouse')
  await tap(first, '下一步')
  pressBack()
  // The answer comes when the user has already left, and the form must still remember the new id.
  letGo()
  await toastSays('保存成功')
  openPage(investigateReportCreateFirst, hall)
  // The customer type isn't chosen again: the reopened form still has it, or this step would be
  // refused.
  await tap(await topWindow(), '下一步')
  await windowsAre(2)
  const [begun, again] = sentTo(HEAD)
  expect(begun!.id).toBe('')
  expect(Number(again!.id)).toBeGreaterThan(23_000)
})

test('a changed visit keeps its date and its visitors, and a refused one stays open', async () => {
  const first = await openAs('logistics', logisticsInterviewCreate, { investId: 27_001 })
  await expect.element(first.getByText('日常走访')).toBeVisible()
  // The button's accessible name begins with the label, but its text is the date alone, so it can
  // be compared with the sent value.
  const date = first
    .getByRole('button', { name: /^走访日期/ })
    .element()
    .textContent!.trim()
  await tap(first, '下一步')
  await windowsAre(2)
  const [sent] = sentTo(VISIT)
  // The dots are part of flat field names. They don't describe nested objects.
  expect(sent).toMatchObject({
    id: '27001',
    'proLogisticsInterviewDetail.interviewDate': date,
    'proLogisticsInterviewDetail.interviewUserNames': '韩立群',
  })
  expect(sent).not.toHaveProperty('warehouseId')

  const second = await topWindow()
  // A refusal is a definite answer, unlike a lost one: both windows stay open, and the same button
  // works once the server accepts again.
  await turn(TEXTS, 'refuse')
  await tap(second, '提交')
  await toastSays('服务器拒绝了这次操作')
  await windowsAre(2)
  await turn(TEXTS, 'off')
  await tap(second, '提交')
  await toastSays('提交成功。')
  await windowsAre(0)
  expect(sentTo(TEXTS).map(({ interviewStatus }) => interviewStatus)).toEqual(['1', '1'])
})

test('the second step shows what was changed elsewhere since the first one was saved', async () => {
  // The address passed along is deliberately outdated. The form has to show the one that the
  // server has now.
  const reportDetails = { id: 23_004, address: '旧地址' }
  const screen = await openAs('zhuanghuimin', investigateReportCreateSecond, { reportDetails, title: '修改' })
  const { address } = (await getLogisticsInvestReportDetials(23_004))!
  await expect.element(screen.getByPlaceholder('请输入地址')).toHaveValue(address!)
})

test("a report that was reviewed meanwhile can't be changed, and the form keeps its text", async () => {
  const first = await openAs('zhuanghuimin', investigateReportCreateFirst, { investId: 23_004 })
  await tap(first, '下一步')
  await windowsAre(2)
  const second = await topWindow()
  const text = second.getByPlaceholder('请输入考察情况')
  await text.fill('场地已硬化')
  // The review goes through the API while the second step stays open with unsaved text, so the
  // form doesn't know about it.
  await reportReview.submit(23_004)
  expect(await reportReview.pass(23_004)).toMatchObject({ success: true })
  // Taken after the review and before the save, so that the comparison at the end shows whether
  // the refused save changed anything.
  const reviewed = await getLogisticsInvestReportDetials(23_004)
  await tap(second, '保存')
  await toastSays('该记录已复核，不能再修改')
  await expect.element(text).toHaveValue('场地已硬化')
  expect(await getLogisticsInvestReportDetials(23_004)).toEqual(reviewed)
})

// The rows hold functions, because a form may open only after the server has been told to refuse.
test.each([
  ['head', () => openAs('logistics', logisticsInterviewCreate, { investId: 27_001 })],
  ['texts', () => openAs('logistics', logisticsInterviewUsualCreate, { investId: 27_001, title: '修改' })],
])("if the server refuses to load a visit, its %s can't be saved", async (_, open) => {
  await turn('getLogisticsInterviewDetails', 'refuse')
  const screen = await open()
  await expect.element(screen.getByText('服务器拒绝了这次操作')).toBeVisible()
  expect(screen.getByRole('button', { name: /^(保存|提交)$/ }).elements()).toEqual([])
})
