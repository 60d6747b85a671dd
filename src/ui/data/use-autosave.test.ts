/*
 * Drives whole pages through the loss of the app: a test writes into a form, ends the app, opens
 * the page again with the same arguments and checks which input, message or question comes back.
 * `end` hides the document first, so input is stored at that moment; `endApp` alone acts like a
 * crash and leaves only what was stored earlier. `hold` and `turn` make the server late or faulty,
 * and `sentTo` shows what was sent, and so whether a record would be stored twice. Storage, clock
 * and `document.hidden` are shared, so the order of these calls matters.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { nativeStorage } from '@/host/storage'
import { closeWindows, openPage, pressBack } from '@/host/windows'
import { uploadFiles } from '@/api/file'
import { getLogisticsInvestDetials } from '@/api/logistics-invest'
import { saveVisitTexts } from '@/api/visit'
import { app } from '@/common/app'
import { beginSession, endSession } from '@/common/session'
import { createInterviewNew, createInterviewParent } from '@/module/interview/create-interview/pages'
import { createInvestRecord } from '@/module/invest/create-invest-record/pages'
import { createUpdateTask } from '@/module/interview/create-update-task/pages'
import { creditInvestigateCreate } from '@/module/logistics-investigate/logistics-investigate-create/pages'
import { memo } from '@/module/risk-control-management/pages'
import { REJECTED } from '@/records/logistics-record/record-actions'
import { visitFiles } from '@/records/visit/visit-files'
import { endApp, openAs, signInAs, toastSays, topWindow, windowsAre } from '@tests/app'
import { hold, sentTo, turn } from '@tests/server'

/**
 * Counted in the visit tests: a form that has lost track of its record would send this once more,
 * or without the `id`.
 */
const HEAD = 'crm/interviewParent/saveInterviewParentInfoNew'
const customer = { customerId: 503, customerName: '某客户', isChecked: true }

// Otherwise `document.hidden` would stay true for the next test after an `end`, and a mocked
// `Date.now` would stay fixed.
afterEach(() => vi.restoreAllMocks())
function setHidden(hidden: boolean) {
  // The mock only changes what is read, so the event has to be sent by hand, and after it.
  vi.spyOn(document, 'hidden', 'get').mockReturnValue(hidden)
  document.dispatchEvent(new Event('visibilitychange'))
}
/** The phone ends the app in the background. */
function end() {
  // Has to come before `endApp`: typed text waits 1000 ms for its debounced save, and most tests
  // end the app sooner than that.
  setHidden(true)
  endApp()
}
/**
 * Each helper asks for the top window again, because pages open and close between two steps.
 */
const button = async (name: string | RegExp) => (await topWindow()).getByRole('button', { name })
const text = async (name: string) => (await topWindow()).getByRole('textbox', { name })
const purpose = async () => (await topWindow()).getByPlaceholder('请填写走访目的')

async function chooseTemplate(name: string) {
  await (await button('走访模板：')).click()
  await (await button(name)).click()
}

test('unsaved input is restored once after the phone has ended the app', async () => {
  await openAs('leader', createUpdateTask)
  await (await purpose()).fill('了解用钢计划')
  await expect.poll(() => JSON.stringify({ ...localStorage })).toContain('了解用钢计划')
  // A second window of the same page doesn't get the input of the first one.
  openPage(createUpdateTask, {}, { fresh: true })
  await expect.element(await purpose()).toHaveValue('')
  end()
  openPage(createUpdateTask)
  await toastSays('已恢复上次填写的内容')
  await expect.element(await purpose()).toHaveValue('了解用钢计划')

  // Input is also stored while the user types, in case the app crashes.
  await (await purpose()).fill('了解新增产线')
  // No `end` here, so the document isn't hidden: the test has to wait for the debounced save, or
  // `endApp` would lose the text.
  await expect.poll(() => JSON.stringify({ ...localStorage })).toContain('了解新增产线')
  endApp()
  openPage(createUpdateTask)
  await expect.element(await purpose()).toHaveValue('了解新增产线')

  // "取消" closes the page for good and discards its input, unlike going back.
  await (await button('取消')).click()
  openPage(createUpdateTask)
  await expect.element(await purpose()).toHaveValue('')
})

test('a report that is restored on the next day keeps its date', async () => {
  // Only `Date` is faked. Real timers go on, so debounced saves and polling still work.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date('2026-12-30T20:00') })
  await openAs('demo', createInvestRecord, customer)
  // This choice makes the form count as begun; an untouched form would propose the new day.
  await (await button(/^考察对象类型/)).click()
  await (await button('钢铁生产类')).click()
  end()
  vi.setSystemTime(new Date('2026-12-31T08:00'))
  openPage(createInvestRecord, customer)
  await expect.element(await button('考察日期：2026-12-30')).toBeVisible()
})

test('restored input isn’t lost if the user goes back before the page has loaded', async () => {
  await openAs('leader', createUpdateTask)
  await (await purpose()).fill('了解用钢计划')
  end()
  openPage(createUpdateTask)
  // Not awaited on purpose: the page closes before its form has taken over the restored input,
  // which must still be there for the next opening.
  pressBack()
  openPage(createUpdateTask)
  await expect.element(await purpose()).toHaveValue('了解用钢计划')
})

test('input is restored for five minutes after "back", also if the app ends', async () => {
  await openAs('leader', createUpdateTask)
  await (await purpose()).fill('了解用钢计划')
  pressBack()
  // The window has to be gone before the app ends, so that a form the user has left is tested, not
  // an open one.
  await windowsAre(0)
  end()
  const now = Date.now()
  const later = vi.spyOn(Date, 'now').mockReturnValue(now + 4 * 60 * 1000)
  openPage(createUpdateTask)
  await expect.element(await purpose()).toHaveValue('了解用钢计划')
  pressBack()
  end()
  // Ten minutes after the first "back" and six after the second, at minute 4: both are past the
  // limit of five.
  later.mockReturnValue(now + 10 * 60 * 1000)
  openPage(createUpdateTask)
  await expect.element(await purpose()).toHaveValue('')
})

test('if the app ends during a save, the user is told that it may have been stored', async () => {
  await openAs('demo', memo, { creditRiskId: 73_001 })
  await (await topWindow()).getByRole('textbox').fill('客户要求改期')
  // The answer is held back, so the app ends while it is still unknown whether the memo was
  // stored.
  hold('saveCreditMemo')
  await (await button('提交')).click()
  endApp()
  openPage(memo, { creditRiskId: 73_001 })
  await toastSays('上次的内容可能已提交，请核对')
  // The server may have stored the memo, so the app asks before it sends it again.
  await (await button('提交')).click()
  await (await button('取消')).click()
  // Still the one request from before the restart: "取消" in the question sends nothing.
  expect(sentTo('crm/creditRisk/saveCreditMemo')).toHaveLength(1)
  await (await button('提交')).click()
  await (await button('再次提交')).click()
  await expect.poll(() => sentTo('crm/creditRisk/saveCreditMemo')).toHaveLength(2)
})

test('if the app ends during the first save, the record is stored only once', async () => {
  const SAVE = 'crm/invest/saveInvestInfo'
  await openAs('demo', createInvestRecord, customer)
  await (await button(/^考察对象类型/)).click()
  await (await button('钢铁生产类')).click()
  const letGo = hold('saveInvestInfo')
  await (await button('保存')).click()
  // The request must have left before the app ends, or there would be no stored record to find
  // again.
  await expect.poll(() => sentTo(SAVE)).toHaveLength(1)
  endApp()
  // The server finishes only now, when nobody is left to receive the new id.
  letGo()
  openPage(createInvestRecord, customer)
  await (await button('修改那一份')).click()
  await (await button('保存')).click()
  await expect.poll(() => sentTo(SAVE)).toHaveLength(2)
  // The second save has to carry the id of the first record. Without one, `Number(undefined)` is
  // NaN and the comparison fails.
  expect(Number(sentTo(SAVE)[1]!.id)).toBeGreaterThan(15_000)
})

test('after an expired session input is restored for the same user only', async () => {
  const session = { account: 'leader', password: 'demo', token: '' }
  async function write() {
    await openAs('leader', createUpdateTask)
    await (await purpose()).fill('了解用钢计划')
  }
  const isRestoredAs = async (value: string) => {
    openPage(createUpdateTask)
    await expect.element(await purpose()).toHaveValue(value)
    // Closes all windows, so that the next `write` starts without leftovers.
    closeWindows(() => true)
  }

  await write()
  end()
  endSession({ keepForms: true })
  beginSession(session)
  await signInAs('leader')
  await isRestoredAs('了解用钢计划')

  await write()
  end()
  endSession({ keepForms: true })
  // Same stored input, other account: it must not show up.
  beginSession({ ...session, account: 'demo' })
  await signInAs('demo')
  await isRestoredAs('')

  // Another user has signed in in another browser tab, and this tab is reloaded.
  await write()
  // The stored token now differs from the one this tab holds, so `autosaveNow` returns before it
  // stores anything. It has to be set before `end`.
  nativeStorage.set('token', 'another')
  end()
  // With matching tokens again, the empty field shows that `end` stored nothing, not that
  // reopening was refused.
  nativeStorage.set('token', app.getToken())
  await isRestoredAs('')
})

test('a restored new visit belongs to the record that it has already created, even if the answer was lost', async () => {
  await openAs('demo', createInterviewParent, customer)
  // The server creates the visit, but the page sees a network error and doesn't learn the id.
  await turn(HEAD, 'lose')
  await chooseTemplate('催款管理')
  await toastSays('网络异常，请重新试试')
  await turn('', 'off')
  await (await button(/逾期原因/)).click()
  await (await text('逾期原因')).fill('结算延后')
  end()

  openPage(createInterviewParent, customer)
  await expect.element((await topWindow()).getByText('结算延后')).toBeVisible()
  // Another template sends the head again, this time as a change of the visit found after the
  // restart.
  await chooseTemplate('日常走访')
  await expect.poll(() => sentTo(HEAD)).toHaveLength(2)
  const id = sentTo(HEAD)[1]!.id!
  expect(Number(id)).toBeGreaterThan(5000)
  // Waits for the answer, so that the app doesn't end during this save; that would be the case of
  // an unanswered one.
  await expect.element((await topWindow()).getByText('保存中...')).not.toBeInTheDocument()
  end()

  openPage(createInterviewParent, customer)
  await (await button('保存')).click()
  await windowsAre(2)
  // Two in all, one lost and one for the new template: saving the form doesn't send the head a
  // third time.
  expect(sentTo(HEAD)).toHaveLength(2)
  expect(sentTo('crm/interviewParent/saveInterviewRczf')).toMatchObject([{ id, field1: '结算延后' }])

  // The visit has been saved, so the next form starts empty.
  end()
  openPage(createInterviewParent, customer)
  await expect.element(await button('走访模板：请选择')).toBeVisible()
})

test('the second step is restored with its photos when the user opens it from the first one', async () => {
  const canvas = document.createElement('canvas')
  const picture = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve, 'image/jpeg'))
  const photo = new File([picture!], 'a.jpg')
  // A script can't operate the system's file dialog, so a click on a file input delivers the photo
  // at once. `DataTransfer` is used because a `FileList` can't be constructed directly.
  const pick = vi.spyOn(HTMLInputElement.prototype, 'click').mockImplementation(function (
    this: HTMLInputElement,
  ) {
    const transfer = new DataTransfer()
    transfer.items.add(photo)
    this.files = transfer.files
    this.dispatchEvent(new Event('change'))
  })
  await openAs('demo', createInterviewNew, customer)
  await chooseTemplate('催款管理')
  await (await button('下一步')).click()
  await windowsAre(2)
  await (await button(/逾期原因/)).click()
  await (await text('逾期原因')).fill('结算延后')
  // Only the upload fails, so the photo stays in the form as unsaved input beside the text.
  await turn('sys/file', 'fail')
  await (await button('添加照片')).click()
  await (await button('手机相册')).click()
  await expect.element(await button('未上传，点此重试')).toBeVisible()
  pick.mockRestore()
  // The user goes back to the first step, and the phone ends the app there.
  await (await button('上一步')).click()
  await windowsAre(1)
  // Only the first step is open now. It is stored nevertheless, because `isStored` also looks at
  // the input of its next steps.
  end()
  // Ends the upload failure, so that the retry below can succeed.
  await turn('', 'off')

  openPage(createInterviewNew, customer)
  await (await button('下一步')).click()
  await windowsAre(2)
  expect(sentTo(HEAD)).toHaveLength(1)
  await expect.element((await topWindow()).getByText('结算延后')).toBeVisible()
  // The server has stored the photo; only its answer was lost.
  const { photos } = visitFiles(sentTo('crm/interviewParent/findInterviewDetailById').at(-1)!.interviewId!)
  // Puts the same photo into the visit's folder without the form knowing, as if the failed upload
  // had arrived after all.
  await uploadFiles([photo], photos)
  await (await button('未上传，点此重试')).click()
  await expect.element(await button('照片 1')).toBeVisible()
  await expect.element(await button('未上传，点此重试')).not.toBeInTheDocument()
  // The failed attempt and the direct upload above make two; the retry finds the photo and sends
  // no third.
  expect(sentTo('sys/file')).toHaveLength(2)
})

test('restored input never replaces a newer record without a question', async () => {
  const visit = { interviewId: 5043 }
  const write = async (value: string) => {
    await (await button(/^其它/)).click()
    await (await text('其它')).fill(value)
  }
  await openAs('demo', createInterviewParent, visit)
  await write('旧的说明')
  end()
  // Changes the record while the app is closed, so the stored input is based on an older version
  // and the form has to ask.
  await saveVisitTexts('saveInterviewHzqt', { id: 5043, field5: '新的说明', interviewStatus: 0 })
  openPage(createInterviewParent, visit)
  await (await button('最新的记录')).click()
  await expect.element((await topWindow()).getByText('新的说明')).toBeVisible()
  await write('更新的说明')
  end()
  openPage(createInterviewParent, visit)
  await expect.element((await topWindow()).getByText('更新的说明')).toBeVisible()
  // Nobody has changed the record since this input was written, so it returns without a question.
  await expect.element(await button('最新的记录')).not.toBeInTheDocument()
})

test('input isn’t restored if the record can’t be changed any more', async () => {
  const extras = { investId: 22_001 }
  const note = async () => text('主要洽谈内容/其他备注')
  await openAs('logistics', creditInvestigateCreate, extras)
  await (await note()).fill('旺季舱位紧张')
  end()
  const table = await getLogisticsInvestDetials(extras.investId)
  // The real record with only its status changed, so nothing else can explain why the input is
  // refused.
  const answer = JSON.stringify({ ...table, investStatus: REJECTED })
  await turn('getLogisticsInvestDetials', 'answer', { answer })
  openPage(creditInvestigateCreate, extras)
  await toastSays('记录已不能修改，上次的内容没有恢复')
  // The field shows the text of the record, not the one typed before the restart.
  await expect.element(await note()).toHaveValue(table!.mainTalkContent!)
})

test('a form that stays open overnight proposes the new day, unless the user has begun to write', async () => {
  const goOnAt = (time: string) => {
    // The clock has to move before the page becomes visible, since the form looks at the date at
    // that moment.
    vi.setSystemTime(new Date(time))
    setHidden(false)
  }
  vi.useFakeTimers({ toFake: ['Date'], now: new Date('2026-12-30T20:00:00') })
  await openAs('demo', createInvestRecord, customer)
  goOnAt('2026-12-31T08:00:00')
  await expect.element(await button('考察日期：2026-12-31')).toBeVisible()
  await (await button(/^考察对象类型/)).click()
  await (await button('钢铁生产类')).click()
  // The clock says 2027-01-01, but the choice above counts as writing, so the date stays at
  // 2026-12-31.
  goOnAt('2027-01-01T08:00:00')
  await expect.element(await button('考察日期：2026-12-31')).toBeVisible()
})
