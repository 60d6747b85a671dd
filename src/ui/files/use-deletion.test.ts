import { expect, test } from 'vitest'
import { ref } from 'vue'
import { frontWindow, inWindow } from '@/host/windows'
import { cardCreate } from '@/module/customer/customer-detail/pages'
import { openAs } from '@tests/app'
import { sentTo } from '@tests/server'
import { useDeletion } from './use-deletion'

const DELETE = 'sys/file/deleteFile'

test('after a lost answer a photo is deleted only when the user goes on with the stored record', async () => {
  await openAs('demo', cardCreate)
  frontWindow()!.unanswered = true
  const id = ref('')
  const remove = inWindow(frontWindow(), () => useDeletion(() => id.value !== ''))
  await remove(1234)
  expect(sentTo(DELETE)).toEqual([])
  id.value = '12'
  await expect.poll(() => sentTo(DELETE)).toMatchObject([{ fileId: '1234' }])
})
