/*
 * Tests files from their texts to their storage, with the app running in a browser against a test
 * server. The first part covers sizes, names and the choice between preview, viewer and download.
 * The second drives `usePhotoGroup` through uploads, deletions, closed windows and restarts of the
 * app. `turn` makes requests fail or answer differently, `hold` keeps one open until it is let go,
 * and `sent` tells what reached the server. The photo tests share the variables that `beforeEach`
 * fills, and a new call of `mount` replaces the group they work with.
 */
import { createApp, h, watch } from 'vue'
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest'
import { storeAutosave } from '@/host/autosave'
import { previewImages } from '@/host/preview'
import { keepFile, keptFile } from '@/host/waiting-files'
import {
  closeWindow,
  drawnWindows,
  frontWindow,
  inWindow,
  openPage,
  openWindows,
  pressBack,
} from '@/host/windows'
import { fileUrl, getAttachFilesByBusi, uploadFiles, type AttachFile } from '@/api/file'
import { message } from '@/module/message/pages'
import { readDocument } from '@/module/readDocument/pages'
import { endApp, signInAs, toastSays, topWindow } from '@tests/app'
import { hold, sent, sentTo, turn } from '@tests/server'
import { pdf } from '@server/pdf'
import { shortName, showFileSize, sizeText } from './file-texts'
import { fileIdOf, openAttachment, opensInPreview, type OpenMode } from './open-attachment'
import { usePhotoGroup, type PhotoGroup } from './use-photo-group'

// 999,999 bytes become 999.999 KB after one division. That is at least 999.5, so a second division
// follows and gives "1.00 MB" instead of "1.00e+3 KB".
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

// This function has no such correction: 1,048,575 bytes are 1023.999 kB, which is below 1024 and
// so keeps its unit, and rounding then makes it "1024 kB".
test.each([
  [1000, '1000 B'],
  ['2048', '2 kB'],
  [1152, '1.13 kB'],
  [1_048_575, '1024 kB'],
  [5_242_880, '5 MB'],
  [0, '0 B'],
])('%s bytes of a credit’s file are written "%s"', (bytes, text) => expect(showFileSize(bytes)).toBe(text))

// The first name has 12 + 5 = 17 characters and stays whole. The second has 18, so its first 5 and
// last 9 remain, and the last 9 include the extension.
test('from 18 characters on names show their beginning and end', () => {
  expect(shortName('一二三四五六七八九十一二.docx')).toBe('一二三四五六七八九十一二.docx')
  expect(shortName('一二三四五六七八九十一二三.docx')).toBe('一二三四五...十一二三.docx')
})

test('a file opens in the app or is downloaded, depending on its type and the page’s mode', async () => {
  await signInAs('demo')
  const outside = vi.spyOn(window, 'open')
  const saved: string[] = []
  // Notes the name and the protocol of a download instead of saving it. `blob:` proves that the
  // link points to data in memory, not to the server.
  const click = vi.spyOn(HTMLAnchorElement.prototype, 'click').mockImplementation(function (
    this: HTMLAnchorElement,
  ) {
    saved.push(`${this.download} ${new URL(this.href).protocol}`)
  })
  const file = (fileExt: string, more = {}) => ({ id: 907, fileName: `a.${fileExt}`, fileExt, ...more })
  openPage(message)
  const start = openWindows()[0]!
  // Runs each call in the first window, even when a viewer has opened in front of it.
  const open = (...tapped: Parameters<typeof openAttachment>) =>
    inWindow(start, () => openAttachment(...tapped))

  for (const page of ['html', 'svg', 'docx', 'HTML']) open(file(page))
  // The downloads may end in any order, so they are sorted. Capitals sort before small letters,
  // which puts "a.HTML" first.
  await expect
    .poll(() => saved.sort())
    .toEqual(['a.HTML blob:', 'a.docx blob:', 'a.html blob:', 'a.svg blob:'])
  expect(openWindows()).toHaveLength(1)

  for (const picture of ['jpg', 'JPG', 'bmp']) {
    // Without this the preview of the picture before would satisfy the check.
    start.preview = undefined
    open(file(picture))
    expect(start.preview).toMatchObject({ images: [expect.stringContaining('fileId=907')] })
  }
  // The second picture is tapped, so the preview has both and starts at index 1.
  const two = [file('jpg'), file('png', { id: 908 })]
  open(two[1]!, 'allPictures', two)
  expect(start.preview).toMatchObject({ images: { length: 2 }, start: 1 })

  open(file('pdf'))
  open(file('docx', { id: 901, baidudocId: 'doc' }))
  // Here `id` and `fileId` differ: the mode `viewer` must open 905, not 1. The file before it
  // opens in the viewer although it is a docx, because it has a `baidudocId`.
  open(file('docx', { id: 1, fileId: 905 }), 'viewer')
  const viewers = openWindows().filter(({ id }) => id === 'read-document')
  expect(viewers.map(({ extras }) => (extras as { fileId: number }).fileId)).toEqual([907, 901, 905])
  expect(outside).not.toHaveBeenCalled()
  outside.mockRestore()
  click.mockRestore()
})

// A refusal in JSON has a message of its own, which the user must see. For an unusable answer or a
// failed request there is a general text.
test.each<[string, Parameters<typeof turn>, string]>([
  ['a refusal', ['file/download', 'answer', { answer: '{"success":false,"msg":"无权下载"}' }], '无权下载'],
  ['a web page', ['file/download', 'garbage'], '无法下载和打开此附件'],
  ['an error', ['file/download', 'fail'], '无法下载和打开此附件'],
])('%s in place of a file is not saved, and the user sees why', async (_, fault, text) => {
  const saved = vi.spyOn(HTMLAnchorElement.prototype, 'click').mockReturnValue()
  await signInAs('demo')
  await turn(...fault)
  openPage(message)
  inWindow(openWindows()[0], () => openAttachment({ id: 907, fileName: '担保合同.docx', fileExt: 'docx' }))
  await toastSays(text)
  // The fault is still on, so the viewer must show the same text when it loads the file itself.
  openPage(readDocument, { fileId: 907, fileName: '担保合同.docx' })
  await expect.element((await topWindow()).getByText(text)).toBeVisible()
  expect(saved).not.toHaveBeenCalled()
  saved.mockRestore()
})

test('the preview shows "2 / 2" for the second picture, and a tap closes it', async () => {
  await signInAs('demo')
  openPage(message)
  const screen = await topWindow()
  previewImages([fileUrl(907), fileUrl(908)], 1)
  await expect.element(screen.getByText('2 / 2')).toBeVisible()
  // Vant recognises a tap from touch events, so a `click` would not do. Start and end without a
  // move between them count as a tap.
  const target = document.querySelectorAll('.van-image-preview__swipe-item')[1]!
  const touches = [new Touch({ identifier: 1, target, clientX: 90, clientY: 90 })]
  target.dispatchEvent(new TouchEvent('touchstart', { touches, bubbles: true }))
  target.dispatchEvent(new TouchEvent('touchend', { bubbles: true }))
  await expect.poll(() => frontWindow()!.preview).toBeUndefined()
})

test('the viewer shows an unconverted PDF, and downloads a file that it can’t show', async () => {
  const saved = vi.spyOn(HTMLAnchorElement.prototype, 'click').mockReturnValue()
  await signInAs('demo')
  const files = [
    new File(['<script>top.stolen = 1</script>'], 'a.html', { type: 'text/html' }),
    new File([await pdf([{ title: '报价', lines: [] }]).blob()], 'b.pdf', { type: 'application/pdf' }),
  ]
  const [page, quote] = await uploadFiles(files, { busiType: 'pro_comment', busiId: '1' })
  openPage(readDocument, { fileId: page!.fileId, fileName: 'a.html' })
  await expect.element((await topWindow()).getByText('此文件不能在应用内查看，已下载')).toBeVisible()
  expect(saved).toHaveBeenCalledTimes(1)
  // Opened without a name, so the viewer can't rely on an extension from its caller.
  openPage(readDocument, { fileId: quote!.fileId })
  // Loading the PDF library takes a while.
  await expect.element((await topWindow()).getByText('(页数:1 / 1)'), { timeout: 10_000 }).toBeVisible()
  // Still one download, the one of the HTML file: the PDF was shown and not saved.
  expect(saved).toHaveBeenCalledTimes(1)
  saved.mockRestore()

  // `attachment` makes a browser save the page when its address is opened, so its script doesn't
  // run there, and `nosniff` keeps the browser from guessing another type.
  const answer = await fetch(fileUrl(page!.fileId))
  expect(answer.headers.get('Content-Disposition')).toMatch(/^attachment/)
  expect(answer.headers.get('X-Content-Type-Options')).toBe('nosniff')
})

// A converted picture, one with a `baidudocId`, still opens in the preview with `allPictures`, but
// not with `unconvertedPictures`. The last column tells which number is used: 1 is the `id`, 2 the
// `fileId`.
test.each<[OpenMode, Partial<AttachFile>, preview: boolean, id: number]>([
  ['onePicture', { fileExt: 'jpg' }, false, 1],
  ['allPictures', { fileExt: 'jpg', baidudocId: 'doc' }, true, 2],
  ['allPictures', { fileExt: 'pdf' }, false, 1],
  ['unconvertedPictures', { fileExt: 'bmp' }, true, 1],
  ['unconvertedPictures', { fileExt: 'jpg', baidudocId: 'doc' }, false, 1],
  ['viewer', { fileExt: 'jpg' }, true, 2],
  ['viewer', { fileExt: 'pdf' }, false, 2],
])('"%s" with %o: preview %s, file %i', (mode, more, preview, id) => {
  const file = { id: 1, fileId: 2, fileName: 'a', fileExt: '', ...more }
  expect([opensInPreview(file, mode), fileIdOf(file, mode)]).toEqual([preview, id])
})

describe('photos of a record', () => {
  // Belongs to the component mounted last. A test that needs the group of an earlier `mount` must
  // use it before mounting again.
  let group!: PhotoGroup
  // What the next file dialog will return. It is read at the click, so a test can replace it
  // between two calls.
  let chosen: File[]
  let picture: Blob | null
  const onChanged = vi.fn()
  // Matches the upload of one file and of several, but not `sys/file/deleteFile`, so deletions
  // don't change the counts.
  const uploads = () => sent.filter(({ path }) => /^sys\/file(\/batchUploadImgs)?$/.test(path))

  // The composable needs the setup of a component and a window to belong to, hence the small app.
  // `owner` is passed through a function, so a test can give the record its id later.
  const mount = (options = {}, owner = { busiType: 'pro_comment', busiId: '' }) => {
    const app = createApp({
      setup() {
        group = usePhotoGroup(() => owner, { onChanged, ...options })
        return () => h('p')
      },
    })
    inWindow(frontWindow()!, () => app.mount(document.createElement('div')))
  }
  // Files of one call differ in name but have the same bytes. Needs `picture`, so it can't run
  // before the canvas has been turned into a JPEG.
  const choose = (count: number) =>
    (chosen = Array.from({ length: count }, (_, index) => new File([picture!], `${index}.jpg`)))

  beforeEach(async () => {
    await signInAs('demo')
    openPage(message)
    mount()
    // A real JPEG, since files that can't be opened as pictures are not uploaded.
    const canvas = document.createElement('canvas')
    picture = await new Promise((resolve) => canvas.toBlob(resolve, 'image/jpeg'))
    choose(2)
    // Chooses these pictures in place of the user.
    vi.spyOn(HTMLInputElement.prototype, 'click').mockImplementation(function (this: HTMLInputElement) {
      // A `FileList` has no constructor; a `DataTransfer` is the way to fill one.
      const transfer = new DataTransfer()
      for (const file of chosen) transfer.items.add(file)
      this.files = transfer.files
      this.dispatchEvent(new Event('change'))
    })
  })
  afterEach(() => {
    vi.restoreAllMocks()
    // All tests share this one mock, so its calls and any behaviour set by a test are cleared
    // here.
    onChanged.mockReset()
  })

  test('keep their order, and a new record gets their ids for its save', async () => {
    await group.fromAlbum()
    expect(uploads()).toHaveLength(1)
    const [first, second] = group.photos.value
    // Each id is followed by a comma, also the last: the ids 12 and 13 give "12,13,".
    expect(await group.ids()).toBe(`${first!.id},${second!.id},`)
    expect(onChanged).toHaveBeenCalledTimes(1)

    await group.remove(first!.id)
    expect(await group.ids()).toBe(`${second!.id},`)
    expect(sentTo('sys/file/deleteFile')).toMatchObject([{ fileId: String(first!.id) }])
  })

  test('that were added while the list was loading stay, and a double tap deletes only one', async () => {
    await turn('getAttachFilesByBusi', 'slow', { ms: '400' })
    // Starts before the upload and ends after it, so the list that arrives late must be merged
    // with the new photos and not replace them.
    const loading = group.load()
    await group.fromAlbum()
    await loading
    expect(group.photos.value.length).toBeGreaterThanOrEqual(2)
    const [first, second, ...others] = group.photos.value
    // The second call comes while the first deletion is still running and must have no effect, so
    // the second photo remains.
    await Promise.all([first, second].map((photo) => group.remove(photo!.id)))
    expect(group.photos.value).toEqual([second, ...others])
  })

  test('that were stored before are not sent again with the next save', async () => {
    mount({}, { busiType: 'pro_cstmr_steel', busiId: '16001#2' })
    await expect.poll(() => group.photos.value).toHaveLength(1)
    await group.fromAlbum()
    // Skips the photo that the record already had: it is on screen, but its id must not be in the
    // save.
    const [, first, second] = group.photos.value
    expect(await group.ids()).toBe(`${first!.id},${second!.id},`)
  })

  test('that could not be uploaded stay on screen, and the next save uploads them', async () => {
    await turn('sys/file', 'fail')
    await group.fromAlbum()
    await toastSays('图片上传失败,请重新上传')
    await turn('sys/file', 'refuse')
    // `undefined` tells the caller not to save, because photos are still missing.
    expect(await group.ids()).toBeUndefined()
    await toastSays('服务器拒绝了这次操作')
    // An answer that succeeds but lists no files must count as a failure too, otherwise the photos
    // would vanish without an id.
    await turn('sys/file', 'answer', { answer: '[]' })
    expect(await group.ids()).toBeUndefined()
    expect(group.added.value).toMatchObject([{ failed: true }, { failed: true }])
    await turn('', 'off')
    group.discard(group.added.value[0]!)
    expect(await group.ids()).toMatch(/^\d+,$/)
    // Four requests: the first attempt and one for each of the three calls of `ids` so far. The
    // discarded photo is not in the last one.
    expect([group.added.value, uploads().length]).toEqual([[], 4])

    // The type says JPEG but the content is no picture. It is sorted out before any request, so
    // the count below stays at 4.
    chosen = [new File(['x'], 'broken.jpg', { type: 'image/jpeg' })]
    await group.fromAlbum()
    await toastSays('1 张图片无法打开，没有上传')
    expect(uploads()).toHaveLength(4)
  })

  test('are uploaded five at a time, so that a broken connection affects only the last ones', async () => {
    choose(7)
    // `onChanged` runs after the first five have arrived and breaks the connection for the other
    // two. With a single request for all seven this would come too late.
    onChanged.mockImplementation(() => void turn('sys/file', 'fail'))
    await group.fromAlbum()
    expect([group.photos.value.length, group.added.value.length]).toEqual([5, 2])
  })

  test('delay a save until all are uploaded, also while the phone still makes thumbnails', async () => {
    choose(10)
    void group.fromAlbum()
    await expect.poll(() => group.added.value).toHaveLength(10)
    // An empty `copy` shows that the last thumbnail isn't made yet. `ids` is called at this moment
    // and must still return all ten.
    expect(group.added.value.at(-1)).toMatchObject({ copy: '' })
    expect(await group.ids()).toMatch(/^(\d+,){10}$/)
  })

  test('delay a save while they get their watermark', async () => {
    mount({ alwaysUpload: true })
    vi.spyOn(HTMLAnchorElement.prototype, 'click').mockReturnValue()
    // Holds back the position that the watermark needs, so the photo stays unfinished until the
    // test calls this.
    let tellPosition!: () => void
    vi.spyOn(navigator.geolocation, 'getCurrentPosition').mockImplementation((found) => {
      tellPosition = () => found({ coords: { latitude: 31, longitude: 120 } } as GeolocationPosition)
    })
    void group.fromCamera()
    await expect.poll(() => tellPosition).toBeDefined()
    // Must be called before the position is told: only then does it have a photo to wait for.
    const ids = group.ids()
    tellPosition()
    expect(await ids).toMatch(/^\d+,$/)
  })

  test('are not stored twice if only the answer was lost, even if the server lists no file sizes', async () => {
    const owner = { busiType: 'pro_cstmr_steel', busiId: '16001#2' }
    mount({}, owner)
    await expect.poll(() => group.photos.value).toHaveLength(1)
    // The server stores both photos, but the app doesn't learn of it and keeps them as not
    // uploaded.
    await turn('batchUploadImgs', 'lose')
    await group.fromAlbum()
    expect(group.added.value).toHaveLength(2)
    await turn('', 'off')
    // Without sizes in the list, the two stored photos must be recognised by other means.
    const listed = (await getAttachFilesByBusi(owner)).map((file) => ({ ...file, fileSize: undefined }))
    await turn('getAttachFilesByBusi', 'answer', { answer: JSON.stringify(listed) })

    // Another photo of the same name
    chosen = [new File([picture!, ' '], '0.jpg')]
    await turn('sys/file', 'fail')
    await group.fromAlbum()
    // Ends the fault for uploads only, since the list without sizes is still needed for the next
    // step.
    await turn('sys/file', 'off')
    expect(await group.ids()).toMatch(/^\d+,$/)
    // Two photos went out together once and were not repeated. The two single requests are the
    // failed and the successful attempt for the other "0.jpg".
    expect(uploads().map(({ path }) => path)).toEqual(['sys/file/batchUploadImgs', 'sys/file', 'sys/file'])
  })

  test('that were uploaded before the record had an id are still sent with its save', async () => {
    const owner = { busiType: 'pro_cstmr_steel', busiId: '' }
    mount({}, owner)
    await group.fromAlbum()
    // The record gets its id between the uploads. The first two photos were stored without it, so
    // their ids must still go with the save, which makes three.
    owner.busiId = '16001#2'
    chosen = [new File([picture!, ' '], 'another.jpg')]
    await turn('sys/file', 'fail')
    await group.fromAlbum()
    await turn('', 'off')
    expect(await group.ids()).toMatch(/^(\d+,){3}$/)
  })

  test('are still there when the user returns to a new record during the upload', async () => {
    const { number } = frontWindow()!
    // Keeps the upload under way while the user goes back. `progress` shows that it has begun, and
    // `letGo` completes it after the page has been left.
    const letGo = hold('batchUploadImgs')
    void group.fromAlbum()
    await expect.poll(() => group.progress.value).toBeDefined()
    pressBack()
    letGo()
    await expect.poll(() => group.photos.value).toHaveLength(2)
    openPage(message)
    // The same number means that the same window came back, with the group that received the
    // photos.
    expect(frontWindow()!.number).toBe(number)
    expect(await group.ids()).toMatch(/^\d+,\d+,$/)
    // Without an id the server would list the photos of all new records.
    expect(sentTo('crm/customer/getAttachFilesByBusi')).toEqual([])
  })

  test('of a stored record keep its form in memory only until they are uploaded', async () => {
    mount({}, { busiType: 'pro_cstmr_steel', busiId: '16001#2' })
    const letGo = hold('batchUploadImgs')
    void group.fromAlbum()
    await expect.poll(() => group.progress.value).toBeDefined()
    pressBack()
    // One window is still drawn although the user has left, because the upload needs its form.
    // Once that is done nothing has to be kept: the record is stored and can be loaded again.
    expect(drawnWindows()).toHaveLength(1)
    letGo()
    await expect.poll(() => drawnWindows()).toEqual([])
    expect(onChanged).toHaveBeenCalledTimes(1)
  })

  test('that failed are uploaded again, and others deleted, also if the user leaves at once', async () => {
    mount({}, { busiType: 'pro_cstmr_steel', busiId: '16001#2' })
    await expect.poll(() => group.photos.value).toHaveLength(1)
    await turn('sys/file', 'fail')
    await group.fromAlbum()
    await turn('', 'off')
    // Not awaited, so that the user leaves while the upload is running. The same goes for the
    // deletions below.
    void group.retry()
    pressBack()
    await expect.poll(() => drawnWindows()).toEqual([])
    expect(onChanged).toHaveBeenCalledTimes(1)

    openPage(message)
    mount({}, { busiType: 'pro_cstmr_steel', busiId: '16001#2' })
    // The photo from before and the two that were uploaded after the page was left.
    await expect.poll(() => group.photos.value).toHaveLength(3)
    void group.remove(group.photos.value[0]!.id)
    pressBack()
    await expect.poll(() => onChanged).toHaveBeenCalledTimes(2)

    await turn('deleteFile', 'refuse')
    openPage(message)
    mount({}, { busiType: 'pro_cstmr_steel', busiId: '16001#2' })
    await expect.poll(() => group.photos.value).toHaveLength(2)
    void group.remove(group.photos.value[0]!.id)
    pressBack()
    // The refusal arrives when the page is gone, and the user must still be told.
    await toastSays('服务器拒绝了这次操作')
  })

  test('aren’t missing while they are still loading', async () => {
    await turn('getAttachFilesByBusi', 'fail')
    mount({ required: '请上传走访照片' }, { busiType: 'pro_cstmr_steel', busiId: '16001#2' })
    await expect.poll(() => group.failed.value).toBe(true)
    await turn('', 'off')
    // The record has a photo, so the text of `required` would be wrong here. As long as the list
    // is missing, `check` gives another text, and it returns `undefined` once the photo is known.
    expect(group.check()).toBe('照片还没有加载，请稍候')
    await expect.poll(() => group.check()).toBeUndefined()
  })

  test('that were not uploaded when the phone ended the app can be uploaded after the restart', async () => {
    // State as left by an app that was ended: two photos waiting and one uploaded. No file is kept
    // under 1, so that photo is reported as lost, while the other can be uploaded again.
    const photos = { waiting: [keepFile(chosen[0]!), 1], arrived: [{ id: 907, fileExt: 'jpg' }] }
    // The open window has to go first, otherwise `openPage` could return to it instead of
    // restoring the stored state.
    closeWindow(frontWindow()!)
    storeAutosave([message.address], { showing: {}, parts: { photos }, unanswered: false })
    openPage(message)
    mount()
    await toastSays('1 张照片没有上传，请重新添加')
    await expect.poll(() => group.added.value).toMatchObject([{ failed: true }])
    expect(await group.ids()).toMatch(/^907,\d+,$/)
  })

  test('of a form that stays open for days are kept, others are deleted', async () => {
    // Kept without a form that refers to it. It takes the second file before `choose(1)` replaces
    // the list.
    const forgotten = keepFile(chosen[1]!)
    await turn('sys/file', 'fail')
    choose(1)
    await group.fromAlbum()
    const now = Date.now()
    const later = vi.spyOn(Date, 'now')
    // The form's photo must outlast both returns, 20 and 40 hours later, while the forgotten file
    // must be gone after them.
    for (const hours of [20, 40]) {
      later.mockReturnValue(now + hours * 60 * 60 * 1000)
      // The user comes back to the app.
      document.dispatchEvent(new Event('visibilitychange'))
    }
    await expect.poll(() => keptFile(forgotten)).toBeUndefined()
    endApp()
    openPage(message)
    mount()
    await expect.poll(() => group.added.value).toMatchObject([{ failed: true }])
  })

  test('are all restored if the phone ends the app right after an upload', async () => {
    // Ends the app within the callback, the earliest moment after the photos have arrived. If
    // their ids were stored any later, the restart would upload them again.
    onChanged.mockImplementationOnce(endApp)
    await group.fromAlbum()
    const ids = group.photos.value.map(({ id }) => `${id},`).join('')
    openPage(message)
    mount()
    expect(await group.ids()).toBe(ids)
    expect(uploads()).toHaveLength(1)
  })

  test('appear once if the phone ends the app before the answer to their upload', async () => {
    const owner = { busiType: 'pro_cstmr_steel', busiId: '16001#2' }
    await uploadFiles(chosen, owner)
    // The server has both files, but the stored state still lists them as waiting.
    const photos = { waiting: chosen.map(keepFile), arrived: [] }
    closeWindow(frontWindow()!)
    storeAutosave([message.address], { showing: {}, parts: { photos }, unanswered: false })
    openPage(message)
    mount({}, owner)
    const waiting: number[] = []
    const count = () => group.added.value.length
    // `sync` notes each single change; otherwise Vue could combine them. The photos are restored
    // (2) and then leave one by one as they are found on the server.
    watch(count, (now) => waiting.push(now), { flush: 'sync' })
    await expect.poll(() => waiting).toEqual([2, 1, 0])
  })

  test('are uploaded only after their record is stored', async () => {
    // `false` means that the record could not be stored. The photos then wait without a request,
    // and `ids` tries again.
    const storeFirst = vi.fn(async () => false)
    mount({ storeFirst })
    await group.fromAlbum()
    expect([uploads(), group.added.value.length]).toEqual([[], 2])
    storeFirst.mockResolvedValue(true)
    expect(await group.ids()).toMatch(/^\d+,\d+,$/)
  })

  test('are only saved to the album if the user closes the form before they have their watermark', async () => {
    const download = vi.spyOn(HTMLAnchorElement.prototype, 'click').mockReturnValue()
    vi.spyOn(navigator.geolocation, 'getCurrentPosition').mockImplementation((found) =>
      found({ coords: { latitude: 31, longitude: 120 } } as GeolocationPosition),
    )
    // A second page, so that a window remains in which a question could wrongly appear after the
    // first is closed.
    openPage(readDocument, { fileId: 901 })
    const [record, next] = openWindows()
    const photo = group.fromCamera()
    // Closes the form while the photo is still being worked on. The single download is the copy
    // for the album; without its form the photo is not uploaded.
    closeWindow(record!)
    await photo
    expect(download).toHaveBeenCalledTimes(1)
    expect([next!.questions, uploads()]).toEqual([[], []])
  })
})
