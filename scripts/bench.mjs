// Measures the built app on a phone with a slow processor. Prints figures beside their goals; it fails nothing.
import { gzipSync } from 'node:zlib'
import { phone, serveBuild, signIn, startBrowser } from './browser.mjs'

const server = await serveBuild()
const browser = await startBrowser()
const context = await browser.newContext(phone)
const figures = []
const figure = (name, goal, value) => figures.push({ Figure: name, Goal: goal, Measured: value })
const median = (values) => [...values].sort((a, b) => a - b)[Math.floor(values.length / 2)]

/** A page whose processor is slowed four times. */
async function slowPage() {
  const page = await context.newPage()
  const tools = await context.newCDPSession(page)
  await tools.send('Emulation.setCPUThrottlingRate', { rate: 4 })
  return { page, tools }
}

/** Milliseconds from the start of loading until something shows. */
async function untilShown(text, runs = 5) {
  const times = []
  for (let run = 0; run < runs; run++) {
    const { page } = await slowPage()
    await page.addInitScript((wanted) => {
      const look = () => {
        if (document.body?.innerText.includes(wanted)) window.shownAfter = performance.now()
        else requestAnimationFrame(look)
      }
      look()
    }, text)
    await page.goto(server.url)
    times.push(await page.waitForFunction(() => window.shownAfter).then((handle) => handle.jsonValue()))
    await page.close()
  }
  return `${Math.round(median(times))} ms`
}

/** Milliseconds from a tap until the page that it opens has been drawn: the first time, and from then on. */
async function untilOpen(page, button, text) {
  const times = []
  for (let run = 0; run < 6; run++) {
    await page.evaluate((wanted) => {
      window.openAfter = undefined
      const tapped = () => {
        const start = performance.now()
        const look = () => {
          const top = [...document.querySelectorAll('.window')].filter((each) =>
            each.innerText.includes(wanted),
          )
          if (top.length) requestAnimationFrame(() => (window.openAfter = performance.now() - start))
          else requestAnimationFrame(look)
        }
        look()
      }
      addEventListener('click', tapped, { capture: true, once: true })
    }, text)
    await page.getByText(button).first().tap()
    times.push(await page.waitForFunction(() => window.openAfter).then((handle) => handle.jsonValue()))
    await page.waitForTimeout(400)
    await page.getByRole('button', { name: '返回' }).last().tap()
    await page.waitForTimeout(400)
  }
  return `${Math.round(times[0])} ms, then ${Math.round(median(times.slice(1)))} ms`
}

async function memory(tools) {
  // What one collection frees lets the next one free more.
  for (let i = 0; i < 5; i++) {
    await tools.send('HeapProfiler.collectGarbage')
    await new Promise((resolve) => setTimeout(resolve, 100))
  }
  const { metrics } = await tools.send('Performance.getMetrics')
  const value = (name) => metrics.find((metric) => metric.name === name).value
  return { bytes: value('JSHeapUsedSize'), nodes: value('Nodes'), listeners: value('JSEventListeners') }
}

figure('First screen: sign-in page', '1500 ms', await untilShown('忘记密码'))

const { page, tools } = await slowPage()
let script = 0
page.on('response', async (answer) => {
  if (answer.url().endsWith('.js')) script += gzipSync(await answer.body()).length
})
await page.goto(server.url)
await page.getByText('忘记密码').waitFor()
await page.waitForLoadState('networkidle')
figure('Script of the first screen, compressed', '120 KB', `${Math.round(script / 1024)} KB`)

await signIn(page)
figure('First screen: signed in already', '1500 ms', await untilShown('首页'))

await page.getByText('我的').tap()
await page.getByText('退出登录').waitFor()
figure('Opening a page (关于), first and later', '150 ms', await untilOpen(page, '关于', '内核版本'))

await tools.send('Performance.enable')
/** By the page itself: the browser's remote control would hold on to what it has touched. */
const open = (times) =>
  page.evaluate(async (count) => {
    const until = async (test) => {
      while (!test()) await new Promise((resolve) => setTimeout(resolve, 20))
    }
    const windows = () => document.querySelectorAll('.window').length
    const before = windows()
    for (let i = 0; i < count; i++) {
      ;[...document.querySelectorAll('.van-cell')].find((cell) => cell.innerText.includes('关于')).click()
      await until(() => document.body.innerText.includes('内核版本'))
      ;[...document.querySelectorAll('[aria-label=返回]')].pop().click()
      await until(() => windows() === before)
    }
  }, times)
// The engine compiles as it goes; that is done by then
await open(100)
const before = await memory(tools)
await open(50)
const after = await memory(tools)
const left = (name) => after[name] - before[name]
figure(
  'Left by 50 windows opened and closed',
  'nothing',
  `${Math.round(left('bytes') / 1024)} KB, ${left('nodes')} nodes, ${left('listeners')} listeners`,
)

await browser.close()
await server.close()
console.table(figures)
