/*
 * Checks how `useWrite` treats answers that come late, fail or overlap: whether `changed` and
 * `then` run, what the user is told, and that a record loading meanwhile is read again. The form's
 * `setup` hands its `write` to the tests, so each test opens the form first. Answers are held at
 * the test server or kept as functions in an array, which a test calls in the order it needs.
 */
import { defineComponent, h } from 'vue'
import { beforeEach, expect, test, vi } from 'vitest'
import { providePages } from '@/host/page-files'
import { page } from '@/host/pages'
import { frontWindow, inWindow, openPage, pressBack } from '@/host/windows'
import { http, RequestFailure } from '@/common/http'
import { endSession } from '@/common/session'
import type { OperationResult } from '@/common/types'
import { openAs, signInAs, toastSays } from '@tests/app'
import { hold, isAsking, turn } from '@tests/server'
import { useWrite } from './requests'
import { useRecord } from './use-record'

const form = page('test/form')
const other = page('test/other')
const next = page('test/next')

const changed = vi.fn()
let write: ReturnType<typeof useWrite>['write']
beforeEach(() => {
  const blank = { render: () => h('p') }
  // `useWrite` takes the current window when it is called, so it is called in `setup`, where that
  // is the form's window.
  const setup = () => {
    ;({ write } = useWrite())
    return () => h('p')
  }
  providePages({
    'test/form': async () => ({ default: defineComponent({ setup }) }),
    'test/other': async () => ({ default: blank }),
    'test/next': async () => ({ default: blank }),
  })
})

const wait = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms))

// The columns are what the user does, how he does it, the page then in front, and whether
// `changed` has run. After "goes back" no page is in front, as `openPage` in `then` does nothing
// for a window he has left.
test.each<[string, (letGo: () => void) => unknown, page: string | undefined, told: boolean]>([
  ['stays on the page', () => {}, 'test/next', true],
  ['goes back', () => pressBack(), undefined, true],
  ['opens another page', () => openPage(other), 'test/other', true],
  [
    'signs out and in again',
    async () => {
      endSession()
      await signInAs('demo')
    },
    'test/form',
    false,
  ],
  ['signs out and another one signs in', () => signInAs('boss'), 'test/form', false],
  [
    'signs in again after his session has expired',
    async (letGo) => {
      // The answer arrives while nobody is signed in. It is withheld until the same user returns,
      // and only then do `changed` and `then` run.
      endSession({ keepForms: true })
      letGo()
      await expect.poll(() => isAsking()).toBe(false)
      await wait(50)
      expect(changed).not.toHaveBeenCalled()
      await signInAs('demo')
    },
    'test/next',
    true,
  ],
])('during a slow save the user %s', async (_, meanwhile, front, told) => {
  changed.mockClear()
  await openAs('demo', form)
  await turn('test/save', 'answer', { answer: '{"success":true}' })
  const letGo = hold('test/save')
  void write(() => http.post<OperationResult>('api/test/save'), { changed, then: () => openPage(next) })
  await meanwhile(letGo)
  letGo()
  await expect.poll(() => isAsking()).toBe(false)
  // A case that expects nothing to happen would pass at once, so a late call gets 50 ms to show
  // up.
  await wait(50)
  await expect
    .poll(() => [frontWindow()?.page.address, changed.mock.calls.length])
    .toEqual([front, told ? 1 : 0])
})

test('the user is told about a refusal, also if the server gives no reason', async () => {
  await openAs('demo', form)
  await turn('test/save', 'answer', { answer: '{"success":false,"msg":""}' })
  void write(() => http.post<OperationResult>('api/test/save'), { then: () => openPage(next) })
  await toastSays('网络异常，请重新试试')
})

test('a server error after a write shows the server’s message, and that the write may be stored', async () => {
  await openAs('demo', form)
  const request = () => Promise.reject(new RequestFailure('error', '', '系统繁忙。'))
  // Because `changed` is given, `noAnswer` puts the warning in place of the closing `。`.
  void write(request, { changed, then: () => openPage(next) })
  await toastSays('系统繁忙，操作可能已生效，请核对后再试')
})

test('a record is changed by one write at a time, from all windows together', async () => {
  await openAs('demo', form)
  const answers: (() => void)[] = []
  const send = () => new Promise<OperationResult>((resolve) => answers.push(() => resolve({ success: true })))
  /** A button of the window in front, which changes a truck. */
  function buttonFor(truck: string) {
    const { write } = inWindow(frontWindow(), () => useWrite(truck))
    return () => write(send, { then: () => undefined })
  }
  const tapFirst = buttonFor('truck 12')
  openPage(other)
  const tapSecond = buttonFor('truck 12')

  // Without `confirmRetry`, `write` reaches `request` before its first `await`, so the count can
  // be checked right after the taps. The second tap in the same window is ignored silently; the
  // one from the other window causes the toast.
  const first = tapFirst()
  void tapFirst()
  void tapSecond()
  expect(answers).toHaveLength(1)
  await toastSays('上一步操作还没有完成，请稍候')
  void buttonFor('truck 13')()
  expect(answers).toHaveLength(2)

  answers[0]!()
  await first
  void tapSecond()
  expect(answers).toHaveLength(3)
  // Ends the writes still open; resolving the first promise again has no effect.
  for (const answer of answers) answer()
})

test('a record that was read before a write ended is loaded again', async () => {
  await openAs('demo', form)
  await turn('test/save', 'answer', { answer: '{"success":true}' })
  let plate = '苏A12345'
  const answers: (() => void)[] = []
  const truck = inWindow(frontWindow(), () =>
    useRecord(async () => {
      // Takes the plate when loading starts, so the first answer holds the old one although it
      // arrives after the write.
      const read = { plate }
      await new Promise<void>((resolve) => answers.push(resolve))
      return read
    }),
  )
  plate = '苏A54321'
  await write(() => http.post<OperationResult>('api/test/save'), { then: () => undefined })
  answers[0]!()
  await expect.poll(() => answers).toHaveLength(2)
  expect(truck.record.value).toBeUndefined()
  answers[1]!()
  await expect.poll(() => truck.record.value).toEqual({ plate })
})
