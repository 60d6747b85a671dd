/*
 * Opens a detail page with different `fromSource` values over the main window, goes back each
 * time, and records which `refreshList` events reach the message tab.
 */
import { expect, test } from 'vitest'
import { frontWindow, openPage, pressBack, showTab, tabsOf } from '@/host/windows'
import { inspectDetail2 } from '@/module/customer/inspect-detail/pages'
import { main } from '@/module/main/pages'
import { message } from '@/module/message/pages'
import { signInAs, topWindow, windowsAre } from '@tests/app'

test('closing a page that was opened from a message reloads the list of messages it came from', async () => {
  await signInAs('demo')
  openPage(main)
  showTab(frontWindow()!, message, 'message-tab')
  const heard: unknown[] = []
  const [tab] = tabsOf(frontWindow()!.frame!)
  tab!.listeners.set(
    'refreshList',
    new Set([({ messageType }: { messageType: string }) => heard.push(messageType)]),
  )

  for (const fromSource of [1, 2, 3, 4, 5, undefined, '1' as never]) {
    openPage(inspectDetail2, { investId: 15_023, fromSource })
    await topWindow()
    pressBack()
    await windowsAre(1)
  }
  // Only 1 to 4 fire: 5 and a missing source match nothing, nor does the text '1', since
  // `customBack` compares strictly.
  expect(heard).toEqual(['1', '2', '1', '2'])
})
