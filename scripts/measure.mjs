// Helpers of `npm run bench`: they serve the built app and open it on a slowed-down phone.
import { serve } from '@hono/node-server'
import { Hono } from 'hono'
import { compress } from 'hono/compress'
import { proxy } from 'hono/proxy'
import { phone, serveBuild, signIn, startBrowser } from './browser.mjs'

export const mobile = {
  offline: false,
  latency: 100,
  downloadThroughput: 1_000_000,
  uploadThroughput: 250_000,
}

/** Functions that enlarge the sample server's answers, by operation: `{ findLogById: (entries) => … }`. */
let enlargers = {}
/** Sets `enlargers`. The answers are enlarged outside the browser, so that this doesn't count as time of the app. */
export const enlarge = (answers) => void (enlargers = answers)

const build = await serveBuild()
const compressed = await serveCompressed(build.url)
export const { url } = compressed
const sharedBrowser = await startBrowser()

export async function stop() {
  await sharedBrowser.close()
  compressed.close()
  await build.close()
}

/** Serves the build compressed, as a web server on the internet does. */
async function serveCompressed(origin) {
  const app = new Hono().use(compress()).all('*', async ({ req }) => {
    const { pathname, search } = new URL(req.url)
    const answer = await proxy(new URL(pathname + search, origin), req)
    const operation = Object.keys(enlargers).find((each) => pathname.includes(`/${each}`))
    return operation ? Response.json(enlargers[operation](await answer.json())) : answer
  })
  return new Promise((resolve) => {
    const server = serve({ fetch: app.fetch, port: 0, hostname: '127.0.0.1' }, ({ port }) =>
      resolve({ url: `http://127.0.0.1:${port}/`, close: () => server.close() }),
    )
  })
}

/** Runs a measurement on a new phone with an empty cache. `slower`: by how much its processor is slowed down. */
export async function onPhone(run, { slower = 4, browser = sharedBrowser, ...options } = {}) {
  const context = await browser.newContext({ ...phone, ...options })
  const page = await context.newPage()
  const devTools = await context.newCDPSession(page)
  await devTools.send('Network.enable')
  await devTools.send('Emulation.setCPUThrottlingRate', { rate: slower })
  await page.addInitScript(addHelpers)
  const result = await run(page, devTools)
  await context.close()
  enlarge({})
  return result
}

/** Runs in the page before the app, and adds functions to `window` that the measurements call there. */
function addHelpers() {
  const frame = () => new Promise(requestAnimationFrame)
  const topWindow = () => [...document.querySelectorAll('.window')].pop()
  const find = (xpath) =>
    document.evaluate(xpath, document, null, XPathResult.FIRST_ORDERED_NODE_TYPE).singleNodeValue

  /** Waits until `isThere()` is true and the screen is drawn, and returns the time. */
  window.drawn = async (isThere) => {
    await frame()
    while (!isThere()) await frame()
    await frame()
    return performance.now()
  }

  /** Taps a text, waits for the page that it opens, and goes back, several times. Returns how long each page took. */
  window.openAndLeave = async (text, times) => {
    const start = topWindow()
    const button = find(`//*[text()="${text}"]`)
    const took = []
    for (let time = 0; time < times; time++) {
      const tapped = performance.now()
      button.click()
      took.push(
        (await drawn(() => topWindow() !== start && !topWindow().querySelector('.window-problem'))) - tapped,
      )
      topWindow().querySelector('[aria-label="返回"]').click()
      await drawn(() => topWindow() === start)
    }
    return took
  }

  /** Taps a button and returns the time until `isThere()` is true. */
  window.afterTap = async (text, isThere) => {
    const button = find(`//button[contains(., "${text}") or contains(@aria-label, "${text}")]`)
    const tapped = performance.now()
    button.click()
    return (await drawn(isThere)) - tapped
  }

  /** Taps a button and returns the time until the page that it opens shows an element. */
  window.recordAfterTap = (text, selector) => {
    const start = topWindow()
    return afterTap(text, () => topWindow() !== start && topWindow().querySelector(selector))
  }

  /** Scrolls an element for 120 frames, by `left` and `top` pixels each, and returns the time of the longest frame. */
  window.scrollOn = async (element, left, top) => {
    let longest = 0
    let last = await frame()
    for (let count = 1; count <= 120; count++) {
      element.scrollTo(left * count, top * count)
      const now = await frame()
      longest = Math.max(longest, now - last)
      last = now
    }
    return longest
  }
}

/** Signs in and returns the phone's storage, with which the app starts signed in. */
export const storedSession = () =>
  onPhone(async (page) => {
    await page.goto(url)
    await signIn(page)
    return page.context().storageState()
  })

/** Starts the app and returns the time until a text shows, and the bytes loaded by then. */
export async function startTime(text, storageState) {
  return onPhone(
    async (page, devTools) => {
      await devTools.send('Network.emulateNetworkConditions', mobile)
      await page.goto(url, { waitUntil: 'commit' })
      return page.evaluate(async (text) => {
        const time = await drawn(() => document.body?.innerText.includes(text))
        const files = performance.getEntriesByType('resource')
        const sizeOf = (end) =>
          files.reduce((sum, { name, encodedBodySize }) => sum + name.endsWith(end) * encodedBodySize, 0)
        return { time, scripts: sizeOf('.js'), styles: sizeOf('.css') }
      }, text)
    },
    { storageState },
  )
}

/** Waits as long as a user looks at a page before he taps. Meanwhile the app preloads the files of other pages. */
const waitForPreload = (page) => page.waitForTimeout(2000)

/** Opens a page four times by a tap, and returns how long each time took. */
export const openingTimes = ([address, text], network) =>
  onPhone(async (page, devTools) => {
    await page.goto(url + address)
    await page.getByText(text, { exact: true }).first().waitFor()
    if (network) await devTools.send('Network.emulateNetworkConditions', network)
    await waitForPreload(page)
    return page.evaluate((text) => openAndLeave(text, 4), text)
  })

/** Repeats the rows of an answer until there are `count`. */
export const longer = (rows, count) => Array.from({ length: count }, (_, index) => rows[index % rows.length])
const longText = '客户本月用钢量稳定，回款及时。'.repeat(66)
/** Larger records than in the sample data: many customers, guarantees, contracts and photos, long logs and texts. */
const bigAnswers = {
  findApplyInfo: (credit) => ({ ...credit, creditList: longer(credit.creditList, 20) }),
  findGuarantees4Credit: (found) => ({ ...found, guarantees: longer(found.guarantees, 30) }),
  getLogisticsCreditDetails: (credit) => ({
    ...credit,
    hasGuarantee: 1,
    guaranteeList: Array.from({ length: 30 }, () => ({ customerName: '江予安', guaranteeMoney: 500 })),
  }),
  getFinanceDetail: (credit) => ({ ...credit, creditList: longer(credit.creditList, 50) }),
  getContractBycontractUnitList: (contracts) => longer(contracts, 20).map((each, id) => ({ ...each, id })),
  getLogisticsInventoryDetialsAndList: ({ inventoryCategoriesMap, ...report }) => {
    const lines = longer(Object.values(inventoryCategoriesMap).flat(), 60)
    const categories = Array.from({ length: 12 }, (_, index) => [`类别${index + 1}`, lines])
    return { ...report, inventoryCategoriesMap: Object.fromEntries(categories) }
  },
  findLogById: (entries) => longer(entries, 60),
  findInterviewDetailById({ proCstmrInterviewDetail: detail, ...visit }) {
    const texts = Object.fromEntries([1, 2, 3, 4, 5].map((slot) => [`field${slot}`, longText]))
    return { ...visit, proCstmrInterviewDetail: { ...detail, ...texts } }
  },
  getAttachFilesByBusi: (files) => longer(files, 20).map((file, id) => ({ ...file, id })),
}

/** Taps a record and returns the time until it has loaded and `selector` shows. */
export const recordTime = ([address, text, selector]) =>
  onPhone(async (page) => {
    enlarge(bigAnswers)
    await page.goto(url + address)
    await page.getByText(text).first().waitFor()
    await waitForPreload(page)
    return page.evaluate(([text, selector]) => recordAfterTap(text, selector), [text, selector])
  })

/** Opens and closes a page `times` times, and returns what stays in memory: KB, DOM nodes and listeners. */
export async function memoryLeak(times, [address, text]) {
  // Compiled code would count as memory, so the compiler is off.
  const browser = await startBrowser(['--js-flags=--jitless'])
  const leak = await onPhone(
    async (page, devTools) => {
      const count = async () => {
        await devTools.send('HeapProfiler.collectGarbage')
        const { usedSize } = await devTools.send('Runtime.getHeapUsage')
        const { nodes, jsEventListeners } = await devTools.send('Memory.getDOMCounters')
        return { KB: usedSize / 1024, nodes, listeners: jsEventListeners }
      }
      await page.goto(url + address)
      await page.getByText(text, { exact: true }).first().waitFor()
      await page.evaluate((text) => openAndLeave(text, 20), text)
      const before = await count()
      await page.evaluate(([text, times]) => openAndLeave(text, times), [text, times])
      const after = await count()
      return Object.fromEntries(Object.keys(after).map((what) => [what, after[what] - before[what]]))
    },
    { slower: 1, browser, reducedMotion: 'reduce' },
  )
  await browser.close()
  return leak
}
