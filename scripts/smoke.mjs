// Smoke test of the built app in a browser:
// - The user signs in, and is still signed in after a reload.
// - The content security policy blocks injected scripts.
// - The scripts of the first screen stay small.
import { readFileSync } from 'node:fs'
import { gzipSync } from 'node:zlib'
import { phone, serveBuild, signIn, startBrowser } from './browser.mjs'

const server = await serveBuild()
const browser = await startBrowser()
const page = await browser.newPage(phone)
const problems = []

const MAX_SCRIPT_KB = 75
const startFiles = readFileSync('dist-sample/index.html', 'utf8').match(/assets\/[^"]+\.js/g)
const size =
  startFiles.reduce((sum, file) => sum + gzipSync(readFileSync(`dist-sample/${file}`)).length, 0) / 1024
if (size > MAX_SCRIPT_KB) {
  problems.push(
    `The first screen loads ${Math.round(size)} KB of script, more than ${MAX_SCRIPT_KB}: check the imports of src/start.ts`,
  )
}
page.on('pageerror', ({ message }) => problems.push(message))
page.on('console', (line) => line.type() === 'error' && problems.push(line.text()))

try {
  await page.goto(server.url)
  await signIn(page)
  await page.getByText('我的', { exact: true }).tap()
  await page.getByRole('button', { name: '退出登录' }).waitFor()
  await page.reload()
  await page.getByText('首页').waitFor()
  if (problems.length === 0) {
    const ran = await page.evaluate(() => {
      const script = document.createElement('script')
      script.textContent = 'window.injected = true'
      document.head.append(script)
      return 'injected' in window
    })
    // The browser logs the blocked script as an error, which is expected here.
    problems.length = 0
    if (ran) problems.push('An injected script ran: check the content security policy in index.html')
  }
} catch (error) {
  problems.push(error.message)
}
await browser.close()
await server.close()

for (const problem of problems) console.error(problem)
console.log(problems.length ? '0 passed, 1 failed' : '1 passed, 0 failed')
process.exitCode = problems.length ? 1 : 0
