/*
 * Drives a real `RecordPage` like a user: taps, back, another window on top, a return from another
 * app. `load` and `send` replace the server and share `level`: a stored review raises it, the next
 * load returns it, and the page draws it as 第n级, so the text tells which version the reviewer
 * sees. Tests set `level` directly to play another user. Where a reload has to fail or hang, its
 * one-time answer is queued after `open`, because the first load would otherwise take it.
 */
import { defineComponent, h } from 'vue'
import { beforeEach, expect, test, vi } from 'vitest'
import type { Locator } from 'vitest/browser'
import { providePages } from '@/host/page-files'
import { page } from '@/host/pages'
import { useWindow } from '@/host/use-window'
import { drawnWindows, fire, openPage, pressBack } from '@/host/windows'
import { RequestFailure } from '@/common/http'
import type { OperationResult } from '@/common/types'
import { toastSays, topWindow } from '@tests/app'
import RecordPage from '../RecordPage.vue'
import { noteChange } from '../data/requests'
import { useRecord } from '../data/use-record'
import type { RecordAction } from './record-action'

/** The level of a report's review. The same user may review it at two levels. */
let level: number
const load = vi.fn<() => Promise<{ id: number; level: number }>>()
const send = vi.fn<() => Promise<OperationResult>>()
const review: RecordAction<{ id: number; level: number }> = {
  title: '复核',
  record: ({ id }) => `report ${id}`,
  choices: [{ title: '通过', send }],
}
const reject: RecordAction<{ id: number; level: number }> = {
  title: '驳回',
  record: ({ id }) => `report ${id}`,
  choices: [{ title: '驳回', reason: { title: '驳回', placeholder: '驳回原因' }, send }],
}
const wait = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms))
const report = page<object, { reportChanged: object }>('test/report')

// Resets both mocks with their call counts and leftover answers: one test makes `load` fail for
// good, which would break the tests after it.
beforeEach(() => {
  level = 1
  load.mockReset().mockImplementation(async () => ({ id: 12, level }))
  // Raises the level only after 200 ms, so that a test can leave and return while the review is
  // under way. The message is the new level: the first review answers "2", which appears as a
  // toast because the choices have no `done`.
  send.mockReset().mockImplementation(async () => {
    await wait(200)
    return { success: true, msg: `${++level}` }
  })
  const setup = () => {
    const loaded = useRecord(load)
    useWindow().on('reportChanged', () => loaded.reload())
    const props = { title: '报告', loaded, actions: [review, reject] as RecordAction<unknown>[] }
    // Reads the record inside the slot, so that the text follows a reload. Until the first load
    // has answered it is 第undefined级, so waiting for 第1级 also waits for the record.
    return () => h(RecordPage, props, { default: () => `第${loaded.record.value?.level}级` })
  }
  providePages({
    'test/report': async () => ({ default: defineComponent({ setup }) }),
    'test/other': async () => ({ default: defineComponent(() => () => '另一页') }),
  })
})
const toasts = () =>
  [...document.querySelectorAll('.van-toast')].flatMap((toast) =>
    toast.checkVisibility() ? toast.textContent : [],
  )
const open = async () => {
  openPage(report)
  const screen = await topWindow()
  return { screen, button: screen.getByRole('button', { name: '复核' }) }
}

test.each([
  ['', 0],
  [' (the record was read before the review was stored)', 250],
])('a user who returns while his review is being sent passes only one level%s', async (_, slow) => {
  await (await open()).button.click()
  pressBack()
  // Answers the load of the reopened page with the level from before the review: it is read at
  // once, while the review needs 200 ms. With 250 ms this old answer even arrives after level 2
  // was stored. 第2级 can therefore appear only after one more load.
  load.mockImplementationOnce(async () => {
    const read = { id: 12, level }
    await wait(slow)
    return read
  })
  const { screen, button } = await open()
  await expect.element(screen.getByText('第2级')).toBeVisible()
  expect(send).toHaveBeenCalledTimes(1)
  await button.click()
  await expect.element(screen.getByText('第3级')).toBeVisible()
})

test.each([
  ['refused', async () => ({ success: false, msg: '请刷新后再试' }), '请刷新后再试'],
  ['lost', () => Promise.reject(new RequestFailure('timeout')), '操作可能已生效'],
])('after a review was %s, the next tap only reloads the record', async (_, how, said) => {
  const { screen, button } = await open()
  send.mockImplementationOnce(how)
  load.mockRejectedValueOnce(new RequestFailure('error'))
  await button.click()
  await expect.poll(() => load).toHaveBeenCalledTimes(2)
  // The failed reload tells about itself only after the user has read what became of his review.
  await toastSays(said)
  await toastSays('刷新失败，显示的可能不是最新内容')
  // The review has taken effect after all, or somebody else did it. The tap compares the fresh
  // record with level 1 on the screen, finds 2 and sends nothing, so the count stays at 1.
  level = 2
  await button.click()
  await expect.element(screen.getByText('第2级')).toBeVisible()
  await toastSays('内容已更新，请核对后再操作')
  expect(send).toHaveBeenCalledTimes(1)
})

test('a reason is kept after an accidental "back", until it is sent or the user cancels', async () => {
  const reason = async () => {
    const { screen } = await open()
    await screen.getByRole('button', { name: '驳回' }).click()
    return screen.getByRole('dialog')
  }
  const text = (dialog: Locator) => dialog.getByRole('textbox', { name: '驳回原因' })
  await text(await reason()).fill('缺少合同')
  pressBack()
  pressBack()
  let dialog = await reason()
  await expect.element(text(dialog)).toHaveValue('缺少合同')
  await dialog.getByRole('button', { name: '取消' }).click()
  dialog = await reason()
  await expect.element(text(dialog)).toHaveValue('')
  await text(dialog).fill('金额不符')
  await dialog.getByRole('button', { name: '确定' }).click()
  await expect.poll(() => send).toHaveBeenCalledWith({ id: 12, level: 1 }, '金额不符')
  // Waits until the review is stored, 200 ms after the call, before leaving the page.
  await expect.poll(() => level).toBe(2)
  pressBack()
  expect(drawnWindows()).toEqual([])
})

test('a record that its author has changed while the reviewer was elsewhere is shown as it is now', async () => {
  const { screen } = await open()
  await expect.element(screen.getByText('第1级')).toBeVisible()
  openPage(page('test/other'))
  await topWindow()
  // No event tells the page about this; coming back to it has to be enough for a reload.
  level = 2
  pressBack()
  await toastSays('内容已更新，请重新查看')
  await expect.element(screen.getByText('第2级')).toBeVisible()
})

test.each([
  [
    'is told of a change, also if he has reviewed another report meanwhile',
    'report 13',
    ['内容已更新，请重新查看'],
  ],
  ['isn’t told of his own change', 'report 12', []],
])('a reviewer %s', async (_, changed, messages) => {
  const { screen } = await open()
  await expect.element(screen.getByText('第1级')).toBeVisible()
  openPage(page('test/other'))
  await topWindow()
  level = 2
  // Changes are noted by the name that `record` returns. "report 12" is the record on the page, so
  // its new level counts as the reviewer's own work; "report 13" is another one, so the step to
  // level 2 must be someone else's.
  noteChange(changed)
  fire(report, 'reportChanged')
  await expect.poll(toasts).toEqual([])
  pressBack()
  await expect.element(screen.getByText('第2级')).toBeVisible()
  await expect.poll(toasts).toEqual(messages)
})

test('a reviewer who has left the page while it loaded again reads the message when he comes back', async () => {
  const { screen } = await open()
  await expect.element(screen.getByText('第1级')).toBeVisible()
  // Set when `load` is called, so the reload has to start before `answer()` runs.
  let answer!: () => void
  load.mockImplementationOnce(() => new Promise((resolve) => (answer = () => resolve({ id: 12, level: 2 }))))
  // A later load, such as one on return, must give the same record as the held answer; with level
  // 1 it would count as one more change.
  level = 2
  document.dispatchEvent(new Event('visibilitychange'))
  openPage(page('test/other'))
  await topWindow()
  answer()
  await expect.element(screen.getByText('第2级')).toBeInTheDocument()
  await expect.poll(toasts).toEqual([])
  pressBack()
  await expect.poll(toasts).toEqual(['内容已更新，请重新查看'])
})

test('a review that waits for the record goes on after the reviewer has left the page', async () => {
  const { screen } = await open()
  await screen.getByRole('button', { name: '驳回' }).click()
  const dialog = screen.getByRole('dialog')
  await dialog.getByRole('textbox').fill('金额不符')
  let fail!: () => void
  load.mockImplementationOnce(
    () => new Promise((_, reject) => (fail = () => reject(new RequestFailure('error')))),
  )
  // Starts a reload that hangs until `fail()`. The confirmed review has to wait for it in
  // `isAsRead`. After the failure the usual `load` answers with level 1, the version that the
  // reviewer read, so the review is sent although the page is gone.
  document.dispatchEvent(new Event('visibilitychange'))
  await dialog.getByRole('button', { name: '确定' }).click()
  pressBack()
  fail()
  await expect.poll(() => send).toHaveBeenCalledWith({ id: 12, level: 1 }, '金额不符')
  await expect.poll(() => drawnWindows()).toEqual([])
})

test('a reviewer learns that nothing was sent if the record doesn’t load again, also after he has left the page', async () => {
  const { screen } = await open()
  await screen.getByRole('button', { name: '驳回' }).click()
  const dialog = screen.getByRole('dialog')
  await dialog.getByRole('textbox').fill('金额不符')
  // Fails for good, unlike a one-time answer: the record can't be compared with what was read, so
  // `isAsRead` must refuse.
  load.mockRejectedValue(new RequestFailure('error'))
  document.dispatchEvent(new Event('visibilitychange'))
  await dialog.getByRole('button', { name: '确定' }).click()
  pressBack()
  await toastSays('刷新失败，操作没有提交')
  expect(send).not.toHaveBeenCalled()
})

test('after a failed reload the next tap acts if the record is the same, unless the user has left the page', async () => {
  const { screen, button } = await open()
  send.mockImplementationOnce(async () => ({ success: false, msg: '请刷新后再试' }))
  load.mockRejectedValueOnce(new RequestFailure('error'))
  await button.click()
  await toastSays('刷新失败，显示的可能不是最新内容')
  let answer!: () => void
  load.mockImplementationOnce(() => new Promise((resolve) => (answer = () => resolve({ id: 12, level: 1 }))))
  await button.click()
  await expect.poll(() => load).toHaveBeenCalledTimes(3)
  openPage(page('test/other'))
  await topWindow()
  answer()
  // Nothing is expected to happen, so there is nothing to poll for; the pause gives a wrong send
  // time to show up.
  await wait(100)
  expect(send).toHaveBeenCalledTimes(1)
  pressBack()
  await button.click()
  await expect.element(screen.getByText('第2级')).toBeVisible()
  expect(send).toHaveBeenCalledTimes(2)
})

test.each([
  [' (the first reload has failed)', 1],
  ['', 0],
])('a reviewer who answers an open question passes no version that he hasn’t read%s', async (_, failures) => {
  const { screen } = await open()
  await screen.getByRole('button', { name: '驳回' }).click()
  const dialog = screen.getByRole('dialog')
  await dialog.getByRole('textbox').fill('金额不符')
  // With 1, the reload after the return fails and level 2 is found by a later load; with 0, by the
  // first.
  for (let left = failures; left; left--) load.mockRejectedValueOnce(new RequestFailure('error'))
  // He looks at another app; meanwhile the author changes the record.
  level = 2
  document.dispatchEvent(new Event('visibilitychange'))
  await dialog.getByRole('button', { name: '确定' }).click()
  await toastSays('内容已更新，请核对后再操作')
  await expect.element(screen.getByText('第2级')).toBeVisible()
  expect(send).not.toHaveBeenCalled()
  await screen.getByRole('button', { name: '驳回' }).click()
  await expect.element(dialog.getByRole('textbox')).toHaveValue('金额不符')
  await dialog.getByRole('button', { name: '确定' }).click()
  // Sent with level 2, which he has seen by now; storing it makes 3, the text of the toast.
  await expect.poll(() => send).toHaveBeenCalledWith({ id: 12, level: 2 }, '金额不符')
  await toastSays('3')
})
