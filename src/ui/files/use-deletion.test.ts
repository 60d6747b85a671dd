/*
 * Checks that `useDeletion` holds back a removal while its window is marked `unanswered`, and
 * sends it once `saved` runs.
 */
import { expect, test } from 'vitest'
import { frontWindow, inWindow } from '@/host/windows'
import { cardCreate } from '@/module/customer/customer-detail/pages'
import { openAs } from '@tests/app'
import { sentTo } from '@tests/server'
import { useDeletion } from './use-deletion'

const DELETE = 'sys/file/deleteFile'

// `saved` doesn't await its requests, so the last check polls. If `isStored` returned true,
// `remove` would delete at once.
test('after a lost answer a photo is deleted only after the next save', async () => {
  await openAs('demo', cardCreate)
  frontWindow()!.unanswered = true
  const { remove, saved } = inWindow(frontWindow(), () => useDeletion(() => false))
  await remove(1234)
  expect(sentTo(DELETE)).toEqual([])
  saved()
  await expect.poll(() => sentTo(DELETE)).toMatchObject([{ fileId: '1234' }])
})
