import { defineComponent, h } from 'vue'
import { beforeEach, expect, test, vi } from 'vitest'
import { providePages } from '@/host/page-files'
import { page } from '@/host/pages'
import { frontWindow, openPage, pressBack } from '@/host/windows'
import { http, RequestFailure } from '@/common/http'
import { endSession } from '@/common/session'
import type { OperationResult } from '@/common/types'
import { openAs, signInAs, toastSays } from '@tests/app'
import { hold, isAsking, turn } from '@tests/server'
import { useWrite } from './requests'

const form = page('test/form')
const other = page('test/other')
const next = page('test/next')

const changed = vi.fn()
let write: ReturnType<typeof useWrite>['write']
beforeEach(() => {
  const blank = { render: () => h('p') }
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
  await wait(50)
  expect([frontWindow()?.page.address, changed.mock.calls.length]).toEqual([front, told ? 1 : 0])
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
  void write(request, { changed, then: () => openPage(next) })
  await toastSays('系统繁忙，操作可能已生效，请核对后再试')
})
