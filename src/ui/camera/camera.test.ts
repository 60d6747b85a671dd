/*
 * Checks the watermark in steps: its layout as plain numbers, its fit on a real canvas, the city
 * codes for the weather, and then the whole way of a photo through `stamp`. That last test fakes
 * position, network and album and runs `stamp` three times; the order matters, as `album` and the
 * questions pile up.
 */
import { expect, test, vi } from 'vitest'
import { frontWindow, openPage } from '@/host/windows'
import { message } from '@/module/message/pages'
import { signInAs } from '@tests/app'
import { turn } from '@tests/server'
import { stamp } from './camera'
import { drawStamped } from './draw'
import { watermark } from './watermark'
import { districtOf } from './weather-districts'

test('the parts of the watermark are placed by the size of the photo', () => {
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
})

test.each([
  [900, 1200, 1 / 3],
  [3000, 4000, 1],
])('the watermark fits on a photo of %i × %i', (width, height, scale) => {
  // A side of 900 is a third of the 2700 for full size, so the watermark is laid out for a width
  // of 2700 and shrunk to a third; 3000 is above the limit and keeps scale 1. The canvas serves as
  // photo and target at once.
  const canvas = Object.assign(document.createElement('canvas'), { width, height })
  const context = canvas.getContext('2d')!
  const address = '内蒙古自治区锡林郭勒盟西乌珠穆沁旗巴拉嘎尔高勒镇巴拉嘎尔大街'
  const write = vi.spyOn(context, 'fillText')
  drawStamped(context, canvas, { time: '09:50', date: '', address, weather: '', userName: '名' })
  expect(context.getTransform().a).toBeCloseTo(scale)
  // `room` is the width left for the address to the right of `x`, in units of the layout: x + room
  // = 2700, times 1/3 = 900, the edge of the photo.
  const [, x, , room] = write.mock.calls.find(([text]) => text === address)!
  expect((x + room!) * context.getTransform().a).toBeCloseTo(width)
})

test('a known city has a district code for the weather, an unknown one has none', () => {
  expect([districtOf('延边朝鲜族自治州'), districtOf('香港'), districtOf('州'), districtOf()]).toEqual([
    '222400',
    '810000',
    '',
    '',
  ])
})

test('a photo gets its watermark without network; if that fails, the original is saved to the album', async () => {
  const album: string[] = []
  vi.spyOn(HTMLAnchorElement.prototype, 'click').mockImplementation(function (this: HTMLAnchorElement) {
    album.push(this.download)
  })
  const position = vi.spyOn(navigator.geolocation, 'getCurrentPosition')
  position.mockImplementation((found) =>
    found({ coords: { latitude: 31, longitude: 120 } } as GeolocationPosition),
  )
  // The worker draws the watermark if it has been loaded, else the page.
  const inPage = vi.spyOn(CanvasRenderingContext2D.prototype, 'fillText')
  const inWorker = vi.spyOn(Worker.prototype, 'postMessage')
  const canvas = Object.assign(document.createElement('canvas'), { width: 1200, height: 900 })
  const photo = new File(
    [(await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve)))!],
    'taken.png',
  )
  await signInAs('demo')
  openPage(message)
  // From here address and weather can't be loaded; `photoFacts` puts texts in their place.
  await turn('', 'fail')

  const stamped = await stamp(photo)
  expect(album).toEqual([stamped!.name])
  const written = JSON.stringify([inPage.mock.calls, inWorker.mock.calls])
  expect(written).toContain('获取位置信息失败')
  expect(written).toContain('暂无天气数据')

  expect(await stamp(new File(['x'], 'broken.jpg'))).toBeUndefined()
  // Code 3 is a timeout, not a refused permission, so the message says that no position was found.
  // `stamp` gives up before it draws.
  position.mockImplementation((_, fail) => fail!({ code: 3 } as GeolocationPositionError))
  expect(await stamp(photo)).toBeUndefined()
  expect(album.slice(1)).toEqual(['broken.jpg', 'taken.png'])
  // `stamp` doesn't wait for its messages to be closed, so both are still open, in order.
  expect(frontWindow()!.questions.map(({ text }) => text)).toEqual([
    '拍照后加水印失败。原照片已保存到手机相册。',
    '拍照后加水印失败：未获取到位置信息。原照片已保存到手机相册。',
  ])
  vi.restoreAllMocks()
})
