/*
 * Checks which message and button appear when a page fails to load, depending on the server's
 * index.html, and that a stored update leaves a window with unsaved input alone.
 */
import { expect, onTestFinished, test, vi } from 'vitest'
import { topWindow } from '@tests/app'
import { page } from './pages'
import { providePages } from './page-files'
import { restartIfUpdated } from './stored-app'
import { frontWindow, openPage } from './windows'

const otherVersion = '<script src="/assets/index-new.js"></script>'

test.each([
  ['the same version', () => document.documentElement.outerHTML, '请检查网络后重试', '重新加载'],
  ['another version', () => otherVersion, '应用已更新，请重新打开', '重新打开'],
])('a page can’t be loaded, and the server has %s', async (_, html, text, button) => {
  // A body can be read only once, so each call builds a new response. The first case's `outerHTML`
  // contains the running script's address and so counts as the same version.
  vi.spyOn(window, 'fetch').mockImplementation(async () => new Response(html()))
  onTestFinished(() => void vi.restoreAllMocks())
  providePages({ 'test/gone': () => Promise.reject(new TypeError('Failed to fetch')) })
  openPage(page('test/gone'))
  const screen = await topWindow()
  await expect.element(screen.getByText(text)).toBeVisible()
  await expect.element(screen.getByRole('button', { name: button })).toBeVisible()
})

test('a stored update never restarts the app while a form has unsaved input', async () => {
  await (await caches.open('app')).put('./', new Response(otherVersion))
  onTestFinished(() => void caches.delete('app'))
  providePages({ 'test/form': async () => ({ default: () => 'form' }) })
  openPage(page('test/form'))
  // A part that returns an object counts as unsaved input, so `restartIfUpdated` returns false
  // before it looks at the stored page.
  frontWindow()!.unsaved.set('form', () => ({ text: 'half' }))
  expect(await restartIfUpdated()).toBe(false)
})
