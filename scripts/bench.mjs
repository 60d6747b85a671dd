// Measures the built app on a phone with a slow processor and a mobile network. Prints figures beside their goals; it
// fails nothing.
import { rm, writeFile } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { phone, serveBuild, signIn, startBrowser } from './browser.mjs'
import { leftBy, openings, mobile, recordShown, start, stop, storedSession, tableFrames } from './measure.mjs'

/** Taps that open a page: where the user is, and the text there. A page that matters gets its line. */
const taps = [
  ['', '忘记密码'],
  ['', '注册'],
  ['', '《用户协议》'],
  ['#/my-profile/my-profile', '关于'],
  ['#/manage/log/login-log-list', '沈国梁'],
]

/** Taps on a record, with what only the record can bring. */
const records = {
  'Head of the 360-degree view': ['#/customer/customer-list/customer-list', '恒屹', '.customer-facts'],
  'Application with 20 customers': ['#/credit/credit-list?companyId=101', 'SX', '.card .field-rows'],
  '- and its 30 guarantees': ['#/credit/credit-list?companyId=101', 'SX', '.fold-part:nth-child(30)'],
}

const figures = []
const figure = (name, goal, value) => figures.push({ Figure: name, Goal: goal, Measured: value })
const middle = (values) => [...values].sort((a, b) => a - b)[values.length >> 1]
const ms = (values) => `${Math.round(middle(values))} ms, slowest ${Math.round(Math.max(...values))} ms`

for (const [name, text, session] of [
  ['sign-in page', '忘记密码'],
  ['signed in already', '首页', await storedSession()],
]) {
  const starts = []
  for (let run = 0; run < 5; run++) starts.push(await start(text, session))
  figure(`First screen: ${name}`, '1500 ms', ms(starts.map(({ time }) => time)))
  figure('- its script, compressed', '120 KB', `${Math.round(starts[0].script / 1024)} KB`)
}

const again = []
const first = []
const fetched = []
for (const tap of taps) {
  const times = await openings(tap)
  first.push(times.shift())
  again.push(middle(times))
  fetched.push((await openings(tap, mobile))[0])
}
figure('Page drawn after its tap', '150 ms', ms(again))
figure('- for the first time', '150 ms', ms(first))
figure('- with its files from the network', '', ms(fetched))

for (const [name, record] of Object.entries(records)) {
  const times = []
  for (let run = 0; run < 5; run++) times.push(await recordShown(record))
  figure(name, '300 ms', ms(times))
}

const frames = []
for (let run = 0; run < 3; run++) frames.push(await tableFrames())
figure('Longest frame: large table flung down', '100 ms', ms(frames.map(({ down }) => down)))
figure('- flung sideways', '100 ms', ms(frames.map(({ sideways }) => sideways)))

const left = { KB: 0, nodes: 0, listeners: 0 }
for (const tap of taps) {
  const more = await leftBy(50 / taps.length, tap)
  for (const what of Object.keys(left)) left[what] += more[what]
}
const leftovers = Object.entries(left).map(([what, count]) => `${Math.round(count)} ${what}`)
figure('Left by 50 windows opened and closed', 'nothing', leftovers.join(', '))

const tiles = []
const photos = []
for (let run = 0; run < 3; run++) {
  const { tile, photo } = await signInAndTakePhoto()
  tiles.push(tile)
  photos.push(photo)
}
figure('Home tiles after signing in', '1000 ms', ms(tiles))
figure('Photo of 12 megapixels stamped', '3000 ms', ms(photos.map(({ time }) => time)))
figure('- longest stall of the screen', '200 ms', ms(photos.map(({ stall }) => stall)))

await stop()
console.table(figures)

async function signInAndTakePhoto() {
  const build = await serveBuild()
  const browser = await startBrowser()
  const context = await browser.newContext({
    ...phone,
    permissions: ['geolocation'],
    geolocation: { latitude: 31.3, longitude: 120.6 },
  })
  const page = await context.newPage()
  const file = join(tmpdir(), `bench-${process.pid}.jpg`)
  await writeFile(file, Buffer.from(await page.evaluate(drawPhoto), 'base64'))
  const tools = await context.newCDPSession(page)
  await tools.send('Emulation.setCPUThrottlingRate', { rate: 4 })
  await page.addInitScript(watchPage)
  await page.goto(build.url)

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
  await chooser.setFiles(file)
  const result = { tile: await (await tile).jsonValue(), photo: await (await photo).jsonValue() }

  await rm(file)
  await browser.close()
  await build.close()
  return result
}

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
