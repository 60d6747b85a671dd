/*
 * Runs the older camera modules from the tap to the finished photo in one faked browser: a click
 * yields `photo`, the position is found at once, and the map service answers from constants. What
 * comes out lands in lists that are renewed before each test: `received` by way of the page's
 * listener, `album` from download links, `asked` from requests, `stamps` from messages to the
 * worker. `photo` is read at the click, so a test may replace it before it starts the camera.
 */
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { page } from '@/host/pages'
import { pageStorage } from '@/host/storage'
import { frontWindow, openPage } from '@/host/windows'
import { http } from '@/common/http'
import * as visitCamera from '@/module/interview/camera'
import * as investigationCamera from '@/module/logistics-investigate/common/camera'
import * as dashboardCamera from '@/module/main-chart/camera'
import * as earliestCamera from '@/module/main-chart/camera-old'
import * as locationCamera from '@/module/manage/location/camera'
import { signInAs, toastSays } from '@tests/app'
import { loadPicture } from './load-picture'
import { loadStamping, stampPhoto } from './stamp-photo'
import type { PhotoFacts } from './watermark'

const address = { province: '江苏省', city: '苏州市', district: '姑苏区', streetNum: '808号' }
const weather = { error: 0, results: [{ weather_data: [{ weather: '多云', temperature: '12 ~ 4℃' }] }] }

/** Photos that the page has received, files in the album, requests to the map service, and the texts of watermarks. */
let received: string[], album: string[], asked: string[], stamps: PhotoFacts[]
/**
 * `undefined` plays a user who cancels the camera.
 */
let photo: File | undefined

async function picture(width: number, height: number): Promise<File> {
  const canvas = Object.assign(document.createElement('canvas'), { width, height })
  return new File([(await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve)))!], 'photo.png')
}
const sizeOfReceived = async () => {
  const { naturalWidth, naturalHeight } = await loadPicture(await (await fetch(received[0]!)).blob())
  return [naturalWidth, naturalHeight]
}

// Without the loaded worker the page would draw the watermark, and `stamps`, filled from the
// worker's messages, would stay empty.
beforeAll(loadStamping)
beforeEach(async () => {
  ;[received, album, asked, stamps] = [[], [], [], []]
  photo = await picture(2000, 1000)
  // Links and file inputs share this method: a clicked link is a download to the album, any other
  // element is taken for the input that starts the phone's camera.
  vi.spyOn(HTMLElement.prototype, 'click').mockImplementation(function (this: HTMLElement) {
    if (this instanceof HTMLAnchorElement) return void album.push(this.download)
    // Hides the browser's own `files`, which takes no plain array. The property can't be defined
    // again with another array, so this works for one photo per input.
    Object.defineProperty(this, 'files', { value: photo && [photo] })
    // Taking a photo takes longer than finding the position.
    setTimeout(() => this.dispatchEvent(new Event(photo ? 'change' : 'cancel')), 50)
  })
  vi.spyOn(navigator.geolocation, 'getCurrentPosition').mockImplementation((found) =>
    found({ coords: { latitude: 31, longitude: 120 } } as GeolocationPosition),
  )
  vi.spyOn(http, 'get').mockImplementation(async (path) => {
    asked.push(path)
    return (path.includes('weather') ? weather : address) as never
  })
  // Kept before the spy takes its place; calling the prototype's method inside the spy would call
  // the spy again. The message still goes to the real worker, which draws.
  const send = Worker.prototype.postMessage
  vi.spyOn(Worker.prototype, 'postMessage').mockImplementation(function (this: Worker, message, ports) {
    stamps.push(message.facts)
    send.call(this, message, ports as StructuredSerializeOptions)
  })
  await signInAs('demo')
  openPage(page('test/camera'))
  const hear = ({ target }: { target: string }) => void received.push(target)
  // Sets the listeners of the window in front, so a page must be open by now.
  frontWindow()!.listeners.set('save-picture', new Set([hear]))
})
afterEach(() => vi.restoreAllMocks())

test.each([
  ['visits', visitCamera],
  ['places', locationCamera],
  ['investigations', investigationCamera],
])('the camera for %s adds a watermark and sends the photo to the page', async (_, { capurteImage }) => {
  await capurteImage()
  expect(await sizeOfReceived()).toEqual([2000, 1000])
  expect(stamps).toMatchObject([
    { address: '808号 江苏省苏州市姑苏区', weather: '多云  12 ~ 4℃', userName: '沈国梁' },
  ])
  expect(album).toEqual([])

  // The next photo uses the stored position and weather, for ten minutes.
  await capurteImage()
  expect(asked).toHaveLength(2)
  // 660,000 ms are 11 minutes, one more than the stored values last. Both are now too old, so
  // address and weather are requested again: 2 + 2 = 4.
  for (const time of ['GPSTime', 'weatherTime']) pageStorage.set(time, String(Date.now() - 660_000))
  await capurteImage()
  expect(asked).toHaveLength(4)
})

test('the dashboard’s camera saves photos to the album, and says nothing if none was taken', async () => {
  await dashboardCamera.capurteImage()
  expect(album).toEqual([expect.stringMatching(/^crm-\d+-\d+\.jpg$/)])
  await toastSays('相片已保存成功')
  photo = undefined
  await dashboardCamera.capurteImage()
  await toastSays('开始拍照')
  expect([album.length, received.length]).toEqual([1, 0])
})

test('without a position the user is told why, and the photo still gets its watermark', async () => {
  vi.mocked(navigator.geolocation.getCurrentPosition).mockImplementation((_, fail) =>
    fail!({ code: 1, PERMISSION_DENIED: 1 } as GeolocationPositionError),
  )
  await visitCamera.capurteImage()
  expect(frontWindow()!.questions[0]!.text).toContain('否则拍出的照片无法显示位置信息')
  expect(stamps).toMatchObject([{ address: '', weather: '暂无天气数据' }])
  expect([received.length, visitCamera.isGPSOpened()]).toEqual([1, false])
})

test('if the worker doesn’t answer, the page draws the watermark', async () => {
  vi.mocked(Worker.prototype.postMessage).mockImplementation(() => {})
  vi.useFakeTimers({ toFake: ['setTimeout'] })
  const facts = { time: '09:50', date: '', address: '', weather: '', userName: '名' }
  // Called after `setTimeout` is faked, so that the wait for the worker runs on the fake clock.
  const stamped = stampPhoto(photo!, facts)
  await vi.advanceTimersByTimeAsync(20_000)
  vi.useRealTimers()
  expect((await stamped).type).toBe('image/jpeg')
}, 10_000)

// 4000 × 3000 is scaled by 800 / 4000 = 0.2 to 800 × 600, while 600 × 400 isn't enlarged.
test.each([
  [4000, 3000, 800, 600],
  [3000, 3000, 800, 800],
  [600, 400, 600, 400],
])('the earliest camera scales %i × %i to %i × %i and writes time and place below', async (...sizes) => {
  const [width, height, smallWidth, smallHeight] = sizes
  photo = await picture(width, height)
  await earliestCamera.capurteImage()
  const [shownWidth, shownHeight] = await sizeOfReceived()
  expect(shownWidth).toBe(smallWidth)
  // In `drawCaptioned` the text size is width / 24, so 33 px for 800. Two lines add 2.5 × 33 × 1.5
  // ≈ 124 px, above the 67 required here.
  expect(shownHeight! - smallHeight).toBeGreaterThan(smallWidth / 12)
})
