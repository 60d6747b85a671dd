/*
 * Checks which taps reach a page's buttons and when `stillWanted` turns false. The table sends
 * made-up touch events with chosen times and places; the last test uses the browser's real mouse
 * and typing. The taps module keeps its last tap and its counter between tests, so the cases are
 * not independent of each other.
 */
import { h } from 'vue'
import { expect, test, vi } from 'vitest'
import { topWindow } from '@tests/app'
import { page } from './pages'
import { providePages } from './page-files'
import { stillWanted } from './taps'
import { openPage } from './windows'

const tapped = vi.fn()
let time = 1_000_000
const buttons = page<{ quick?: boolean }>('test/buttons')
const view = () => [
  h('button', { onClick: tapped }, 'once'),
  h('button', { onClick: tapped, 'data-quick': '' }, 'quick'),
  h('p', 'text'),
  h('input', { 'aria-label': 'entry' }),
]
async function open() {
  providePages({ 'test/buttons': async () => ({ default: { render: view } }) })
  tapped.mockClear()
  openPage(buttons)
  return topWindow()
}

// Each tap is its x position and its ms after the start. Taps are compared with the previous one,
// even if that was ignored: in the case with four, 520 - 280 = 240 ms is below the limit of 300,
// so the last is ignored too.
test.each<[string, string, [x: number, after: number][], number]>([
  [
    'two quick taps in one place count once',
    'once',
    [
      [5, 0],
      [9, 150],
    ],
    1,
  ],
  [
    'two slow taps in one place count twice',
    'once',
    [
      [5, 0],
      [9, 400],
    ],
    2,
  ],
  [
    'quick taps in two places count twice',
    'once',
    [
      [5, 0],
      [90, 150],
    ],
    2,
  ],
  [
    'four quick taps in one place count once',
    'once',
    [
      [5, 0],
      [9, 150],
      [9, 280],
      [9, 520],
    ],
    1,
  ],
  [
    'quick taps below `data-quick` all count',
    'quick',
    [
      [5, 0],
      [9, 150],
      [9, 280],
    ],
    3,
  ],
])('%s', async (_, name, taps, counted) => {
  const screen = await open()
  const button = screen.getByText(name).element()
  // Keeps the previous case's last tap out of reach: after one at 520 ms, the next case starts 480
  // ms later, beyond the limit of 300.
  time += 1000
  for (const [clientX, after] of taps) {
    const at = { bubbles: true, clientX, pointerType: 'touch', detail: 1 }
    button.dispatchEvent(new PointerEvent('pointerdown', at))
    const click = new PointerEvent('click', at)
    // `timeStamp` is read-only and set by the browser, so an own property has to hide it.
    Object.defineProperty(click, 'timeStamp', { value: time + after })
    button.dispatchEvent(click)
  }
  expect(tapped).toHaveBeenCalledTimes(counted)
})

test('stillWanted is true until the user taps a control, types or opens another page', async () => {
  const screen = await open()
  await screen.getByText('once').dblClick()
  expect(tapped).toHaveBeenCalledTimes(1)

  const isWanted = stillWanted()
  await screen.getByText('text').click()
  expect(isWanted()).toBe(true)
  await screen.getByText('once').click()
  expect(isWanted()).toBe(false)

  const beforeTyping = stillWanted()
  await screen.getByRole('textbox').fill('a')
  expect(beforeTyping()).toBe(false)

  const notified = stillWanted({ notified: true })
  await screen.getByText('once').click()
  expect(notified()).toBe(true)
  // The window's key is all its extras by default, so `quick` makes this a second window; without
  // it the same one would stay in front.
  openPage(buttons, { quick: true })
  expect(notified()).toBe(false)
})
