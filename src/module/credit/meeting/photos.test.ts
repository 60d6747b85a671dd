/*
 * Checks the photos of talk messages: their storage keys, the retry of a failed upload, an upload
 * that outlasts its room, and reading keys back from a record. The album is simulated in the
 * browser, while `turn` and `hold` control how the server answers `uploadBOS`.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { openPage, pressBack } from '@/host/windows'
import { openAs, signInAs, toastSays, topWindow } from '@tests/app'
import { hold, sentTo, turn } from '@tests/server'
import { creditRiskMeeting } from '../pages'
import { keysOf } from './photos'
import { useTalkPhotos } from './use-talk-photos'

afterEach(() => vi.restoreAllMocks())

/**
 * An empty canvas still gives a real PNG, so these files can be read as images, unlike
 * "broken.jpg" below.
 */
async function picture(name: string) {
  const canvas = document.createElement('canvas')
  const blob = await new Promise<Blob | null>((done) => canvas.toBlob(done))
  return new File([blob!], name, { type: 'image/png' })
}

/** The user picks these files from the album. */
function haveInAlbum(files: File[]) {
  // No file picker opens: the click itself delivers the files. `files` is defined on the input
  // because a plain array can't be assigned to it, and a `function` is needed so that `this` is
  // that input.
  vi.spyOn(HTMLInputElement.prototype, 'click').mockImplementation(function (this: HTMLInputElement) {
    Object.defineProperty(this, 'files', { value: files })
    this.dispatchEvent(new Event('change'))
  })
}

test('each photo has its own key, and a failed upload can be tried again', async () => {
  await signInAs('demo')
  const files = [await picture('一.PNG'), await picture('b.x/y'), new File(['?'], 'broken.jpg')]
  haveInAlbum(files)
  const keys: string[] = []
  const photos = useTalkPhotos(7, () => keys)
  void photos.fromAlbum()
  await expect.poll(() => photos.uploads.value).toHaveLength(3)
  expect(await photos.whenStored()).toBe(true)
  // Three files give two keys, since the broken one adds none. "PNG" becomes lower case, and
  // "b.x/y" gets "jpg" because a slash can't be part of an ending.
  expect(keys.map((key) => key.replace(/\d{13}/, 'T')).sort()).toEqual(['7-1-T.jpg', '7-1-T.png'])
  // Compares the keys without their endings, so the numbers themselves have to differ.
  expect(new Set(keys.map((key) => key.split('.')[0])).size).toBe(2)

  // The simulated album holds this same array, so the next pick delivers only the first picture.
  files.length = 1
  await turn('uploadBOS', 'fail')
  await photos.fromAlbum()
  await toastSays('图片上传失败,请重新上传')
  expect([await photos.whenStored(), keys.length]).toEqual([false, 2])
  await turn('uploadBOS', 'off')
  photos.retry(photos.uploads.value[0]!)
  expect([await photos.whenStored(), keys.length]).toEqual([true, 3])
  // Two pictures, the failed upload and its retry make four requests.
  expect(sentTo('crm/creditRisk/uploadBOS')).toHaveLength(4)
})

test('an upload interrupted by leaving the room is finished when the user returns', async () => {
  const extras = { meetingId: 100_008 }
  const room = await openAs('leader', creditRiskMeeting, extras)
  const letGo = hold('uploadBOS')
  haveInAlbum([await picture('a.png')])
  await room.getByRole('button', { name: '自由沟通' }).click()
  await room.getByRole('button', { name: '上传照片' }).click()
  await room.getByRole('button', { name: '手机相册' }).click()
  await expect.element(room.getByText('上传中')).toBeVisible()
  pressBack()
  await expect.element(room.getByRole('dialog')).not.toBeInTheDocument()
  pressBack()
  // The upload is answered only now, after the first back has closed the dialog and the second has
  // left the room.
  letGo()
  openPage(creditRiskMeeting, extras)
  const again = await topWindow()
  await again.getByRole('button', { name: '自由沟通' }).click()
  await expect.element(again.getByRole('button', { name: '照片 1' })).toBeVisible()
})

test.each([
  ['["a.jpg",null,7]', ['a.jpg']],
  ['{"a":1}', []],
  ['[a.jpg', []],
  [undefined, []],
])('the photos in %s are %j', (picJson, keys) => expect(keysOf(picJson)).toEqual(keys))
