/*
 * Checks with real layout that messages let taps through and turn together with a landscape page.
 */
import { expect, onTestFinished, test } from 'vitest'
import { page as browser } from 'vitest/browser'
import { clientTradeMgtH } from '@/module/client-trade-mgt/pages'
import { openAs, toastSays } from '@tests/app'
import { toast } from './toast'

test('a tap on a message reaches the button below it', async () => {
  toast('请选择您的审核意见！')
  await toastSays('请选择您的审核意见！')
  const message = document.querySelector('.van-toast')!
  const { x, y, width, height } = message.getBoundingClientRect()
  // A message without size would make the check below pass without proving anything.
  expect(width).toBeGreaterThan(0)
  expect(message.contains(document.elementFromPoint(x + width / 2, y + height / 2))).toBe(false)
})

test('a landscape page and its messages are drawn turned, unless the screen has turned with the phone', async () => {
  const page = await openAs('boss', clientTradeMgtH)
  const title = () => page.getByRole('heading').element().getBoundingClientRect()
  const message = () => document.querySelector('.van-toast')!.getBoundingClientRect()
  toast('刷新失败，显示的可能不是最新内容')
  await toastSays('刷新失败')
  // A line of text is wider than high; drawn turned, its box on the screen is higher than wide.
  expect(title().height).toBeGreaterThan(2 * title().width)
  expect(message().height).toBeGreaterThan(2 * message().width)

  // Registered before the change, so that later tests get the portrait size back even if a check
  // fails.
  onTestFinished(() => browser.viewport(390, 844))
  await browser.viewport(844, 390)
  await expect.poll(() => title().width).toBeGreaterThan(2 * title().height)
  expect(message().width).toBeGreaterThan(2 * message().height)
})
