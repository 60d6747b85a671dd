// How the figures of `npm run bench` are taken.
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

/** What makes answers larger, by their paths. */
let larger = {}
/**
 * Makes answers larger from now on. The server does it: were they changed on their way to the page, that would take longer
 * than much of what is measured.
 */
export const enlarge = (answers) => void (larger = answers)

const build = await serveBuild()
const compressed = await serveCompressed(build.url)
export const { url } = compressed
const browser = await startBrowser()

export async function stop() {
  await browser.close()
  compressed.close()
  await build.close()
}

/** The build as it comes over the internet: compressed. */
async function serveCompressed(origin) {
  const app = new Hono().use(compress()).all('*', async ({ req }) => {
    const { pathname, search } = new URL(req.url)
    const answer = await proxy(new URL(pathname + search, origin), req)
    const path = Object.keys(larger).find((each) => pathname.includes(`/${each}`))
    return path ? Response.json(larger[path](await answer.json())) : answer
  })
  return new Promise((resolve) => {
    const server = serve({ fetch: app.fetch, port: 0, hostname: '127.0.0.1' }, ({ port }) =>
      resolve({ url: `http://127.0.0.1:${port}/`, close: () => server.close() }),
    )
  })
}

/** Runs a step on a phone of its own, with nothing in its cache. */
export async function onPhone(run, { slower = 4, from = browser, ...options } = {}) {
  const context = await from.newContext({ ...phone, ...options })
  const page = await context.newPage()
  const tools = await context.newCDPSession(page)
  await tools.send('Network.enable')
  await tools.send('Emulation.setCPUThrottlingRate', { rate: slower })
  await page.addInitScript(helpPage)
  const result = await run(page, tools)
  await context.close()
  enlarge({})
  return result
}

/** Runs in the page before the app. */
function helpPage() {
  const frame = () => new Promise(requestAnimationFrame)
  const topWindow = () => [...document.querySelectorAll('.window')].pop()

  /** The time when something has been drawn. */
  window.drawn = async (isThere) => {
    do await frame()
    while (!isThere())
    await frame()
    return performance.now()
  }

  /** Taps a text, waits for the page that it opens, and goes back; several times. Tells how long each took to open. */
  window.openAndLeave = async (text, times) => {
    const start = topWindow()
    const button = document.evaluate(`//*[text()="${text}"]`, document, null, 9).singleNodeValue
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

  /** Taps a button and waits for what it brings. */
  window.afterTap = async (text, isThere) => {
    const named = `//button[contains(., "${text}") or contains(@aria-label, "${text}")]`
    const button = document.evaluate(named, document, null, 9).singleNodeValue
    const tapped = performance.now()
    button.click()
    return (await drawn(isThere)) - tapped
  }

  /** Taps a button and waits until its page shows an element. */
  window.recordAfterTap = (text, brings) => {
    const start = topWindow()
    return afterTap(text, () => topWindow() !== start && topWindow().querySelector(brings))
  }

  /** Scrolls an element by so much with each frame, and tells how long the longest frame took. */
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

/** What a phone keeps after a sign-in. */
export const storedSession = () =>
  onPhone(async (page) => {
    await page.goto(url)
    await signIn(page)
    return page.context().storageState()
  })

/** Starts the app until a text shows, and tells what it has loaded by then. */
export async function start(text, storageState) {
  return onPhone(
    async (page, tools) => {
      await tools.send('Network.emulateNetworkConditions', mobile)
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

/** Nobody taps in the moment in which a page appears. Meanwhile the app loads what the next taps need. */
const look = (page) => page.waitForTimeout(2000)

/** How long a page takes to open after a tap, the first time and then again. */
export const openings = ([address, text], network) =>
  onPhone(async (page, tools) => {
    await page.goto(url + address)
    await page.getByText(text, { exact: true }).first().waitFor()
    if (network) await tools.send('Network.emulateNetworkConditions', network)
    await look(page)
    return page.evaluate((text) => openAndLeave(text, 4), text)
  })

export const longer = (rows, count) => Array.from({ length: count }, (_, index) => rows[index % rows.length])
const longText = '客户本月用钢量稳定，回款及时。'.repeat(66)
/** Applications for many customers, with many guarantees and contracts and a long log; a visit with long texts and many photos. */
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

/** How long a record takes to show after a tap: until something that only it can bring is there. */
export const recordShown = ([address, text, brings]) =>
  onPhone(async (page) => {
    enlarge(bigAnswers)
    await page.goto(url + address)
    await page.getByText(text).first().waitFor()
    await look(page)
    return page.evaluate(([text, brings]) => recordAfterTap(text, brings), [text, brings])
  })

/** What stays in memory after some windows of a page were opened and closed. */
export async function leftBy(windows, [address, text]) {
  // Without compiled code the memory tells what the app holds on to, and not how warm the engine is.
  const from = await startBrowser(['--js-flags=--jitless'])
  const left = await onPhone(
    async (page, tools) => {
      const count = async () => {
        await tools.send('HeapProfiler.collectGarbage')
        const { usedSize } = await tools.send('Runtime.getHeapUsage')
        const { nodes, jsEventListeners } = await tools.send('Memory.getDOMCounters')
        return { KB: usedSize / 1024, nodes, listeners: jsEventListeners }
      }
      await page.goto(url + address)
      await page.getByText(text, { exact: true }).first().waitFor()
      await page.evaluate((text) => openAndLeave(text, 20), text)
      const before = await count()
      await page.evaluate(([text, windows]) => openAndLeave(text, windows), [text, windows])
      const after = await count()
      return Object.fromEntries(Object.keys(after).map((what) => [what, after[what] - before[what]]))
    },
    { slower: 1, from, reducedMotion: 'reduce' },
  )
  await from.close()
  return left
}
