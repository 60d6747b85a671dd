/*
 * Checks that `keepFile` and `keptFile` still work after every connection opened so far was closed
 * from outside.
 */
import { expect, onTestFinished, test, vi } from 'vitest'
import { keepFile, keptFile } from './waiting-files'

test('photos are still kept after the phone has closed the database of an app in the background', async () => {
  const opened = vi.spyOn(indexedDB, 'open')
  onTestFinished(() => opened.mockRestore())
  const photo = (text: string) => new File([text], 'photo.jpg')
  expect(await keptFile(keepFile(photo('1')))).toBeDefined()
  // A connection reused from the first photo would fail from here on.
  for (const { value } of opened.mock.results) (value as IDBOpenDBRequest).result.close()
  expect(await (await keptFile(keepFile(photo('2'))))?.text()).toBe('2')
})
