// How long it takes to sign in, and to take a photo that is stamped with time and place.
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
    await page.evaluate(() => Object.assign(watched, { stall: 0, aside: 0, chosen: performance.now() }))
    const photo = page.waitForFunction(() => {
      const { chosen, stall, aside } = watched
      const isDone = document.querySelector('.van-toast')?.textContent === '相片已保存成功'
      // Only the screen's own thread is slowed, so the time aside counts four times.
      return isDone && { time: performance.now() - chosen + 3 * aside, stall }
    })
    // A picture handed over without a file would be unpacked in the page, and count as its stall.
    const file = join(tmpdir(), `bench-${process.pid}.jpg`)
    await writeFile(file, picture)
    await chooser.setFiles(file)
    const result = { tile: await (await tile).jsonValue(), photo: await (await photo).jsonValue() }
    await rm(file)
    return result
  }, place)

/** Runs in a page: a photo of a phone's size and weight, as Base64. */
async function drawPhoto() {
  const canvas = Object.assign(document.createElement('canvas'), { width: 4000, height: 3000 })
  const context = canvas.getContext('2d')
  for (let stroke = 0; stroke < 60_000; stroke++) {
    context.fillStyle = `hsl(${Math.random() * 360} 60% 50% / 0.6)`
    context.fillRect(Math.random() * 4000, Math.random() * 3000, Math.random() * 90, Math.random() * 90)
  }
  return canvas.toDataURL('image/jpeg', 0.9).split(',')[1]
}

/** Runs in the page before the app: notes taps, stalls, and how long work was done aside. */
function watchPage() {
  const watched = (window.watched = { tapped: 0, stall: 0, aside: 0, chosen: 0 })
  addEventListener('click', () => (watched.tapped = performance.now()), true)
  new PerformanceObserver((list) => {
    watched.stall = Math.max(watched.stall, ...list.getEntries().map(({ duration }) => duration))
  }).observe({ type: 'longtask' })

  const { postMessage } = Worker.prototype
  Worker.prototype.postMessage = function (...message) {
    const sent = performance.now()
    this.addEventListener('message', () => (watched.aside += performance.now() - sent))
    postMessage.apply(this, message)
  }
}
