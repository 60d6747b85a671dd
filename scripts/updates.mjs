// Delivers a new version while the app is open on a phone:
// - Pages that were never opened before still open, although their files are gone from the server.
// - The new version starts when the user signs in.
// - Without network the app starts, too, with the sign-in page.
// - If a proxy answers "502 Bad Gateway" in place of the server, 重新加载 starts the stored app.
import { mkdtempSync, readFileSync, rmSync } from 'node:fs'
import { createServer } from 'node:http'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { build } from 'vite'
import { phone, serveBuild, signIn, startBrowser } from './browser.mjs'

const folder = mkdtempSync(join(tmpdir(), 'delivered-'))
const deliver = (version) =>
  build({
    define: { __APP_VERSION__: JSON.stringify(version) },
    build: { outDir: folder, emptyOutDir: true },
    logLevel: 'error',
  })

await deliver('1.0.0')
const server = await serveBuild(folder)
const proxy = createServer((_, answer) => answer.writeHead(502).end('Bad Gateway'))
const browser = await startBrowser()
const page = await browser.newPage(phone)

/** Waits until the phone has stored the version that was delivered last. */
async function stored() {
  const delivered = readFileSync(`${folder}/index.html`, 'utf8')
  const end = Date.now() + 60_000
  while ((await page.evaluate(async () => (await caches.match('./'))?.text())) !== delivered) {
    if (Date.now() > end) throw new Error('The phone has not stored the new version')
    await page.waitForTimeout(200)
  }
}

try {
  await page.goto(server.url)
  await signIn(page)
  await stored()

  await deliver('1.0.1')
  await page.getByText('我的', { exact: true }).tap()
  await page.getByText('版本 1.0.0').tap()
  await page.getByText('内核版本').waitFor()
  await page.getByRole('button', { name: '返回' }).tap()
  // The user comes back to the app, which then looks for a new version.
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')))
  await stored()
  await page.getByRole('button', { name: '退出登录' }).tap()
  await page.getByRole('button', { name: '确认' }).tap()
  await signIn(page)
  await page.getByText('我的', { exact: true }).tap()
  await page.getByText('版本 1.0.1').waitFor()

  await server.close()
  await page.reload()
  await page.getByText('网络异常').waitFor()
  await page.getByRole('button', { name: '登录', exact: true }).waitFor()

  proxy.listen(new URL(server.url).port, '127.0.0.1')
  await page.goto(`${server.url}?reload`)
  await page.getByRole('button', { name: '登录', exact: true }).waitFor()
  if (page.url() !== server.url) throw new Error(`The address is still ${page.url()}`)
  console.log('1 passed, 0 failed')
} catch (error) {
  console.error(error)
  console.log('0 passed, 1 failed')
  process.exitCode = 1
}
await browser.close()
proxy.close()
await server.close()
rmSync(folder, { recursive: true })
