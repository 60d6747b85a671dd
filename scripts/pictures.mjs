// Takes a screenshot of every example at phone size, and shows all of them on `pictures/index.html`.
// `npm run pictures -- credit` takes only those with "credit" in their address.
import { mkdir, rm, writeFile } from 'node:fs/promises'
import { dirname } from 'node:path'
import { phone, serveBuild, startBrowser } from './browser.mjs'

/** Phones that work at the same time. */
const PHONES = 6
const [wanted = ''] = process.argv.slice(2)
const server = await serveBuild()
const browser = await startBrowser()

/** Opens the app on a new phone. `page.asking` has its unanswered requests. */
async function startPhone() {
  const context = await browser.newContext({ ...phone, deviceScaleFactor: 2, reducedMotion: 'reduce' })
  const page = await context.newPage()
  page.asking = new Set()
  page.on('request', (request) => page.asking.add(request))
  page.on('requestfinished', (request) => page.asking.delete(request))
  page.on('requestfailed', (request) => page.asking.delete(request))
  await page.goto(`${server.url}#/about/about`)
  await page.waitForFunction(() => window.allExamples)
  return page
}

/** Waits until the page is ready at three checks in a row, 5 seconds at most. Returns its last state. */
async function settle(page) {
  let state
  for (let checks = 0, ready = 0; checks < 100 && ready < 3; checks++) {
    await page.waitForTimeout(50)
    state = page.asking.size ? 'waiting for answers' : await page.evaluate(() => window.pageState())
    ready = state === 'ready' ? ready + 1 : 0
  }
  return state
}

const file = (address) => `${address.replace('?example=', '-')}.png`

const phones = await Promise.all(Array.from({ length: PHONES }, startPhone))
const all = await phones[0].evaluate(() => window.allExamples.map(({ address }) => address))
const addresses = all.filter((address) => address.includes(wanted))

await rm('pictures', { recursive: true, force: true })
// All phones take their next address from the same iterator.
const remaining = addresses.values()
await Promise.all(
  phones.map(async (page) => {
    for (const address of remaining) {
      await page.evaluate(
        (address) => window.openExample(window.allExamples.find((each) => each.address === address)),
        address,
      )
      const state = await settle(page)
      if (state !== 'ready') console.log(`${address}: ${state}`)
      await mkdir(dirname(`pictures/${address}`), { recursive: true })
      await page.screenshot({ path: `pictures/${file(address)}` })
    }
  }),
)
await browser.close()
await server.close()

const figures = addresses.map(
  (address) =>
    `<figure><a href="${file(address)}"><img src="${file(address)}" alt=""></a>${address}</figure>`,
)
await writeFile(
  'pictures/index.html',
  `<!doctype html>
<meta charset="utf-8">
<title>${addresses.length} pages</title>
<style>
  body { display: flex; flex-wrap: wrap; font: 12px sans-serif }
  figure { width: 195px; margin: 8px; overflow-wrap: anywhere }
  img { width: 100%; border: 1px solid #ccc }
</style>
${figures.join('\n')}
`,
)
console.log(`${addresses.length} pictures, all on pictures/index.html`)
