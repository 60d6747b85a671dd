import { expect, test } from 'vitest'
import { toastSays } from '@tests/app'
import { toast } from './toast'

test('a tap on a message reaches the button below it', async () => {
  toast('请选择您的审核意见！')
  await toastSays('请选择您的审核意见！')
  const message = document.querySelector('.van-toast')!
  const { x, y, width, height } = message.getBoundingClientRect()
  expect(width).toBeGreaterThan(0)
  expect(message.contains(document.elementFromPoint(x + width / 2, y + height / 2))).toBe(false)
})
