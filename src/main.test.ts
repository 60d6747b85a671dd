/*
 * Checks two things about starting: the refusal to run in a frame, and the reading of launch
 * arguments.
 */
import { expect, test } from 'vitest'
import { takeLaunchArguments } from '@/host/life'

test('the app doesn’t start inside a frame of another page', async () => {
  const frame = document.body.appendChild(document.createElement('iframe'))
  const page = frame.contentDocument!
  page.open()
  page.write('<div id="app"></div><script type="module" src="/src/main.ts"></script>')
  page.close()
  const text = () => page.querySelector('#app')?.textContent
  // The script loads on its own time, so the text is polled.
  await expect.poll(() => text()).toBe('请在浏览器中直接打开岚衡客户管理')
  frame.remove()
})

test('launch arguments are removed from the address once they are read', () => {
  const { href } = location
  const state = { depth: 2 }
  history.replaceState(state, '', '?a=1&launch=0123456789abcdef77#/page')
  // The second call returns an empty text because the first has already removed `launch`; the
  // other parameter, hash and history state must survive.
  expect([takeLaunchArguments(), takeLaunchArguments()]).toEqual(['0123456789abcdef77', ''])
  expect([location.search, location.hash, history.state]).toEqual(['?a=1', '#/page', state])
  history.replaceState(null, '', href)
})
