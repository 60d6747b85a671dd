import { createApp, h } from 'vue'
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest'
import { closeWindow, frontWindow, inWindow, openPage, openWindows } from '@/host/windows'
import type { AttachFile } from '@/api/file'
import { message } from '@/module/message/pages'
import { readDocument } from '@/module/readDocument/pages'
import { signInAs, toastSays } from '@tests/app'
import { sent, sentTo, turn } from '@tests/server'
import { shortName, showFileSize, sizeText } from './file-texts'
import { fileIdOf, openAttachment, opensInPreview, type OpenMode } from './open-attachment'
import { usePhotoGroup, type PhotoGroup } from './use-photo-group'

test.each([
  [5, '5.00 B'],
  [999, '999 B'],
  [1000, '1.00 KB'],
  [1024, '1.02 KB'],
  ['2500000', '2.50 MB'],
  [999_999, '1.00 MB'],
  [0, '0 B'],
  [undefined, ''],
])('%s bytes are written "%s"', (bytes, text) => expect(sizeText(bytes)).toBe(text))

test.each([
  [1000, '1000 B'],
  ['2048', '2 kB'],
  [1152, '1.13 kB'],
  [1_048_575, '1024 kB'],
  [5_242_880, '5 MB'],
  [0, '0 B'],
])('%s bytes of a credit’s file are written "%s"', (bytes, text) => expect(showFileSize(bytes)).toBe(text))

test('from 18 characters on names show their beginning and end', () => {
  expect(shortName('一二三四五六七八九十一二.docx')).toBe('一二三四五六七八九十一二.docx')
  expect(shortName('一二三四五六七八九十一二三.docx')).toBe('一二三四五...十一二三.docx')
})

test('files open by what they are, and by the page’s mode', async () => {
  await signInAs('demo')
  const outside = vi.spyOn(window, 'open').mockReturnValue({} as Window)
  const file = { id: 901, fileName: 'a', fileExt: 'docx' }
  openAttachment({ ...file, baidudocId: 'doc' })
  expect(openWindows()[0]).toMatchObject({ id: 'read-document', extras: { fileId: 901 } })
  openAttachment({ ...file, fileId: 905 }, 'quick')
  expect(openWindows()[1]).toMatchObject({ extras: { fileId: 905 } })
  // The viewers above may open their files outside too.
  const picture = { ...file, id: 907 }
  const opened = () =>
    outside.mock.calls.map(([url]) => String(url)).filter((url) => url.includes('fileId=907'))
  openAttachment({ ...picture, fileExt: 'jpg' })
  expect(opened()[0]).toMatch(/api\/sys\/file\/download\?isOnLine=true&fileId=907&token=./)
  openAttachment({ ...picture, fileExt: 'JPG' }, 'pictureFirst')
  expect(opened()).toHaveLength(2)
  openAttachment({ ...picture, fileExt: 'jpg' }, 'pictureFirst')
  await vi.waitFor(() => expect(document.querySelector('.van-image-preview')).not.toBeNull())
  expect(opened()).toHaveLength(2)
  outside.mockRestore()
})

test.each<[OpenMode, Partial<AttachFile>, preview: boolean, id: number]>([
  ['document', { fileExt: 'jpg' }, false, 1],
  ['pictureFirst', { fileExt: 'jpg', baidudocId: 'doc' }, true, 2],
  ['pictureFirst', { fileExt: 'pdf' }, false, 1],
  ['pictureAfter', { fileExt: 'bmp' }, true, 1],
  ['pictureAfter', { fileExt: 'jpg', baidudocId: 'doc' }, false, 1],
  ['quick', { fileExt: 'jpg' }, true, 2],
  ['quick', { fileExt: 'pdf' }, false, 2],
])('"%s" with %o: preview %s, file %i', (mode, more, preview, id) => {
  const file = { id: 1, fileId: 2, fileName: 'a', fileExt: '', ...more }
  expect([opensInPreview(file, mode), fileIdOf(file, mode)]).toEqual([preview, id])
})

describe('photos of a record', () => {
  let group!: PhotoGroup
  let chosen: File[]
  const onChanged = vi.fn()
  const uploads = () => sent.filter(({ path }) => /^sys\/file(\/batchUploadImgs)?$/.test(path))

  beforeEach(async () => {
    await signInAs('demo')
    openPage(message)
    const app = createApp({
      setup() {
        group = usePhotoGroup(() => ({ busiType: 'pro_comment', busiId: '' }), { onChanged })
        return () => h('p')
      },
    })
    inWindow(frontWindow()!, () => app.mount(document.createElement('div')))
    const canvas = document.createElement('canvas')
    const picture = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve, 'image/jpeg'))
    chosen = ['a.jpg', 'b.jpg'].map((name) => new File([picture!], name, { type: 'image/jpeg' }))
    // The user chooses these pictures.
    vi.spyOn(HTMLInputElement.prototype, 'click').mockImplementation(function (this: HTMLInputElement) {
      const transfer = new DataTransfer()
      for (const file of chosen) transfer.items.add(file)
      this.files = transfer.files
      this.dispatchEvent(new Event('change'))
    })
  })
  afterEach(() => {
    vi.restoreAllMocks()
    onChanged.mockClear()
  })

  test('are added once, kept in order, and named for a record that has no id yet', async () => {
    await Promise.all([group.fromAlbum(), group.fromAlbum()])
    expect(uploads()).toHaveLength(1)
    const [first, second] = group.photos.value
    expect(group.ids.value).toBe(`${first!.id},${second!.id},`)
    expect(onChanged).toHaveBeenCalledTimes(1)

    await group.remove(first!.id)
    expect(group.ids.value).toBe(`${second!.id},`)
    expect(sentTo('sys/file/deleteFile')).toMatchObject([{ fileId: String(first!.id) }])
  })

  test('stay when those stored before come late, and a double tap deletes one of them', async () => {
    await turn('getAttachFilesByBusi', 'slow', { ms: '400' })
    const loading = group.load()
    await group.fromAlbum()
    await loading
    expect(group.photos.value.length).toBeGreaterThanOrEqual(2)
    const [first, second, ...others] = group.photos.value
    await Promise.all([first, second].map((photo) => group.remove(photo!.id)))
    expect(group.photos.value).toEqual([second, ...others])
  })

  test('that were not stored are told', async () => {
    await turn('sys/file', 'fail')
    await group.fromAlbum()
    await toastSays('图片上传失败,请重新上传')
    await turn('sys/file', 'refuse')
    await group.fromAlbum()
    await toastSays('服务器拒绝了这次操作')
    await turn('', 'off')
    chosen = [new File(['x'], 'broken.jpg', { type: 'image/jpeg' })]
    await group.fromAlbum()
    await toastSays('1 张图片无法打开，没有上传')
    expect(uploads()).toHaveLength(2)
    expect(group.ids.value).toBe('')
  })

  test('stay on the phone when their record was left while they were stamped', async () => {
    const download = vi.spyOn(HTMLAnchorElement.prototype, 'click').mockReturnValue()
    vi.spyOn(navigator.geolocation, 'getCurrentPosition').mockImplementation((found) =>
      found({ coords: { latitude: 31, longitude: 120 } } as GeolocationPosition),
    )
    openPage(readDocument, { fileId: 901 })
    const [record, next] = openWindows()
    const photo = group.fromCamera()
    closeWindow(record!)
    await photo
    expect(download).toHaveBeenCalledTimes(1)
    expect([next!.questions, uploads()]).toEqual([[], []])
  })
})
