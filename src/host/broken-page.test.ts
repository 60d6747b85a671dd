import { defineComponent, h, ref, type Component } from 'vue'
import { afterEach, beforeEach, expect, test } from 'vitest'
import { toastSays, topWindow } from '@tests/app'
import { page } from './pages'
import { providePages } from './page-files'
import { useWindow } from './use-window'
import { openPage, openWindows, pressBack } from './windows'

const SENTENCE = '页面出错了，请返回后重试'
const sound = page('test/sound')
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
/** Opens a page above a sound one. */
function openAbove(view: Component) {
  const address = `test/broken-${++pages}`
  providePages({
    'test/sound': async () => ({ default: () => h('p', 'still here') }),
    [address]: async () => ({ default: view }),
  })
  openPage(sound)
  openPage(page(address))
  return topWindow()
}

test.each<[string, Component]>([
  ['while it is set up', { setup: () => draw(), render: () => draw({ name: 'never drawn' }) }],
  ['in its first drawing', { render: () => draw() }],
  ['in a later drawing', { render: drawNext }],
  ['in a part of a later drawing', { render: () => h('div', [h({ render: drawNext })]) }],
])('a page that fails %s says so and leaves a way back, and the others go on', async (_, view) => {
  const screen = await openAbove(view)
  broken.value = true
  await expect.element(screen.getByText(SENTENCE)).toBeVisible()
  await expect.poll(() => reported.join()).toContain('undefined')
  await screen.getByRole('button', { name: '返回' }).click()
  expect(openWindows()).toHaveLength(1)
  await expect.element((await topWindow()).getByText('still here')).toBeVisible()
})

test('where only a step fails the page stays as it is, and it closes even if its own way back fails', async () => {
  const screen = await openAbove(
    defineComponent(() => {
      useWindow().onBack(() => draw())
      return () => h('button', { onClick: () => draw() }, 'all well')
    }),
  )
  await screen.getByText('all well').click()
  await toastSays(SENTENCE)
  await expect.element(screen.getByText('all well')).toBeVisible()
  pressBack()
  expect(openWindows()).toHaveLength(1)
  await expect.poll(() => reported).toHaveLength(2)
})
