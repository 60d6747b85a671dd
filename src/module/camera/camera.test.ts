/*
 * Takes the camera page through its whole use with the real photo folder: a stored photo, two
 * picked from the album, a new shot, a deletion, a failed upload and a clearing. The steps share
 * one folder and one screen, so the counts further down depend on the steps before them.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { deletePhotos, storedPhotos, storePhoto } from '@/host/photo-folder'
import { openAs } from '@tests/app'
import { camera } from './pages'

afterEach(async () => {
  // The click of file inputs is replaced on the prototype, so without this it would stay replaced
  // for later tests.
  vi.restoreAllMocks()
  await deletePhotos()
})

test('photos from the album are copied, and the user deletes only the copies', async () => {
  const canvas = document.createElement('canvas')
  const blob = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve))
  await storePhoto(new File([blob!], '旧 照片.png'))
  const screen = await openAs('demo', camera)
  await expect.element(screen.getByText('旧 照片.png')).toBeVisible()

  const picked = ['a.png', 'b.png'].map((name) => new File([blob!], name))
  // A real click would open the system's file chooser, which the test can't operate. The files are
  // put on the input itself and `change` is sent by hand. It has to be a `function`, because an
  // arrow function wouldn't get the input as `this`.
  vi.spyOn(HTMLInputElement.prototype, 'click').mockImplementation(function (this: HTMLInputElement) {
    Object.defineProperty(this, 'files', { value: picked })
    this.dispatchEvent(new Event('change'))
  })
  await screen.getByRole('button', { name: '相册选择照片' }).click()
  await screen.getByRole('button', { name: '拍照', exact: true }).click()
  await expect.element(screen.getByText(/\d+\.jpg/)).toBeVisible()
  await screen.getByRole('button', { name: '删除a.png' }).click()
  // One stored, two picked and one shot, less the deleted one: 1 + 2 + 1 - 1 = 3.
  await vi.waitFor(async () => expect(await storedPhotos()).toHaveLength(3))

  // The tests set no address for uploads.
  await screen.getByRole('button', { name: '上传照片' }).click()
  await expect.element(screen.getByText('上传失败：没有设置上传地址')).toBeVisible()
  await screen.getByRole('button', { name: '确定' }).click()

  await screen.getByRole('button', { name: '清空拍照记录' }).click()
  await screen.getByRole('button', { name: '取消' }).click()
  expect(await storedPhotos()).toHaveLength(3)
  await screen.getByRole('button', { name: '清空拍照记录' }).click()
  await screen.getByRole('button', { name: '确定' }).click()
  await expect.element(screen.getByText('无历史记录')).toBeVisible()
  await vi.waitFor(async () => expect(await storedPhotos()).toEqual([]))
})
