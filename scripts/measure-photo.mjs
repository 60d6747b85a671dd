// Measures how long it takes to sign in, to put the watermark on a photo, and to upload many photos.
import { rm, writeFile } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { signIn } from './browser.mjs'
import { onPhone, url } from './measure.mjs'

const place = { permissions: ['geolocation'], geolocation: { latitude: 31.3, longitude: 120.6 } }

const picture = Buffer.from(await onPhone((page) => page.evaluate(drawPhoto), { slower: 1 }), 'base64')

export const signInAndTakePhoto = () =>
  onPhone(async (page) => {
    await page.addInitScript(watchPage)
    await page.goto(url)

    const tile = page.waitForFunction(
      () => document.querySelector('.tile-grid button') && performance.now() - watched.tapped,
    )
    await signIn(page)

    const choosing = page.waitForEvent('filechooser')
    await page.getByText('定位拍照').tap()
    const chooser = await choosing
    await page.evaluate(() => Object.assign(watched, { stall: 0, inWorkers: 0, chosen: performance.now() }))
    const photo = page.waitForFunction(() => {
      const { chosen, stall, inWorkers } = watched
      const isDone = document.querySelector('.van-toast')?.textContent === '相片已保存成功'
      // The slowdown doesn't apply to web workers, so their time counts four times.
      return isDone && { time: performance.now() - chosen + 3 * inWorkers, stall }
    })
    const remove = await choosePictures(chooser, 1)
    const result = { tile: await (await tile).jsonValue(), photo: await (await photo).jsonValue() }
    await remove()
    return result
  }, place)

/** Longest time for which the screen is blocked while the user adds twenty photos and they are uploaded. */
export const choosePhotos = () =>
  onPhone(async (page) => {
    await page.addInitScript(watchPage)
    await page.goto(`${url}#/interview/create-interview/create-interviewParent?interviewId=5043`)
    await page.getByText('添加照片').tap()
    const choosing = page.waitForEvent('filechooser')
    await page.getByText('手机相册').tap()
    const chooser = await choosing
    await page.evaluate(() => Object.assign(watched, { stall: 0 }))
    const remove = await choosePictures(chooser, 20)
    await page.locator('.photo-remove').nth(20).waitFor({ timeout: 120_000 })
    await remove()
    return page.evaluate(() => watched.stall)
  })

/**
 * Chooses `count` pictures in the file dialog. Returns a function that deletes their temporary files. Playwright would
 * decode pictures without files in the page, which would block the screen.
 */
async function choosePictures(chooser, count) {
  const files = Array.from({ length: count }, (_, index) =>
    join(tmpdir(), `bench-${process.pid}-${index}.jpg`),
  )
  await Promise.all(files.map((file) => writeFile(file, picture)))
  await chooser.setFiles(files)
  return () => Promise.all(files.map((file) => rm(file)))
}

/** Runs in a page: returns a photo of 12 megapixels in Base64. */
async function drawPhoto() {
  const canvas = Object.assign(document.createElement('canvas'), { width: 4000, height: 3000 })
  const context = canvas.getContext('2d')
  for (let stroke = 0; stroke < 60_000; stroke++) {
    context.fillStyle = `hsl(${Math.random() * 360} 60% 50% / 0.6)`
    context.fillRect(Math.random() * 4000, Math.random() * 3000, Math.random() * 90, Math.random() * 90)
  }
  return canvas.toDataURL('image/jpeg', 0.9).split(',')[1]
}

/** Runs in the page before the app: measures the last tap, the longest task (`stall`), and the time in web workers. */
function watchPage() {
  const watched = (window.watched = { tapped: 0, stall: 0, inWorkers: 0, chosen: 0 })
  addEventListener('click', () => (watched.tapped = performance.now()), true)
  new PerformanceObserver((list) => {
    watched.stall = Math.max(watched.stall, ...list.getEntries().map(({ duration }) => duration))
  }).observe({ type: 'longtask' })

  const { postMessage } = Worker.prototype
  Worker.prototype.postMessage = function (...message) {
    const sent = performance.now()
    this.addEventListener('message', () => (watched.inWorkers += performance.now() - sent))
    postMessage.apply(this, message)
  }
}
