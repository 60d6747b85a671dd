/*
 * Tests the main page and what it relies on: its tabs, the back button, push messages and the
 * start data of the user. Pages are opened through `openAs`, while the tests of start data call
 * `loadStartData` directly and look at `app` and `startData`. Sign-in, `hasQuit` and the replaced
 * browser functions are shared state, so the order of steps within a test matters.
 */
import { expect, test, vi } from 'vitest'
import { userEvent } from 'vitest/browser'
import { hasQuit } from '@/host/life'
import { pushed } from '@/host/push'
import { closeWindows, fire, openWindows, pressBack, tabsOf } from '@/host/windows'
import { app } from '@/common/app'
import { FromPageEnum } from '@/common/global-enumerate'
import { openAs, signInAs } from '@tests/app'
import { hold, isAsking, sentTo, turn } from '@tests/server'
import { main } from './pages'
import { loadStartData, startData } from './start-data'

/**
 * Lists only the tabs created so far, which is how the test sees that a tab doesn't exist before
 * it is shown.
 */
const tabIds = () => tabsOf(openWindows()[0]!).map(({ id }) => id)

test('a tab is created when it is first shown, and gets an event each time after that', async () => {
  const screen = await openAs('demo', main)
  expect(tabIds()).toHaveLength(1)
  const frame = document.querySelector('.van-tabbar')!
  expect(screen).toBeDefined()
  await expect.poll(() => frame.textContent).toMatch(/\d+消息/)

  fire(main, 'toTab', { id: FromPageEnum.Credit })
  expect(tabIds()).toEqual([expect.stringContaining('home-page'), FromPageEnum.Credit])

  const tap = (title: string) =>
    userEvent.click(
      [...frame.querySelectorAll('.van-tabbar-item')].find((tab) => tab.textContent!.includes(title))!,
    )
  await tap('我的')
  await expect.poll(() => sentTo('crm/user/getUserForMb')).toHaveLength(2)
  // Tapping the tab that is already shown requests nothing. Only the return from the first tab
  // does, so the 2 requests become 3, not 4.
  await tap('我的')
  await tap('首页')
  await tap('我的')
  await expect.poll(() => sentTo('crm/user/getUserForMb')).toHaveLength(3)
  // An unknown id leads to the home tab, although another tab was shown before.
  fire(main, 'toTab', { id: 'no tab' })
  expect(openWindows().find(({ id }) => id === 'main')!.tab!.id).toContain('home-page')
})

test('two presses of back within a second close the app', async () => {
  await openAs('demo', main)
  const now = vi.spyOn(performance, 'now')
  // These presses are 1,100 ms apart, too far for a pair. The second one starts a new second, so
  // the press at 12,000 comes 900 ms after it and closes the app.
  for (const time of [10_000, 11_100]) {
    now.mockReturnValue(time)
    pressBack()
  }
  expect(hasQuit.value).toBe(false)
  now.mockReturnValue(12_000)
  pressBack()
  expect(hasQuit.value).toBe(true)
  // Shared by the whole module, so it is reset for the tests that follow.
  hasQuit.value = false
})

test('a user without privileges or start data sees why pages are empty, and can load again', async () => {
  await openAs('nobody', main)
  // Queried anew on each call, because the notice comes and goes with the start data.
  const notice = () => document.querySelector('.start-notice')
  await expect.poll(() => notice()?.textContent).toContain('没有开通任何功能')

  await turn('getPrivilegeList', 'garbage')
  // The main page has to be opened afresh to ask for the privileges again and meet the unusable
  // answer.
  closeWindows(() => true)
  await openAs('demo', main)
  await expect.poll(() => notice()?.textContent).toContain('点此重试')
  await turn('', 'off')
  await userEvent.click(notice()!)
  await expect.poll(() => notice()).toBeNull()
  await expect.poll(() => app.getUser().isPrivilege('customer')).toBe(true)
})

test('a push message becomes a notification, unless iOS has already shown it', async () => {
  await openAs('demo', main)
  const shown: string[] = []
  vi.stubGlobal(
    'Notification',
    class {
      /**
       * Notifications must look permitted already. The constructor records the title in place of
       * showing anything.
       */
      static permission = 'granted'
      constructor(text: string) {
        shown.push(text)
      }
    },
  )
  // Only the text before the "|" becomes the title. The second message has an `aps` field, as iOS
  // sends it, and must add nothing to the list.
  pushed('receive', { content: '您有新的待办|7', payload: { msgId: 'remindId:7' } })
  pushed('receive', { content: '公告', payload: {}, aps: {} })
  vi.unstubAllGlobals()
  expect(shown).toEqual(['您有新的待办'])
})

test('start data of the last user are ignored after another one has signed in', async () => {
  await signInAs('boss')
  const letGo = hold('getUserForMb')
  // Not awaited, since it can't finish while its answer is held. The answer for `boss` is released
  // only after `risk` has signed in.
  void loadStartData()
  await expect.poll(() => sentTo('crm/user/getUserForMb')).toHaveLength(1)
  await signInAs('risk')
  letGo()
  // The late answer must have been handled before the check, or the user would be unchanged simply
  // because nothing had arrived.
  await expect.poll(() => isAsking()).toBe(false)
  expect(app.getUser()).toMatchObject({ crmUserName: '陆静宜', grade: 4 })
})

test('start data without content don’t change the user', async () => {
  await signInAs('demo')
  // A well-formed answer without any fields, unlike a failed request. It must count as a failure
  // and leave name, privileges and dictionary as they were.
  await turn('crm/user', 'answer', { answer: '{}' })
  await loadStartData()
  expect(startData.failed).toBe(true)
  expect(app.getUser().crmUserName).toBe('沈国梁')
  expect(app.getUser().isPrivilege('customer')).toBe(true)
  expect(app.getCrmDictDataLabel('grade', 4)).not.toBe('')
})
