/*
 * Drives whole pages against a test server to check what becomes of typed text when the user
 * leaves a page, saves it or comes back. `pressBack` takes the window off the screen, but one with
 * unsaved input or a running save stays drawn, and `openPage` with the same page and data brings
 * it back. `hold` and `turn` delay or replace the server's answers, so that leaving and answering
 * happen in a chosen order. The last two tests leave the form open and change its record
 * elsewhere.
 */
import { expect, test, vi } from 'vitest'
import { drawnWindows, frontWindow, openPage, pressBack } from '@/host/windows'
import { findInterviewDetailById, saveVisitTexts } from '@/api/visit'
import { customerDetailNew, customerLabel } from '@/module/customer/customer-detail/pages'
import { createUpdateTask } from '@/module/interview/create-update-task/pages'
import { createInterviewParent } from '@/module/interview/create-interview/pages'
import { memo } from '@/module/risk-control-management/pages'
import { openAs, toastSays, topWindow, windowsAre } from '@tests/app'
import { hold, isAsking, sentTo, turn } from '@tests/server'

const extras = { creditRiskId: 73_001 }
const MEMO = 'crm/creditRisk/saveCreditMemo'
const text = async () => (await topWindow()).getByRole('textbox')
const button = async (name: string) => (await topWindow()).getByRole('button', { name })
const parked = () => drawnWindows().filter(({ parkedUntil }) => parkedUntil)

test('for five minutes after an accidental "back" the same window opens again', async () => {
  await openAs('demo', memo, extras)
  // The number tells the restored window from a new one that merely gets the saved text back.
  const { number } = frontWindow()!
  await (await text()).fill('客户要求改期')
  pressBack()
  await windowsAre(0)
  // Another record has a form of its own.
  openPage(memo, { creditRiskId: 73_002 })
  await expect.element(await text()).toHaveValue('')
  pressBack()
  openPage(memo, extras)
  expect(frontWindow()!.number).toBe(number)
  await expect.element(await text()).toHaveValue('客户要求改期')
  await toastSays('已恢复上次填写的内容')

  pressBack()
  // Six minutes exceed the five. Only `Date.now` is moved, and no timer with it, so the age has to
  // be noticed when the page opens. The real clock returns before the polling below.
  const later = vi.spyOn(Date, 'now').mockReturnValue(Date.now() + 6 * 60 * 1000)
  openPage(memo, extras)
  later.mockRestore()
  await expect.element(await text()).toHaveValue('')
  expect(parked()).toEqual([])
})

test('whatever the user types is kept, a filter that he taps is not', async () => {
  const customer = { custId: 503, custName: '某客户' }
  const label = async () => (await topWindow()).getByRole('textbox', { name: '标签' })
  await openAs('demo', customerLabel, { ...customer, currIndex: 1 })
  await (await button('我添加的')).click()
  pressBack()
  await windowsAre(0)
  // The tapped filter alone must not park the window.
  expect(parked()).toEqual([])
  openPage(customerLabel, { ...customer, currIndex: 1 })
  await (await label()).fill('守信')
  // Neither another tab nor another save on the page discards it.
  await (await topWindow()).getByRole('tab', { name: '动态信息' }).click()
  await (await topWindow()).getByRole('tab', { name: '标签画像' }).click()
  await (await button('删除')).first().click()
  await expect.poll(() => sentTo('crm/comment/delete')).toHaveLength(1)
  pressBack()
  openPage(customerLabel, { ...customer, currIndex: 1 })
  await expect.element(await label()).toHaveValue('守信')
})

test('a button at the bottom that has failed is no unsaved input', async () => {
  await openAs('demo', customerDetailNew, { custId: 501 })
  const follow = await button('求关注')
  await expect.element(follow).toBeEnabled()
  await turn('crm/comment/save', 'refuse')
  await follow.click()
  await toastSays('服务器拒绝了这次操作')
  // A window whose save still runs is kept for that reason alone, so going back before the waiting
  // dialog is gone could make the check below fail.
  await expect.poll(() => frontWindow()!.waits).toEqual([])
  pressBack()
  expect(drawnWindows()).toEqual([])
})

test('“取消” and “重新填写” discard the input', async () => {
  const purpose = async () => (await topWindow()).getByPlaceholder('请填写走访目的')
  await openAs('leader', createUpdateTask)
  // Each round first shows that the text survives "back", so that the empty field at the end can
  // only come from the button.
  for (const name of ['取消', '重新填写']) {
    await (await purpose()).fill('了解用钢计划')
    pressBack()
    openPage(createUpdateTask)
    await expect.element(await purpose()).toHaveValue('了解用钢计划')
    await (await button(name)).click()
    // “取消” closes the page, so it must be opened again; “重新填写” stays on it and asks first.
    if (name === '取消') openPage(createUpdateTask)
    else await (await button('确定')).click()
    await expect.element(await purpose()).toHaveValue('')
    expect(parked()).toEqual([])
  }
})

test('a user who returns during a save sees that it is running, and nothing is sent twice', async () => {
  await openAs('demo', memo, extras)
  await (await text()).fill('客户要求改期')
  // Keeps the answer back until `letGo` is called, so the user can leave, return and leave again
  // while the save runs.
  const letGo = hold('saveCreditMemo')
  await (await button('提交')).click()
  pressBack()
  await windowsAre(0)
  openPage(memo, extras)
  await expect.element((await topWindow()).getByText('留言中...')).toBeVisible()
  pressBack()
  letGo()
  await toastSays('留言成功')
  await expect.poll(() => drawnWindows()).toEqual([])
  openPage(memo, extras)
  await expect.element(await text()).toHaveValue('')
  expect(sentTo(MEMO)).toHaveLength(1)
})

test('a save that fails after the user has left keeps his text', async () => {
  await openAs('demo', memo, extras)
  await (await text()).fill('客户要求改期')
  // An answer does arrive, but it is a refusal, so the text must not count as saved.
  await turn('saveCreditMemo', 'answer', { answer: '{"success":false,"msg":"会议已结束"}' })
  const letGo = hold('saveCreditMemo')
  await (await button('提交')).click()
  pressBack()
  letGo()
  await toastSays('会议已结束')
  openPage(memo, extras)
  await expect.element(await text()).toHaveValue('客户要求改期')
})

test('a record that was changed on a PC is reloaded when the user returns to the app', async () => {
  const visit = { interviewId: 5043 }
  await openAs('demo', createInterviewParent, visit)
  const other = (await topWindow()).getByRole('textbox', { name: '其它' })
  await (await topWindow()).getByRole('button', { name: /^其它/ }).click()
  await other.fill('在手机上写的')
  const onPc = { id: 5043, interviewStatus: 0 as const }
  // This call goes past the open form, as a save on a PC would. It changes `field1`, which the
  // phone hasn't touched, so both the new text and the phone's own text in “其它” have to show.
  await saveVisitTexts('saveInterviewHzqt', { ...onPc, field1: '在电脑上写的' })
  document.dispatchEvent(new Event('visibilitychange'))
  await expect.element((await topWindow()).getByText('在电脑上写的')).toBeVisible()
  await expect.element(other).toHaveValue('在手机上写的')

  // Phone and PC have changed the same field: the user chooses which text stays.
  await saveVisitTexts('saveInterviewHzqt', { ...onPc, field5: '也在电脑上改了' })
  document.dispatchEvent(new Event('visibilitychange'))
  await (await button('最新的记录')).click()
  await expect.element(other).toHaveValue('也在电脑上改了')
})

test('an older answer that comes last doesn’t bring back the old texts of a form', async () => {
  await openAs('demo', createInterviewParent, { interviewId: 5043 })
  // Copied as text before the change, so it still holds the old `field5`.
  const old = JSON.stringify(await findInterviewDetailById(5043))
  const other = (await topWindow()).getByRole('textbox', { name: '其它' })
  await (await topWindow()).getByRole('button', { name: /^其它/ }).click()
  await turn('findInterviewDetailById', 'slow', { ms: '500', answer: old })
  document.dispatchEvent(new Event('visibilitychange'))
  // The slow request has to be under way before `turn` is switched off and the record changes;
  // otherwise it wouldn't carry the old answer.
  await expect.poll(isAsking).toBe(true)
  await turn('findInterviewDetailById', 'off')
  await saveVisitTexts('saveInterviewHzqt', { id: 5043, interviewStatus: 0, field5: '在电脑上写的' })
  document.dispatchEvent(new Event('visibilitychange'))
  await expect.element(other).toHaveValue('在电脑上写的')
  // Once no request is running, the 500 ms answer has come in as well. Only the second look proves
  // that it was ignored, as the first may pass before it arrives.
  await expect.poll(isAsking).toBe(false)
  await expect.element(other).toHaveValue('在电脑上写的')
})
