// Opens the built app once, as a user would: signs in, looks at the profile, comes back and is still signed in. A script
// that got into its page must not run, and nothing that only later pages need may come with the first screen.
import { readFileSync } from 'node:fs'
import { gzipSync } from 'node:zlib'
import { phone, serveBuild, signIn, startBrowser } from './browser.mjs'

const server = await serveBuild()
const browser = await startBrowser()
const page = await browser.newPage(phone)
const problems = []

const FIRST_SCRIPT = 75
const startFiles = readFileSync('dist/index.html', 'utf8').match(/assets\/[^"]+\.js/g)
const size = startFiles.reduce((sum, file) => sum + gzipSync(readFileSync(`dist/${file}`)).length, 0) / 1024
if (size > FIRST_SCRIPT) {
  const found = `The first screen loads ${Math.round(size)} KB of script, more than ${FIRST_SCRIPT}`
  problems.push(`${found}: what do src/start.ts and its pages import?`)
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
      script.textContent = 'window.strange = true'
      document.head.append(script)
      return 'strange' in window
    })
    // The browser reports what it has kept from running.
    problems.length = 0
    if (ran) problems.push('A script that is none of the app ran')
  }
} catch (error) {
  problems.push(error.message)
}
await browser.close()
await server.close()

for (const problem of problems) console.error(problem)
console.log(problems.length ? '0 passed, 1 failed' : '1 passed, 0 failed')
process.exitCode = problems.length ? 1 : 0
