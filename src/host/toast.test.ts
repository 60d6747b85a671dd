import { expect, test } from 'vitest'
import { clientTradeMgtH } from '@/module/client-trade-mgt/pages'
import { openAs, toastSays } from '@tests/app'
import { toast } from './toast'

test('a tap on a message reaches the button below it', async () => {
  toast('请选择您的审核意见！')
  await toastSays('请选择您的审核意见！')
  const message = document.querySelector('.van-toast')!
  const { x, y, width, height } = message.getBoundingClientRect()
  expect(width).toBeGreaterThan(0)
  expect(message.contains(document.elementFromPoint(x + width / 2, y + height / 2))).toBe(false)
})

test('a message over a landscape page is turned like the page', async () => {
  await openAs('boss', clientTradeMgtH)
  toast('刷新失败，显示的可能不是最新内容')
  await toastSays('刷新失败')
  const { width, height } = document.querySelector('.van-toast')!.getBoundingClientRect()
  expect(height).toBeGreaterThan(2 * width)
})
