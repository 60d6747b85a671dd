import { expect, test, vi } from 'vitest'
import { frontWindow, openPage, showTab, tabsOf } from '@/host/windows'
import { main } from '@/module/main/pages'
import { message } from '@/module/message/pages'
import { customBack } from './process-back-for-message'

test('leaving a page that a message opened reloads the kind of message it came from', () => {
  openPage(main)
  showTab(frontWindow()!, message, 'message-tab')
  const heard: unknown[] = []
  const [tab] = tabsOf(frontWindow()!.frame!)
  tab!.hearers.set(
    'refreshList',
    new Set([({ messageType }: { messageType: string }) => heard.push(messageType)]),
  )

  const close = vi.fn()
  for (const fromSource of [1, 2, 3, 4, 5, undefined, '1' as never]) customBack({ close }, fromSource)
  expect(heard).toEqual(['1', '2', '1', '2'])
  expect(close).toHaveBeenCalledTimes(7)
})
