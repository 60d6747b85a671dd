/*
 * Checks that a page that throws never traps the user: errors while drawing show a message with a
 * way back, and errors in handlers leave the page usable or close it. `openAbove` puts the tested
 * view over a working page, so going back must leave exactly one window. The views fail by calling
 * `draw` without a record, and `hear` collects the errors that reach the browser.
 */
import { defineComponent, h, ref, type Component } from 'vue'
import { afterEach, beforeEach, expect, test } from 'vitest'
import { toastSays, topWindow } from '@tests/app'
import { page } from './pages'
import { providePages } from './page-files'
import { useWindow } from './use-window'
import { openPage, openWindows, pressBack } from './windows'

const MESSAGE = '页面出错了，请返回后重试'
const working = page('test/working')
const broken = ref(false)
const draw = (record?: { name: string }) => h('p', record!.name)
const drawNext = () => draw(broken.value ? undefined : { name: 'all well' })

let reported: string[]
const hear = (event: ErrorEvent) => (event.preventDefault(), reported.push(event.message))
beforeEach(() => {
  reported = []
  broken.value = false
  addEventListener('error', hear)
})
afterEach(() => removeEventListener('error', hear))

let pages = 0
/** Opens a page above one without errors. */
function openAbove(view: Component) {
  // Loaded components are kept by file, so a reused address could bring back the view of an
  // earlier test.
  const address = `test/broken-${++pages}`
  providePages({
    'test/working': async () => ({ default: () => h('p', 'still here') }),
    [address]: async () => ({ default: view }),
  })
  openPage(working)
  openPage(page(address))
  return topWindow()
}

test.each<[string, Component]>([
  ['in `setup`', { setup: () => draw(), render: () => draw({ name: 'never drawn' }) }],
  ['in its first render', { render: () => draw() }],
  ['in a later render', { render: drawNext }],
  ['in a child component', { render: () => h('div', [h({ render: drawNext })]) }],
])('an error %s shows a message, and the user can go back', async (_, view) => {
  const screen = await openAbove(view)
  // Matters only to views that use `drawNext`: they first draw "all well", and this change makes
  // them render again and fail.
  broken.value = true
  await expect.element(screen.getByText(MESSAGE)).toBeVisible()
  await expect.poll(() => reported.join()).toContain('undefined')
  await screen.getByRole('button', { name: '返回' }).click()
  expect(openWindows()).toHaveLength(1)
  await expect.element((await topWindow()).getByText('still here')).toBeVisible()
})

test('an error in an event handler leaves the page as it is, and one in its back handler still closes it', async () => {
  const screen = await openAbove(
    defineComponent(() => {
      useWindow().onBack(() => draw())
      return () => h('button', { onClick: () => draw() }, 'all well')
    }),
  )
  await screen.getByText('all well').click()
  await toastSays(MESSAGE)
  await expect.element(screen.getByText('all well')).toBeVisible()
  pressBack()
  // `leaveWindow` catches the handler's error and closes the window at once, but throws the error
  // again in a new task. So the windows can be counted here, while the second error needs polling.
  expect(openWindows()).toHaveLength(1)
  await expect.poll(() => reported).toHaveLength(2)
})
