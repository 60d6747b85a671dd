/*
 * Drives `keepAboveKeyboard` with a fake `visualViewport` and watches the class `keyboard-up`.
 */
import { expect, test, vi } from 'vitest'
import { keepAboveKeyboard } from './keyboard'

test('a button stays under the finger until its click, while the keyboard is open', async () => {
  const seen = Object.assign(new EventTarget(), { width: innerWidth, height: innerHeight, scale: 1 })
  vi.stubGlobal('visualViewport', seen)
  keepAboveKeyboard()
  const field = document.body.appendChild(document.createElement('textarea'))
  const button = document.body.appendChild(document.createElement('button'))
  const isUp = () => document.documentElement.classList.contains('keyboard-up')

  field.focus()
  // A loss of 300 px exceeds the 150 that mean a keyboard, and a textarea has the focus.
  seen.height -= 300
  seen.dispatchEvent(new Event('resize'))
  expect(isUp()).toBe(true)

  // The browser sends the click in the same task as this change of focus.
  button.focus()
  // Focus changes only queue `update` with `setTimeout`, so the class outlasts this task.
  expect(isUp()).toBe(true)
  await vi.waitFor(() => expect(isUp()).toBe(false))
  field.remove()
  button.remove()
  vi.unstubAllGlobals()
})
