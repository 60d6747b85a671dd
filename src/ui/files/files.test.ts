import { createApp, h } from 'vue'
import { expect, test, vi } from 'vitest'
import { openWindows } from '@/host/windows'
import { signInAs, toastSays } from '@tests/app'
import { sent, sentTo, turn } from '@tests/server'
import { cleanMarkup, unescapeMarkup } from '../clean-markup'
import { watermark } from '../camera/watermark'
import { districtOf } from '../camera/weather-districts'
import { shortName, sizeText } from './file-texts'
import { openAttachment } from './open-attachment'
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

test('from 18 characters on names show their beginning and end', () => {
  expect(shortName('一二三四五六七八九十一二.docx')).toBe('一二三四五六七八九十一二.docx')
  expect(shortName('一二三四五六七八九十一二三.docx')).toBe('一二三四五...十一二三.docx')
})

test('a watermark keeps its places, whatever the photo', () => {
  const facts = { time: '', date: '', address: '', weather: '', userName: '名' }
  const [bar, panel, ...items] = watermark(4000, 3000, facts)
  expect(bar).toMatchObject({ y: 100, height: 710 })
  expect(panel).toMatchObject({ x: 180, width: 3272, height: 750 })
  expect(items.find((item) => item.kind === 'mark' && item.mark === 'logo')).toMatchObject({
    x: 3240,
    y: 2720,
  })
  expect(items[items.length - 1]).toMatchObject({ x: 3400, y: 2700, text: '名' })
  expect(watermark(3000, 4000, facts)[0]).toMatchObject({ height: 780 })
  expect(watermark(3000, 3000, facts)[1]).toMatchObject({ width: 2454, height: 600 })
  expect([districtOf('延边朝鲜族自治州'), districtOf('香港'), districtOf('州'), districtOf()]).toEqual([
    '222400',
    '810000',
    '',
    '',
  ])
})

test('markup is cleaned, and what is escaped comes back', () => {
  const markup = unescapeMarkup('&lt;p onclick=&quot;x()&quot;&gt;a&amp;nbsp;b&nbsp;c & d&lt;/p&gt;')
  expect(cleanMarkup(markup)).toBe('<p>a bc &amp; d</p>')
  const bad =
    '<a href="javascript:x()">1</a><img src="data:x" onerror="x()"><iframe src="/"></iframe><style>p{}</style>'
  expect(cleanMarkup(bad)).toBe('<a>1</a><img>')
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

test('photos are added once, kept in order, and named for a record that has no id yet', async () => {
  await signInAs('demo')
  let group!: PhotoGroup
  const onChanged = vi.fn()
  const app = createApp({
    setup() {
      group = usePhotoGroup(() => ({ busiType: 'pro_comment', busiId: '' }), { onChanged })
      return () => h('p')
    },
  })
  app.mount(document.createElement('div'))
  // The user chooses two pictures.
  const choose = vi.spyOn(HTMLInputElement.prototype, 'click').mockImplementation(function (
    this: HTMLInputElement,
  ) {
    const chosen = new DataTransfer()
    for (const name of ['a.jpg', 'b.jpg']) chosen.items.add(new File(['x'], name, { type: 'image/jpeg' }))
    this.files = chosen.files
    this.dispatchEvent(new Event('change'))
  })

  await turn('sys/file', 'fail')
  await group.fromAlbum()
  await toastSays('图片上传失败,请重新上传')
  expect(group.ids.value).toBe('')
  await turn('', 'off')

  await Promise.all([group.fromAlbum(), group.fromAlbum()])
  expect(sent.filter(({ path }) => path === 'sys/file/batchUploadImgs')).toHaveLength(2)
  const [first, second] = group.photos.value
  expect(group.ids.value).toBe(`${first!.id},${second!.id},`)
  expect(onChanged).toHaveBeenCalledTimes(1)

  await group.remove(first!.id)
  expect(group.ids.value).toBe(`${second!.id},`)
  expect(sentTo('sys/file/deleteFile')).toMatchObject([{ fileId: String(first!.id) }])
  app.unmount()
  choose.mockRestore()
})
